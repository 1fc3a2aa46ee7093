import type { BoardDocument, BoardNode } from './types';

/** One node of a project, with the board that holds it and the ids of the sub-boards that lead there. */
export interface BoardTreeEntry {
  node: BoardNode;
  board: BoardDocument;
  path: readonly string[];
}

/** Every node of the tree: a board's own nodes first, then those of its sub-boards. */
export function flattenBoardTree(root: BoardDocument): readonly BoardTreeEntry[] {
  const entries: BoardTreeEntry[] = [];
  const visit = (board: BoardDocument, path: readonly string[]): void => {
    for (const node of board.nodes) entries.push({ node, board, path });
    for (const map of board.maps ?? []) visit(map, [...path, map.id]);
  };
  visit(root, []);
  return entries;
}
