import { clamp } from '../../base/clamp';
import type { Point } from '../../base/geometry';
import { GRID_REACH, isGridCell } from '../records/grid-cell';
import { withinReach } from './geometry';
import type { BoardNode, GridCell } from './types';

/** The width of a cell in board units. */
const CELL_WIDTH = 360;
const CELL_HEIGHT = 280;

/** The position of a cell on the board. The outermost cells exceed the board and are limited to its edge. */
export function cellPoint({ col, row }: GridCell): Point {
  return withinReach({ x: col * CELL_WIDTH, y: row * CELL_HEIGHT });
}

/** The preferred cell of a node. */
export function wantedCell({ reactiveCell, x, y }: BoardNode): GridCell {
  if (isGridCell(reactiveCell)) return reactiveCell;
  return {
    col: clamp(Math.round(x / CELL_WIDTH), -GRID_REACH, GRID_REACH),
    row: clamp(Math.round(y / CELL_HEIGHT), -GRID_REACH, GRID_REACH),
  };
}
