import { ownValue } from '../../base/lookup';
import { wantedCell } from '../../model/board/cell-point';
import { COVER_CELLS, nodeSpan, spanCells } from '../../model/board/tile-grid';
import type { BoardDocument, GridCell } from '../../model/board/types';
import { isHiddenOnMap } from '../../model/edit/hidden-on-map';
import { movedCell, pageItemKey } from '../../model/map/map-grid';
import { frameCells, isFramePortal, listOrderFrames, type OrderFrame } from '../../model/map/order-frames';
import { nodesOnSurface } from '../../model/records/element-presentation';
import { MIDDLE_CELL } from '../../model/records/grid-cell';
import type { ItemSource } from './item-source';
import type { MapItem } from './map-item';
import { isExampleLearningNode, nodeItem } from './node-item';
import { type Candidate, placeItems } from './place-items';
import { scopeItems, withNewItems } from './scope-items';

/** The tiles of the order plane: those of the board itself, then those in its frames. */
export const orderItems = (source: ItemSource): readonly MapItem[] => layOut(source).items;

/** The cells on which no new tile should lie. */
export const cellsInUse = (source: ItemSource): readonly GridCell[] => layOut(source).taken;

/** Tiles that nobody has placed keep out of the frames of other orders. */
function layOut(source: ItemSource): { items: readonly MapItem[]; taken: readonly GridCell[] } {
  const { board, practice } = source;
  const origin = board.mainmap?.spatial?.origin ?? MIDDLE_CELL;
  const frames = practice ? [] : listOrderFrames(board);
  const loose = looseTiles(source, origin);
  const framed = frames.flatMap((frame) => frameTiles(source, frame));
  const cover = COVER_CELLS.map((cell) => movedCell(cell, origin));

  const settled = placeItems([...loose.filter(({ isPlaced }) => isPlaced), ...framed], cover);
  const areas = frames.flatMap((frame) => areaOf(frame, settled));
  const around = [...cover, ...areas, ...cellsOf(settled)];
  const others = placeItems(
    loose.filter(({ isPlaced }) => !isPlaced),
    around,
  );
  const order = new Map([...loose, ...framed].map(({ item }, at) => [pageItemKey(item), at]));
  const placeOf = (item: MapItem) => order.get(pageItemKey(item))!;
  return {
    items: [...settled, ...others].sort((one, other) => placeOf(one) - placeOf(other)),
    taken: [...around, ...cellsOf(others)],
  };
}

const cellsOf = (items: readonly MapItem[]): GridCell[] =>
  items.flatMap(({ slot, span }) => (slot && span ? spanCells(slot, span) : []));

/** How far from its origin a frame keeps others away at most, in cells. */
const LARGEST_FRAME = 20;

/** The cells in a frame and at its edge, where a tile would cover its name or its border. */
function areaOf({ id, origin }: OrderFrame, items: readonly MapItem[]): GridCell[] {
  const { col, row } = origin;
  const cells = cellsOf(items.filter(({ frameId }) => frameId === id));
  const cols = [col - 1, col + 1, ...cells.map((cell) => cell.col)];
  const rows = [row, ...cells.map((cell) => cell.row)];
  const [left, right] = [
    Math.max(col - LARGEST_FRAME, Math.min(...cols)),
    Math.min(col + LARGEST_FRAME, Math.max(...cols)),
  ];
  const [top, bottom] = [
    Math.max(row - LARGEST_FRAME, Math.min(...rows)),
    Math.min(row + LARGEST_FRAME, Math.max(...rows)),
  ];
  return spanCells({ col: left, row: top - 1 }, { cols: right - left + 1, rows: bottom - top + 3 });
}

/** The tiles outside the frames. */
function looseTiles(source: ItemSource, origin: GridCell): Candidate[] {
  const { board, practice } = source;
  const { centerId, profileElementId } = board.mainmap ?? {};
  const nodes = nodesOnSurface(board.nodes, 0).filter(
    (node) =>
      node.id !== centerId &&
      node.id !== profileElementId &&
      !isHiddenOnMap(board, node.id) &&
      (practice || !isFramePortal(node)) &&
      !isExampleLearningNode(node, board.id),
  );
  const ownItems = nodes.map((node): MapItem => ({ ...nodeItem(node, board), span: nodeSpan(node) }));
  return withNewItems(ownItems, shownScopeItems(source, board)).map((item) =>
    candidate(item, board, origin, item.board === board && item.node ? wantedCell(item.node) : undefined),
  );
}

/** The tiles in a frame: the elements of its board, and what else was put there. */
function frameTiles(source: ItemSource, frame: OrderFrame): Candidate[] {
  const { board, origin, portal } = frame;
  const nodes = frameCells(frame).filter(
    ({ node }) => !isHiddenOnMap(board, node.id) && !isExampleLearningNode(node, board.id),
  );
  const cells = new Map(nodes.map(({ node, cell }) => [node, cell]));
  const ownItems = nodes.map(({ node }): MapItem => ({ ...nodeItem(node, board), span: nodeSpan(node) }));
  return withNewItems(ownItems, shownScopeItems(source, board)).map((item) => {
    const cell = item.node && cells.get(item.node);
    const own = cell && { col: cell.col - origin.col, row: cell.row - origin.row };
    return candidate({ ...item, frameId: board.id, framePortalId: portal.id }, board, origin, own);
  });
}

/** Parts of the map and public entries on a board, without those that the person has removed. */
const shownScopeItems = (source: ItemSource, board: BoardDocument): MapItem[] =>
  scopeItems(source, board.id, board.id).filter(({ id }) => !isHiddenOnMap(board, id));

/** Cells are stored by the board in whose frame a tile lies, and count from its origin. */
function candidate(item: MapItem, { mainmap }: BoardDocument, origin: GridCell, own?: GridCell): Candidate {
  const stored = ownValue(mainmap?.spatial?.positions ?? {}, item.id);
  // Items without a stored cell are placed near the picture.
  return { item, slot: movedCell(stored ?? own ?? COVER_CELLS[1]!, origin), isPlaced: stored !== undefined };
}
