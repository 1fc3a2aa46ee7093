import { findBoard, nodesById } from '../board/board-path';
import type { BoardDocument } from '../board/types';
import { structureOf } from '../graph/structure';
import type { ElementRef } from '../records/element-ref';
import { boardTreeToGraph } from './board-tree-to-graph';
import { followGraph } from './graph-to-board-tree';
import { linkedIds } from './project-ids';

/**
 * Moves elements to another board, with their sub-boards and files, and updates all references. Connections to elements
 * that stay become relations of the graph. Returns the new places.
 */
export function moveNodes(
  root: BoardDocument,
  refs: readonly ElementRef[],
  boardId: string,
): { root: BoardDocument; refs: readonly ElementRef[] } {
  const said = boardTreeToGraph(root);
  const structure = structureOf(said);
  const { nodes } = linkedIds(said);
  const ids = refs.map((ref) => nodes.get(ref.boardId)!.get(ref.nodeId)!);
  const order = boardId === root.id ? '' : boardId;
  const opened = new Set(refs.map((ref) => nodesById(findBoard(root, ref.boardId)!.nodes).get(ref.nodeId)!.submapId));
  const memberships = { ...structure.memberships, ...Object.fromEntries(ids.map((id) => [id, order])) };
  const orders = structure.orders.map((entry) => (opened.has(entry.id) ? { ...entry, parent: order } : entry));
  const wanted = { ...said, structure: { ...structure, memberships, orders } };
  const moved = followGraph(wanted, said.project!.canvas!, said);
  const { links } = moved.ruvCore!.project!;
  return {
    root: moved,
    refs: ids.map((id) => ({ boardId: links[id]!.board, nodeId: links[id]!.local })),
  };
}
