/*
 * Checks that the counted size equals the length of the JSON text actually encoded as UTF-8.
 */
import { expect, test } from 'vitest';
import { jsonSize } from './json-size';

const bytesOfText = (value: unknown) => new TextEncoder().encode(JSON.stringify(value)).length;

test.each([
  ['plain values', [0, -1.5, 1e21, 1e-7, Number.NaN, true, null, '']],
  ['empty and nested records', { a: {}, b: [], c: [[], {}], d: undefined }],
  ['what JSON escapes', '"quoted" \\ \n\t\u0001\u007f'],
  ['letters of two, three and four bytes, and half a pair', 'ä ع € 🌱 \ud83c'],
  ['names', { 'Größe "x"': 1 }],
  ['a record large enough to be known again', [{ body: 'ü'.repeat(300) }, { body: 'x'.repeat(300) }]],
])('counts the bytes of %s', (_, value) => {
  expect(jsonSize(value)).toBe(bytesOfText(value));
  // The second call takes records of 200 bytes or more from the cache, which must give the same
  // size.
  expect(jsonSize(value)).toBe(bytesOfText(value));
});
