import { clamp } from '../../base/clamp';
import { distanceBetween, type Point, type Size } from '../../base/geometry';
import { type Box, boardBounds, boxAround, centreOf, overlaps, strokeBounds, turnedBox } from './geometry';
import type { BoardDocument, BoardView } from './types';

const LEAST_ZOOM = 0.15;
const MOST_ZOOM = 1.4;
/** From this zoom on, the text of a card can be read. */
const LEGIBLE_ZOOM = 0.6;
/** The height that the tool bars take, in pixels. On a phone they would cover the newest card if they counted as less. */
const BARS = 150;
const PHONE_BARS = 250;
/**
 * The room beside the cards of a readable view. Where cards lie in rows, the edges of the next ones look in and show that
 * there are more, but none of their text.
 */
const BESIDE = 32;

/**
 * The view that centres the given nodes, or everything, between the tool bars. If they lie too far apart for one view
 * and it would miss most cards, it shows the newest ones.
 */
export function fitView(board: BoardDocument, width: number, height: number, ids?: readonly string[]): BoardView {
  const zoomOf = ({ w, h }: Box, bars: number) => Math.min((width - 120) / (w + 80), (height - bars) / (h + 80));
  const viewOf = (box: Box, bars: number): BoardView => {
    const zoom = clamp(zoomOf(box, bars), LEAST_ZOOM, MOST_ZOOM);
    return { x: (width - box.w * zoom) / 2 - box.x * zoom, y: (height - box.h * zoom) / 2 - box.y * zoom, zoom };
  };
  const all = boardBounds(board, ids);
  const whole = viewOf(all, BARS);
  if (zoomOf(all, BARS) >= LEAST_ZOOM || showsMost(cardBoxes(board, ids), whole, width, height)) return whole;
  return viewOf(
    newestPart(board, ids, (part) => zoomOf(part, PHONE_BARS) >= LEGIBLE_ZOOM),
    PHONE_BARS,
  );
}

function showsMost(cards: readonly Box[], { x, y, zoom }: BoardView, width: number, height: number): boolean {
  const screen = { x: -x / zoom, y: -y / zoom, w: width / zoom, h: height / zoom };
  return cards.filter((card) => overlaps(card, screen)).length > cards.length / 2;
}

/** The boxes of the cards, or without cards of the frames. */
function cardBoxes(board: BoardDocument, ids: readonly string[] | undefined): Box[] {
  const chosen = new Set(ids ?? board.nodes.map(({ id }) => id));
  const nodes = board.nodes.filter(({ id }) => chosen.has(id));
  const cards = nodes.filter(({ kind }) => kind !== 'frame');
  return (cards.length > 0 ? cards : nodes).map(turnedBox);
}

/** The box around the newest card, and around as many others as fit into one view with it. */
function newestPart(board: BoardDocument, ids: readonly string[] | undefined, fits: (part: Box) => boolean): Box {
  const boxes = cardBoxes(board, ids);
  return firstThatFit((boxes.length > 0 ? boxes : board.strokes.map(strokeBounds)).reverse(), fits);
}

/** The box around the first of these and all others that fit with it, the first ones before the last. */
const firstThatFit = ([first, ...others]: readonly Box[], fits: (part: Box) => boolean): Box =>
  others.reduce((part, other) => {
    const larger = boxAround([part, other]);
    return fits(larger) ? larger : part;
  }, first!);

/** The view that shows the cards around a point: only whole ones, side by side as many as can be read. */
export function readableView(board: BoardDocument, point: Point, room: Box): BoardView {
  const zoomAcross = ({ w }: Box) => Math.min(MOST_ZOOM, room.w / (w + 2 * BESIDE));
  const zoomOf = (box: Box) => Math.min(zoomAcross(box), room.h / box.h);
  const distance = (box: Box) => distanceBetween(centreOf(box), point);
  const cards = cardBoxes(board, undefined).sort((one, other) => distance(one) - distance(other));
  const across = zoomAcross(firstThatFit(cards, (box) => zoomOf(box) >= LEGIBLE_ZOOM));
  const part = firstThatFit(cards, (box) => zoomOf(box) >= across);
  const zoom = Math.max(LEAST_ZOOM, zoomOf(part));
  const [middle, centre] = [centreOf(room), centreOf(part)];
  return { x: middle.x - centre.x * zoom, y: middle.y - centre.y * zoom, zoom };
}

/** Zooms around a point of the screen. */
export function zoomViewAt(view: BoardView, point: Point, wanted: number): BoardView {
  const zoom = clamp(wanted, LEAST_ZOOM, 3);
  const x = point.x - ((point.x - view.x) / view.zoom) * zoom;
  const y = point.y - ((point.y - view.y) / view.zoom) * zoom;
  return { x, y, zoom };
}

/** The view after the window has got another size: what filled it fills it again, else its middle stays in the middle. */
export function resizeView(board: BoardDocument, view: BoardView, before: Size, now: Size): BoardView {
  const whole = fitView(board, before.width, before.height);
  const isWhole = (['x', 'y', 'zoom'] as const).every((key) => Math.abs(whole[key] - view[key]) < 0.01);
  if (isWhole) return fitView(board, now.width, now.height);
  return { ...view, x: view.x + (now.width - before.width) / 2, y: view.y + (now.height - before.height) / 2 };
}
