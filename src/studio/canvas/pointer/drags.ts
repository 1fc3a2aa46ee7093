import { clamp } from '../../../base/clamp';
import { distanceBetween, type Point } from '../../../base/geometry';
import { BRUSH_LOOKS } from '../../../content/vocabulary/canvas-tools';
import { type Box, radians, snapCoordinate } from '../../../model/board/geometry';
import type { BoardNode } from '../../../model/board/types';
import {
  type NewStroke,
  NODE_SIDES,
  type NodeBoxes,
  placeNodes,
  withinHandReach,
} from '../../../model/canvas/canvas-changes';
import { strokesAlong } from '../../../model/canvas/hit-test';
import { nearestUnlinkedNode } from '../../../model/canvas/suggest-links';
import { BOARD_LIMITS } from '../../../model/records/limits';
import {
  boardPoint,
  type CanvasEffect,
  type CanvasPointerEvent,
  type CanvasPreview,
  type CanvasScene,
  type Press,
} from './state';
import { grabbed } from './taps';

/** What a press becomes when it travels. "none" stays a tap. */
export type Drag =
  | { type: 'none' }
  | { type: 'pan' }
  | { type: 'box'; box: Box }
  | { type: 'move'; nodes: readonly BoardNode[]; selection: readonly string[]; snap: boolean; boxes: NodeBoxes }
  | { type: 'resize'; node: BoardNode; boxes: NodeBoxes }
  | { type: 'draw'; stroke: NewStroke }
  | { type: 'erase'; last: Point; strokes: readonly string[] };

/** In board units. */
const POINT_DISTANCE = 0.7;
/** In pixels of the screen. */
const OFFER_DISTANCE = 8;

export function beginDrag(scene: CanvasScene, press: Press, handle: string | undefined): Drag {
  const { board, tool, multiSelect } = scene;
  const { point } = press;
  const byId = (id: string | undefined) => board.nodes.find((node) => node.id === id);
  if (press.middle || tool === 'pan') return { type: 'pan' };
  if (tool === 'draw') {
    return board.strokes.length < BOARD_LIMITS.strokes
      ? { type: 'draw', stroke: newStroke(scene, point) }
      : { type: 'none' };
  }
  if (tool === 'eraser') return { type: 'erase', last: point, strokes: [] };
  const node = byId(handle ?? press.node);
  if (!node) {
    if (tool === 'note' || tool === 'text') return { type: 'none' };
    return press.shift && tool === 'select' ? { type: 'box', box: { ...point, w: 0, h: 0 } } : { type: 'pan' };
  }
  if (node.locked || tool === 'connect') return { type: 'none' };
  if (handle) return { type: 'resize', node, boxes: {} };
  if (press.shift && !multiSelect) return { type: 'none' };
  const selection = multiSelect ? [...new Set([...scene.selection, node.id])] : grabbed(scene, node.id);
  const nodes = board.nodes.filter(({ id, locked }) => !locked && selection.includes(id));
  return { type: 'move', nodes, selection, snap: board.snap, boxes: {} };
}

function newStroke({ brush, brushColor, brushWidth }: CanvasScene, point: Point): NewStroke {
  const { widthFactor, opacity } = BRUSH_LOOKS[brush];
  const start = withinHandReach(point);
  // A line without length wouldn't be painted.
  const points = [start, withinHandReach({ x: point.x + 0.05, y: point.y + 0.05 })];
  return { points, color: brushColor, width: brushWidth * widthFactor, opacity, brush };
}

/** Effects at the moment when a press turns out to be a drag. */
export function dragStartEffects(scene: CanvasScene, press: Press, drag: Drag): CanvasEffect[] {
  if (drag.type === 'move') return [{ type: 'select', nodes: drag.selection }];
  const deselects = drag.type === 'pan' && !press.node && !scene.multiSelect;
  return deselects ? [{ type: 'select', nodes: [] }] : [];
}

