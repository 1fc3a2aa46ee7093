import type { Point } from '../../base/geometry';
import { memoizeLatest } from '../../base/memoize';
import { nodesById } from './board-path';
import { type Box, centreOf, overlaps, radians, turnedBox } from './geometry';
import type { BoardEdge, BoardNode, BoardStroke, EdgeStyle } from './types';

export interface EdgeGeometry {
  from: Point;
  to: Point;
  mid: Point;
  /** The path as SVG path data. */
  d: string;
  /** Its label. Empty when one of its cards would cover a part of it: cards lie above the connections, only frames below. */
  label: string;
  /** The middle of the label. It is that of the path, unless the label would hide all of a short one. */
  labelAt: Point;
}

/** About the size of a label, in board units. */
const LETTER = 8;
const LABEL_HEIGHT = 20;
/** From the middle of a short connection to a label beside it. */
const BESIDE = 26;

export function strokePath({ points }: BoardStroke): string {
  return points.map(({ x, y }, i) => `${i === 0 ? 'M' : 'L'}${x} ${y}`).join(' ');
}

/** The path of a connection between the edges of two cards. It is kept until the connection or a card changes. */
export function edgePath(edge: BoardEdge, nodes: readonly BoardNode[]): EdgeGeometry | undefined {
  const byId = nodesById(nodes);
  const start = byId.get(edge.from);
  const end = byId.get(edge.to);
  return start && end && pathBetween(edge, start, end);
}

const pathBetween = memoizeLatest(({ style, label }: BoardEdge, start: BoardNode, end: BoardNode): EdgeGeometry => {
  const from = rimPoint(start, centreOf(end));
  const to = rimPoint(end, centreOf(start));
  const mid = { x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 };
  const w = LETTER * label.length;
  const isHidden = Math.abs(to.y - from.y) < 2 * LABEL_HEIGHT && Math.abs(to.x - from.x) < w;
  const labelAt = isHidden ? { x: mid.x + BESIDE + w / 2, y: mid.y } : mid;
  const place = { x: labelAt.x - w / 2, y: mid.y - LABEL_HEIGHT / 2, w, h: LABEL_HEIGHT };
  const isCovered = [start, end].some((card) => card.kind !== 'frame' && overlaps(turnedBox(card), place));
  return {
    from,
    to,
    mid,
    d: pathText(style, from, to, mid.x),
    label: isCovered ? '' : label,
    labelAt: isCovered ? mid : labelAt,
  };
});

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

/** A box in which a connection lies whatever its style. Curves and labels reach beyond the box between the ends. */
export function edgeBounds({ from, to, mid, labelAt }: EdgeGeometry): Box {
  const aside = Math.max(100, curveSwing(from, to), 2 * (labelAt.x - mid.x));
  return {
    x: Math.min(from.x, to.x) - aside,
    y: Math.min(from.y, to.y) - 20,
    w: Math.abs(to.x - from.x) + 2 * aside,
    h: Math.abs(to.y - from.y) + 40,
  };
}

function pathText(style: EdgeStyle, from: Point, to: Point, middle: number): string {
  const start = `M${from.x} ${from.y}`;
  if (style === 'elbow') return `${start}H${middle}V${to.y}H${to.x}`;
  if (!isCurved(style)) return `${start}L${to.x} ${to.y}`;
  const swing = curveSwing(from, to);
  return `${start}C${from.x + swing} ${from.y} ${to.x - swing} ${to.y} ${to.x} ${to.y}`;
}
