import { integerIn } from '../../base/checks';
import { isPlainObject } from '../../base/json';
import type { GridCell, TileSpan } from '../board/types';

/** The maximum distance of a cell from the centre. */
export const GRID_REACH = 300;

/** Where the cells of a board count from. */
export const MIDDLE_CELL: GridCell = { col: 0, row: 0 };

/** The size of a tile, unless it has one of its own. */
export const ONE_CELL: TileSpan = { cols: 1, rows: 1 };

/** Tile sizes to choose from. */
export const TILE_SPANS: readonly TileSpan[] = [
  ONE_CELL,
  { cols: 2, rows: 1 },
  { cols: 1, rows: 2 },
  { cols: 2, rows: 2 },
  { cols: 3, rows: 2 },
];

const isCoordinate = integerIn(-GRID_REACH, GRID_REACH);
const isLength = integerIn(1, 3);

export function isGridCell(value: unknown): value is GridCell {
  return isPlainObject(value) && isCoordinate(value.col) && isCoordinate(value.row);
}

export function isTileSpan(value: unknown): value is TileSpan {
  return isPlainObject(value) && isLength(value.cols) && isLength(value.rows);
}

export const cellKey = ({ col, row }: GridCell): string => `${col},${row}`;
