import { DESIGN_LABELS } from '../../../content/texts/design-labels';
import { spanCells } from '../../../model/board/tile-grid';
import type { GridCell } from '../../../model/board/types';
import { type MovedTile, moveIntoOrder } from '../../../model/categories/move-into-order';
import { moveDirectoryEntry } from '../../../model/map/directory-cells';
import { pageItemKey } from '../../../model/map/map-grid';
import { ONE_CELL } from '../../../model/records/grid-cell';
import { changeProject } from '../../../ui/change-project';
import { tellLocked } from '../../../ui/notices/tell-locked';
import { isPaired } from '../../camera/current-view';
import { showTile } from '../../camera/move-camera';
import { levelItems } from '../../items/level-items';
import { type MapItem, refOfItem } from '../../items/map-item';
import type { MapHandle } from '../../state/map-handle';
import { select } from '../../state/selector';
import { mapFrames } from '../../surface/map-frames';
import { offerLocalUndo } from '../local-undo';
import { ownerNode } from '../places/orders';
import { isSelectable, targetItems } from '../selection';
import { changeSettings } from '../settings';
import { cellKeyNow, keepPlaces, layoutNow, placesNow } from './keep-places';

/** Whether people choose the place of a tile. */
export const hasOwnPlace = (map: MapHandle, item: MapItem): boolean =>
  isSelectable(item) && !(item.node && item.node === select(map, ownerNode));

/** Whether a person may give a tile another place now. */
export const isMovable = (map: MapHandle, item: MapItem): boolean => hasOwnPlace(map, item) && !item.node?.locked;

/** Whether a tile is locked. If it is, a notice says so, and can unlock it. */
export function tellIfLocked({ host }: MapHandle, { node, board }: MapItem): boolean {
  if (!node?.locked) return false;
  void tellLocked(host(), { boardId: board!.id, nodeId: node.id });
  return true;
}

interface TileMove {
  /** The board that takes them; a new order without. */
  boardId?: string;
  /** The top left cell of the first. Without one they find their own. */
  cell?: GridCell;
}

/** Moves the selected tiles, else the given one, into an order in one undo step. */
export function moveTiles(map: MapHandle, item: MapItem | undefined, { boardId, cell }: TileMove): void {
  const { store, host } = map;
  const shownId = host().board.id;
  const items = withFirst(targetItems(map, item), item).filter(({ node }) => !node?.locked);
  if (items.length === 0) return;
  const places = placesNow(map);
  const moved = changeProject(host(), (root) =>
    moveIntoOrder(
      keepPlaces(root, places),
      items.map((one) => movedTile(one, shownId)),
      { boardId: shownId, targetId: boardId, cell, taken: cellsOfOthers(map, items), frames: select(map, mapFrames) },
    ),
  );
  if (!moved) return;
  const { targetId, portalId, ids } = moved;
  store.setState({
    selection: [],
    ...(portalId !== undefined && { frameRename: { id: portalId, name: 'Neue Ordnung' } }),
  });
  offerLocalUndo(map, DESIGN_LABELS.moved, {}, moved.step);
  showTile(map, pageItemKey({ id: ids[0]!, frameId: targetId === shownId ? undefined : targetId }));
  host().onInteraction?.({ type: 'frame', id: targetId });
}

/** The dragged tile gets the cell on which it is dropped, the others those beside it. */
function withFirst(items: readonly MapItem[], first: MapItem | undefined): readonly MapItem[] {
  const key = first && pageItemKey(first);
  return items.toSorted((one, other) => Number(pageItemKey(other) === key) - Number(pageItemKey(one) === key));
}

function movedTile(item: MapItem, shownId: string): MovedTile {
  const { id, frameId, span } = item;
  const boardId = frameId ?? shownId;
  const ref = refOfItem(item);
  return { id, boardId, span, ...(ref && (ref.boardId === boardId ? { element: ref } : { reference: ref })) };
}

/** The cells of all tiles that stay. */
export function cellsOfOthers(map: MapHandle, moving: readonly MapItem[]): GridCell[] {
  const keys = new Set(moving.map(pageItemKey));
  return select(map, levelItems)
    .filter((item) => !keys.has(pageItemKey(item)))
    .flatMap(({ slot, span }) => (slot ? spanCells(slot, span ?? ONE_CELL) : []));
}

/** Lays a tile onto a cell of the view. On the order plane the board around the cell takes it. */
export function placeItemInCell(map: MapHandle, item: MapItem, cell: GridCell, boardId: string): void {
  const { store } = map;
  const { level, folderPath, appsLayout, elementLayout } = store.getState();
  if (level === 0 && folderPath.length === 0 && !select(map, isPaired)) {
    moveTiles(map, item, { boardId, cell });
    return;
  }
  if (folderPath.at(-1) === 'apps') {
    const ids = select(map, levelItems).map(({ id }) => id);
    changeSettings(map, { appsLayout: moveDirectoryEntry(ids, appsLayout, item.id, cell) });
  } else {
    changeSettings(map, { elementLayout: { ...layoutNow(map), [cellKeyNow(map)(item)]: cell } });
  }
  store.setState({ selection: [] });
  offerLocalUndo(map, DESIGN_LABELS.moved, { appsLayout, elementLayout });
  showTile(map, pageItemKey(item));
}
