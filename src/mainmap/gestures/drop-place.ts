import type { Point } from '../../base/geometry';
import type { GridCell } from '../../model/board/types';
import type { CellBounds } from '../../model/map/map-grid';

export type DropBar = 'remove' | 'orders' | 'home' | 'timeline';

/** What letting go of a tile will do. */
export type MapDrop =
  | { on: DropBar }
  /** Into the board that a tile opens. */
  | { on: 'board'; boardId: string; key: string }
  /** Onto a cell, into the frame around it. */
  | { on: 'cell'; cell: GridCell; boardId: string; isFree: boolean };

/** A drop target that doesn't move with the map. */
export interface BarTarget {
  on: DropBar;
  box: { left: number; right: number; top: number; bottom: number };
}

interface DropTile {
  key: string;
  /** The board that it opens. */
  boardId: string;
  /** The middle, and half of its width and height, in cells. */
  cell: GridCell;
  reach: GridCell;
}

export interface DropGround {
  /** The one that lies on top comes first. */
  bars: readonly BarTarget[];
  tiles: readonly DropTile[];
  /** The frame of the board on show comes first. */
  frames: readonly (CellBounds & { id: string })[];
  /** Whether the dragged tile would cover no other there. */
  isFree(cell: GridCell): boolean;
}

/**
 * What lies below the finger: bars before tiles with a board, those before frames. `point` is the finger on the plane,
 * in cells, and `cell` the one that the tile has reached.
 */
export function dropPlace(ground: DropGround, finger: Point, point: GridCell, cell: GridCell): MapDrop {
  const bar = ground.bars.find(
    ({ box }) => finger.x >= box.left && finger.x <= box.right && finger.y >= box.top && finger.y <= box.bottom,
  );
  if (bar) return { on: bar.on };
  const tile = ground.tiles.find(
    ({ cell: { col, row }, reach }) => Math.abs(point.col - col) <= reach.col && Math.abs(point.row - row) <= reach.row,
  );
  if (tile) return { on: 'board', boardId: tile.boardId, key: tile.key };
  const [own, ...others] = ground.frames;
  const frame = others.find(
    ({ left, right, top, bottom }) =>
      point.col >= left && point.col <= right && point.row >= top && point.row <= bottom,
  );
  return { on: 'cell', cell, boardId: (frame ?? own)?.id ?? '', isFree: ground.isFree(cell) };
}
