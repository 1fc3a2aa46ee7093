/*
 * Compares the base64 functions with Node's Buffer, for short inputs with each padding length and
 * for one that needs several pieces.
 */
import { expect, test } from 'vitest';
import { decodeBase64, decodeInPieces, encodeBase64, isBase64 } from './base64';

test('encoding and decoding returns the same bytes for every length', () => {
  // 89 and 256 share no factor, so the first 256 entries contain every byte value once.
  const bytes = Uint8Array.from({ length: 259 }, (_, i) => (i * 89) % 256);
  for (const length of [0, 1, 2, 3, 4, 259]) {
    const part = bytes.subarray(0, length);
    const text = encodeBase64(part);
    expect(text).toBe(Buffer.from(part).toString('base64'));
    expect(decodeBase64(text)).toEqual(new Uint8Array(part));
  }
});

test('large files are decoded in pieces, with line breaks or without', async () => {
  const bytes = Uint8Array.from({ length: 2_000_001 }, (_, i) => (i * 89) % 251);
  const text = encodeBase64(bytes);
  // The text after the six characters of the head has 2,666,668 digits, which makes three pieces.
  expect(Buffer.compare(await decodeInPieces(`data:,${text}`, 6), bytes)).toBe(0);
  // With line breaks, the whole text is decoded in one go instead.
  expect(Buffer.compare(await decodeInPieces(text.replace(/.{76}/g, '$&\r\n')), bytes)).toBe(0);
});

test.each([
  ['QUJD', 0, false, true],
  ['data:QUJD', 5, false, true],
  ['QU\r\nJD', 0, false, false],
  ['QU\r\nJD', 0, true, true],
  ['QUJ-', 0, true, false],
  ['data:', 5, true, false],
])('%j from %i, line breaks %s: %s', (text, from, lineBreaks, expected) => {
  expect(isBase64(text, from, lineBreaks)).toBe(expected);
});
