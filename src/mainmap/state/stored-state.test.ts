import { describe, expect, test } from 'vitest';
import { createBoard } from '../../model/board/create';
import { readPosition } from '../line/read-position';
import { initialState } from './initial-state';
import type { MapHost } from './map-host';
import type { MapRecords } from './map-records';

const root = createBoard('Projekt');
const board = createBoard('Karte');

/** Opens a map on a device that remembers these values. */
function openWith(values: Record<string, unknown>, host: Partial<MapHost> = {}) {
  const records: MapRecords = { read: (key, check) => check(values[key]), write: () => {} };
  return initialState({ board, rootBoard: root, ...host } as MapHost, records);
}

describe('what the device remembers', () => {
  const ARRIVED = { ':standard-arrival-v1': true };

  test.each([
    [{ ...ARRIVED, '': { level: 0 } }, 0],
    [{ ...ARRIVED, '': { level: 1 } }, 2],
    [{ ...ARRIVED, '': { level: 5 } }, 0],
    [{ ...ARRIVED, '': {} }, 0],
    [ARRIVED, 2],
    [{ '': { level: 0 } }, 2],
  ])('%j opens plane %i', (values, level) => {
    expect(openWith(values).level).toBe(level);
  });

  test('a category counts only after the first map', () => {
    expect(openWith({ ...ARRIVED, ':category': 'garten' }).categoryId).toBe('garten');
    expect(openWith({ ...ARRIVED, ':category': 'x'.repeat(181) }).categoryId).toBe(root.id);
    expect(openWith({ ':category': 'garten' }).categoryId).toBe(root.id);
  });

  test('values of any kind give usable settings', () => {
    const state = openWith({
      ':elements-layout': { a: { col: 1, row: 2, more: 1 }, b: { col: 0.5, row: 0 }, constructor: { col: 0, row: 0 } },
      ':hidden-menu-items': ['a', 7, 'a'],
      ':page-layouts': { a: 7, b: {} },
      ':learned': [],
      ':public-filter': 'x',
      ':quick-add': { kind: 'note', name: 7 },
    });
    expect(state.elementLayout).toEqual({ a: { col: 1, row: 2 } });
    expect(state.hiddenMenuItems).toEqual(['a']);
    expect(Object.keys(state.pageLayouts)).toEqual(['b']);
    expect(state.learned).toEqual({});
    expect(state.publicFilter.query).toBe('');
    expect(state.quickAdd).toBeNull();
  });
});

test('the maker’s own things count as chosen only when the project says so', () => {
  const values = { ':priorities': ['@public:sittra', '@folder:apps'] };
  expect(openWith(values).priorities).toEqual(['@folder:apps']);
  const mainmap = { version: 1 as const, theme: 'cream' as const, elementIds: ['@public:sittra'] };
  expect(openWith(values, { rootBoard: { ...root, mainmap } }).priorities).toContain('@public:sittra');
});

test.each([
  [{ card: 7 }, 3, { outer: 0, card: 2, inner: [] }],
  [{ outer: -5, card: 'x', inner: ['a', 3] }, 3, { outer: 0, card: 0, inner: [0, 3] }],
  [{ inner: Array(40).fill(1) }, 1, { outer: 0, card: 0, inner: Array(32).fill(1) }],
  ['text', 0, { outer: 0, card: 0, inner: [] }],
])('a line left at %j goes on there', (value, cards, expected) => {
  expect(readPosition(value, cards)).toEqual(expected);
});
