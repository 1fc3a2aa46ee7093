/*
 * Checks which pages of the magazine a scrolled strip shows and which one counts as read, with
 * places measured in pages.
 */
import { expect, test } from 'vitest';
import { pageInSight, pagesInSight, type StripView } from './pages-in-sight';

// From 36.4 to 37.8 page 37 shows 0.6 and page 38 shows 0.8, so 38 wins although 37 was current.
test.each<[what: string, StripView, current: number, expected: number]>([
  ['the top of a page', { top: 36, length: 1.4 }, 37, 37],
  ['a page that fits once, with the beginning of the next', { top: 36.4, length: 1.4 }, 37, 38],
  ['two whole pages while one reads the second', { top: 36, length: 2 }, 38, 38],
  ['two whole pages when one comes from above', { top: 36, length: 2 }, 12, 37],
  ['less than one page', { top: 36.3, length: 0.4 }, 37, 37],
  ['the end, below the last page', { top: 79, length: 1.8 }, 79, 80],
  ['a position that the browser rounded', { top: 35.999, length: 1.4 }, 37, 37],
])('finds the page that is read: %s', (_, view, current, expected) => {
  expect(pageInSight(view, current)).toBe(expected);
});

// From 78.5 to 81.5 the strip would reach page 82, which is cut to 80.
test('names only pages that the issue has', () => {
  expect(pagesInSight({ top: -0.4, length: 1.5 })).toEqual([1, 2]);
  expect(pagesInSight({ top: 78.5, length: 3 })).toEqual([79, 80]);
});
