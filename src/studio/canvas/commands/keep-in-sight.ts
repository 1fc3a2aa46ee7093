import { resizeView } from '../../../model/board/camera-view';
import { edgeBounds, edgePath } from '../../../model/board/edge-path';
import { type Box, boardBounds, centreOf, overlaps } from '../../../model/board/geometry';
import type { BoardView } from '../../../model/board/types';
import type { Camera } from '../camera';
import type { Canvas } from '../canvas';
import { hasPanelsBeside, openPart, ZOOMS } from './camera';

/** The room that bars take at the top and foot of a narrow screen. */
const BARS = { top: 64, foot: 184 };
/** The same in a low window, as at 400 % zoom, where the field for a new note stands at the top. */
const LOWEST = 480;
const BARS_WHEN_LOW = { top: 56, foot: 112 };
/** On inner boards, which show the way to them, the room at the top is higher by this. */
const PATH = 48;
/** The same beside a panel, and where panels stand beside the board. */
const FEW_BARS = { top: 60, foot: 60 };
const BELOW_TUTORIAL = 16;
/** Room for the outline of selected cards. */
const SIDE = 12;

/** Where the board stood before it was moved aside for a panel, and where it stands since. */
const movedAside = new WeakMap<Canvas, { from: BoardView; to: BoardView }>();

/** The zoom at which the words of a card can be read. */
const LEGIBLE = 0.6;

/**
 * Brings what is selected to the middle if a panel or bars cover it, and makes it small enough to be seen. What is being
 * written also gets large enough to be read.
 */
export function keepSelectionInSight(canvas: Canvas, isWritten = false): void {
  const { zoom } = canvas.camera.view();
  const { w, h } = freeRoom(canvas);
  const box = selectedBox(canvas, w / zoom, h / zoom);
  if (box) keepInSight(canvas, box, isWritten ? LEGIBLE : 0);
}

/** The same for all cards. */
export function keepCardsInSight(canvas: Canvas): void {
  const board = canvas.store.getBoard();
  if (board.nodes.length > 0) keepInSight(canvas, boardBounds(board));
}

/** The same for a card that takes the focus, unless its middle can be seen already. */
export function showFocusedCard(canvas: Canvas, id: string): void {
  const { x, y, zoom } = canvas.camera.view();
  const room = freeRoom(canvas);
  const box = boardBounds(canvas.store.getBoard(), [id]);
  const middle = centreOf(box);
  const dot = { x: middle.x * zoom + x, y: middle.y * zoom + y, w: 0, h: 0 };
  if (!overlaps(dot, room)) keepInSight(canvas, box);
}

function keepInSight(canvas: Canvas, box: Box, least = 0): void {
  const { camera, state } = canvas;
  const room = freeRoom(canvas);
  const view = camera.view();
  const zoom = Math.max(ZOOMS[0], Math.min(Math.max(view.zoom, least), room.w / box.w, room.h / box.h));
  const along = (start: number, size: number, offset: number, low: number, space: number) => {
    const isInside = start * zoom + offset >= low && (start + size) * zoom + offset <= low + space;
    return isInside && zoom === view.zoom ? offset : low + space / 2 - (start + size / 2) * zoom;
  };
  const x = along(box.x, box.w, view.x, room.x, room.w);
  const y = along(box.y, box.h, view.y, room.y, room.h);
  if (x === view.x && y === view.y) return;
  const next = { x, y, zoom };
  const aside = movedAside.get(canvas);
  if (state.getState().openPanel) movedAside.set(canvas, { from: aside?.to === view ? aside.from : view, to: next });
  camera.move(next);
}

/** The part of the screen that neither panels nor bars cover. */
export function freeRoom(canvas: Canvas): Box {
  const { camera, state, parts, store } = canvas;
  const open = openPart(canvas);
  const hasAllBars = !hasPanelsBeside(camera.size) && !state.getState().openPanel;
  const isLow = camera.size.height <= LOWEST;
  const { top, foot } = hasAllBars ? (isLow ? BARS_WHEN_LOW : BARS) : FEW_BARS;
  const isInner = hasAllBars && store.getState().trail.length > 0;
  const tutorial = hasAllBars && parts.tutorial?.getBoundingClientRect();
  const above = tutorial ? tutorial.bottom + BELOW_TUTORIAL : isInner ? top + PATH : top;
  return { x: open.x + SIDE, y: open.y + above, w: open.w - 2 * SIDE, h: open.h - above - foot };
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

/** Keeps in sight what one sees when the window has got another size, also if only because a keyboard has opened. */
export function resizeSight(canvas: Canvas, before: Camera['size']): void {
  const { camera, store } = canvas;
  const view = camera.view();
  const resized = (old: BoardView) => resizeView(store.getBoard(), old, before, camera.size);
  const next = resized(view);
  const aside = movedAside.get(canvas);
  if (aside?.to === view) movedAside.set(canvas, { from: resized(aside.from), to: next });
  camera.move(next);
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
