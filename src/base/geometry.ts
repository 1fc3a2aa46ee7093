import { clamp } from './clamp';

export interface Point {
  x: number;
  y: number;
}

export interface Size {
  readonly width: number;
  readonly height: number;
}

interface RotatedRect extends Point {
  w: number;
  h: number;
  /** Rotation in degrees, clockwise around the centre. */
  rotation: number;
}

export const distanceBetween = (one: Point, other: Point): number => Math.hypot(one.x - other.x, one.y - other.y);

export function distanceToSegment(point: Point, from: Point, to: Point): number {
  const dx = to.x - from.x;
  const dy = to.y - from.y;
  const share = clamp(((point.x - from.x) * dx + (point.y - from.y) * dy) / (dx * dx + dy * dy || 1));
  return Math.hypot(point.x - from.x - share * dx, point.y - from.y - share * dy);
}

/** The distance between two straight lines, 0 when they cross. */
export function distanceBetweenSegments(from: Point, to: Point, start: Point, end: Point): number {
  const side = (a: Point, b: Point, point: Point) => (b.x - a.x) * (point.y - a.y) - (b.y - a.y) * (point.x - a.x);
  const crosses = side(from, to, start) * side(from, to, end) < 0 && side(start, end, from) * side(start, end, to) < 0;
  if (crosses) return 0;
  return Math.min(
    distanceToSegment(from, start, end),
    distanceToSegment(to, start, end),
    distanceToSegment(start, from, to),
    distanceToSegment(end, from, to),
  );
}

/** Whether a point lies in a rotated box that is enlarged by the tolerance on every side. */
export function pointInRotatedRect(rect: RotatedRect, point: Point, tolerance = 0): boolean {
  const angle = (-rect.rotation * Math.PI) / 180;
  const dx = point.x - (rect.x + rect.w / 2);
  const dy = point.y - (rect.y + rect.h / 2);
  const across = dx * Math.cos(angle) - dy * Math.sin(angle);
  const down = dx * Math.sin(angle) + dy * Math.cos(angle);
  return Math.abs(across) <= rect.w / 2 + tolerance && Math.abs(down) <= rect.h / 2 + tolerance;
}

/** Whether a line goes round a point, when its end is joined to its start. */
export function isAround(corners: readonly Point[], { x, y }: Point): boolean {
  let isInside = false;
  corners.forEach((corner, i) => {
    const last = corners.at(i - 1)!;
    const isBeside = corner.y > y !== last.y > y;
    if (isBeside && x < corner.x + ((y - corner.y) * (last.x - corner.x)) / (last.y - corner.y)) isInside = !isInside;
  });
  return isInside;
}
