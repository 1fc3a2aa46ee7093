import { clockOfNode, endedBefore } from '../../base/dates';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { createNode } from '../board/create';
import type { BoardDocument, BoardNode } from '../board/types';
import { type ElementEntry, elementEntries } from '../edit/element-index';
import { putByApp } from '../edit/placing/lay-out-cards';
import { mentionedElements } from '../edit/removing/mentioned-elements';
import { removableElements } from '../edit/removing/remove-nodes';
import { storageBoardIds } from '../edit/storage-boards';
import type { ElementRef } from '../records/element-ref';
import type { ElementStandard } from '../records/element-standard';
import type { FunctionalRecord } from '../records/functional-record';
import type { StandardRecord } from '../records/standard-record';
import { asPlanned, awaitsTick, entryOn, isNotedAppointment } from './due';
import { isDone } from './marks';
import { isOwn } from './own';

/** What few people look at again. */
export interface FinishedElements {
  /** They can go all at once in a full project. */
  tasks: readonly ElementRef[];
  /** The same for appointments with an hour. */
  appointments: readonly ElementRef[];
  /**
   * Appointments of whole days. They may only make way: some are birthdays, which nothing else in the project knows, since
   * nothing repeats every year.
   */
  wholeDays: readonly ElementRef[];
}

/**
 * Only what is nothing but a title and a date: whatever else the person has written, chosen or connected is kept, and so
 * is what they have put somewhere on the free canvas, or on boards of their own.
 */
export function finishedElements(root: BoardDocument, today: string): FinishedElements {
  const mentioned = mentionedElements(root);
  const storage = storageBoardIds(root);
  const isPutByApp = putByApp(root);
  const plain = elementEntries(root).filter((entry) => {
    const { board, node, key } = entry;
    const isLeft = board === root ? isPutByApp(node) : storage.has(board.id);
    return isLeft && isPlain(entry) && !mentioned.has(key) && isOwn(root, entry);
  });
  const isOver = (entry: ElementEntry) => isAppointment(entry) && endedBefore(entryOn(today, entry).node, today);
  const refsOf = (isMeant: (entry: ElementEntry) => boolean) =>
    removableElements(
      root,
      plain.filter(isMeant).map(({ ref }) => ref),
    );
  return {
    tasks: refsOf((entry) => awaitsTick(entry) && isDone(entry.node)),
    appointments: refsOf((entry) => isOver(entry) && clockOfNode(asPlanned(entry).node) !== ''),
    wholeDays: refsOf((entry) => isOver(entry) && clockOfNode(asPlanned(entry).node) === ''),
  };
}

/** Forms take no longer titles, but whole thoughts are written on the free canvas. */
const LONGEST_TITLE = 120;

/** What each task and appointment may have. How large a card is depends on its text. */
const USUAL = {
  node: [
    ...(['id', 'kind', 'x', 'y', 'w', 'h', 'givenPlace'] satisfies (keyof BoardNode)[]),
    ...(['text', 'start', 'end', 'moment', 'reminderEnabled', 'status'] satisfies (keyof BoardNode)[]),
  ],
  record: ['mapline', 'element', 'completedAt', 'beforeDone'] satisfies (keyof FunctionalRecord)[],
  element: ['version', 'kind', 'visibility', 'originSource'] satisfies (keyof ElementStandard)[],
  standard: [
    'categories',
    'createdAt',
    'updatedAt',
    'lastCompletedAt',
    'completionCount',
  ] satisfies (keyof StandardRecord)[],
  categories: ['tasks', 'calendar'] satisfies StandardOrderKey[],
};
/** A task may have been a note before. */
const NEW_CARDS = (['task', 'note', 'text'] as const).map((kind) => createNode(kind, 0, 0));

/** Fields that come later count as something that the person has written. */
function isPlain({ node, record, standard }: ElementEntry): boolean {
  return (
    NEW_CARDS.some(({ kind }) => kind === node.kind) &&
    node.text.length <= LONGEST_TITLE &&
    hasOnly(withoutUsualLooks(node), USUAL.node) &&
    hasOnly(record, USUAL.record) &&
    hasOnly(record.element, USUAL.element) &&
    hasOnly(record.mapline?.fields, []) &&
    hasOnly(standard, USUAL.standard) &&
    (standard.categories ?? []).every((key) => (USUAL.categories as StandardOrderKey[]).includes(key))
  );
}

const withoutUsualLooks = (node: BoardNode): object =>
  Object.fromEntries(
    Object.entries(node).filter(
      ([field, value]) => !NEW_CARDS.some((card) => card[field as keyof BoardNode] === value),
    ),
  );

const hasOnly = (fields: object = {}, usual: readonly string[]): boolean =>
  Object.entries(fields).every(([field, value]) => usual.includes(field) || isEmpty(value));

function isEmpty(value: unknown): boolean {
  return !value || value === 'none' || (Array.isArray(value) && value.length === 0);
}

/** Other notes may have a day, too. */
const isAppointment = (entry: ElementEntry): boolean =>
  isNotedAppointment(entry) &&
  (entry.record.mapline?.role === 'event' ||
    entry.record.element?.kind === 'event' ||
    !!entry.standard.categories?.includes('calendar'));
