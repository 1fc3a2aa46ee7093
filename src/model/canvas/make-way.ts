import { localDateOf } from '../../base/dates';
import type { BoardNode } from '../board/types';
import type { Draft } from '../edit/edit-root';
import { putByApp } from '../edit/placing/lay-out-cards';
import { roomOn } from '../edit/placing/room';
import { moveToStorage } from '../edit/placing/storage';
import { rootBoards } from '../edit/storage-boards';
import { finishedElements } from '../element/finished';
import { type ElementRef, elementKey } from '../records/element-ref';

/**
 * A full first board would take no more cards, though most of its places may be taken by tasks and appointments of the
 * first weeks, which were never written there. So as many as needed move to a storage board, the oldest that are over
 * first. From a full storage board, anything moves to others. All lists still show them. Cards that somebody has put or
 * moved somewhere stay, and so do the needed elements.
 */
export function makeWayForCards(
  draft: Draft,
  boardId: string,
  count: number,
  needed: readonly ElementRef[] = [],
): void {
  const { tree } = draft;
  const board = rootBoards(tree).find(({ id }) => id === boardId);
  const missing = board ? count - roomOn(tree, board) : 0;
  if (!board || missing <= 0) return;
  const mayLeave = board === tree ? isFinished(draft) : putByApp(board);
  const staying = new Set(needed.map(elementKey));
  const leaving = board.nodes
    .filter((node) => !node.submapId && mayLeave(node) && !staying.has(elementKey({ boardId, nodeId: node.id })))
    .slice(0, missing);
  moveToStorage(
    draft,
    leaving.map(({ id }) => ({ boardId, nodeId: id })),
    needed,
  );
}

/** Says of the first board's cards whether they are done or over. */
function isFinished({ root }: Draft): (card: BoardNode) => boolean {
  const { tasks, appointments, wholeDays } = finishedElements(root, localDateOf(Date.now()));
  const finished = new Set(
    [...tasks, ...appointments, ...wholeDays].flatMap((ref) => (ref.boardId === root.id ? ref.nodeId : [])),
  );
  return ({ id }) => finished.has(id);
}
