import type { Point } from '../../base/geometry';
import { type Box, boxGap } from './geometry';

/** The room between a new card and its neighbours. */
export const CARD_GAP = 24;

/**
 * The place nearest to the wanted one at which a card covers none of the others. `flatness` is the width of the visible
 * part divided by its height: on a wide screen the next card stands beside the last one, on a phone below it.
 */
export function freePlace(wanted: Box, others: readonly Box[], flatness = 1): Point {
  const columns = others.flatMap(({ x, w }) => [x + w + CARD_GAP, x - wanted.w - CARD_GAP]);
  const rows = others.flatMap(({ y, h }) => [y + h + CARD_GAP, y - wanted.h - CARD_GAP]);
  let nearest: Point = wanted;
  let shortest = Number.POSITIVE_INFINITY;
  for (const x of [wanted.x, ...columns]) {
    if (Math.abs(x - wanted.x) >= shortest) continue;
    for (const y of [wanted.y, ...rows]) {
      const distance = Math.hypot(x - wanted.x, (y - wanted.y) * flatness);
      if (distance >= shortest || others.some((other) => boxGap({ ...wanted, x, y }, other) < CARD_GAP)) continue;
      nearest = { x, y };
      shortest = distance;
    }
  }
  return nearest;
}
