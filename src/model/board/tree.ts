import { ownValue } from '../../base/lookup';
import { memoizeWeak } from '../../base/memoize';
import { foldText, splitTags } from '../../base/text';
import type { BoardDocument, BoardNode } from './types';

/** A node with its board and the path to it. */
export interface BoardTreeEntry {
  node: BoardNode;
  board: BoardDocument;
  path: readonly string[];
}

/** Every node of the tree: a board's own nodes first, then those of its sub-boards. */
export const flattenBoardTree = memoizeWeak((root: BoardDocument): readonly BoardTreeEntry[] => {
  const entries: BoardTreeEntry[] = [];
  const visit = (board: BoardDocument, path: readonly string[]): void => {
    for (const node of board.nodes) entries.push({ node, board, path });
    for (const map of board.maps ?? []) visit(map, [...path, map.id]);
  };
  visit(root, []);
  return entries;
});

const entriesById = memoizeWeak((root: BoardDocument): ReadonlyMap<string, readonly BoardTreeEntry[]> => {
  const index = new Map<string, BoardTreeEntry[]>();
  for (const entry of flattenBoardTree(root)) {
    const twins = index.get(entry.node.id);
    if (twins) twins.push(entry);
    else index.set(entry.node.id, [entry]);
  }
  return index;
});

/** All nodes with the id: copies of a board have the same node ids. */
export function findTwins(root: BoardDocument, nodeId: string): readonly BoardTreeEntry[] {
  return entriesById(root).get(nodeId) ?? [];
}

/**
 * The element that a mere node id means: the original, not its copies. In the project's graph, where no id is there twice, it is
 * the one that has kept its own.
 */
export function findTreeEntry(root: BoardDocument, nodeId: string): BoardTreeEntry | undefined {
  const twins = findTwins(root, nodeId);
  const place = ownValue(root.ruvCore?.project?.links ?? {}, nodeId);
  return twins.find(({ board }) => board.id === place?.board) ?? twins[0];
}

/** Nodes with one of the tags, important ones first. */
export function nodesWithTags(root: BoardDocument, tags: readonly string[]): BoardTreeEntry[] {
  const wanted = new Set(tags.map(foldText));
  const hasTag = ({ node }: BoardTreeEntry): boolean => splitTags(node.tags).some((tag) => wanted.has(foldText(tag)));
  const rankOf = ({ node }: BoardTreeEntry): number =>
    node.elementPresentation?.priorityRank ?? (node.priority ? 100 : 0);
  return flattenBoardTree(root)
    .filter(hasTag)
    .sort((a, b) => rankOf(b) - rankOf(a));
}
