import type { Point } from '../../base/geometry';
import { generateId } from '../../base/ids';
import { mapBoards } from '../board/all-boards/map-boards';
import { findBoard, nodesById } from '../board/board-path';
import { movedStroke } from '../board/geometry';
import type { BoardDocument, BoardStroke } from '../board/types';
import { structureOf } from '../graph/structure';
import type { ElementRef } from '../records/element-ref';
import { BOARD_LIMITS } from '../records/limits';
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
  const places = ids.map((id) => ({ boardId: links[id]!.board, nodeId: links[id]!.local }));
  return { root: refs.reduce((tree, ref, index) => bringInk(tree, ref, places[index]!), moved), refs: places };
}

/**
 * Takes what is drawn on an element along. On a board without room for it, it stays where it is. `way` is how far the
 * element lies from its former place.
 */
export function bringInk(
  root: BoardDocument,
  from: ElementRef,
  to: ElementRef,
  way: Point = { x: 0, y: 0 },
): BoardDocument {
  const isOnIt = ({ card }: BoardStroke) => card === from.nodeId;
  const drawn = findBoard(root, from.boardId)?.strokes.filter(isOnIt) ?? [];
  const room = BOARD_LIMITS.strokes - findBoard(root, to.boardId)!.strokes.length;
  if (from.boardId === to.boardId || drawn.length === 0 || drawn.length > room) return root;
  const arrived = drawn.map((stroke) => ({ ...movedStroke(stroke, way), card: to.nodeId }));
  return mapBoards(root, (board) => {
    if (board.id === from.boardId) return { ...board, strokes: board.strokes.filter((stroke) => !isOnIt(stroke)) };
    return board.id === to.boardId ? withStrokes(board, arrived) : board;
  });
}

/** Strokes keep their ids on another board, unless that has one of them: it may be a copy. */
export function withStrokes(board: BoardDocument, arrived: readonly BoardStroke[]): BoardDocument {
  const taken = new Set(board.strokes.map(({ id }) => id));
  const strokes = arrived.map((stroke) => (taken.has(stroke.id) ? { ...stroke, id: generateId() } : stroke));
  return { ...board, strokes: [...board.strokes, ...strokes] };
}
