import { describe, expect, test } from 'vitest';
import { fitRings, memberPlaces, ringLayout, ringsAround } from './ring-layout';

test.each([
  [0, []],
  [1, [1]],
  [8, [8]],
  [9, [8, 1]],
  [24, [8, 16]],
  [25, [8, 16, 1]],
])('%i members are on rings of %j', (count, rings) => {
  const { points, levels } = ringLayout(count);
  const radii = points.map(({ x, y }) => Math.round((Math.hypot(x - 50, y - 50) * levels) / 40));
  expect(rings.map((_, ring) => radii.filter((radius) => radius === ring + 1).length)).toEqual(rings);
  expect(levels).toBe(rings.length);
});

test('they are placed clockwise from the top, with every second ring rotated by half a step', () => {
  const { points } = ringLayout(24);
  const angles = [0, 1, 8].map((at) => Math.atan2(points[at]!.x - 50, 50 - points[at]!.y) * (180 / Math.PI));
  expect(angles.map((angle) => angle.toFixed(2))).toEqual(['0.00', '45.00', '11.25']);
});

describe('a folder opened near an edge', () => {
  test('compresses its rings, so that all members stay on the map', () => {
    const points = ringsAround(ringLayout(8).points, { x: 10, y: 50 });
    const away = points.map(({ x, y }) => Math.hypot(x - 10, y - 50));
    expect(away.every((radius) => Math.abs(radius - 8) < 1e-9)).toBe(true);
  });

  test.each([
    ['in the middle of a phone', 7, { x: 50, y: 50 }, { width: 412, height: 775 }],
    ['in the middle of a small phone', 8, { x: 50, y: 50 }, { width: 360, height: 516 }],
    ['at the side of a phone', 8, { x: 23, y: 50 }, { width: 412, height: 775 }],
    ['in the corner of a phone', 8, { x: 8, y: 92 }, { width: 412, height: 775 }],
    ['with many members', 60, { x: 50, y: 50 }, { width: 412, height: 775 }],
    ['on a wide screen', 24, { x: 30, y: 40 }, { width: 1280, height: 680 }],
  ])('keeps its members apart and large enough for touch: %s', (_, count, origin, seen) => {
    const points = ringsAround(ringLayout(count).points, origin);
    const { tile, width, height } = fitRings(points, origin, seen);
    expect(tile).toBeGreaterThanOrEqual(44);
    const covers = points.flatMap((one, at) =>
      [origin, ...points.slice(0, at)].filter(
        (other) =>
          (Math.abs(one.x - other.x) * width) / 100 < tile - 0.5 &&
          (Math.abs(one.y - other.y) * height) / 100 < tile - 0.5,
      ),
    );
    expect(covers).toEqual([]);
  });

  test('fits on the screen while the members can get smaller', () => {
    const middle = { x: 50, y: 50 };
    const { width, height, tile, margin } = fitRings(ringLayout(8).points, middle, { width: 412, height: 775 });
    const [top, right, bottom, left] = margin;
    expect([left + width + right, top + height + bottom]).toEqual([412, 775]);
    expect(tile).toBeGreaterThan(70);
  });
});

test('members give way to those that have a chosen position, and never lie on one another', () => {
  const middle = { x: 50, y: 50 };
  const { points } = ringLayout(4);
  const [top, right, bottom, left] = points as [typeof middle, typeof middle, typeof middle, typeof middle];
  const map = fitRings(points, middle, { width: 412, height: 775 });
  expect(memberPlaces([undefined, undefined, undefined, undefined], points, map)).toEqual(points);
  const onTop = { x: top.x + 5, y: top.y };
  expect(memberPlaces([undefined, undefined, undefined, onTop], points, map)).toEqual([left, right, bottom, onTop]);
  expect(memberPlaces([onTop, undefined, undefined, onTop], points, map)).toEqual([onTop, right, bottom, left]);
});
