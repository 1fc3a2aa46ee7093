import type { Point } from '../../../base/geometry';
import { createNode } from '../../board/create';
import { type Box, withinReach } from '../../board/geometry';
import type { BoardDocument, BoardNode, NodeKind } from '../../board/types';

/** The space between cards that nobody has arranged. */
const ROW_GAP = 30;

/**
 * Before cards had a `givenPlace`, new ones lay further down by this for each card on the board, wherever the others lay.
 */
export const FORMER_STEP = 210;

/** Whether nobody has chosen the place of the element, neither when it was made nor later. */
export const liesWherePut = ({ x, y, givenPlace }: BoardNode): boolean => givenPlace?.x === x && givenPlace.y === y;

/** The first of those that reach furthest down. Sums of bounds may differ from those of the boxes in their last digit. */
export const lowestBox = (boxes: readonly Box[]): Box | undefined =>
  boxes.reduce<Box | undefined>((low, box) => (low && low.y + low.h >= box.y + box.h ? low : box), undefined);

/** The default place on the free canvas: below the lowest card. */
export function placeAtEnd({ nodes }: Pick<BoardDocument, 'nodes'>): Point {
  const lowest = lowestBox(nodes);
  return lowest ? withinReach({ x: lowest.x, y: lowest.y + lowest.h + ROW_GAP }) : { x: 0, y: 0 };
}

/** A new element that nobody has placed. The free canvas lays it beside the other cards when it shows them. */
export function createAtEnd(
  board: Pick<BoardDocument, 'nodes'>,
  kind: NodeKind,
  fields: Partial<BoardNode>,
): BoardNode {
  const givenPlace = placeAtEnd(board);
  return createNode(kind, givenPlace.x, givenPlace.y, { ...fields, givenPlace });
}
