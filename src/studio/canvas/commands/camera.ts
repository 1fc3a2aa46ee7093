import { clamp } from '../../../base/clamp';
import type { Point } from '../../../base/geometry';
import { fitView, zoomViewAt } from '../../../model/board/camera-view';
import { edgeBounds, edgePath } from '../../../model/board/edge-path';
import { type Box, boardBounds, centreOf, overlaps } from '../../../model/board/geometry';
import type { BoardView } from '../../../model/board/types';
import type { Canvas } from '../canvas';
import { boardPoint } from '../pointer/state';

const NARROW = 760;
const ZOOMS = [0.15, 3] as const;
/** From this width on, panels stand beside the board; below it they cover its lower part. */
const PANELS_BESIDE = 900;
/** The end of a panel beside the board. */
const PANEL_END = 424;
/** The share of a narrow screen that the lower panels take at most. */
const PANEL_SHARE = 0.56;
const LOW_PANELS = ['design', 'search', 'time'];

/** The part of the canvas that no panel covers. */
function openPart({ camera, state }: Canvas): Box {
  const { width: w, height: h } = camera.size;
  const { openPanel } = state.getState();
  if (!openPanel) return { x: 0, y: 0, w, h };
  if (w < PANELS_BESIDE) return { x: 0, y: 0, w, h: LOW_PANELS.includes(openPanel) ? h * (1 - PANEL_SHARE) : h };
  return { x: document.dir === 'rtl' ? 0 : PANEL_END, y: 0, w: w - PANEL_END, h };
}

/** The board point in the middle of what one sees. */
export const middleOf = (canvas: Canvas): Point => boardPoint(centreOf(openPart(canvas)), canvas.camera.view());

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
  const { w, h } = openPart(canvas);
  centreOn(canvas, node, Math.min(1.2, (w - 80) / (node.w + 80), (h - 160) / (node.h + 80)));
}

function centreOn(canvas: Canvas, box: Box, wanted: number): void {
  const zoom = clamp(wanted, ...ZOOMS);
  const middle = centreOf(openPart(canvas));
  const { x, y } = centreOf(box);
  canvas.camera.move({ x: middle.x - x * zoom, y: middle.y - y * zoom, zoom });
}

/** The room that bars take at the edges of a narrow screen, without a panel and with one. */
const BARS = { top: 116, foot: 230 };
const BARS_BESIDE_PANEL = { top: 60, foot: 60 };

/** Where the board stood before it was moved aside for a panel, and where it stands since. */
const movedAside = new WeakMap<Canvas, { from: BoardView; to: BoardView }>();

/** Brings what is selected to the middle if a panel or bars cover it, and makes it small enough to be seen. */
export function keepSelectionInSight(canvas: Canvas): void {
  const { camera, state } = canvas;
  const { openPanel } = state.getState();
  const isNarrow = camera.size.width < PANELS_BESIDE;
  const bars = isNarrow && !openPanel ? BARS : BARS_BESIDE_PANEL;
  const open = openPart(canvas);
  const room = { ...open, y: open.y + bars.top, h: open.h - bars.top - bars.foot };
  const view = camera.view();
  const box = selectedBox(canvas, room.w / view.zoom, room.h / view.zoom);
  if (!box) return;
  const zoom = Math.max(ZOOMS[0], Math.min(view.zoom, room.w / box.w, room.h / box.h));
  const along = (start: number, size: number, offset: number, low: number, space: number) => {
    const isInside = start * zoom + offset >= low && (start + size) * zoom + offset <= low + space;
    return isInside && zoom === view.zoom ? offset : low + space / 2 - (start + size / 2) * zoom;
  };
  const x = along(box.x, box.w, view.x, room.x, room.w);
  const y = along(box.y, box.h, view.y, room.y, room.h);
  if (x === view.x && y === view.y) return;
  const next = { x, y, zoom };
  const aside = movedAside.get(canvas);
  if (openPanel) movedAside.set(canvas, { from: aside?.to === view ? aside.from : view, to: next });
  camera.move(next);
}

/** The box around the selected cards or connection. Of a connection that is too long for the room, only the middle. */
function selectedBox({ store }: Canvas, width: number, height: number): Box | undefined {
  const { selection, selectedEdge } = store.getState();
  const board = store.getBoard();
  if (selection.length > 0) return boardBounds(board, selection);
  const edge = board.edges.find(({ id }) => id === selectedEdge);
  const path = edge && edgePath(edge, board.nodes);
  if (!path) return undefined;
  const box = edgeBounds(path);
  return box.w <= width && box.h <= height ? box : edgeBounds({ ...path, from: path.mid, to: path.mid });
}

/** Moves the board back when the panel has closed, unless the person has moved it meanwhile. */
export function returnFromPanel(canvas: Canvas): void {
  const { camera } = canvas;
  const aside = movedAside.get(canvas);
  movedAside.delete(canvas);
  if (!aside || aside.to !== camera.view()) return;
  camera.move(aside.from);
  // Another card may have been selected since.
  const box = selectedBox(canvas, Infinity, Infinity);
  if (box && !overlaps(box, camera.sight())) keepSelectionInSight(canvas);
}
