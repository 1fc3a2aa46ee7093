import { clamp } from '../../base/clamp';
import type { Point } from '../../base/geometry';
import { memoizeWeak } from '../../base/memoize';
import { patched } from '../../base/patched';
import { nodesById } from './board-path';
import type { BoardDocument, BoardEdge, BoardNode, BoardStroke, BoardView, EdgeStyle } from './types';

/** Top left corner and size, in board units. */
export interface Box extends Point {
  w: number;
  h: number;
}

export interface EdgeGeometry {
  from: Point;
  to: Point;
  mid: Point;
  /** The path as SVG path data. */
  d: string;
}

export type Arrangement = 'grid' | 'row' | 'column' | 'circle' | 'left' | 'center' | 'top' | 'distribute';

/** The maximum distance of a node from the origin. */
export const BOARD_REACH = 100_000;

/** Limits a point to the area in which nodes may lie. */
export const withinReach = ({ x, y }: Point, reach = BOARD_REACH): Point => ({
  x: clamp(x, -reach, reach),
  y: clamp(y, -reach, reach),
});

const EMPTY_BOARD: Box = { x: 0, y: 0, w: 1100, h: 720 };
const SNAP_STEP = 24;
const GAP = 36;

const radians = (degrees: number): number => (degrees * Math.PI) / 180;
const centreOf = ({ x, y, w, h }: Box): Point => ({ x: x + w / 2, y: y + h / 2 });

/** The bounding box of the given nodes or, without ids, of all nodes and strokes. */
export function boardBounds(board: BoardDocument, ids?: readonly string[]): Box {
  const chosen = ids && new Set(ids);
  const boxes = board.nodes.filter((node) => !chosen || chosen.has(node.id)).map(turnedBox);
  if (!chosen) boxes.push(...board.strokes.filter((stroke) => stroke.points.length > 0).map(strokeBounds));
  return boxes.length > 0 ? boxAround(boxes) : EMPTY_BOARD;
}

