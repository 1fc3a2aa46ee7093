import { expect, test } from 'vitest';
import { placeQuickIndex, quickIndexAt } from './quick-index';

const screen = { left: 0, right: 412, top: 0, bottom: 900 };

test('the index opens beside the finger, with the current plane at its height, within the screen', () => {
  expect(placeQuickIndex(100, 500, screen, 1, 3)).toEqual({ left: 116, top: 434 });
  expect(placeQuickIndex(300, 500, screen, 0, 3)).toEqual({ left: 240, top: 478 });
  expect(placeQuickIndex(206, 810, screen, 0, 3)).toEqual({ left: 146, top: 756 });
  expect(placeQuickIndex(2, 10, screen, 2, 3)).toEqual({ left: 18, top: 6 });
});

test('a trembling finger keeps the first plane, a moving one selects the plane under it', () => {
  const open = { left: 146, top: 756, startY: 810, startIndex: 0 };
  const at = (y: number) => quickIndexAt(y, open, 3);
  expect([825, 826, 846, 899, 700].map(at)).toEqual([0, 1, 2, 2, 0]);
});
