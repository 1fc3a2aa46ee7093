import { clamp } from '../../base/clamp';
import type { Point } from '../../base/geometry';
import type { GridCell } from '../board/types';
import { MIDDLE_CELL } from '../records/grid-cell';

// The grid of the main map. Cells are relative to the centre of the screen; a camera stores where cell (0, 0) is drawn.

export interface GridMetrics {
  columns: number;
  rows: number;
  /** The distance between cells in pixels. */
  pitch: number;
  tile: number;
  /** The remaining height above and below the rows. */
  clip: number;
}

/** In cells. These are fractions, since tiles extend beyond the centre of their cells. */
export interface CellBounds {
  left: number;
  right: number;
  top: number;
  bottom: number;
}

/** The smallest bounds that hold both. */
export const unionOf = (one: CellBounds, other: CellBounds): CellBounds => ({
  left: Math.min(one.left, other.left),
  right: Math.max(one.right, other.right),
  top: Math.min(one.top, other.top),
  bottom: Math.max(one.bottom, other.bottom),
});

/** With the sign -1, moves back. */
export const movedCell = (cell: GridCell, by: GridCell, sign: 1 | -1 = 1): GridCell => ({
  col: cell.col + sign * by.col,
  row: cell.row + sign * by.row,
});

export interface ZoomedCamera {
  zoom: number;
  camera: Point;
}

export type Direction = 'left' | 'right' | 'up' | 'down';

const STEPS: Readonly<Record<Direction, GridCell>> = {
  left: { col: -1, row: 0 },
  right: { col: 1, row: 0 },
  up: { col: 0, row: -1 },
  down: { col: 0, row: 1 },
};

/** The next cell in a direction. */
export const stepCell = ({ col, row }: GridCell, direction: Direction): GridCell => ({
  col: col + STEPS[direction].col,
  row: row + STEPS[direction].row,
});

/** The height of the map's header in pixels. */
export const MAP_HEADER = 48;
const TILE_SHARE = 0.72;

/** Odd numbers, so that there is a middle column and row. */
const oddBelow = (count: number): number => Math.max(1, count % 2 === 0 ? count - 1 : count);

export function gridMetrics(width: number, height: number): GridMetrics {
  const columns = Math.max(3, oddBelow(Math.floor(width / 120)));
  const pitch = width / columns;
  // A hidden map has no width, but still counts as one row.
  const rows = pitch > 0 ? oddBelow(Math.floor(Math.max(1, height - MAP_HEADER) / pitch)) : 1;
  const clip = Math.max(0, (height - MAP_HEADER - rows * pitch) / 2);
  return { columns, rows, pitch, tile: TILE_SHARE * pitch, clip };
}

/** The item nearest to the centre of the view. */
export function nearestItem<Item extends { cell?: GridCell }>(
  items: readonly Item[],
  camera: Point,
  step: number,
): Item | undefined {
  let nearest: Item | undefined;
  let shortest = Number.POSITIVE_INFINITY;
  for (const item of items) {
    const { col, row } = item.cell ?? MIDDLE_CELL;
    const distance = Math.hypot(col * step + camera.x, row * step + camera.y);
    if (distance < shortest) [nearest, shortest] = [item, distance];
  }
  return nearest;
}

export function cameraOnNearest(items: readonly { cell?: GridCell }[], camera: Point, step: number): Point {
  const { col, row } = nearestItem(items, camera, step)?.cell ?? MIDDLE_CELL;
  return { x: -col * step, y: -row * step };
}

/** The height of the bars above and below the tiles, in pixels. In a low window those below lie side by side. */
const TOP_BARS = 92;
const BOTTOM_BARS = 154;
const LOW_WINDOW = 560;
const LOW_BARS = 76;

/** The largest zoom that fits the bounds between the header and the dock. */
export function fitBoundsCamera(
  { left, right, top, bottom }: CellBounds,
  pitch: number,
  width: number,
  height: number,
  maxZoom = 1.25,
): ZoomedCamera {
  const bars = height < LOW_WINDOW ? LOW_BARS : BOTTOM_BARS;
  const room = Math.max(96, height - TOP_BARS - bars);
  const across = (width - 40) / Math.max(pitch, (right - left) * pitch);
  const down = room / Math.max(pitch, (bottom - top) * pitch);
  const zoom = Math.max(0.035, Math.min(maxZoom, across, down));
  const step = pitch * zoom;
  // The plane begins in the middle below the header, which isn't the middle of the room.
  const rise = (bars + MAP_HEADER - TOP_BARS) / 2;
  return { zoom, camera: { x: (-(left + right) / 2) * step, y: (-(top + bottom) / 2) * step - rise } };
}

/** Below this zoom, the names of tiles are cut to one line. */
export const READABLE_ZOOM = 0.62;

/** Whether one can read what lies within the bounds when all of it is in view. */
export const fitsReadably = (bounds: CellBounds, pitch: number, width: number, height: number): boolean =>
  fitBoundsCamera(bounds, pitch, width, height).zoom >= READABLE_ZOOM;

/** The target cell of a dragged tile. */
export function snapToCell({ col, row }: GridCell, dx: number, dy: number, pitch: number, zoom: number): GridCell {
  return { col: Math.round(col + dx / (pitch * zoom)), row: Math.round(row + dy / (pitch * zoom)) };
}

/** How far frames are collapsed into a single tile: from 0 at zoom 0.7 to 1 at 0.5. */
export const frameCondensation = (zoom: number): number => clamp((0.7 - zoom) / 0.2);

export const pageItemKey = ({ frameId, id }: { frameId?: string; id: string }): string => `${frameId || 'root'}:${id}`;

export function neighbourPage<Page extends { id: string }>(
  pages: readonly Page[],
  id: string,
  direction: Direction,
): Page | undefined {
  const index = pages.findIndex((page) => page.id === id);
  return index < 0 ? undefined : pages[index + (direction === 'left' || direction === 'up' ? -1 : 1)];
}

/** The direction of a swipe: moving left shows the page on the right. */
export function swipeDirection(dx: number, dy: number, width: number, height: number): Direction | undefined {
  const across = Math.abs(dx);
  const down = Math.abs(dy);
  if (across > 1.2 * down && across >= Math.min(64, 0.16 * width)) return dx < 0 ? 'right' : 'left';
  if (down > 1.2 * across && down >= Math.min(72, 0.12 * height)) return dy < 0 ? 'down' : 'up';
  return undefined;
}
