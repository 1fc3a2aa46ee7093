import { patched } from '../../base/patched';
import { cutText } from '../../base/text';
import type { BoardDocument, BoardNode } from '../board/types';
import { mapEntries } from '../records/map-references';
import { patchNode } from './node-patch';

/** Applies a person's edit to an element, keeps its dates in order, and renames its sub-board. */
export function patchElement(board: BoardDocument, nodeId: string, patch: Partial<BoardNode>): BoardDocument {
  const nodes = mapEntries(board.nodes, (node) =>
    node.id === nodeId ? withDatesInOrder(patchNode(node, patch), patch) : node,
  );
  const submapId = nodes.find(({ id }) => id === nodeId)?.submapId;
  const { text } = patch;
  if (submapId === undefined || text === undefined) return patched(board, { nodes });
  const maps = board.maps && mapEntries(board.maps, (map) => (map.id === submapId ? titled(map, text) : map));
  return patched(board, { nodes, maps });
}

const titled = (board: BoardDocument, title: string) => patched(board, { title: cutText(title, 120) });

/** An end before the start is invalid, so the date that wasn't edited is set to the other one. */
function withDatesInOrder(node: BoardNode, patch: Partial<BoardNode>): BoardNode {
  const { start, end } = node;
  if (!start || !end || end >= start) return node;
  return 'start' in patch ? { ...node, end: start } : { ...node, start: end };
}
