import { refuse } from '../../../base/refuse';
import { boardPath, countBoards, countNodes } from '../../board/board-path';
import type { BoardDocument } from '../../board/types';
import { BOARD_LIMITS, BOARD_TREE_LIMITS } from '../../records/limits';
import { isStorageFrame, storageBoardIds } from '../storage-boards';

/** How many elements a board can still take, without the places that are kept for portals of storage boards. */
export const roomOn = (root: BoardDocument, board: BoardDocument): number =>
  Math.max(0, BOARD_LIMITS.nodes - board.nodes.length - keptPlaces(root, board));

function keptPlaces(root: BoardDocument, { id, nodes }: BoardDocument): number {
  if (id === root.id) return nodes.some(isStorageFrame) ? 0 : 1;
  return storageBoardIds(root).has(id) ? 2 : 0;
}

/** Refuses what a full project can't take: with "board-capacity" when the number of boards leaves no space. */
export function checkCapacity(root: BoardDocument, nodes: number, subBoard: BoardDocument | undefined): void {
  const boards = subBoard ? countBoards(subBoard) : 0;
  const below = subBoard ? countNodes(subBoard) : 0;
  if (countNodes(root) + nodes + below > BOARD_TREE_LIMITS.nodes) refuse('element-capacity');
  if (countBoards(root) + boards > BOARD_TREE_LIMITS.maps) refuse('board-capacity');
}

/** Whether a board and all in it stay within the depth limit below another board. */
export function fitsBelow(root: BoardDocument, host: BoardDocument, board: BoardDocument | undefined): boolean {
  const levels = ({ maps = [] }: BoardDocument): number => 1 + Math.max(0, ...maps.map(levels));
  return (boardPath(root, host.id)?.length ?? 0) + (board ? levels(board) : 0) <= BOARD_TREE_LIMITS.depth;
}
