import { refuse } from '../../base/refuse';
import { findBoard } from '../board/board-path';
import { packGridSlots } from '../board/tile-grid';
import type { BoardDocument, GridCell, TileSpan } from '../board/types';
import { type Draft, editRoot } from '../edit/edit-root';
import { moveTo } from '../edit/move-elements';
import { addToScope } from '../edit/select-elements';
import { clampMoveCell, findFreeOrderOrigin, reachOfRows } from '../map/free-order-origin';
import type { CellBounds } from '../map/map-grid';
import { listOrderFrames } from '../map/order-frames';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import { patchMainmap, type SpatialLayout } from '../records/mainmap-document';
import { takeFromScope } from './category-members';
import { addOrderFrame } from './create-order-frame';

/** A tile that a person moves on a map. */
export interface MovedTile {
  /** The id under which boards keep its cell. */
  id: string;
  /** The board that shows it: that of its frame, else the one on show. */
  boardId: string;
  /** The element that moves along. Parts of the map, such as the folder of apps, have none. */
  element?: ElementRef;
  /** An element that lies elsewhere and stays there; only the tile moves. */
  reference?: ElementRef;
  span?: TileSpan;
}

export interface OrderMove {
  /** The board on show. */
  boardId: string;
  /** The board that takes the tiles; without one they get a new frame. */
  targetId?: string;
  /** Where the first of them is dropped, on the board on show. Without a cell they find their own. */
  cell?: GridCell;
  /** Cells of the tiles that stay, and how far the frames reach. */
  taken?: readonly GridCell[];
  frames?: readonly CellBounds[];
}

export interface MovedIntoOrder {
  root: BoardDocument;
  targetId: string;
  /** The element that opens the new frame. */
  portalId?: string;
  /** The tiles' ids by now, in the order of the tiles. */
  ids: readonly string[];
}

const MIDDLE: GridCell = { col: 0, row: 0 };
const NEW_ORDER = 'Neue Ordnung';

/** Moves tiles to another place of a map, into one of its frames or into a new one. They leave no trace where they were. */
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
  const arrived = moveTo(draft, elements, targetId);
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
    if (element && slots) draft.changeNode({ boardId: targetId, nodeId: ids[at]! }, { reactiveCell: slots[at] });
  }
  return { targetId, portalId: frame?.portalId, ids };
}

function freeOrigin(cell: GridCell | undefined, frames: readonly CellBounds[], count: number): GridCell {
  return findFreeOrderOrigin(cell ?? MIDDLE, frames, reachOfRows(count));
}

/** The cell from which a board counts its tiles, as the board on show sees it. */
function originOf(root: BoardDocument, boardId: string, targetId: string): GridCell {
  const shown = findBoard(root, boardId) ?? refuse('move-target');
  if (targetId === boardId) return shown.mainmap?.spatial?.origin ?? MIDDLE;
  return listOrderFrames(shown).find(({ id }) => id === targetId)?.origin ?? MIDDLE;
}

/** Nothing on the board that showed the tile remembers it. */
function leaveBoard(draft: Draft, { id, boardId, element, reference }: MovedTile, targetId: string): void {
  if (!findBoard(draft.tree, boardId)) refuse('move-target');
  if (!element) {
    takeFromScope(draft, boardId, reference ?? id);
    addToScope(draft, targetId, reference ? [reference] : [], reference ? [] : [id]);
  }
  changeSpatial(draft, boardId, ({ positions, hidden = [], ...spatial }) => {
    const kept = Object.fromEntries(Object.entries(positions ?? {}).filter(([other]) => other !== id));
    // Some parts of the map show on every board that doesn't hide them.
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

/** The first tile lies where it was dropped, the others beside and below it; each on a free cell, seen from the origin. */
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
