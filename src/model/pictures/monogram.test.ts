/*
 * Reads the letters and font size back out of the drawn logo, for names with one part, several,
 * none or broken characters.
 */
import { expect, test } from 'vitest';
import { monogramLogo } from './monogram';

test.each([
  ['stadt-garten.example', 'SG', 86],
  ['x', 'X', 112],
  ['🌱 Beet', '🌱B', 86],
  ['<b> &', 'B', 112],
  ['', '', 112],
  ['\ud83c', '', 112],
])('%j has the letters %s', (name, letters, size) => {
  const drawing = decodeURIComponent(monogramLogo(name));
  expect(/font-size="(\d+)".*>(.*)<\/text>/.exec(drawing)?.slice(1)).toEqual([`${size}`, letters]);
});
