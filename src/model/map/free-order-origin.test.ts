import { expect, test } from 'vitest';
import { findFreeOrderOrigin, reachOfRows } from './free-order-origin';

const FRAME = { left: 0, right: 4, top: 0, bottom: 3 };

test.each([
  ['stays where nothing is', { col: 9, row: 1 }, 1, { col: 9, row: 1 }],
  ['one tile', { col: 2, row: 1 }, 1, { col: 2, row: -2 }],
  ['two rows of tiles', { col: 2, row: 1 }, 4, { col: 2, row: -3 }],
  ['comes back into the grid', { col: 300, row: 0 }, 1, { col: 290, row: 0 }],
])('a new frame is placed without touching others: %s', (_name, wanted, count, origin) => {
  expect(findFreeOrderOrigin(wanted, [FRAME], reachOfRows(count))).toEqual(origin);
});

test('returns nothing without space or a valid cell', () => {
  const everywhere = { left: -400, right: 400, top: -400, bottom: 400 };
  expect(() => findFreeOrderOrigin({ col: 0, row: 0 }, [everywhere], reachOfRows(1))).toThrow('frame-space');
  expect(() => findFreeOrderOrigin({ col: Number.NaN, row: 0 }, [], reachOfRows(1))).toThrow('move-source');
});
