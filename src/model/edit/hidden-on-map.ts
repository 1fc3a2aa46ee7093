import { findBoard } from '../board/board-path';
import type { BoardDocument } from '../board/types';
import type { ElementRef } from '../records/element-ref';
import { patchMainmap } from '../records/map/mainmap-document';
import type { Draft } from './edit-root';

const hiddenOn = ({ mainmap }: BoardDocument): readonly string[] => mainmap?.spatial?.hidden ?? [];

/** Whether an element of a board, or a part of the map, was taken off the board's map although it stays there. */
export const isHiddenOnMap = (board: BoardDocument, id: string): boolean => hiddenOn(board).includes(id);

/** Whether an element was taken off the map of the board on which it lies. */
export function isTakenOff(root: BoardDocument, { boardId, nodeId }: ElementRef): boolean {
  const board = findBoard(root, boardId);
  return board !== undefined && isHiddenOnMap(board, nodeId);
}

/** Takes elements of a board off its map, where nobody sees them any more. */
export function hideOnMap(draft: Draft, boardId: string, ids: readonly string[]): void {
  setHidden(draft, boardId, (hidden) => [...new Set([...hidden, ...ids])]);
}

/** Shows elements and parts of the map again, if they were taken off. */
export function showOnMap(draft: Draft, boardId: string, ids: readonly string[]): void {
  const board = findBoard(draft.tree, boardId);
  if (!board || !ids.some((id) => isHiddenOnMap(board, id))) return;
  setHidden(draft, boardId, (hidden) => hidden.filter((id) => !ids.includes(id)));
}

function setHidden(draft: Draft, boardId: string, change: (hidden: readonly string[]) => readonly string[]): void {
  draft.changeBoard(boardId, (board) => {
    const spatial = { ...board.mainmap?.spatial, hidden: change(hiddenOn(board)) };
    return { ...board, mainmap: patchMainmap(board.mainmap, { spatial }) };
  });
}
