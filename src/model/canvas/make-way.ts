import { localDateOf } from '../../base/dates';
import type { Draft } from '../edit/edit-root';
import { roomOn } from '../edit/placing/room';
import { moveToStorage } from '../edit/placing/storage';
import { finishedElements } from '../element/finished';

/**
 * A full first board would take no more cards, though most of its places may be taken by tasks and appointments of the
 * first weeks, which were never written there. So as many as needed move to a storage board, the oldest that are over
 * first. All lists still show them. Cards that somebody has put or moved somewhere stay, and those in `needed`.
 */
export function makeWayForCards(draft: Draft, boardId: string, count: number, needed?: ReadonlySet<string>): void {
  const { tree } = draft;
  const missing = count - roomOn(tree, tree);
  if (boardId !== tree.id || missing <= 0) return;
  const { tasks, appointments, wholeDays } = finishedElements(draft.root, localDateOf(Date.now()));
  const finished = new Set(
    [...tasks, ...appointments, ...wholeDays].flatMap((ref) => (ref.boardId === boardId ? ref.nodeId : [])),
  );
  const leaving = tree.nodes.filter(({ id }) => finished.has(id) && !needed?.has(id)).slice(0, missing);
  moveToStorage(
    draft,
    leaving.map(({ id }) => ({ boardId, nodeId: id })),
  );
}
