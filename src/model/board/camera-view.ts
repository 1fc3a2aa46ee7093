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
