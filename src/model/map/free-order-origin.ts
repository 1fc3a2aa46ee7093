import { clamp } from '../../base/clamp';
import { refuse } from '../../base/refuse';
import type { GridCell } from '../board/types';
import type { CellBounds } from './map-grid';

/** New and moved frames keep a distance from the edge of the grid, so that there are free cells around them. */
const MOVE_REACH = 290;
/** The gap between frames in cells. */
const GAP = 0.25;
const MOST_RINGS = 48;

export const clampMoveCell = ({ col, row }: GridCell): GridCell => ({
  col: clamp(Math.round(col), -MOVE_REACH, MOVE_REACH),
  row: clamp(Math.round(row), -MOVE_REACH, MOVE_REACH),
});

/** The extent of a frame around its origin when its tiles are placed in rows of three. */
export function reachOfRows(count: number): CellBounds {
  const tiles = clamp(Math.floor(count), 1, 5000);
  const lastCol = Math.min(2, tiles - 1);
  const lastRow = Math.floor((tiles - 1) / 3);
  return { left: -0.875, right: Math.max(0.875, lastCol + 0.7), top: -1.3, bottom: lastRow + 0.8 };
}

/** The free cell nearest to the wanted one at which a frame of the given extent doesn't touch others. */
export function findFreeOrderOrigin(wanted: GridCell, others: readonly CellBounds[], reach: CellBounds): GridCell {
  if (!Number.isFinite(wanted.col) || !Number.isFinite(wanted.row)) refuse('move-source');
  const fits = ({ col, row }: GridCell): boolean =>
    Math.abs(col) <= MOVE_REACH &&
    Math.abs(row) <= MOVE_REACH &&
    others.every(
      ({ left, right, top, bottom }) =>
        col + reach.right + GAP <= left ||
        col + reach.left - GAP >= right ||
        row + reach.bottom + GAP <= top ||
        row + reach.top - GAP >= bottom,
    );
  const start = clampMoveCell(wanted);
  if (fits(start)) return start;

  let nearest: GridCell | undefined;
  let shortest = Number.POSITIVE_INFINITY;
  for (let radius = 1; radius <= MOST_RINGS; radius += 1) {
    for (const cell of ringAround(start, radius)) {
      const distance = (cell.col - wanted.col) ** 2 + (cell.row - wanted.row) ** 2;
      if (distance < shortest && fits(cell)) [nearest, shortest] = [cell, distance];
    }
    // The corners of a ring are further away than the sides of the next one.
    if (nearest && (radius + 0.5) ** 2 > shortest) return nearest;
  }
  return nearest ?? refuse('frame-space');
}

function* ringAround({ col, row }: GridCell, radius: number): Generator<GridCell> {
  for (let down = -radius; down <= radius; down += 1) {
    const step = Math.abs(down) === radius ? 1 : 2 * radius;
    for (let across = -radius; across <= radius; across += step) yield { col: col + across, row: row + down };
  }
}
