import { type Point, pointInRotatedRect } from '../../base/geometry';
import { patched } from '../../base/patched';
import { mapEntries } from '../records/map/map-references';
import { nodesById } from './board-path';
import { movedStroke } from './geometry';
import type { BoardDocument, BoardNode, BoardStroke } from './types';

type Nodes = readonly BoardNode[];

/** How far, in board units, a line that is drawn on a card may slip over its edge. */
const SLIP = 20;

/**
 * The id of the card on which a whole line lies, the uppermost one. Lines beside or across cards belong to the frame
 * around them. Without a frame they belong to nothing, which is ''.
 */
export function cardUnder(points: readonly Point[], nodes: Nodes): string {
  if (points.length === 0) return '';
  const holds = (node: BoardNode, slip = 0) => points.every((point) => pointInRotatedRect(node, point, slip));
  const near = nodes.filter((node) => holds(node, node.kind === 'frame' ? 0 : SLIP));
  const cards = near.filter(({ kind }) => kind !== 'frame');
  return (cards.findLast((card) => holds(card)) ?? cards.at(-1) ?? near.at(-1))?.id ?? '';
}

/** The id of the card to which a stroke belongs. Older strokes don't know it, and some know one that has gone. */
export function cardOf({ card, points }: BoardStroke, nodes: Nodes): string {
  return card === '' || (card && nodesById(nodes).has(card)) ? card : cardUnder(points, nodes);
}

/** Lets what was drawn on cards follow them when a change has moved them. */
export function carryInk(before: BoardDocument, after: BoardDocument): BoardDocument {
  if (before.nodes === after.nodes || after.strokes.length === 0) return after;
  const ways = waysBetween(before.nodes, after.nodes);
  if (ways.size === 0) return after;
  // Boards hold a thousand lines, of which few lie where something has moved.
  const moved = [...before.nodes, ...after.nodes].filter(({ id }) => ways.has(id));
  const isTouched = ({ card = '', points: [start] }: BoardStroke) =>
    ways.has(card) || (start && moved.some((node) => pointInRotatedRect(node, start, SLIP)));
  const follow = (stroke: BoardStroke): BoardStroke => {
    if (!isTouched(stroke)) return stroke;
    const card = cardOf(stroke, before.nodes);
    const way = ways.get(card);
    if (way) return { ...movedStroke(stroke, way), card };
    // Otherwise a card that now lies below an older stroke would take it along next time.
    return cardOf(stroke, after.nodes) === card ? stroke : { ...stroke, card };
  };
  return patched(after, { strokes: mapEntries(after.strokes, follow) });
}

/** How far nodes have moved, by their ids. */
function waysBetween(before: Nodes, after: Nodes): ReadonlyMap<string, Point> {
  const now = nodesById(after);
  return new Map(
    before.flatMap(({ id, x, y }) => {
      const node = now.get(id);
      return node && (node.x !== x || node.y !== y) ? [[id, { x: node.x - x, y: node.y - y }]] : [];
    }),
  );
}
