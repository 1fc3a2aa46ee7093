/*
 * Checks the rules for swiping, starting and pinching on the main map, mostly at their limits.
 */
import { expect, test } from 'vitest';
import { initialCategory, panelForPinch, swipeHomePage } from './map-home';

// A swipe of 60 with 10 across counts, but with 50 across it would need more than 65. Exactly 45
// is too short.
test.each<[...Parameters<typeof swipeHomePage>, to: string]>([
  ['schedule', -60, 10, false, 'search'],
  ['schedule', 60, 10, false, 'schedule'],
  ['schedule', -60, 10, true, 'schedule'],
  ['schedule', 60, 10, true, 'search'],
  ['menu', -60, 10, false, 'menu'],
  ['search', -60, 50, false, 'search'],
  ['search', -45, 0, false, 'search'],
  ['search', Number.NaN, 0, false, 'search'],
])('from %s a finger that went %s and %s (right to left: %s) leads to %s', (page, dx, dy, isRightToLeft, to) => {
  expect(swipeHomePage(page, dx, dy, isRightToLeft)).toBe(to);
});

test('the map opens at its last page after the first time', () => {
  expect(initialCategory('root', 'garden', true)).toBe('garden');
  // Each pair fails for one reason: a text for the flag, an empty, overlong or missing category.
  for (const [stored, hasArrived] of [
    ['garden', 'true'],
    ['', true],
    ['g'.repeat(181), true],
    [undefined, true],
  ]) {
    expect(initialCategory('root', stored, hasArrived)).toBe('root');
  }
});

test('only a closing pinch opens the page overview', () => {
  // The limit 0.82 itself doesn't count.
  expect([0.81, 0.82, 1.3, Number.NaN].map((ratio) => panelForPinch(ratio))).toEqual(['design', ...Array(3)]);
  expect(panelForPinch(0.7, true)).toBeUndefined();
});
