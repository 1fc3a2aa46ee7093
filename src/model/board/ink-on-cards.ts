import { type Point, pointInRotatedRect } from '../../base/geometry';
import { patched } from '../../base/patched';
import { mapEntries } from '../records/map/map-references';
import { nodesById } from './board-path';
import { type Box, centreOf, pictureBox, turnedAround, withinReach } from './geometry';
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

/** Where something on a card lies after a change of that. */
type Way = (point: Point) => Point;

/** The width of a card's picture divided by its height. Nothing for cards without one. */
type RatioOf = (card: BoardNode) => number | undefined;

/**
 * Lets what was drawn on cards follow them when a change has moved or turned them. On a picture, it also stays on what it
 * marks when that gets larger.
 */
export function carryInk(
  before: BoardDocument,
  after: BoardDocument,
  ratioOf: RatioOf = () => undefined,
): BoardDocument {
  if (before.nodes === after.nodes || after.strokes.length === 0) return after;
  const ways = waysBetween(before.nodes, after.nodes, ratioOf);
  if (ways.size === 0) return after;
  // Boards hold a thousand lines, of which few lie where something has moved.
  const moved = [...before.nodes, ...after.nodes].filter(({ id }) => ways.has(id));
  const isTouched = ({ card = '', points: [start] }: BoardStroke) =>
    ways.has(card) || (start && moved.some((node) => pointInRotatedRect(node, start, SLIP)));
  const follow = (stroke: BoardStroke): BoardStroke => {
    if (!isTouched(stroke)) return stroke;
    const card = cardOf(stroke, before.nodes);
    const way = ways.get(card);
    if (way)
      return { ...stroke, points: stroke.points.map((point) => ({ ...point, ...withinReach(way(point)) })), card };
    // Otherwise a card that now lies below an older stroke would take it along next time.
    return cardOf(stroke, after.nodes) === card ? stroke : { ...stroke, card };
  };
  return patched(after, { strokes: mapEntries(after.strokes, follow) });
}

/** What a change means for what lies on cards, by their ids. */
function waysBetween(before: Nodes, after: Nodes, ratioOf: RatioOf): ReadonlyMap<string, Way> {
  const now = nodesById(after);
  return new Map(
    before.flatMap((node) => {
      const next = now.get(node.id);
      const way = next && next !== node && wayBetween(node, next, ratioOf);
      return way ? [[node.id, way]] : [];
    }),
  );
}

function wayBetween(from: BoardNode, to: BoardNode, ratioOf: RatioOf): Way | undefined {
  const differs = (...fields: (keyof BoardNode)[]) => fields.some((field) => from[field] !== to[field]);
  const ratio = differs('w', 'h', 'fit', 'focusX', 'focusY', 'flip') ? ratioOf(to) : undefined;
  if (ratio || differs('rotation') || (to.rotation !== 0 && differs('w', 'h'))) {
    const [last, next] = [from, to].map((card) => (ratio ? shownPicture(card, ratio) : CORNER)) as [Box, Box];
    return (point) => {
      const { x, y } = turnedAround(point, centreOf(from), -from.rotation);
      const place = {
        x: to.x + next.x + ((x - from.x - last.x) * next.w) / last.w,
        y: to.y + next.y + ((y - from.y - last.y) * next.h) / last.h,
      };
      return turnedAround(place, centreOf(to), to.rotation);
    };
  }
  return differs('x', 'y') ? ({ x, y }) => ({ x: x + to.x - from.x, y: y + to.y - from.y }) : undefined;
}

/** A mirrored picture begins on the right, and goes to the left. */
function shownPicture(card: BoardNode, ratio: number): Box {
  const box = pictureBox(card, ratio);
  return card.flip ? { ...box, x: card.w - box.x, w: -box.w } : box;
}

/** Words stay at the upper left corner of their card, whatever its size. */
const CORNER: Box = { x: 0, y: 0, w: 1, h: 1 };
