import type { Point } from '../../base/geometry';
import type { Box } from './geometry';

/** The room between a new card and its neighbours. */
export const CARD_GAP = 24;

/** Allows for rounding errors. */
const LEAST_GAP = CARD_GAP - 0.01;

/**
 * The place nearest to the wanted one at which a card covers none of the others. `flatness` is the width of the visible
 * part divided by its height: on a wide screen the next card stands beside the last one, on a phone below it.
 */
export function freePlace(wanted: Box, others: readonly Box[], flatness = 1): Point {
  const { w, h } = wanted;
  const columns = new Set([
    wanted.x,
    ...others.flatMap((other) => [other.x + other.w + CARD_GAP, other.x - w - CARD_GAP]),
  ]);
  let nearest: Point = { x: wanted.x, y: wanted.y };
  let shortest = Number.POSITIVE_INFINITY;
  // From the nearest column outwards: trying all places would freeze the page when many cards move to a full board.
  for (const x of byDistance(columns, wanted.x)) {
    if (Math.abs(x - wanted.x) >= shortest) break;
    const inColumn = others.filter((other) => areClose(x, w, other.x, other.w));
    const rows = [wanted.y, ...inColumn.flatMap(({ y, h: height }) => [y + height + CARD_GAP, y - h - CARD_GAP])];
    for (const y of byDistance(rows, wanted.y)) {
      const distance = Math.hypot(x - wanted.x, (y - wanted.y) * flatness);
      if (distance >= shortest) break;
      if (inColumn.some((other) => areClose(y, h, other.y, other.h))) continue;
      nearest = { x, y };
      shortest = distance;
    }
  }
  const [x, y] = [inLine('x', nearest.x, others), inLine('y', nearest.y, others)];
  const isFree = !others.some((other) => areClose(x, w, other.x, other.w) && areClose(y, h, other.y, other.h));
  return isFree ? { x, y } : nearest;
}

/** Whether two cards are too close to each other along one axis. */
const areClose = (start: number, size: number, otherStart: number, otherSize: number): boolean =>
  start < otherStart + otherSize + LEAST_GAP && otherStart < start + size + LEAST_GAP;

const byDistance = (places: Iterable<number>, wanted: number): number[] =>
  [...places].sort((one, other) => Math.abs(one - wanted) - Math.abs(other - wanted));

/** Edges that differ by a few units look like a mistake. */
const inLine = (axis: 'x' | 'y', edge: number, others: readonly Box[]): number =>
  others.find((other) => Math.abs(other[axis] - edge) <= CARD_GAP / 3)?.[axis] ?? edge;
