import { expect, test } from 'vitest';
import { isSwipe, pagesByKey, pagesBySwipe } from './swipe-way';

test.each([
  [48, 0, false],
  [49, 30, true],
  [60, 50, false],
])('takes %i pixels along and %i across for a swipe: %s', (along, across, expected) => {
  expect(isSwipe(along, across, 48)).toBe(expected);
  expect(isSwipe(along, -across, 48)).toBe(expected);
});

test('pages the other way where one reads from right to left', () => {
  expect([pagesBySwipe({ x: -60, y: 4 }, 48, false), pagesBySwipe({ x: -60, y: 4 }, 48, true)]).toEqual([1, -1]);
  expect([pagesBySwipe({ x: 60, y: 4 }, 48, false), pagesBySwipe({ x: 60, y: 4 }, 48, true)]).toEqual([-1, 1]);
  expect([pagesByKey('ArrowLeft', false), pagesByKey('ArrowLeft', true), pagesByKey('a', true)]).toEqual([-1, 1, 0]);
  expect(pagesBySwipe({ x: 0, y: 90 }, 48, false)).toBe(0);
});
