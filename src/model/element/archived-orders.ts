import { endedBefore } from '../../base/dates';
import { memoizeWeak } from '../../base/memoize';
import { findBoard, listBoards } from '../board/board-path';
import { withAllCards } from '../board/order-cards';
import type { BoardDocument } from '../board/types';
import { boardEntries, type ElementEntry, elementEntries, entriesByKey } from '../edit/element-index';
import { rootBoards } from '../edit/storage-boards';
import { type ElementKey, elementKey } from '../records/element-ref';
import { boardOfScope } from '../records/map/mainmap-document';
import { asPlanned, awaitsTick, elementDueAt, entryOn, isPending } from './due';
import { isArchived } from './marks';
import { isTask } from './task';

const NOTHING: ReadonlySet<ElementKey> = new Set();

/**
 * What belongs to orders that the person has archived: all that lies in them, and the tasks that were linked to no other order.
 * It isn't archived itself, and stays in the lists of notes, files or contacts. But it is due no more, until its order returns.
 */
export const restingElements = memoizeWeak((root: BoardDocument): ReadonlySet<ElementKey> => {
  const boards = archivedBoards(root);
  if (boards.size === 0) return NOTHING;
  const [linked, needed] = [new Set<ElementKey>(), new Set<ElementKey>()];
  for (const [scope, { refs }] of Object.entries(root.mainmap?.priorityScopes ?? {})) {
    const boardId = boardOfScope(scope);
    if (boardId === root.id || !findBoard(root, boardId)) continue;
    for (const ref of refs) (boards.has(boardId) ? linked : needed).add(elementKey(ref));
  }
  const isFree = ({ key, board }: ElementEntry) => rootBoards(root).includes(board) && !needed.has(key);
  const rests = (entry: ElementEntry) =>
    boards.has(entry.board.id) || (linked.has(entry.key) && isTask(entry) && isFree(entry));
  return new Set(elementEntries(root).flatMap((entry) => (rests(entry) ? entry.key : [])));
});

/** The archived cards of orders on a board. Cached, since the timeline asks after every typed letter. */
const archivedCards = memoizeWeak((entries: readonly ElementEntry[]) =>
  entries.filter((entry) => entry.node.submapId && isArchived(entry)),
);

/** The boards of archived orders, with all boards in them. */
function archivedBoards(root: BoardDocument): ReadonlySet<string> {
  const cards = listBoards(root).flatMap((board) => archivedCards(boardEntries(root, board)));
  const areAllArchived = ({ ref }: ElementEntry) =>
    withAllCards(root, [ref]).every((card) => isArchived(entriesByKey(root).get(elementKey(card))!));
  const orders = cards.filter(areAllArchived).flatMap(({ node }) => findBoard(root, node.submapId!) ?? []);
  return new Set(orders.flatMap(listBoards).map(({ id }) => id));
}

/** Whether an element of the project can still be due: nothing is that is done or put away, alone or with its order. */
export const isPendingIn = (root: BoardDocument, entry: ElementEntry): boolean =>
  isPending(entry) && !restingElements(root).has(entry.key);

/** Whether something that waits for its tick should have had it by now. */
export const isOverdue = (root: BoardDocument, entry: ElementEntry, now: number): boolean =>
  awaitsTick(entry) && isPendingIn(root, entry) && elementDueAt(asPlanned(entry).node) < now;

/**
 * Whether the lists of tasks and dates leave an element out because its order is archived: it would still be due or to come. What
 * is done or over stays, since people look it up there.
 */
export const isCalledOff = (root: BoardDocument, entry: ElementEntry, today: string): boolean =>
  restingElements(root).has(entry.key) &&
  isPending(entry) &&
  (awaitsTick(entry) || !endedBefore(entryOn(today, entry).node, today));
