import { expect, test } from 'vitest';
import { isDarkPaper, readableTextColor } from './colours';

test.each([
  ['#ffffff', '#ffff00', '#203f35'],
  ['#000000', '#ffff00', '#ffff00'],
  ['#203f35', 'gelb', '#fffaf3'],
  ['transparent', '#ffff00', '#fffaf3'],
])('on %s a text that should be %s is %s', (background, preferred, ink) => {
  expect(readableTextColor(background, preferred)).toBe(ink);
});

test('a background is dark below a luminance of 0.18', () => {
  expect(['#121813', '#757575', '#767676', '#f6efdf'].map(isDarkPaper)).toEqual([true, true, false, false]);
});
