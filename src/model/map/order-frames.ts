import { ownValue } from '../../base/lookup';
import { memoizeWeak } from '../../base/memoize';
import { findBoard } from '../board/board-path';
import { cardsOfOrder } from '../board/order-cards';
import type { BoardDocument, BoardNode, GridCell } from '../board/types';
import { elementTitle } from '../edit/naming';
import { removableElements } from '../edit/removing/remove-nodes';
import { withParts } from '../edit/work-parts';
import type { ElementRef } from '../records/element-ref';
import { isGridCell } from '../records/grid-cell';
import { type CellBounds, movedCell, unionOf } from './map-grid';

/** A sub-board that is shown as a framed group of tiles on its parent board. Bounds are in cells of the parent. */
export interface OrderFrame extends CellBounds {
  /** Id of the sub-board. */
  id: string;
  title: string;
  /** The portal of the sub-board. */
  portal: BoardNode;
  board: BoardDocument;
  /** The parent's cell from which the frame's own cells are counted. */
  origin: GridCell;
}

export function isFramePortal({ submapId, elementPresentation, kind, source, locked }: BoardNode): boolean {
  return submapId !== undefined && (!!elementPresentation?.frame || (kind === 'map' && !source && !locked));
}

/** The minimum extent of a frame from its origin, and from each of its cells. */
const REACH = { origin: { across: 0.875, up: 1.3, down: 0.8 }, cell: { across: 0.7, up: 1.3, down: 0.8 } };

function boundsAround({ col, row }: GridCell, { across, up, down }: (typeof REACH)['cell']): CellBounds {
  return { left: col - across, right: col + across, top: row - up, bottom: row + down };
}

/** Frames without a stored place are arranged in rows of three. */
const usualOrigin = (index: number): GridCell => ({ col: 7 + (index % 3) * 6, row: Math.floor(index / 3) * 6 });

/** The frames of a board, in the order of their portals. An order with several cards has one frame. */
export const listOrderFrames = memoizeWeak((board: BoardDocument): readonly OrderFrame[] => {
  const portals = board.nodes.filter(isFramePortal);
  return portals.flatMap((portal, index) => {
    const map = board.maps?.find(({ id }) => id === portal.submapId);
    const isFirst = cardsOfOrder(portals, portal)[0] === portal;
    return map && isFirst ? [frameOf(portal, map, portal.elementPresentation?.frameOrigin ?? usualOrigin(index))] : [];
  });
});

/**
 * What is removed with a tile or a frame of the map: a work with its paragraphs, and an order with all of its cards, since
 * only one of them has a frame. Without anything else if it can't be removed itself.
 */
export function elementsOfTile(root: BoardDocument, ref: ElementRef): readonly ElementRef[] {
  if (removableElements(root, [ref]).length === 0) return [ref];
  const { boardId, nodeId } = ref;
  const { nodes } = findBoard(root, boardId)!;
  const portal = nodes.find((node) => node.id === nodeId && isFramePortal(node));
  const cards = portal ? cardsOfOrder(nodes, portal).filter(isFramePortal) : [];
  return withParts(root, [ref, ...cards.map(({ id }) => ({ boardId, nodeId: id }))]);
}

function frameOf(portal: BoardNode, board: BoardDocument, origin: GridCell): OrderFrame {
  const cells = [...cellsOf(board).values(), ...Object.values(board.mainmap?.spatial?.positions ?? {})];
  const bounds = cells
    .map((cell) => boundsAround(movedCell(cell, origin), REACH.cell))
    .reduce(unionOf, boundsAround(origin, REACH.origin));
  return {
    id: board.id,
    title: board.mainmap?.ownerName || elementTitle(portal) || board.title,
    portal,
    board,
    origin,
    ...bounds,
  };
}

/** Nodes with their cells relative to the frame. */
function cellsOf({ nodes, mainmap }: BoardDocument): ReadonlyMap<BoardNode, GridCell> {
  const positions = mainmap?.spatial?.positions ?? {};
  const cellOf = ({ id, reactiveCell }: BoardNode, index: number): GridCell =>
    ownValue(positions, id) ??
    (isGridCell(reactiveCell) ? reactiveCell : { col: (index % 3) - 1, row: Math.floor(index / 3) });
  return new Map(nodes.map((node, index) => [node, cellOf(node, index)]));
}

/** The nodes of a frame with their cells on the parent board. */
export function frameCells({ board, origin }: OrderFrame): { node: BoardNode; cell: GridCell }[] {
  return Array.from(cellsOf(board), ([node, cell]) => ({ node, cell: movedCell(cell, origin) }));
}
