import { patched } from '../../../base/patched';
import { refuse } from '../../../base/refuse';
import { mapEntries } from '../../records/map/map-references';
import type { BoardPath } from '../board-path';
import type { BoardDocument, BoardNode } from '../types';

/** Replaces the board at a path. Portals that show its old title get the new one. */
export function replaceSubBoard(root: BoardDocument, path: BoardPath, newBoard: BoardDocument): BoardDocument {
  const [id, ...rest] = path;
  if (id === undefined) return newBoard;
  const old = root.maps?.find((map) => map.id === id) ?? refuse('invalid');
  const isParent = rest.length === 0;
  if (isParent && newBoard.id !== id) refuse('invalid');
  const next = replaceSubBoard(old, rest, newBoard);
  return {
    ...root,
    updatedAt: newBoard.updatedAt,
    maps: root.maps!.map((map) => (map === old ? next : map)),
    nodes:
      isParent && next.title !== old.title
        ? renamePortals(root.nodes, { submapId: id, text: old.title }, next.title)
        : root.nodes,
  };
}

/** Gives all cards of an order its new name that were called like this one. */
export const renamePortals = (
  nodes: BoardDocument['nodes'],
  { submapId, text }: Pick<BoardNode, 'submapId' | 'text'>,
  name: string,
): BoardDocument['nodes'] =>
  submapId === undefined
    ? nodes
    : mapEntries(nodes, (node) =>
        node.submapId === submapId && node.text === text ? patched(node, { text: name }) : node,
      );
