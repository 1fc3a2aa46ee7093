import { clamp } from '../../../base/clamp';
import type { Point } from '../../../base/geometry';
import { fitView, zoomViewAt } from '../../../model/board/camera-view';
import { boardBounds } from '../../../model/board/geometry';
import type { BoardNode } from '../../../model/board/types';
import type { Canvas } from '../canvas';
import { boardPoint } from '../pointer/state';

const NARROW = 760;
const ZOOMS = [0.15, 3] as const;
/** The share of a narrow screen that the lower panels take at most. */
const PANEL_SHARE = 0.56;
const LOW_PANELS = ['design', 'search', 'time'];

/** The part of the canvas that no panel covers. */
function openSize({ camera, state }: Canvas): { width: number; height: number } {
  const { width, height } = camera.size;
  const { openPanel = '' } = state.getState();
  const isCovered = width < 900 && LOW_PANELS.includes(openPanel);
  return { width, height: isCovered ? height * (1 - PANEL_SHARE) : height };
}

/** The board point in the middle of the screen. */
export function middleOf({ camera }: Canvas): Point {
  const { width, height } = camera.size;
  return boardPoint({ x: width / 2, y: height / 2 }, camera.view());
}

/** Shows the whole board, or the given cards. */
export function fitToView(canvas: Canvas, ids?: readonly string[]): void {
  const { width, height } = canvas.camera.size;
  canvas.camera.move(fitView(canvas.store.getBoard(), width, height, ids));
}

/** The first look at a board: on narrow screens at one card that can be read, else at everything. */
export function initialView(canvas: Canvas): void {
  const { camera, store } = canvas;
  const { nodes } = store.getBoard();
  const { width, height } = camera.size;
  const first = nodes.find(({ kind }) => kind === 'note') ?? nodes.find(({ kind }) => kind !== 'frame');
  if (width < NARROW && first) centreOn(canvas, first, Math.min(1, (width - 70) / (first.w + 40)));
  else if (first) fitToView(canvas);
  // What is made on an empty board should be legible.
  else camera.move({ x: width / 2, y: height / 2, zoom: 1 });
}

export function zoomBy({ camera }: Canvas, factor: number): void {
  const { width, height } = camera.size;
  const view = camera.view();
  camera.move(zoomViewAt(view, { x: width / 2, y: height / 2 }, view.zoom * factor));
}

/** Selects a card and brings it to the middle. */
export function focusNode(canvas: Canvas, id: string): void {
  const node = canvas.store.getBoard().nodes.find((other) => other.id === id);
  if (!node) return;
  canvas.store.setState({ selection: [id], selectedEdge: undefined });
  const { width, height } = openSize(canvas);
  centreOn(canvas, node, Math.min(1.2, (width - 80) / (node.w + 80), (height - 160) / (node.h + 80)));
}

function centreOn(canvas: Canvas, { x, y, w, h }: BoardNode, wanted: number): void {
  const zoom = clamp(wanted, ...ZOOMS);
  const { width, height } = openSize(canvas);
  canvas.camera.move({ x: width / 2 - (x + w / 2) * zoom, y: height / 2 - (y + h / 2) * zoom, zoom });
}

/** Moves the selected cards out from under a panel at the foot of a narrow screen. */
export function keepSelectionInSight(canvas: Canvas): void {
  const { camera, store } = canvas;
  const { selection } = store.getState();
  const { width, height } = openSize(canvas);
  if (height === camera.size.height || selection.length === 0) return;
  const { x, y, w, h } = boardBounds(store.getBoard(), selection);
  const view = camera.view();
  const top = y * view.zoom + view.y;
  const bottom = top + h * view.zoom;
  const [highest, lowest] = [60, height - 60];
  if (top >= highest && bottom <= lowest) return;
  const room = lowest - highest;
  const zoom = Math.max(ZOOMS[0], Math.min(view.zoom, room / h));
  const left = x * view.zoom + view.x;
  const isBeside = left < 0 || left + w * view.zoom > width;
  camera.move({
    x: isBeside || zoom !== view.zoom ? width / 2 - (x + w / 2) * zoom : view.x,
    y: highest + room / 2 - (y + h / 2) * zoom,
    zoom,
  });
}
