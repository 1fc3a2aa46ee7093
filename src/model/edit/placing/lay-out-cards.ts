import { type Box, boxAround, overlaps, strokeBounds, turnedBox } from '../../board/geometry';
import type { BoardDocument, BoardNode } from '../../board/types';
import { STORAGE_FRAME_SOURCE } from '../storage-boards';
import { FORMER_STEP, liesWherePut, lowestBox } from './place-at-end';

/** The space between the cards. It differs from that of the column, so that rows are never taken for one. */
const GAP = 40;
/** The width of the rows in relation to the height of the whole board. */
const SHAPE = 1.6;

/**
 * New elements are put below each other. Lays out those that are still there in rows, which continue the lowest row of
 * the board. All other cards stay where they are.
 */
export function layOutCards(board: BoardDocument): BoardDocument {
  const loose = looseCards(board);
  if (loose.length === 0) return board;
  const placed = boxesOf(board, new Set(loose));
  const width = Math.sqrt(SHAPE * [...placed, ...loose].reduce((area, { w, h }) => area + (w + GAP) * (h + GAP), 0));
  const bounds = placed.length > 0 ? boxAround(placed) : { x: 0, y: 0, w: 0, h: 0 };
  const end = bounds.x + Math.max(width, bounds.w);
  const lowest = lowestBox(placed);
  let { x, y } = lowest ? { x: endOfRow(placed, lowest.y) + GAP, y: lowest.y } : bounds;
  let bottom = bounds.y + bounds.h;

  const laid = new Map<BoardNode, BoardNode>();
  for (const card of loose) {
    if (x > bounds.x && x + card.w / 2 > end) {
      x = bounds.x;
      y = bottom + GAP;
    }
    laid.set(card, { ...card, x, y, givenPlace: { x, y, isLaidOut: true } });
    x += card.w + GAP;
    bottom = Math.max(bottom, y + card.h);
  }
  return { ...board, nodes: board.nodes.map((node) => laid.get(node) ?? node) };
}

/**
 * The cards that nobody has moved, from top to bottom. Locked cards stay, and so do those in a group and those on which
 * something was put or drawn.
 */
function looseCards(board: BoardDocument): readonly BoardNode[] {
  const isInFormerColumn = formerColumnOf(board);
  // Folders of the order table were all put there before they had a `givenPlace`.
  const atOrigin = board.nodes.filter(({ kind, x, y }) => kind === 'frame' && x === 0 && y === 0);
  const isInFormerPile = (node: BoardNode) => atOrigin.length > 1 && atOrigin.includes(node);
  const isUntouched = (node: BoardNode) =>
    (node.givenPlace
      ? !node.givenPlace.isLaidOut && liesWherePut(node)
      : isInFormerColumn(node) || isInFormerPile(node)) &&
    (!node.locked || node.source === STORAGE_FRAME_SOURCE) &&
    !node.group &&
    node.rotation === 0;
  const untouched = board.nodes.filter(isUntouched);
  if (untouched.length === 0) return untouched;
  const others = boxesOf(board, new Set(untouched));
  return untouched
    .filter((card) => isInFormerPile(card) || !others.some((other) => overlaps(card, other)))
    .sort((one, other) => one.y - other.y || one.x - other.x);
}

/**
 * Says of a board's cards whether they lie where the app has put them, and not where somebody has. Those that were laid out
 * before they had a `givenPlace` are known by the gap before them, which nobody hits by hand, nor with the grid.
 */
export function putByApp(board: BoardDocument): (card: BoardNode) => boolean {
  const isInFormerColumn = formerColumnOf(board);
  const next = new Set(board.nodes.flatMap(({ x, y, w, h }) => [`${x + w + GAP} ${y}`, `${x} ${y + h + GAP}`]));
  const isInFormerRows = ({ x, y }: BoardNode) => next.has(`${x} ${y}`);
  return (card) => (card.givenPlace ? liesWherePut(card) : isInFormerColumn(card) || isInFormerRows(card));
}

/** Says of a board's cards whether they were put below each other before they had a `givenPlace`. */
function formerColumnOf({ nodes }: BoardDocument): (card: BoardNode) => boolean {
  const column = new Set(nodes.flatMap(({ x, y }) => (x === 0 && y % FORMER_STEP === 0 ? y : [])));
  return ({ x, y }) => x === 0 && column.has(y) && (column.has(y - FORMER_STEP) || column.has(y + FORMER_STEP));
}

/** What lies on the board besides these cards. */
const boxesOf = ({ nodes, strokes }: BoardDocument, without: ReadonlySet<BoardNode>): readonly Box[] => [
  ...nodes.filter((node) => !without.has(node)).map(turnedBox),
  ...strokes.filter(({ points }) => points.length > 0).map(strokeBounds),
];

/** The right end of all that reaches below this height. */
const endOfRow = (boxes: readonly Box[], top: number): number =>
  Math.max(...boxes.flatMap(({ x, y, w, h }) => (y + h > top ? x + w : [])));
