import { describe, expect, it } from 'vitest';
import { distanceToSegment, pointInRotatedRect } from './geometry';

const at = (x: number, y: number) => ({ x, y });

describe('distanceToSegment', () => {
  it.each([
    ['beside the segment', at(5, 5), at(10, 0), 5],
    ['beyond its end', at(15, 0), at(10, 0), 5],
    ['a segment that is a point', at(3, 4), at(0, 0), 5],
  ])('measures to the nearest point: %s', (_, point, end, distance) => {
    expect(distanceToSegment(point, at(0, 0), end)).toBe(distance);
  });
});

describe('pointInRotatedRect', () => {
  const upright = { x: 0, y: 0, w: 100, h: 20, rotation: 90 };
  // 30 degrees clockwise: the right end of the box goes down, not up.
  const tilted = { ...upright, rotation: 30 };

  it.each([
    ['above the centre of a box that stands', upright, at(50, -30), 0, true],
    ['right of it', upright, at(100, 10), 0, false],
    ['right of it, within the tolerance', upright, at(100, 10), 45, true],
    ['along the tilt', tilted, at(50 + 34, 10 + 20), 0, true],
    ['against the tilt', tilted, at(50 + 34, 10 - 20), 0, false],
  ])('%s', (_, rect, point, tolerance, inside) => {
    expect(pointInRotatedRect(rect, point, tolerance)).toBe(inside);
  });
});
