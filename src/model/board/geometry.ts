import { clamp } from '../../base/clamp';
import type { Point } from '../../base/geometry';
import { memoizeWeak } from '../../base/memoize';
import type { BoardDocument, BoardNode, BoardStroke } from './types';

/** Top left corner and size, in board units. */
export interface Box extends Point {
  w: number;
  h: number;
}

/** The maximum distance of a node from the origin. */
export const BOARD_REACH = 100_000;

/** Limits a point to the area in which nodes may lie. */
export const withinReach = ({ x, y }: Point, reach = BOARD_REACH): Point => ({
  x: clamp(x, -reach, reach),
  y: clamp(y, -reach, reach),
});

const EMPTY_BOARD: Box = { x: 0, y: 0, w: 1100, h: 720 };
const SNAP_STEP = 24;

export const radians = (degrees: number): number => (degrees * Math.PI) / 180;
export const centreOf = ({ x, y, w, h }: Box): Point => ({ x: x + w / 2, y: y + h / 2 });

export function turnedAround({ x, y }: Point, centre: Point, degrees: number): Point {
  const [cos, sin] = [Math.cos(radians(degrees)), Math.sin(radians(degrees))];
  const [across, down] = [x - centre.x, y - centre.y];
  return { x: centre.x + across * cos - down * sin, y: centre.y + across * sin + down * cos };
}

/** Where the picture of a card lies on it, of which one may see only a part. `ratio` is its width divided by its height. */
export function pictureBox({ w, h, fit, focusX, focusY }: BoardNode, ratio: number): Box {
  const height = (fit === 'cover' ? Math.max : Math.min)(w / ratio, h);
  const width = height * ratio;
  return { x: ((w - width) * focusX) / 100, y: ((h - height) * focusY) / 100, w: width, h: height };
}

/** The bounding box of the given nodes or, without ids, of all nodes and strokes. */
export function boardBounds(board: BoardDocument, ids?: readonly string[]): Box {
  const chosen = ids && new Set(ids);
  const boxes = board.nodes.filter((node) => !chosen || chosen.has(node.id)).map(turnedBox);
  if (!chosen) boxes.push(...board.strokes.filter((stroke) => stroke.points.length > 0).map(strokeBounds));
  return boxes.length > 0 ? boxAround(boxes) : EMPTY_BOARD;
}

/** The box around a node, which may be rotated. */
export function turnedBox(node: BoardNode): Box {
  const cos = Math.abs(Math.cos(radians(node.rotation)));
  const sin = Math.abs(Math.sin(radians(node.rotation)));
  const w = node.w * cos + node.h * sin;
  const h = node.w * sin + node.h * cos;
  const centre = centreOf(node);
  return { x: centre.x - w / 2, y: centre.y - h / 2, w, h };
}

/** The box around a stroke, widened by its width. */
export const strokeBounds = memoizeWeak(({ points, width }: BoardStroke): Box => {
  let [left, top, right, bottom] = [Infinity, Infinity, -Infinity, -Infinity];
  for (const { x, y } of points) {
    if (x < left) left = x;
    if (x > right) right = x;
    if (y < top) top = y;
    if (y > bottom) bottom = y;
  }
  return { x: left - width, y: top - width, w: right - left + 2 * width, h: bottom - top + 2 * width };
});

export const movedStroke = (stroke: BoardStroke, way: Point): BoardStroke => ({
  ...stroke,
  points: stroke.points.map((point) => ({ ...point, ...withinReach({ x: point.x + way.x, y: point.y + way.y }) })),
});

/** The distance between two boxes, 0 when they touch or overlap. */
export function boxGap(one: Box, other: Box): number {
  const across = Math.max(0, one.x - other.x - other.w, other.x - one.x - one.w);
  const down = Math.max(0, one.y - other.y - other.h, other.y - one.y - one.h);
  return Math.hypot(across, down);
}

export const overlaps = (one: Box, other: Box): boolean =>
  one.x < other.x + other.w && other.x < one.x + one.w && one.y < other.y + other.h && other.y < one.y + one.h;

export function boxAround(boxes: readonly Box[]): Box {
  let [left, top, right, bottom] = [Infinity, Infinity, -Infinity, -Infinity];
  for (const { x, y, w, h } of boxes) {
    left = Math.min(left, x);
    top = Math.min(top, y);
    right = Math.max(right, x + w);
    bottom = Math.max(bottom, y + h);
  }
  return { x: left, y: top, w: right - left, h: bottom - top };
}

export function snapCoordinate(value: number, snapOn: boolean): number {
  return snapOn ? Math.round(value / SNAP_STEP) * SNAP_STEP : value;
}
