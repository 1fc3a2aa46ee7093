/*
 * Fixes the rules by which a released grip moves a category: a way of 50 pixels sideways is
 * enough, one of 40 is not.
 */
import { expect, test } from 'vitest';
import { releaseTarget } from './arranged-categories';

test.each([
  ['one place to the right', { targetId: 'b', dx: 50, dy: 5 }, 'c'],
  ['one place to the left', { targetId: 'b', dx: -50, dy: 5 }, 'a'],
  ['not after a short way', { targetId: 'b', dx: 40, dy: 0 }, undefined],
  ['not after a steep way', { targetId: 'b', dx: 50, dy: 60 }, undefined],
  ['onto the category below the pointer, however near', { targetId: 'a', dx: -3, dy: 90 }, 'a'],
])('a released grip moves its category %s', (_, grip, target) => {
  // The moved category is "b" in each row, so a targetId of "b" means it was released over itself.
  expect(releaseTarget(['a', 'b', 'c'], { id: 'b', ...grip })).toBe(target);
});

// The way is long enough, but "b" is the last: index 1 + 1 lies behind the list.
test('at the end of the strip there is no further place', () => {
  expect(releaseTarget(['a', 'b'], { id: 'b', targetId: 'b', dx: 60, dy: 0 })).toBeUndefined();
});