export function continueDrag(scene: CanvasScene, press: Press, drag: Drag, event: CanvasPointerEvent): Drag {
  const { at, path = [at], shift = false } = event;
  const point = boardPoint(at, press.view);
  const way = { x: point.x - press.point.x, y: point.y - press.point.y };
  switch (drag.type) {
    case 'move':
      return { ...drag, boxes: movedBoxes(drag.nodes, way, drag.snap) };
    case 'resize':
      return { ...drag, boxes: { [drag.node.id]: resized(drag.node, way, shift) } };
    case 'box':
      return { ...drag, box: boxBetween(press.point, point) };
    case 'draw':
      return {
        ...drag,
        stroke: lengthened(
          drag.stroke,
          path.map((place) => boardPoint(place, press.view)),
        ),
      };
    case 'erase': {
      const erased = strokesAlong(scene.board, drag.last, point, press.view.zoom).map(({ id }) => id);
      return { ...drag, last: point, strokes: [...new Set([...drag.strokes, ...erased])] };
    }
    default:
      return drag;
  }
}

const movedBoxes = (nodes: readonly BoardNode[], way: Point, snap: boolean): NodeBoxes =>
  Object.fromEntries(
    nodes.map(({ id, x, y }) => [
      id,
      withinHandReach({ x: snapCoordinate(x + way.x, snap), y: snapCoordinate(y + way.y, snap) }),
    ]),
  );

/** The distance is measured along the sides of the card, which may be rotated. */
function resized({ w, h, rotation }: BoardNode, { x, y }: Point, keepRatio: boolean): Partial<Box> {
  const angle = radians(-rotation);
  const across = w + x * Math.cos(angle) - y * Math.sin(angle);
  const down = h + x * Math.sin(angle) + y * Math.cos(angle);
  return { w: clamp(across, ...NODE_SIDES), h: clamp(keepRatio ? (across * h) / w : down, ...NODE_SIDES) };
}

const boxBetween = (one: Point, other: Point): Box => ({
  x: Math.min(one.x, other.x),
  y: Math.min(one.y, other.y),
  w: Math.abs(one.x - other.x),
  h: Math.abs(one.y - other.y),
});

function lengthened(stroke: NewStroke, path: readonly Point[]): NewStroke {
  const points = [...stroke.points];
  for (const place of path) {
    const point = withinHandReach(place);
    if (points.length < BOARD_LIMITS.points && distanceBetween(points.at(-1)!, point) > POINT_DISTANCE)
      points.push(point);
  }
  return points.length === stroke.points.length ? stroke : { ...stroke, points };
}

export function dragPreview(drag: Drag): CanvasPreview | undefined {
  switch (drag.type) {
    case 'move':
    case 'resize':
      return { type: 'place', boxes: drag.boxes };
    case 'draw':
      return { type: 'ink', stroke: drag.stroke };
    case 'box':
      return { type: 'box', box: drag.box };
    case 'erase':
      return { type: 'erase', strokes: drag.strokes };
    default:
      return undefined;
  }
}

export function finishDrag(scene: CanvasScene, press: Press, drag: Drag, at: Point): CanvasEffect[] {
  switch (drag.type) {
    case 'move': {
      const [only, ...others] = drag.nodes;
      const isOffered = only && others.length === 0 && distanceBetween(press.at, at) > OFFER_DISTANCE;
      return [...interruptDrag(drag), ...(isOffered ? [nearOffer(scene, only.id, drag.boxes)] : [])];
    }
    case 'draw':
      return [{ type: 'ink', stroke: drag.stroke }];
    case 'box':
      return [{ type: 'select', nodes: nodesInside(scene.board.nodes, drag.box) }];
    case 'erase':
      return drag.strokes.length > 0 ? [{ type: 'eraseStrokes', strokes: drag.strokes }] : [];
    default:
      return interruptDrag(drag);
  }
}

/** A second finger keeps what was moved or resized, and drops everything else. */
export const interruptDrag = (drag: Drag): CanvasEffect[] =>
  (drag.type === 'move' || drag.type === 'resize') && Object.keys(drag.boxes).length > 0
    ? [{ type: 'place', boxes: drag.boxes }]
    : [];

function nearOffer({ board }: CanvasScene, from: string, boxes: NodeBoxes): CanvasEffect {
  const to = nearestUnlinkedNode(placeNodes(board, boxes), from);
  return to ? { type: 'offer', pair: { from, to } } : { type: 'offer' };
}

const nodesInside = (nodes: readonly BoardNode[], { x, y, w, h }: Box): string[] =>
  nodes
    .filter((node) => node.x >= x && node.y >= y && node.x + node.w <= x + w && node.y + node.h <= y + h)
    .map(({ id }) => id);
