import type { Point } from '../../base/geometry';
import { generateId } from '../../base/ids';
import { patched } from '../../base/patched';
import { type Box, withinReach } from '../board/geometry';
import { cardUnder } from '../board/ink-on-cards';
import type { BoardDocument, BoardStroke } from '../board/types';
import { mapEntries } from '../records/map/map-references';

/** How far from the origin cards and strokes can be brought by hand. */
const HAND_REACH = 90_000;

/** The smallest and the largest side of a node. */
export const NODE_SIDES = [24, 4000] as const;

export const withinHandReach = (point: Point): Point => withinReach(point, HAND_REACH);

/** New places or sizes of nodes, by node id. */
export type NodeBoxes = Readonly<Record<string, Partial<Box>>>;

/** Writes places and sizes into a board. Nodes that are gone or locked by now are left alone. */
export function placeNodes(board: BoardDocument, boxes: NodeBoxes): BoardDocument {
  const nodes = mapEntries(board.nodes, (node) =>
    Object.hasOwn(boxes, node.id) && !node.locked ? patched(node, boxes[node.id]!) : node,
  );
  return patched(board, { nodes });
}

/** Lays nodes above all others, or below them. */
export function restackNodes(board: BoardDocument, ids: readonly string[], toFront: boolean): BoardDocument {
  const moved = board.nodes.filter(({ id }) => ids.includes(id));
  const others = board.nodes.filter(({ id }) => !ids.includes(id));
  return moved.length > 0 ? { ...board, nodes: toFront ? [...others, ...moved] : [...moved, ...others] } : board;
}

export type NewStroke = Omit<BoardStroke, 'id' | 'card'>;

export const addStroke = (board: BoardDocument, stroke: NewStroke): BoardDocument => ({
  ...board,
  strokes: [...board.strokes, { id: generateId(), ...stroke, card: cardUnder(stroke.points, board.nodes) }],
});

export function eraseStrokes(board: BoardDocument, ids: readonly string[]): BoardDocument {
  const erased = new Set(ids);
  return patched(board, { strokes: mapEntries(board.strokes, (stroke) => (erased.has(stroke.id) ? null : stroke)) });
}
