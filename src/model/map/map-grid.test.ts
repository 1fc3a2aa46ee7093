import { expect, test } from 'vitest';
import {
  cameraOnNearest,
  fitBoundsCamera,
  frameCondensation,
  gridMetrics,
  neighbourPage,
  snapToCell,
  swipeDirection,
} from './map-grid';
import { lineSwipeTarget, sortByLineOrder } from './map-line';

test.each([
  [412, 820, { columns: 3, rows: 5, pitch: 137.33, tile: 98.88, clip: 42.67 }],
  [1280, 800, { columns: 9, rows: 5, pitch: 142.22, tile: 102.4, clip: 20.44 }],
  [300, 200, { columns: 3, rows: 1, pitch: 100, tile: 72, clip: 26 }],
  [0, 0, { columns: 3, rows: 1, pitch: 0, clip: 0 }],
])('the grid of a map of %i by %i', (width, height, expected) => {
  const metrics = gridMetrics(width, height);
  for (const [name, value] of Object.entries(expected)) {
    expect(metrics[name as keyof typeof metrics], name).toBeCloseTo(value, 2);
  }
});

test.each([
  [-70, 10, 400, 800, 'right'],
  [-60, 10, 400, 800, undefined],
  [-60, 10, 300, 800, 'right'],
  [70, 65, 400, 800, undefined],
  [10, 80, 400, 800, 'up'],
  [10, -80, 400, 800, 'down'],
])('a swipe by (%i, %i) on %i by %i asks for %s', (dx, dy, width, height, direction) => {
  expect(swipeDirection(dx, dy, width, height)).toBe(direction);
});

test('the camera shows a page between header and dock', () => {
  const bounds = { left: -1, right: 1, top: -1, bottom: 1 };
  expect(fitBoundsCamera(bounds, 137.33, 412, 820)).toEqual({ zoom: 1.25, camera: { x: -0, y: -55 } });
  const { zoom, camera } = fitBoundsCamera({ left: 0, right: 10, top: 0, bottom: 1 }, 100, 540, 820);
  expect(zoom).toBe(0.5);
  expect(camera).toEqual({ x: -250, y: -80 });
});

test('the camera moves to the nearest item', () => {
  const items = [{ cell: { col: 3, row: 0 } }, { cell: { col: 0, row: 1 } }, {}];
  expect(cameraOnNearest(items, { x: -260, y: 0 }, 100)).toMatchObject({ x: -300 });
  expect(cameraOnNearest(items, { x: 0, y: -80 }, 100)).toMatchObject({ y: -100 });
  expect(cameraOnNearest([], { x: 5, y: 5 }, 100)).toEqual({ x: -0, y: -0 });
});

test('a dragged tile is snapped to a cell', () => {
  expect(snapToCell({ col: 1, row: 1 }, 130, -40, 100, 0.5)).toEqual({ col: 4, row: 0 });
});

test('frames collapse between zoom 0.7 and 0.5', () => {
  expect([1, 0.7, 0.6, 0.5, 0.1].map((zoom) => Number(frameCondensation(zoom).toFixed(6)))).toEqual([0, 0, 0.5, 1, 1]);
});

test('pages have neighbours on both sides', () => {
  const pages = [{ id: 'a' }, { id: 'b' }];
  expect(neighbourPage(pages, 'a', 'down')).toBe(pages[1]);
  expect(neighbourPage(pages, 'b', 'left')).toBe(pages[0]);
  expect([neighbourPage(pages, 'a', 'up'), neighbourPage(pages, 'x', 'down')]).toEqual([undefined, undefined]);
});

test('nodes follow the order of their line, new ones last', () => {
  const ids = (order?: string[]) => sortByLineOrder([{ id: 'a' }, { id: 'b' }, { id: 'c' }], order).map(({ id }) => id);
  expect(ids(['c', 'x', 'a'])).toEqual(['c', 'a', 'b']);
  expect(ids()).toEqual(['a', 'b', 'c']);
});

test.each([
  [{}, 2],
  [{ dy: 60 }, 0],
  [{ index: 3 }, undefined],
  [{ canReadInside: true }, undefined],
  [{ duration: 801 }, undefined],
  [{ dx: 55 }, undefined],
])('a swipe over the line with %o leads to card %s', (changes, target) => {
  const swipe = { dx: 10, dy: -60, duration: 300, index: 1, count: 4, canReadInside: false };
  expect(lineSwipeTarget({ ...swipe, ...changes })).toBe(target);
});
