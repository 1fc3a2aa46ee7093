import type { Point } from '../../base/geometry';

/** One direction of a swipe counts when it is this much longer than the other. */
const LEAD = 1.4;

/** Whether a way is long enough, in pixels, and leads clearly along one axis. */
export const isSwipe = (along: number, across: number, least: number): boolean =>
  along > least && along > LEAD * Math.abs(across);

/** Where a sideways swipe leads among pages: +1 to the next, -1 to the previous, 0 nowhere. */
export function pagesBySwipe({ x, y }: Point, least: number, isRightToLeft: boolean): 1 | -1 | 0 {
  if (!isSwipe(Math.abs(x), y, least)) return 0;
  return x < 0 !== isRightToLeft ? 1 : -1;
}

/** The same for the arrow keys. */
export function pagesByKey(key: string, isRightToLeft: boolean): 1 | -1 | 0 {
  if (key !== 'ArrowRight' && key !== 'ArrowLeft') return 0;
  return (key === 'ArrowRight') !== isRightToLeft ? 1 : -1;
}
