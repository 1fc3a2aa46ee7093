import type { Point } from '../../base/geometry';
import { isSwipe, pagesBySwipe } from '../../ui/gestures/swipe-way';

/** Further than this, in pixels, a press was no click. */
const MOVE_THRESHOLD = 14;
const LEAST_UP = 36;
const LEAST_ASIDE = 40;

interface ShelfGesture {
  /** The following click must be ignored. */
  moved: boolean;
  /** What to do: show the reading line of the volume, or go to the next or previous one. */
  way?: 'line' | 1 | -1;
}

/** The effect of a press on a cover, by the distance at its release. Touch scrolls the shelf sideways natively. */
export function shelfGesture(
  { x, y }: Point,
  { isLine, isMouse, isRightToLeft }: { isLine: boolean; isMouse: boolean; isRightToLeft: boolean },
): ShelfGesture {
  const moved = Math.max(Math.abs(x), Math.abs(y)) > MOVE_THRESHOLD;
  if (!isLine) return { moved };
  if (isSwipe(-y, x, LEAST_UP)) return { moved, way: 'line' };
  const volumes = isMouse ? pagesBySwipe({ x, y }, LEAST_ASIDE, isRightToLeft) : 0;
  return volumes === 0 ? { moved } : { moved, way: volumes };
}
