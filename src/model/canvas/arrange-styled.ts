import { isEditableNode } from '../board/node-style';
import { cellPoint, layoutReactiveGrid, packGridSlots, spanCells } from '../board/tile-grid';
import type { BoardDocument, BoardNode, GridCell } from '../board/types';
import { cellKey } from '../records/grid-cell';

const LAYOUTS = {
  grid: (count: number) => Math.ceil(Math.sqrt(count)),
  row: (count: number) => count,
  column: () => 1,
};

export type StyledLayout = keyof typeof LAYOUTS;

/** Leaves room for the largest tile at the edge of the grid. */
const LAST_CELL = 296;
const CENTRE = { col: 0, row: 0 };

/** Arranges the unlocked elements around the centre of the board. */
export function arrangeStyledElements(board: BoardDocument, layout: StyledLayout): BoardDocument {
  if (!Object.hasOwn(LAYOUTS, layout)) return board;
  const placed = layoutReactiveGrid(board.nodes.filter(({ id }) => id !== board.mainmap?.centerId));
  const moving = placed.filter(({ node }) => isEditableNode(node));
  if (moving.length === 0) return board;

  const fixed = placed.filter(({ node }) => !isEditableNode(node));
  const across = Math.max(...moving.map(({ span }) => span.cols));
  const down = Math.max(...moving.map(({ span }) => span.rows));
  const columns = LAYOUTS[layout](moving.length);
  const wanted = moving.map(({ id, span }, index) => ({
    id,
    span,
    slot: {
      col: Math.min(LAST_CELL, 1 + (index % columns) * across),
      row: Math.min(LAST_CELL, Math.floor(index / columns) * down),
    },
  }));
  const reserved = [CENTRE, ...fixed.flatMap(({ slot, span }) => spanCells(slot, span))];
  const cells = new Map(packGridSlots(wanted, reserved).map(({ id, slot }) => [id, slot]));
  return { ...board, nodes: board.nodes.map((node) => movedTo(cells.get(node.id), node)) };
}

function movedTo(cell: GridCell | undefined, node: BoardNode): BoardNode {
  if (!cell) return node;
  const { x, y } = cellPoint(cell);
  const stays = node.reactiveCell && cellKey(node.reactiveCell) === cellKey(cell) && node.x === x && node.y === y;
  return stays ? node : { ...node, reactiveCell: cell, x, y };
}
