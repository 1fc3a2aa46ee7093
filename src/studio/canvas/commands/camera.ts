import { clamp } from '../../../base/clamp';
import type { Point } from '../../../base/geometry';
import { fitView, zoomViewAt } from '../../../model/board/camera-view';
import { type Box, centreOf } from '../../../model/board/geometry';
import type { Camera } from '../camera';
import type { Canvas } from '../canvas';
import { boardPoint } from '../pointer/state';

export const ZOOMS = [0.15, 3] as const;
/** On wide screens and on a phone on its side, panels stand beside the board; elsewhere they cover its lower part. */
export const hasPanelsBeside = ({ width, height }: Camera['size']): boolean =>
  width >= 900 || (width >= 600 && height <= 560);
/** The end of a panel beside the board. */
const PANEL_END = 424;
/** The share of a narrow screen that panels take at most. */
const PANEL_SHARE = 0.56;
/** They always take it, whatever they show. */
const FULL_PANELS = ['design', 'search', 'time'];
/** In low windows they take more. If they leave less than this, the board is no longer in use. */
const LEAST_HEIGHT = 240;

/** The part of the canvas that no panel covers. */
export function openPart({ camera, state, parts }: Canvas): Box {
  const { width: w, height: h } = camera.size;
  const { openPanel } = state.getState();
  if (!openPanel) return { x: 0, y: 0, w, h };
  if (!hasPanelsBeside(camera.size)) {
    const above = FULL_PANELS.includes(openPanel) ? h * (1 - PANEL_SHARE) : (parts.panel?.offsetTop ?? h);
    return { x: 0, y: 0, w, h: above < LEAST_HEIGHT ? h : above };
  }
  return { x: document.dir === 'rtl' ? 0 : PANEL_END, y: 0, w: w - PANEL_END, h };
}

/** The board point in the middle of what one sees. */
export const middleOf = (canvas: Canvas): Point => boardPoint(centreOf(openPart(canvas)), canvas.camera.view());

/** Shows the whole board, or the given cards. */
export function fitToView(canvas: Canvas, ids?: readonly string[]): void {
  const { width, height } = canvas.camera.size;
  canvas.camera.move(fitView(canvas.store.getBoard(), width, height, ids));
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