function turnedBox(node: BoardNode): Box {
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

/** The distance between two boxes, 0 when they touch or overlap. */
export function boxGap(one: Box, other: Box): number {
  const across = Math.max(0, one.x - other.x - other.w, other.x - one.x - one.w);
  const down = Math.max(0, one.y - other.y - other.h, other.y - one.y - one.h);
  return Math.hypot(across, down);
}

function boxAround(boxes: readonly Box[]): Box {
  let [left, top, right, bottom] = [Infinity, Infinity, -Infinity, -Infinity];
  for (const { x, y, w, h } of boxes) {
    left = Math.min(left, x);
    top = Math.min(top, y);
    right = Math.max(right, x + w);
    bottom = Math.max(bottom, y + h);
  }
  return { x: left, y: top, w: right - left, h: bottom - top };
}

/** The view that centres the given nodes, or everything, between the tool bars. */
export function fitView(board: BoardDocument, width: number, height: number, ids?: readonly string[]): BoardView {
  const { x, y, w, h } = boardBounds(board, ids);
  const zoom = clamp(Math.min((width - 120) / (w + 80), (height - 150) / (h + 80)), 0.15, 1.4);
  return { x: (width - w * zoom) / 2 - x * zoom, y: (height - h * zoom) / 2 - y * zoom, zoom };
}

/** Zooms around a point of the screen. */
export function zoomViewAt(view: BoardView, point: Point, wanted: number): BoardView {
  const zoom = clamp(wanted, 0.15, 3);
  const x = point.x - ((point.x - view.x) / view.zoom) * zoom;
  const y = point.y - ((point.y - view.y) / view.zoom) * zoom;
  return { x, y, zoom };
}

export function snapCoordinate(value: number, snapOn: boolean): number {
  return snapOn ? Math.round(value / SNAP_STEP) * SNAP_STEP : value;
}

export function strokePath({ points }: BoardStroke): string {
  return points.map(({ x, y }, i) => `${i === 0 ? 'M' : 'L'}${x} ${y}`).join(' ');
}

interface KnownPath {
  start: BoardNode;
  end: BoardNode;
  path: EdgeGeometry;
}

const knownPaths = new WeakMap<BoardEdge, KnownPath>();

/** The path of a connection between the edges of two cards. It is kept until the connection or a card changes. */
export function edgePath(edge: BoardEdge, nodes: readonly BoardNode[]): EdgeGeometry | undefined {
  const byId = nodesById(nodes);
  const start = byId.get(edge.from);
  const end = byId.get(edge.to);
  if (!start || !end) return undefined;
  const known = knownPaths.get(edge);
  if (known?.start === start && known.end === end) return known.path;
  const path = pathBetween(edge, start, end);
  knownPaths.set(edge, { start, end, path });
  return path;
}

function pathBetween({ style }: BoardEdge, start: BoardNode, end: BoardNode): EdgeGeometry {
  const from = rimPoint(start, centreOf(end));
  const to = rimPoint(end, centreOf(start));
  const mid = { x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 };
  return { from, to, mid, d: pathText(style, from, to, mid.x) };
}

/** The point at which the line from a card's centre towards a point crosses its edge. */
function rimPoint(node: BoardNode, towards: Point): Point {
  const centre = centreOf(node);
  const dx = towards.x - centre.x;
  const dy = towards.y - centre.y;
  const angle = radians(-node.rotation);
  const across = Math.abs(dx * Math.cos(angle) - dy * Math.sin(angle)) / (node.w / 2);
  const down = Math.abs(dx * Math.sin(angle) + dy * Math.cos(angle)) / (node.h / 2);
  const share = 1 / Math.max(across, down, 0.001);
  return { x: centre.x + share * dx, y: centre.y + share * dy };
}

const CURVED: readonly EdgeStyle[] = ['curve', 'thread', 'ribbon', 'pulse'];

export const isCurved = (style: EdgeStyle): boolean => CURVED.includes(style);

/** How far the control points of a curved connection lie beside its ends. */
export const curveSwing = (from: Point, to: Point): number => Math.max(60, 0.45 * Math.abs(to.x - from.x));

function pathText(style: EdgeStyle, from: Point, to: Point, middle: number): string {
  const start = `M${from.x} ${from.y}`;
  if (style === 'elbow') return `${start}H${middle}V${to.y}H${to.x}`;
  if (!isCurved(style)) return `${start}L${to.x} ${to.y}`;
  const swing = curveSwing(from, to);
  return `${start}C${from.x + swing} ${from.y} ${to.x - swing} ${to.y} ${to.x} ${to.y}`;
}

/** Aligns the given nodes. Locked ones stay in place. */
export function arrangeNodes(board: BoardDocument, ids: readonly string[], mode: Arrangement): BoardDocument {
  const chosen = new Set(ids);
  const selection = board.nodes.filter((node) => chosen.has(node.id) && !node.locked);
  if (selection.length === 0) return board;
  const bounds = boardBounds(
    board,
    selection.map((node) => node.id),
  );
  const spots = insideReach(arrange(selection, bounds, mode));
  const moved = new Map(selection.map((node, i) => [node.id, patched(node, spots[i]!)]));
  return { ...board, nodes: board.nodes.map((node) => moved.get(node.id) ?? node) };
}

function arrange(nodes: readonly BoardNode[], bounds: Box, mode: Arrangement): Point[] {
  const stepX = Math.max(...nodes.map((node) => node.w)) + GAP;
  const stepY = Math.max(...nodes.map((node) => node.h)) + GAP;
  const centre = centreOf(bounds);
  switch (mode) {
    case 'grid': {
      const columns = Math.ceil(Math.sqrt(nodes.length));
      return nodes.map((_, i) => ({
        x: bounds.x + (i % columns) * stepX,
        y: bounds.y + Math.floor(i / columns) * stepY,
      }));
    }
    case 'row':
      return nodes.map((_, i) => ({ x: bounds.x + i * stepX, y: bounds.y }));
    case 'column':
      return nodes.map((_, i) => ({ x: bounds.x, y: bounds.y + i * stepY }));
    case 'circle': {
      const radius = Math.max(280, 50 * nodes.length);
      return nodes.map(({ w, h }, i) => {
        const angle = (i / nodes.length) * 2 * Math.PI;
        return { x: centre.x + Math.cos(angle) * radius - w / 2, y: centre.y + Math.sin(angle) * radius - h / 2 };
      });
    }
    case 'left':
      return nodes.map(({ y }) => ({ x: bounds.x, y }));
    case 'center':
      return nodes.map(({ w, y }) => ({ x: centre.x - w / 2, y }));
    case 'top':
      return nodes.map(({ x }) => ({ x, y: bounds.y }));
    case 'distribute': {
      const byPlace = [...nodes].sort((a, b) => a.x - b.x);
      const step = (bounds.w - stepX + GAP) / Math.max(1, nodes.length - 1);
      return nodes.map((node) => ({ x: bounds.x + byPlace.indexOf(node) * step, y: node.y }));
    }
    default:
      return nodes.map(({ x, y }) => ({ x, y }));
  }
}

/** Moves a row that exceeds the board back as a whole; points that are still outside are limited to the edge. */
function insideReach(spots: readonly Point[]): Point[] {
  const shift = (values: readonly number[]): number =>
    Math.max(-BOARD_REACH - Math.min(...values), Math.min(0, BOARD_REACH - Math.max(...values)));
  const dx = shift(spots.map(({ x }) => x));
  const dy = shift(spots.map(({ y }) => y));
  return spots.map(({ x, y }) => ({
    x: clamp(x + dx, -BOARD_REACH, BOARD_REACH),
    y: clamp(y + dy, -BOARD_REACH, BOARD_REACH),
  }));
}
