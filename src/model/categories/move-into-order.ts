import { refuse } from '../../base/refuse';
import { findBoard } from '../board/board-path';
import { packGridSlots } from '../board/tile-grid';
import type { BoardDocument, GridCell, TileSpan } from '../board/types';
import { type Draft, editRoot } from '../edit/edit-root';
import { moveToBoard } from '../edit/move-elements';
import { addToScope } from '../edit/select-elements';
import { clampMoveCell, findFreeOrderOrigin, reachOfRows } from '../map/free-order-origin';
import type { CellBounds } from '../map/map-grid';
import { listOrderFrames } from '../map/order-frames';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import { MIDDLE_CELL } from '../records/grid-cell';
import { patchMainmap, type SpatialLayout } from '../records/map/mainmap-document';
import { takeFromScope } from './category-members';
import { addOrderFrame } from './create-order-frame';

/** A tile to be moved on a map. */
export interface MovedTile {
  /** The id by which boards store its cell. */
  id: string;
  /** The board that shows it: the board of its frame, or the open board. */
  boardId: string;
  /** The element to move. Parts of the map, such as the apps folder, have none. */
  element?: ElementRef;
  /** An element of another board: only its tile moves. */
  reference?: ElementRef;
  span?: TileSpan;
}

interface OrderMove {
  /** The open board. */
  boardId: string;
  /** The target board; without one a new frame is created. */
  targetId?: string;
  /** The cell on the open board for the first tile. Without it, free cells are used. */
  cell?: GridCell;
  /** Cells of other tiles and the extent of the frames. */
  taken?: readonly GridCell[];
  frames?: readonly CellBounds[];
}

interface MovedIntoOrder {
  root: BoardDocument;
  targetId: string;
  /** The portal of the new frame. */
  portalId?: string;
  /** The new ids of the tiles, in the same order. */
  ids: readonly string[];
}

const NEW_ORDER = 'Neue Ordnung';

/** Moves tiles to another place of a map, into a frame or into a new one, and removes them from where they were. */
export function moveIntoOrder(root: BoardDocument, tiles: readonly MovedTile[], move: OrderMove): MovedIntoOrder {
  const moving = tiles.filter((tile, at) => tiles.findIndex((other) => isSameTile(other, tile)) === at);
  if (moving.length === 0) refuse('move-source');
  const { root: next, value } = editRoot(root, (draft) => moveTiles(draft, moving, move));
  return { root: next, ...value };
}

const isSameTile = (one: MovedTile, other: MovedTile): boolean =>
  one.element || other.element ? sameElementRef(one.element, other.element) : one.id === other.id;

function moveTiles(draft: Draft, tiles: readonly MovedTile[], move: OrderMove): Omit<MovedIntoOrder, 'root'> {
  const { boardId, cell, taken = [], frames = [] } = move;
  const origin = move.targetId ? originOf(draft.tree, boardId, move.targetId) : freeOrigin(cell, frames, tiles.length);
  const frame = move.targetId ? undefined : addOrderFrame(draft, boardId, NEW_ORDER, origin);
  const targetId = move.targetId ?? frame!.boardId;
  if (!findBoard(draft.tree, targetId)) refuse('move-target');

  const elements = tiles.flatMap(({ element }) => element ?? []);
  const arrived = moveToBoard(draft, elements, targetId);
  frame?.placePortal();
  const ids = tiles.map(({ id, element }) => (element ? arrived[elements.indexOf(element)]!.nodeId : id));
  for (const tile of tiles) if (tile.boardId !== targetId) leaveBoard(draft, tile, targetId);

  const slots = cell && placesOf(tiles, frame ? origin : cell, origin, frame ? [] : taken);
  changeSpatial(draft, targetId, ({ positions, hidden, ...spatial }) => ({
    ...spatial,
    hidden: hidden?.filter((id) => !ids.includes(id)),
    positions: { ...positions, ...(slots && Object.fromEntries(ids.map((id, at) => [id, slots[at]!]))) },
  }));
  for (const [at, { element }] of tiles.entries()) {
    if (element && slots) draft.adjustNode({ boardId: targetId, nodeId: ids[at]! }, { reactiveCell: slots[at] });
  }
  return { targetId, portalId: frame?.portalId, ids };
}

function freeOrigin(cell: GridCell | undefined, frames: readonly CellBounds[], count: number): GridCell {
  return findFreeOrderOrigin(cell ?? MIDDLE_CELL, frames, reachOfRows(count));
}

/** The origin of a board's cells, in cells of the open board. */
function originOf(root: BoardDocument, boardId: string, targetId: string): GridCell {
  const shown = findBoard(root, boardId) ?? refuse('move-target');
  if (targetId === boardId) return shown.mainmap?.spatial?.origin ?? MIDDLE_CELL;
  return listOrderFrames(shown).find(({ id }) => id === targetId)?.origin ?? MIDDLE_CELL;
}

/** Removes all settings for a tile from the board that showed it. */
function leaveBoard(draft: Draft, { id, boardId, element, reference }: MovedTile, targetId: string): void {
  if (!findBoard(draft.tree, boardId)) refuse('move-target');
  if (!element) {
    takeFromScope(draft, boardId, reference ?? id);
    addToScope(draft, targetId, reference ? [reference] : [], reference ? [] : [id]);
  }
  changeSpatial(draft, boardId, ({ positions, hidden = [], ...spatial }) => {
    const kept = Object.fromEntries(Object.entries(positions ?? {}).filter(([other]) => other !== id));
    // Some parts of the map are visible on every board that doesn't hide them.
    const isPart = !element && !reference;
    return { ...spatial, positions: kept, hidden: isPart && !hidden.includes(id) ? [...hidden, id] : hidden };
  });
}

function changeSpatial(draft: Draft, boardId: string, change: (spatial: SpatialLayout) => SpatialLayout): void {
  draft.changeBoard(boardId, (board) => {
    const spatial = change(board.mainmap?.spatial ?? {});
    return { ...board, mainmap: patchMainmap(board.mainmap, { spatial }) };
  });
}

/** Places the first tile at the given cell and the others around it, each on a free cell relative to the origin. */
function placesOf(
  tiles: readonly MovedTile[],
  cell: GridCell,
  origin: GridCell,
  taken: readonly GridCell[],
): readonly GridCell[] {
  const fromOrigin = ({ col, row }: GridCell): GridCell => ({ col: col - origin.col, row: row - origin.row });
  const first = fromOrigin(cell);
  const entries = tiles.map(({ id, span }, at) => ({
    id,
    span,
    slot: clampMoveCell({ col: first.col + (at % 3), row: first.row + Math.floor(at / 3) }),
  }));
  return packGridSlots(entries, taken.map(fromOrigin)).map(({ slot }) => slot);
}
