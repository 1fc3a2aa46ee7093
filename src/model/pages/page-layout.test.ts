import { expect, test } from 'vitest';
import {
  movePage,
  normalizePageLayout,
  orderPages,
  type PageLayout,
  setPageColor,
  setPageHidden,
  visiblePages,
} from './page-layout';

const USUAL = { order: [], hidden: [], colors: {}, tileScale: 0.72, coverSize: 'normal' };
const ids = Array.from({ length: 1100 }, (_, i) => `p${i}`);

test.each<[unknown, object]>([
  [undefined, USUAL],
  [[], USUAL],
  [
    { tileScale: 2, coverSize: 'large', more: 1 },
    { ...USUAL, tileScale: 0.9, coverSize: 'large' },
  ],
  [{ tileScale: '0.6', coverSize: 'huge' }, USUAL],
  [{ colors: { a: '#ABCDEF', b: 'red', '': '#000000' } }, { ...USUAL, colors: { a: '#abcdef' } }],
  [{ order: ['x', 'x', 'y', 5, '', 'constructor'] }, { ...USUAL, order: ['x', 'y'] }],
  [{ hidden: ids }, { ...USUAL, hidden: ids.slice(0, 1024) }],
])('reads a stored layout (%#)', (stored, expected) => {
  expect(normalizePageLayout(stored)).toEqual(expected);
});

const layoutOf = (changes: Partial<PageLayout> = {}) => ({ ...normalizePageLayout({}), ...changes });
const pages = ['a', 'b', 'c', 'd'].map((id) => ({ id }));
const names = (list: readonly { id: string }[]) => list.map(({ id }) => id).join('');

test('pages are in the person’s order, new ones last, and at least one is visible', () => {
  const layout = layoutOf({ order: ['c', 'gone', 'b'] });
  expect(names(orderPages(pages, layout))).toBe('cbad');
  expect(names(visiblePages(pages, { ...layout, hidden: ['c', 'a'] }))).toBe('bd');
  expect(names(visiblePages(pages, { ...layout, hidden: ['a', 'b', 'c', 'd'] }))).toBe('c');
  expect(visiblePages([], layout)).toEqual([]);
});

test.each<[order: string, id: string, target: string, moved: string]>([
  ['', 'a', 'c', 'bcad'],
  ['', 'd', 'b', 'adbc'],
  ['dx', 'a', 'd', 'adbcx'],
  ['b', 'b', 'b', 'b'],
  ['b', 'a', 'x', 'b'],
])('in the order "%s", %s moves to the position of %s: "%s"', (order, id, target, moved) => {
  const layout = layoutOf({ order: [...order] });
  expect(movePage(layout, ['a', 'b', 'c', 'd'], id, target).order.join('')).toBe(moved);
});

test('a page can be hidden and shown again, except for the last visible one', () => {
  const hide = (hidden: string, id: string, isHidden: boolean) =>
    setPageHidden(layoutOf({ hidden: [...hidden] }), id, isHidden, ['a', 'b']).hidden.join('');
  expect([hide('', 'a', true), hide('a', 'a', true), hide('a', 'a', false)]).toEqual(['a', 'a', '']);
  expect([hide('a', 'b', true), hide('', 'x', true)]).toEqual(['a', '']);
});

test('a page only accepts valid colours', () => {
  const layout = layoutOf();
  expect(setPageColor(layout, 'a', '#ABCDEF').colors).toEqual({ a: '#abcdef' });
  expect([setPageColor(layout, 'a', 'abcdef'), setPageColor(layout, '__proto__', '#abcdef')]).toEqual([layout, layout]);
});
