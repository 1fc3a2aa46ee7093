import { isIsoDateOrEmpty, localDateOf, timeOf, utcText } from '../../base/dates';
import { refuse } from '../../base/refuse';
import { DESK_FOLDER_SOURCE } from '../../content/vocabulary/element-provenance';
import type { BoardNode } from '../board/types';
import { type Draft, onRoot } from '../edit/edit-root';
import type { NodePatch } from '../edit/node-patch';
import { patchElement } from '../edit/patch-element';
import { forgetAddress } from '../edit/removing/former-address';
import { updateRecord } from '../edit/update-record';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import { EMPTY_STANDARD_RECORD, isStandardDate } from '../records/standard-record';
import { recurrenceOf } from './due';
import { isExternal } from './external';
import { touchRecord } from './standard-record';

/**
 * Changes an element's own fields. Forms, drags, programs, function blocks and tools all do it here, so that the same
 * follows from the same change, whoever makes it. A locked element refuses it: what the app does by itself leaves it out.
 */
export function changeElement(draft: Draft, ref: ElementRef, patch: NodePatch): void {
  if (draft.find(ref)?.node.locked && patch.locked === undefined) refuse('standard-locked', ref);
  if (patch.url !== undefined) forgetAddress(draft, ref, patch.url);
  const others = patch.text === undefined ? [] : otherCardsOfFolder(draft, ref);
  draft.changeBoard(ref.boardId, (board) => patchElement(board, ref.nodeId, patch));
  if (losesReminder(draft, ref, patch)) draft.changeNode(ref, { reminderEnabled: false });
  for (const { boardId, nodeId } of others) {
    draft.changeBoard(boardId, (board) => patchElement(board, nodeId, { text: patch.text }));
  }
  if ('start' in patch || 'moment' in patch) followDates(draft, ref);
}

/**
 * The time for which an element was planned before would hide its new date. What comes from elsewhere has no other date of the
 * person's, unless it comes with it just now.
 */
function followDates(draft: Draft, ref: ElementRef): void {
  const record = draft.record(ref);
  const { start, moment } = draft.find(ref)?.node ?? {};
  const at = isExternal(record) && !draft.isNew(ref) ? moment : undefined;
  if (at || record.orderTable) updateRecord(draft, ref, { orderTable: start ? { day: start, ...(at && { at }) } : {} });
}

/** A folder of the reading desk has two cards on the free canvas, its own and that of its map, which share its name. */
function otherCardsOfFolder(draft: Draft, ref: ElementRef): readonly ElementRef[] {
  const isFolder = (other: ElementRef) => draft.record(other).element?.originSource === DESK_FOLDER_SOURCE;
  const folder = draft.record(ref).functionalMap?.context;
  if (folder) return isFolder(folder) ? [folder] : [];
  return isFolder(ref) ? draft.records.find(({ functionalMap }) => sameElementRef(functionalMap?.context, ref)) : [];
}

/** Whether its reminder would never come, but stand there as if it did. What repeats reminds again on its next date. */
function losesReminder(draft: Draft, ref: ElementRef, patch: NodePatch): boolean {
  const { moment, reminderEnabled } = draft.find(ref)?.node ?? {};
  if (!reminderEnabled || !moment) return !!reminderEnabled;
  if (!('moment' in patch) || 'reminderEnabled' in patch) return false;
  const standard = draft.standardRecords.get(ref) ?? EMPTY_STANDARD_RECORD;
  return recurrenceOf({ record: draft.record(ref), standard }) === 'none' && timeOf(moment) <= Date.now();
}

/** Applies a person's edit to an element. An empty text clears a date. */
export function editElement(draft: Draft, ref: ElementRef, patch: NodePatch): void {
  const { node } = draft.find(ref) ?? refuse('standard-reference-missing');
  const { id: _, submapId: __, ...fields } = patch;
  changeElement(draft, ref, { ...fields, ...datesOf(fields) });
  if (draft.find(ref)!.node !== node) touchRecord(draft, ref);
}

export const editStandardElement = onRoot(editElement);

type Dates = Partial<Pick<BoardNode, 'moment' | 'start'>>;

/** Normalizes the given dates. A moment also sets the day. */
export function datesOf({ moment, start }: Dates): Dates {
  if (!isIsoDateOrEmpty(start) || (moment && !isStandardDate(moment, true))) refuse('standard-date');
  if (!moment) return { ...(moment === '' && { moment: undefined }) };
  const time = Date.parse(moment);
  return { moment: utcText(time), start: start || localDateOf(time) };
}
