import { cellPoint } from '../board/cell-point';
import { carryInk } from '../board/ink-on-cards';
import { isEditableNode } from '../board/node-style';
import { layoutReactiveGrid, packGridSlots, spanCells } from '../board/tile-grid';
import type { BoardDocument, BoardNode, GridCell, TileSpan } from '../board/types';
import { cellKey, MIDDLE_CELL } from '../records/grid-cell';

const LAYOUTS = {
  grid: (count: number) => Math.ceil(Math.sqrt(count)),
  row: (count: number) => count,
  column: () => 1,
};

export type StyledLayout = keyof typeof LAYOUTS;

/** Leaves room for the largest tile at the edge of the grid. */
const LAST_CELL = 296;
const BESIDE_CENTRE = { col: 1, row: 0 };
/** How far the tiles may lie from the centre so that nothing lies between them, in cells. */
const FARTHEST = 60;

/** Arranges the unlocked elements around the centre of the board. */
export function arrangeStyledElements(board: BoardDocument, layout: StyledLayout): BoardDocument {
  if (!Object.hasOwn(LAYOUTS, layout)) return board;
  const placed = layoutReactiveGrid(board.nodes.filter(({ id }) => id !== board.mainmap?.centerId));
  const moving = placed.filter(({ node }) => isEditableNode(node));
  if (moving.length === 0) return board;

  const fixed = placed.filter(({ node }) => !isEditableNode(node));
  const wanted = cellsFrom(BESIDE_CENTRE, moving, layout);
  const cells = cellsNear(wanted, [MIDDLE_CELL, ...fixed.flatMap(({ slot, span }) => spanCells(slot, span))]);
  return carryInk(board, { ...board, nodes: board.nodes.map((node) => movedTo(cells.get(node.id), node)) });
}

interface Tile {
  id: string;
  span: TileSpan;
}

/**
 * The cells for the tiles of a map: a row beside its picture, a column or rows below it. If something else lies there,
 * the nearest place that has room for all of them together. The frame that surrounds them and the picture stays clear
 * of the cells of other frames, if it can.
 */
export function arrangedCells(
  tiles: readonly Tile[],
  layout: StyledLayout,
  taken: readonly GridCell[],
  framed: readonly GridCell[],
): ReadonlyMap<string, GridCell> {
  const reserved = [MIDDLE_CELL, ...taken, ...framed];
  const keys = new Set(reserved.map(cellKey));
  const columns = layout === 'grid' ? LAYOUTS.grid(tiles.length) : 1;
  const first = layout === 'row' ? BESIDE_CENTRE : { col: -Math.floor(columns / 2), row: 1 };
  let nearest: ReadonlyMap<string, GridCell> | undefined;
  for (const { col, row } of nearestSteps(framed.length > 0)) {
    const wanted = cellsFrom({ col: first.col + col, row: first.row + row }, tiles, layout);
    const cells = wanted.flatMap(({ slot, span }) => spanCells(slot, span));
    if (cells.some((cell) => keys.has(cellKey(cell)))) continue;
    const place = new Map(wanted.map(({ id, slot }) => [id, slot]));
    if (!surrounds([MIDDLE_CELL, ...cells], framed)) return place;
    nearest ??= place;
  }
  return nearest ?? cellsNear(cellsFrom(first, tiles, layout), reserved);
}

/** Steps from a cell, the shortest first: to the right and down, or in all directions. */
function* nearestSteps(allAround: boolean): Generator<GridCell> {
  for (let distance = 0; distance <= FARTHEST; distance += 1) {
    for (let col = 0; col <= distance; col += 1) {
      const row = distance - col;
      yield { col, row };
      if (!allAround) continue;
      if (col > 0) yield { col: -col, row };
      if (row > 0) yield { col, row: -row };
      if (col > 0 && row > 0) yield { col: -col, row: -row };
    }
  }
}

/** Whether the smallest rectangle around some cells holds one of the others. */
function surrounds(cells: readonly GridCell[], others: readonly GridCell[]): boolean {
  const [cols, rows] = [cells.map(({ col }) => col), cells.map(({ row }) => row)];
  const [left, right, top, bottom] = [Math.min(...cols), Math.max(...cols), Math.min(...rows), Math.max(...rows)];
  return others.some(({ col, row }) => col >= left && col <= right && row >= top && row <= bottom);
}

function cellsFrom(first: GridCell, tiles: readonly Tile[], layout: StyledLayout): (Tile & { slot: GridCell })[] {
  const across = Math.max(...tiles.map(({ span }) => span.cols));
  const down = Math.max(...tiles.map(({ span }) => span.rows));
  const columns = LAYOUTS[layout](tiles.length);
  return tiles.map(({ id, span }, index) => ({
    id,
    span,
    slot: {
      col: Math.min(LAST_CELL, first.col + (index % columns) * across),
      row: Math.min(LAST_CELL, first.row + Math.floor(index / columns) * down),
    },
  }));
}

const cellsNear = (wanted: readonly (Tile & { slot: GridCell })[], reserved: readonly GridCell[]) =>
  new Map(packGridSlots(wanted, reserved).map(({ id, slot }) => [id, slot]));

function movedTo(cell: GridCell | undefined, node: BoardNode): BoardNode {
  if (!cell) return node;
  const { x, y } = cellPoint(cell);
  const stays = node.reactiveCell && cellKey(node.reactiveCell) === cellKey(cell) && node.x === x && node.y === y;
  return stays ? node : { ...node, reactiveCell: cell, x, y };
}
