import { memoizeWeak } from '../../base/memoize';
import { type BoardTreeEntry, flattenBoardTree } from '../board/tree';
import type { BoardDocument, BoardNode } from '../board/types';

/** Marks the frame through which a board holds a storage board. */
export const STORAGE_FRAME_SOURCE = 'korvo:storage:v1';

/** Storage boards take what the root board has no room for. Nobody made them, so their frames show in no list. */
export function isStorageFrame(node: BoardNode): boolean {
  return node.source === STORAGE_FRAME_SOURCE && node.submapId !== undefined;
}

export const storageBoardIds = memoizeWeak((root: BoardDocument): ReadonlySet<string> => {
  const ids = new Set<string>();
  for (const { node } of flattenBoardTree(root)) if (isStorageFrame(node)) ids.add(node.submapId!);
  return ids;
});

/** What lies "on the root board" for a person: the root board together with all storage boards. */
export const rootEntries = memoizeWeak((root: BoardDocument): readonly BoardTreeEntry[] => {
  const storage = storageBoardIds(root);
  return flattenBoardTree(root).filter(
    ({ node, board }) => (board === root || storage.has(board.id)) && !isStorageFrame(node),
  );
});
