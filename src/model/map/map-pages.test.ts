import { describe, expect, it, test } from 'vitest';
import type { GridCell } from '../board/types';
import { cellKey } from '../records/grid-cell';
import { moveDirectoryEntry, placeDirectoryEntries } from './directory-cells';
import { findFreeSlots, joinPages, normalizeMapLevel, paginateCells, paginateItems, spiralCell } from './map-pages';

const at = (col: number, row: number): GridCell => ({ col, row });
const item = (id: string, col: number, row: number) => ({ id, cell: at(col, row) });

describe('paginateItems', () => {
  it('divides a map into pages around the middle one', () => {
    const items = [item('a', 0, -2), { id: 'b' }, item('c', 1, 2), item('d', 2, 0)];
    expect(paginateItems(items, 3, 5)).toEqual([
      {
        id: 'catalogue|page:0:-1',
        title: 'Elements · 1/3',
        origin: at(0, -3.5),
        left: -0.55,
        right: 0.55,
        top: -2.75,
        bottom: -1.15,
        keys: ['root:a'],
      },
      expect.objectContaining({ id: 'catalogue|page:0:0', keys: ['root:b', 'root:c'], right: 1.55, bottom: 2.85 }),
      expect.objectContaining({ id: 'catalogue|page:1:0', origin: at(3, 0.5), title: 'Elements · 3/3' }),
    ]);
  });

  it('pages each frame around its own origin', () => {
    const items = [
      { ...item('a', 10, 10), frameId: 'f' },
      { ...item('b', 13, 10), frameId: 'f' },
    ];
    const frames = [
      { id: 'f', title: 'Garten', origin: at(10, 10), items },
      { id: 'g', title: 'Leer', origin: at(20, 0), items: [] },
    ];
    expect(paginateItems([], 3, 5, frames)).toMatchObject([
      { id: 'f', frameId: 'f', title: 'Garten · 1/2', origin: at(10, 10.5), left: 9.45, keys: ['f:a'] },
      { id: 'f|page:1:0', frameId: 'f', title: 'Garten · 2/2', keys: ['f:b'] },
      { id: 'g', title: 'Leer', origin: at(20, 0), left: 18.5, right: 21.5, top: -1.5, bottom: 1.5, keys: [] },
    ]);
  });

  it('takes in the whole of wide tiles, whose cell is their middle', () => {
    const wide = { id: 'w', cell: at(9.5, 0), slot: at(9, 0), span: { cols: 2, rows: 1 }, frameId: 'f' };
    const frames = [
      { id: 'f', title: 'Werkzeuge', origin: at(10, 0), items: [wide, { ...item('a', 11, 0), frameId: 'f' }] },
    ];
    const [page] = paginateItems([], 5, 5, frames);
    expect([page!.left, page!.right]).toEqual([expect.closeTo(8.45), expect.closeTo(11.55)]);
  });

  it('has pages of at least one column and two rows', () => {
    const items = [item('a', 0, 0), item('b', 0, 1), item('c', 1, 0)];
    expect(paginateItems(items, 0, 1).map(({ keys }) => keys)).toEqual([['root:a'], ['root:b'], ['root:c']]);
    expect(paginateCells(items, 0, 0).map(({ id }) => id)).toEqual(['page:0:1', 'page:0:2', 'page:1:1']);
  });
});

test('pages that fit into the view together are one', () => {
  const items = [item('a', 0, 0), item('b', 2, 0), item('c', -2, 0), item('d', 0, 9)];
  const pages = paginateItems(items, 3, 5);
  expect(pages).toHaveLength(4);
  const joined = joinPages(pages, 'Garten', ({ left, right, top, bottom }) => right - left < 4 && bottom - top < 5);
  expect(joined.map(({ title, keys }) => [title, ...keys])).toEqual([
    ['Garten · 1/3', 'root:a', 'root:b'],
    ['Garten · 2/3', 'root:c'],
    ['Garten · 3/3', 'root:d'],
  ]);
  expect(joinPages(pages, 'Garten', () => true)).toMatchObject([{ id: pages[0]!.id, title: 'Garten' }]);
});

describe('findFreeSlots', () => {
  const slots = (width: number, height: number, zoom = 1, pitch = 100, span = { cols: 1, rows: 1 }) =>
    findFreeSlots(width, height, { x: 0, y: 0 }, zoom, pitch, 72, [{ cell: at(0, 0) }], span).map(cellKey);

  it('returns free cells that are completely visible', () => {
    expect(slots(400, 600)).toEqual(['-1,-1', '0,-1', '1,-1', '-1,0', '1,0']);
    expect(slots(400, 600, 1, 100, { cols: 2, rows: 1 })).not.toContain('0,0');
  });

  it('handles maps that are hidden, small or far away', () => {
    expect(slots(0, 0, 1, 0)).toEqual([]);
    expect(slots(400, 600, 0)).toEqual([]);
    expect(slots(80, 300)).toEqual([]);
    expect(slots(4000, 3000, 0.1)).toHaveLength(160);
  });
});

test.each([
  [0, '-1,-1'],
  [2, '1,-1'],
  [4, '1,1'],
  [7, '-1,0'],
  [8, '-2,-2'],
  [23, '-2,-1'],
  [6239, '-39,-38'],
  [6240, '0,0'],
])('cell %i of the spiral is %s', (index, cell) => {
  expect(cellKey(spiralCell(index))).toBe(cell);
});

test('the spiral visits every cell around the centre once', () => {
  expect(new Set(Array.from({ length: 24 }, (_, i) => cellKey(spiralCell(i))))).toHaveProperty('size', 24);
});

test('stored levels are limited to valid ones', () => {
  expect([-1, 0, 1, 2, 3, 4, '2', undefined].map(normalizeMapLevel)).toEqual([2, 0, 2, 2, 3, 0, 0, 0]);
});

describe('the apps folder', () => {
  const placesOf = (cells: Map<string, GridCell>) => [...cells].map(([id, cell]) => `${id} ${cellKey(cell)}`);

  it('keeps entries at their stored cells, and places the others', () => {
    const layout = { a: at(5, 5), b: at(5, 5), c: at(101, 0), d: at(-1, -1), e: { col: 0.5, row: 0 } };
    expect(placesOf(placeDirectoryEntries(['a', 'b', 'c', 'd', 'e', 'toString'], layout))).toEqual([
      'a 5,5',
      'b -1,0',
      'c 0,-1',
      'd -1,-1',
      'e -1,1',
      'toString 1,0',
    ]);
    expect(() => placeDirectoryEntries(['a', 'a'])).toThrow('duplicate-directory-id');
  });

  it('swaps an entry with the one at its target', () => {
    const layout = moveDirectoryEntry(['a', 'b'], {}, 'a', at(-1, -1));
    expect(layout).toEqual({ a: at(-1, -1), b: at(0, 0) });
    expect(moveDirectoryEntry(['a', 'b'], layout, 'a', at(101, 0))).toBe(layout);
    expect(moveDirectoryEntry(['a', 'b'], layout, 'c', at(1, 0))).toBe(layout);
  });
});
