import { refuse } from '../../base/refuse';
import { mapEntries } from '../records/map/map-references';
import type { BoardPath } from './board-path';
import type { BoardDocument } from './types';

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
    nodes: isParent && next.title !== old.title ? renamePortals(root.nodes, old, next.title) : root.nodes,
  };
}

function renamePortals(nodes: BoardDocument['nodes'], { id, title }: BoardDocument, newTitle: string) {
  return mapEntries(nodes, (node) =>
    node.submapId === id && node.text === title ? { ...node, text: newTitle } : node,
  );
}
