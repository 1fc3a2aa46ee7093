import type { Point } from '../../base/geometry';
import { isSwipe, pagesBySwipe } from '../../ui/gestures/swipe-way';

/** Further than this, in pixels, a press was no click. */
const MOVE_THRESHOLD = 14;
const LEAST_UP = 36;
const LEAST_ASIDE = 40;

interface ShelfGesture {
  /** The click that follows means nothing. */
  moved: boolean;
  /** What to do: show the reading line of the volume, or go to the next or previous one. */
  way?: 'line' | 1 | -1;
}

/** What a pointer meant that was pressed on a cover and let go after a way. Fingers scroll the shelf sideways natively. */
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
