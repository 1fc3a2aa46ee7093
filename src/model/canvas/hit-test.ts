import {
  distanceBetweenSegments,
  distanceToSegment,
  isAround,
  type Point,
  pointInRotatedRect,
} from '../../base/geometry';
import { curveSwing, type EdgeGeometry, edgePath, isCurved } from '../board/edge-path';
import { strokeBounds } from '../board/geometry';
import type { BoardDocument, BoardEdge, BoardNode, BoardStroke } from '../board/types';

export type BoardHit = { node: string } | { edge: string };

/** Tolerances in pixels of the screen. */
const CARD_MARGIN = 7;
const LINE_MARGIN = 14;
const STROKE_MARGIN = 7;
/** The width of a finger: who misses a line by less than that still means the line, not the card below it. */
const FINGER_MARGIN = 44;

const CURVE_STEPS = 48;

/** What lies under a point of the board: cards lie above connections, connections above frames. */
export function hitTestBoard(board: BoardDocument, point: Point, zoom = board.view.zoom): BoardHit | undefined {
  const card = cardAt(board, point, CARD_MARGIN / zoom);
  if (card) return { node: card.id };
  const edge = edgeAt(board, point, zoom);
  if (edge) return { edge: edge.id };
  const frame = frameAt(board, point);
  return frame && { node: frame.id };
}

/** The uppermost node under a point, as if there were no connections. */
export const nodeAt = (board: BoardDocument, point: Point, zoom = board.view.zoom): BoardNode | undefined =>
  cardAt(board, point, CARD_MARGIN / zoom) ?? frameAt(board, point);

/** The uppermost node under a point that isn't a frame. */
const cardAt = ({ nodes }: BoardDocument, point: Point, margin = 0): BoardNode | undefined =>
  nodes.findLast((node) => node.kind !== 'frame' && pointInRotatedRect(node, point, margin));

const frameAt = ({ nodes }: BoardDocument, point: Point): BoardNode | undefined =>
  nodes.findLast((node) => node.kind === 'frame' && pointInRotatedRect(node, point));

function edgeAt({ edges, nodes }: BoardDocument, point: Point, zoom: number): BoardEdge | undefined {
  return edges.findLast((edge) => {
    const path = edgePath(edge, nodes);
    return path !== undefined && (isOnLabel(path, point) || isOnLine(edge, path, point, LINE_MARGIN / zoom));
  });
}

const isOnLabel = ({ labelAt }: EdgeGeometry, { x, y }: Point): boolean =>
  Math.abs(x - labelAt.x) <= 100 && Math.abs(y - labelAt.y) <= 18;

function isOnLine({ style }: BoardEdge, path: EdgeGeometry, point: Point, margin: number): boolean {
  if (!isNearLine(path, point, margin)) return false;
  const corners = edgeCorners(style, path);
  return corners.some((corner, i) => i > 0 && distanceToSegment(point, corners[i - 1]!, corner) <= margin);
}

/** Spares most lines the exact test. Curves leave the box between their ends sideways, by their swing at most. */
function isNearLine({ from, to }: EdgeGeometry, { x, y }: Point, margin: number): boolean {
  const aside = margin + curveSwing(from, to);
  return (
    x >= Math.min(from.x, to.x) - aside &&
    x <= Math.max(from.x, to.x) + aside &&
    y >= Math.min(from.y, to.y) - margin &&
    y <= Math.max(from.y, to.y) + margin
  );
}

function edgeCorners(style: BoardEdge['style'], { from, to, mid }: EdgeGeometry): Point[] {
  if (style === 'elbow') return [from, { x: mid.x, y: from.y }, { x: mid.x, y: to.y }, to];
  if (!isCurved(style)) return [from, to];
  const swing = curveSwing(from, to);
  return Array.from({ length: CURVE_STEPS + 1 }, (_, step) => {
    const t = step / CURVE_STEPS;
    const [a, b, c, d] = [(1 - t) ** 3, 3 * t * (1 - t) ** 2, 3 * t ** 2 * (1 - t), t ** 3];
    return {
      x: a * from.x + b * (from.x + swing) + c * (to.x - swing) + d * to.x,
      y: (a + b) * from.y + (c + d) * to.y,
    };
  });
}

/** Strokes that a straight movement over the board touches, the uppermost one last. */
export function strokesAlong(
  { strokes, view }: BoardDocument,
  from: Point,
  to: Point,
  zoom = view.zoom,
  room = STROKE_MARGIN,
): BoardStroke[] {
  const left = Math.min(from.x, to.x);
  const right = Math.max(from.x, to.x);
  const top = Math.min(from.y, to.y);
  const bottom = Math.max(from.y, to.y);
  const margin = room / zoom;
  return strokes.filter((stroke) => {
    const { x, y, w, h } = strokeBounds(stroke);
    if (x - margin > right || x + w + margin < left || y - margin > bottom || y + h + margin < top) return false;
    const reach = margin + stroke.width / 2;
    return stroke.points.some(
      (point, i) => distanceBetweenSegments(from, to, stroke.points[Math.max(0, i - 1)]!, point) <= reach,
    );
  });
}

/** The uppermost stroke that a tap can mean: one a finger's width away, or a circle around the point. */
export function strokeAround(board: BoardDocument, point: Point, zoom = board.view.zoom): BoardStroke | undefined {
  const near = strokesAlong(board, point, point, zoom, FINGER_MARGIN);
  return board.strokes.findLast((stroke) => near.includes(stroke) || isAround(stroke.points, point));
}
