import { expect, test } from 'vitest';
import { dropAt } from './table-drop';
import { pointAfterKey, pointAt, pullAtEdge, type TableGround, tileAt } from './table-ground';
import { stretched, zoomAfter } from './table-pinch';

const ground: TableGround = { left: -400, top: 50, width: 400, height: 700, pages: 3 };

test.each([
  ['in the middle of the second page', 200, 400, { x: 0.5, y: 0.5, page: 1 }],
  ['at the edge between two pages', 401, 400, { x: 0.07, y: 0.5, page: 2 }],
  ['beyond the last page', 2000, 900, { x: 0.93, y: 0.93, page: 2 }],
  ['before the first one', -900, 0, { x: 0.07, y: 0.07, page: 0 }],
])('a finger %s', (_, x, y, point) => {
  expect(pointAt(ground, { x, y })).toEqual(point);
});

test('arrow keys move a tile up to the edge of its page', () => {
  const point = { x: 0.92, y: 0.5, page: 1 };
  expect(pointAfterKey(point, 'ArrowRight')).toEqual({ x: 0.93, y: 0.5, page: 1 });
  expect(pointAfterKey(point, 'ArrowUp')).toEqual({ x: 0.92, y: 0.475, page: 1 });
  expect(pointAfterKey(point, 'constructor')).toBeUndefined();
});

test('of overlapping tiles the nearest one is used, and never the dragged one', () => {
  const tiles = new Map([
    ['one', { point: { x: 0.5, y: 0.5, page: 1 } }],
    ['other', { point: { x: 0.55, y: 0.5, page: 1 } }],
  ]);
  const at = (x: number, dragged = '') => tileAt(ground, tiles, 100, { x, y: 400 }, dragged);
  expect([at(205), at(215), at(271), at(205, 'one')]).toEqual(['one', 'other', undefined, 'other']);
});

test('a drag within 22 pixels of an edge scrolls the table', () => {
  expect([22, 23, 389, 390].map((x) => pullAtEdge(0, 412, x))).toEqual([-1, 0, 0, 1]);
});

test('the point between the fingers stays in place, and everything else moves away from it', () => {
  expect([zoomAfter(1, 3.5), zoomAfter(2, 0.1), zoomAfter(1.5, 1.5)]).toEqual([3, 1, 2.25]);
  const stretch = { from: { x: 100, y: 200 }, to: { x: 110, y: 190 }, factor: 2 };
  expect(stretched(stretch, { x: 100, y: 200 })).toEqual({ x: 110, y: 190 });
  expect(stretched(stretch, { x: 130, y: 180 })).toEqual({ x: 170, y: 150 });
});

test.each<[string, Partial<Parameters<typeof dropAt>[0]>, object]>([
  ['on the empty table', {}, { type: 'move', point: { x: 0.5, y: 0.5, page: 0 } }],
  ['beside the table or over the library', { isOutside: true }, { type: 'nothing' }],
  ['on another tile', { over: { key: 'b', isFolder: false, isWork: false } }, { type: 'combine', target: 'b' }],
  ['on a folder', { over: { key: 'f', isFolder: true, isWork: false } }, { type: 'file', folder: 'f' }],
  ['on the work itself', { over: { key: 'w', isFolder: false, isWork: true } }, { type: 'move' }],
  ['on a work that is a folder', { over: { key: 'w', isFolder: true, isWork: true } }, { type: 'file', folder: 'w' }],
  [
    'at a position in the unfolded folder',
    { unfolded: { key: 'f', map: box(0, 200), isAimed: true } },
    { type: 'file', folder: 'f', point: { x: 0.5, y: 0.5 } },
  ],
  [
    'on the folder that has unfolded meanwhile',
    { unfolded: { key: 'f', map: box(0, 200), isAimed: false } },
    { type: 'file', folder: 'f', point: undefined },
  ],
  ['beside the unfolded folder', { unfolded: { key: 'f', map: box(150, 200), isAimed: true } }, { type: 'nothing' }],
])('letting go %s', (_, place, expected) => {
  const point = { x: 0.5, y: 0.5, page: 0 };
  const drop = { at: { x: 100, y: 100 }, point, over: undefined, unfolded: undefined, isOutside: false, ...place };
  expect(dropAt(drop)).toMatchObject(expected);
});

function box(from: number, to: number): DOMRect {
  const size = to - from;
  return { left: from, top: from, right: to, bottom: to, width: size, height: size } as DOMRect;
}
