/*
 * Checks the limits of isListSwipe: distance, straightness, and the top of the list, which
 * vertical swipes need.
 */
import { expect, test } from 'vitest';
import { isListSwipe } from './use-list-swipe';

// Straightness decides two rows: 61 across beats 1.2 × 50 = 60, but 71 down stays under 1.2 × 60 =
// 72.
test.each<[x: number, y: number, isAtTop: boolean, isSwipe: boolean]>([
  [61, 50, false, true],
  [-61, 55, false, false],
  [60, 0, true, false],
  [0, 71, true, true],
  [0, -71, false, false],
  [60, 71, true, false],
])('a way of %i and %i pixels, at the top: %s, is a swipe: %s', (x, y, isAtTop, isSwipe) => {
  expect(isListSwipe({ x, y }, isAtTop)).toBe(isSwipe);
});
