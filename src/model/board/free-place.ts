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
  const isFree = (place: Point) => others.every((other) => boxGap({ ...wanted, ...place }, other) >= CARD_GAP);
  let nearest: Point = { x: wanted.x, y: wanted.y };
  let shortest = Number.POSITIVE_INFINITY;
  for (const x of [wanted.x, ...columns]) {
    if (Math.abs(x - wanted.x) >= shortest) continue;
    for (const y of [wanted.y, ...rows]) {
      const distance = Math.hypot(x - wanted.x, (y - wanted.y) * flatness);
      if (distance >= shortest || !isFree({ x, y })) continue;
      nearest = { x, y };
      shortest = distance;
    }
  }
  const aligned = { x: inLine('x', nearest.x, others), y: inLine('y', nearest.y, others) };
  return isFree(aligned) ? aligned : nearest;
}

/** Edges that differ by a few units look like a mistake. */
const inLine = (axis: 'x' | 'y', edge: number, others: readonly Box[]): number =>
  others.find((other) => Math.abs(other[axis] - edge) <= CARD_GAP / 3)?.[axis] ?? edge;
