import { memoizeWeak } from '../../base/memoize';
import { listBoards } from '../board/board-path';
import { type BoardTreeEntry, flattenBoardTree } from '../board/tree';
import type { BoardDocument, BoardNode } from '../board/types';
import type { ElementRef } from '../records/element-ref';

/** Marks the portal of a storage board. */
export const STORAGE_FRAME_SOURCE = 'korvo:storage:v1';

/**
 * Storage boards hold elements for which the root board has no space. They are created automatically, so lists hide
 * their portals.
 */
export function isStorageFrame(node: BoardNode): boolean {
  return node.source === STORAGE_FRAME_SOURCE && node.submapId !== undefined;
}

export const storageBoardIds = memoizeWeak(
  (root: BoardDocument): ReadonlySet<string> =>
    new Set(listBoards(root).flatMap(({ nodes }) => storageBoardsOn(nodes))),
);

/** Remembered for each board, since an edit changes only one of them. */
const storageBoardsOn = memoizeWeak((nodes: readonly BoardNode[]): readonly string[] =>
  nodes.filter(isStorageFrame).map(({ submapId }) => submapId!),
);

/** The first board and the storage boards that continue it, upper levels first. */
export const rootBoards = memoizeWeak((root: BoardDocument): readonly BoardDocument[] => {
  const storage = storageBoardIds(root);
  const boards = [root];
  // The loop also visits boards that are added during it.
  for (const { maps = [] } of boards) boards.push(...maps.filter(({ id }) => storage.has(id)));
  return boards;
});

/** The uppermost portal of a storage board that lies in an order. */
export function strayStorage(root: BoardDocument): ElementRef | undefined {
  const home = new Set(rootBoards(root));
  for (const { id: boardId, nodes, maps = [] } of listBoards(root).filter((board) => !home.has(board))) {
    const portal = nodes.find((node) => isStorageFrame(node) && maps.some(({ id }) => id === node.submapId));
    if (portal) return { boardId, nodeId: portal.id };
  }
  return undefined;
}

/** All elements of the root board including those on storage boards, which people see as one board. */
export const rootEntries = memoizeWeak((root: BoardDocument): readonly BoardTreeEntry[] => {
  const storage = storageBoardIds(root);
  return flattenBoardTree(root).filter(
    ({ node, board }) => (board === root || storage.has(board.id)) && !isStorageFrame(node),
  );
});

/** The orders that have a card on a board. A removed one also keeps its board until the project is tidied. */
export const ordersOn = memoizeWeak((board: BoardDocument): readonly BoardDocument[] => {
  const opened = new Set(board.nodes.flatMap((node) => (isStorageFrame(node) ? [] : (node.submapId ?? []))));
  return (board.maps ?? []).filter(({ id }) => opened.has(id));
});
