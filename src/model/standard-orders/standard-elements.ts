import { addDays, daysBetween, isIsoDateOrEmpty, localDateOf, localTime, utcText } from '../../base/dates';
import { refuse } from '../../base/refuse';
import { type StandardOrderKey, standardOrderKeyOf } from '../../content/categories/standard-order-keys';
import { createBoard, createNode } from '../board/create';
import type { BoardNode, NodeKind } from '../board/types';
import { type Draft, onRoot, withResult } from '../edit/edit-root';
import { patchElement } from '../edit/patch-element';
import { placeAtEnd, placeNode } from '../edit/place-node';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';
import type { ElementRef } from '../records/element-ref';
import { isStandardDate, type StandardRecord } from '../records/standard-record';
import { nextOccurrenceAfter } from './due';
import { changeStandardRecord, touchRecord } from './standard-record';

/** Applies a person's edit to an element. An empty text clears a date. */
export function editElement(draft: Draft, ref: ElementRef, patch: Partial<BoardNode>): void {
  const { node } = draft.find(ref) ?? refuse('standard-reference-missing');
  if (node.locked) refuse('standard-locked');
  const { id: _, submapId: __, ...fields } = patch;
  const changes = { ...fields, ...datesOf(fields) };
  draft.changeBoard(ref.boardId, (board) => patchElement(board, ref.nodeId, changes));
  if (draft.find(ref)!.node !== node) touchRecord(draft, ref);
}

export const editStandardElement = onRoot(editElement);

type Dates = Partial<Pick<BoardNode, 'moment' | 'start'>>;

/** Normalizes the given dates. A moment also sets the day. */
function datesOf({ moment, start }: Dates): Dates {
  if (!isIsoDateOrEmpty(start) || (moment && !isStandardDate(moment, true))) refuse('standard-date');
  if (!moment) return { ...(moment === '' && { moment: undefined }) };
  const time = Date.parse(moment);
  return { moment: utcText(time), start: start || localDateOf(time) };
}

/** The fields of a new element in a standard order. */
export interface StandardElementSpec extends Partial<Pick<BoardNode, 'body' | 'url' | 'moment' | 'start'>> {
  /** The title. */
  text: string;
  kind?: NodeKind;
  record?: StandardRecord;
}

const KIND_OF_ORDER: Readonly<Partial<Record<StandardOrderKey, NodeKind>>> = {
  projects: 'map',
  collections: 'map',
  tasks: 'task',
  links: 'link',
  apps: 'link',
};

/** Creates an element on a board with free space and adds it to an order. */
export function createInOrder(draft: Draft, order: string, spec: StandardElementSpec): ElementRef {
  const key = standardOrderKeyOf(order) ?? refuse('standard-order');
  const { body = '', url = '', start = '', kind = KIND_OF_ORDER[key] ?? 'note', record } = spec;
  const text = spec.text.trim();
  if (!text || text.length > 120) refuse('standard-element');
  const fields = { text, body, url, start, ...datesOf(spec) };
  const map = kind === 'map' ? createBoard(text) : undefined;
  const motif = key === 'projects' ? 'work' : 'folder';
  const portal = map && {
    submapId: map.id,
    customElement: true,
    elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, motif },
  };
  const placed = placeNode(
    draft,
    (board) => {
      const { x, y } = placeAtEnd(board);
      return createNode(kind, x, y, { ...fields, ...portal });
    },
    map,
  );
  changeStandardRecord(draft, placed, { ...record, categories: [...(record?.categories ?? []), key] });
  return placed;
}

export const createStandardElement = withResult(createInOrder);

/** Marks an element as done. Recurring elements are opened again on their next future day. */
function completeElement(draft: Draft, ref: ElementRef, now = Date.now()): void {
  if (!Number.isFinite(now)) refuse('standard-date');
  const { node } = draft.find(ref) ?? refuse('standard-reference-missing');
  const { recurrence = 'none', completionCount = 0 } = draft.standardRecords.get(ref) ?? {};
  if (recurrence === 'none') {
    editElement(draft, ref, { status: 'done' });
  } else {
    const isWholeDay = !!node.start && !node.moment;
    const base = isWholeDay ? utcText(localTime(node.start, '12:00')) : (node.moment ?? '');
    const next = nextOccurrenceAfter(base, recurrence, now);
    const start = localDateOf(Date.parse(next));
    // The next occurrence has the same length in days.
    const end = node.start && node.end ? addDays(start, daysBetween(node.start, node.end)) : node.end;
    editElement(draft, ref, { status: 'open', start, end, moment: isWholeDay ? '' : next });
  }
  changeStandardRecord(draft, ref, {
    waiting: false,
    lastCompletedAt: utcText(now),
    completionCount: Math.min(completionCount + 1, 1_000_000_000),
  });
}

export const completeStandardElement = onRoot(completeElement);
