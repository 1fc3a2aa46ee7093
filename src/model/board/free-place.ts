import type { Point } from '../../base/geometry';
import { type Box, boxGap } from './geometry';

/** The room between a new card and its neighbours. */
export const CARD_GAP = 24;

/**
 * The place nearest to the wanted one at which a card covers none of the others. `flatness` is the width of the visible
 * part divided by its height: on a wide screen the next card stands beside the last one, on a phone below it.
 */
export function freePlace(wanted: Box, others: readonly Box[], flatness = 1): Point {
  const size = { w: wanted.w, h: wanted.h };
  const columns = new Set(others.flatMap(({ x, w }) => [x + w + CARD_GAP, x - wanted.w - CARD_GAP]));
  let nearest: Point = { x: wanted.x, y: wanted.y };
  let shortest = Number.POSITIVE_INFINITY;
  for (const x of [wanted.x, ...columns]) {
    if (Math.abs(x - wanted.x) >= shortest) continue;
    // Only these can be in the way. Comparing with all others would freeze the page when many cards move to a full board.
    const inColumn = others.filter((other) => boxGap({ ...size, x, y: other.y }, other) < CARD_GAP);
    const rows = inColumn.flatMap(({ y, h }) => [y + h + CARD_GAP, y - wanted.h - CARD_GAP]);
    for (const y of [wanted.y, ...rows]) {
      const distance = Math.hypot(x - wanted.x, (y - wanted.y) * flatness);
      if (distance >= shortest || !isFree({ ...size, x, y }, inColumn)) continue;
      nearest = { x, y };
      shortest = distance;
    }
  }
  const aligned = { x: inLine('x', nearest.x, others), y: inLine('y', nearest.y, others) };
  return isFree({ ...size, ...aligned }, others) ? aligned : nearest;
}

const isFree = (place: Box, others: readonly Box[]): boolean =>
  others.every((other) => boxGap(place, other) >= CARD_GAP);

/** Edges that differ by a few units look like a mistake. */
const inLine = (axis: 'x' | 'y', edge: number, others: readonly Box[]): number =>
  others.find((other) => Math.abs(other[axis] - edge) <= CARD_GAP / 3)?.[axis] ?? edge;
