import { memoizeWeak } from '../../base/memoize';
import { refuse } from '../../base/refuse';
import { BOARD_TREE_LIMITS } from '../records/limits';
import type { BoardDocument, BoardNode } from './types';
import { mediaOf } from './validation/stored-size';

/** The path to a board: ids of the sub-boards from the root, without the root's own. */
export type BoardPath = readonly string[];

/** A board and all boards below it, parents first. */
export const listBoards = memoizeWeak((root: BoardDocument): readonly BoardDocument[] => [
  root,
  ...(root.maps ?? []).flatMap(listBoards),
]);

const pathsOf = memoizeWeak((root: BoardDocument): ReadonlyMap<string, BoardPath> => {
  const paths = new Map<string, BoardPath>();
  const visit = (board: BoardDocument, path: BoardPath): void => {
    if (!paths.has(board.id)) paths.set(board.id, path);
    for (const map of board.maps ?? []) visit(map, [...path, map.id]);
  };
  visit(root, []);
  return paths;
});

export function boardPath(root: BoardDocument, boardId: string): BoardPath | undefined {
  return pathsOf(root).get(boardId);
}

export function boardAtPath(root: BoardDocument, path: BoardPath): BoardDocument {
  if (path.length > BOARD_TREE_LIMITS.depth) refuse('limit');
  return path.reduce((board, id) => board.maps?.find((map) => map.id === id) ?? refuse('invalid'), root);
}

/** All boards on a path, from the root on. */
export function boardTrail(root: BoardDocument, path: BoardPath): BoardDocument[] {
  return [root, ...path.map((_, index) => boardAtPath(root, path.slice(0, index + 1)))];
}

export function findBoard(root: BoardDocument, boardId: string): BoardDocument | undefined {
  const path = boardPath(root, boardId);
  return path && boardAtPath(root, path);
}

/** A board's nodes by id; the first one wins if an id repeats. */
export const nodesById = memoizeWeak((nodes: readonly BoardNode[]): ReadonlyMap<string, BoardNode> => {
  const index = new Map<string, BoardNode>();
  for (const node of nodes) if (!index.has(node.id)) index.set(node.id, node);
  return index;
});

export function countBoards(root: BoardDocument): number {
  return listBoards(root).length;
}

export function countNodes(root: BoardDocument): number {
  return listBoards(root).reduce((count, { nodes }) => count + nodes.length, 0);
}

/** The number of characters in the data of all files. */
export function mediaSize(root: BoardDocument): number {
  return listBoards(root).reduce((size, { assets }) => size + mediaOf(assets), 0);
}
