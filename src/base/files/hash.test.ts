/*
 * Pins two hashes, so that a changed algorithm or start value shows.
 */
import { expect, test } from 'vitest';
import { hashFnv1a } from './hash';

test.each([
  ['', 'ztntfp'],
  ['abc', '7aigaz'],
])('hash of "%s"', (text, hash) => {
  expect(hashFnv1a(text)).toBe(hash);
});
