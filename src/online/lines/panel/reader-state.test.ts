/*
 * Checks that reading a stored reader keeps its valid fields, limits numbers and drops broken ids,
 * and that an unusable entry gives undefined.
 */
import { expect, it } from 'vitest';
import { readReaderState } from './reader-state';

it('reads the reader of a history entry, and drops what is broken in it', () => {
  const read = (more: object, mode: 'atlas' | 'collection' = 'atlas') =>
    readReaderState({ korvoFoundationReader: { id: 'a', mode: 'atlas', ...more } }, mode);
  // 2500.7 is floored to 2500 and then limited to 1000, and -4 becomes 0. The two dropped ids are
  // undefined, which `toEqual` ignores.
  expect(read({ feedRows: 2500.7, scrollTop: -4, triggerId: 'x'.repeat(81), blockId: 'a/b' })).toEqual({
    id: 'a',
    mode: 'atlas',
    feedRows: 1000,
    scrollTop: 0,
  });
  expect(read({ feedRows: -3, publicationId: 'p' })).toMatchObject({ feedRows: 0, publicationId: 'p' });
  expect([read({ id: '../a' }), read({}, 'collection'), readReaderState({}, 'atlas')]).toEqual(
    Array(3).fill(undefined),
  );
});
