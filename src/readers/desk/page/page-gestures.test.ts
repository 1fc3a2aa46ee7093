/*
 * Checks the pure calculations behind zooming, swiping and marking on a page, mostly with values
 * right beside their limits.
 */
import { expect, test } from 'vitest';
import {
  isRegion,
  regionBetween,
  regionByKey,
  turnOfSwipe,
  zoomAfterPinch,
  zoomedIn,
  zoomedOut,
} from './page-gestures';

test.each([
  [1, 0.83, undefined],
  [1, 0.9, 1],
  [2, 0.41, undefined],
  [2, 0.45, 1],
  [1.35, 4, 3],
])('a pinch from %s by %s ends at %s', (start, ratio, zoom) => {
  expect(zoomAfterPinch(start, ratio)).toBe(zoom);
});

test('the buttons zoom in steps, and the last one closes', () => {
  expect([zoomedOut(1), zoomedOut(1.01), zoomedOut(1.35), zoomedIn(1), zoomedIn(2.9)]).toEqual([
    undefined,
    undefined,
    1,
    1.35,
    3,
  ]);
});

// The last swipe is long enough but too slanted, as 60 doesn't exceed 1.2 × 50.
test.each([
  [-30, 0, 1],
  [30, 10, -1],
  [-29, 0, 0],
  [-60, 50, 0],
])('a swipe by %s and %s turns by %s', (dx, dy, step) => {
  expect(turnOfSwipe(dx, dy, false)).toBe(step);
  // Subtracting avoids -0, which toBe distinguishes from 0.
  expect(turnOfSwipe(dx, dy, true)).toBe(0 - step);
});

test('an area can be marked in all directions, as far as the page reaches', () => {
  const [one, other] = [
    { x: 0.75, y: 0.5 },
    { x: 0.25, y: -0.3 },
  ];
  const region = { x: 0.25, y: 0, w: 0.5, h: 0.5 };
  expect([regionBetween(one, other), regionBetween(other, one)]).toEqual([region, region]);
  expect([isRegion({ ...region, w: 0.01 }), isRegion({ ...region, w: 0.011, h: 0.004 })]).toEqual([false, true]);
});

// Moving right stops at 0.5, since 0.51 plus the width of 0.5 would leave the page.
test.each([
  ['ArrowRight', false, { x: 0.5, y: 0.25, w: 0.5, h: 0.5 }],
  ['ArrowUp', false, { x: 0.49, y: 0.23, w: 0.5, h: 0.5 }],
  ['ArrowDown', true, { x: 0.49, y: 0.25, w: 0.5, h: 0.52 }],
  ['ArrowRight', true, { x: 0.49, y: 0.25, w: 0.51, h: 0.5 }],
  ['Enter', false, undefined],
])('%s (with shift: %s) changes a marked area within the page', (key, resizes, next) => {
  const region = regionByKey({ x: 0.49, y: 0.25, w: 0.5, h: 0.5 }, key, resizes);
  for (const side of ['x', 'y', 'w', 'h'] as const) {
    if (next) expect(region?.[side]).toBeCloseTo(next[side]);
    else expect(region).toBeUndefined();
  }
});
