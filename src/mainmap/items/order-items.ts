import { ownValue } from '../../base/lookup';
import { nodeSpan, wantedCell } from '../../model/board/tile-grid';
import type { BoardDocument, GridCell } from '../../model/board/types';
import { frameCells, isFramePortal, listOrderFrames, type OrderFrame } from '../../model/map/order-frames';
import { nodesOnSurface } from '../../model/records/element-presentation';
import type { ItemSource } from './item-source';
import type { MapItem } from './map-item';
import { isExampleLearningNode, nodeItem } from './node-item';
import { type Candidate, placeItems } from './place-items';
import { scopeItems, withNewItems } from './scope-items';

const ORIGIN: GridCell = { col: 0, row: 0 };

const moved = (cell: GridCell, by: GridCell): GridCell => ({ col: cell.col + by.col, row: cell.row + by.row });

/** Where the picture of a frame lies, and below it its name. */
const COVER: readonly GridCell[] = [ORIGIN, { col: 0, row: 1 }];

/** The tiles of the order plane: those of the board itself, then those in its frames. */
export function orderItems(source: ItemSource): readonly MapItem[] {
  const { board, practice } = source;
  const origin = board.mainmap?.spatial?.origin ?? ORIGIN;
  const frames = practice ? [] : listOrderFrames(board);
  return placeItems(
    [...looseTiles(source, origin), ...frames.flatMap((frame) => frameTiles(source, frame))],
    COVER.map((cell) => moved(cell, origin)),
  );
}

/** The tiles outside the frames. */
function looseTiles(source: ItemSource, origin: GridCell): Candidate[] {
  const { board, practice } = source;
  const { centerId, profileElementId } = board.mainmap ?? {};
  const nodes = nodesOnSurface(board.nodes, 0).filter(
    (node) =>
      node.id !== centerId &&
      node.id !== profileElementId &&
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
  const nodes = frameCells(frame).filter(({ node }) => !isExampleLearningNode(node, board.id));
  const cells = new Map(nodes.map(({ node, cell }) => [node, cell]));
  const ownItems = nodes.map(({ node }): MapItem => ({ ...nodeItem(node, board), span: nodeSpan(node) }));
  return withNewItems(ownItems, shownScopeItems(source, board)).map((item) => {
    const cell = item.node && cells.get(item.node);
    const own = cell && { col: cell.col - origin.col, row: cell.row - origin.row };
    return candidate({ ...item, frameId: board.id, framePortalId: portal.id }, board, origin, own);
  });
}

/** Parts of the map and public entries on a board, without those that the person has removed. */
function shownScopeItems(source: ItemSource, board: BoardDocument): MapItem[] {
  const hidden = board.mainmap?.spatial?.hidden ?? [];
  return scopeItems(source, board.id, board.id).filter(({ id }) => !hidden.includes(id));
}

/** Cells are stored by the board in whose frame a tile lies, and count from its origin. */
function candidate(item: MapItem, { mainmap }: BoardDocument, origin: GridCell, own?: GridCell): Candidate {
  const stored = ownValue(mainmap?.spatial?.positions ?? {}, item.id);
  // Items without a stored cell are placed near the picture.
  return { item, slot: moved(stored ?? own ?? COVER[1]!, origin), isPlaced: stored !== undefined };
}
