import { clamp } from '../../base/clamp';
import type { Point } from '../../base/geometry';
import { boardBounds } from './geometry';
import type { BoardDocument, BoardView } from './types';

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

interface Size {
  readonly width: number;
  readonly height: number;
}

/** The view after the window has got another size: what filled it fills it again, else its middle stays in the middle. */
export function resizeView(board: BoardDocument, view: BoardView, before: Size, now: Size): BoardView {
  const whole = fitView(board, before.width, before.height);
  const isWhole = (['x', 'y', 'zoom'] as const).every((key) => Math.abs(whole[key] - view[key]) < 0.01);
  if (isWhole) return fitView(board, now.width, now.height);
  return { ...view, x: view.x + (now.width - before.width) / 2, y: view.y + (now.height - before.height) / 2 };
}
