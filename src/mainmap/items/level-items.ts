/*
 * Turns the view on show into tiles with cells. The board itself comes from `orderItems` already
 * laid out; folders, public entries, the elements plane and paired categories come as candidates
 * with wished cells. For those, hidden tiles are dropped, stored cells replace the wishes, and
 * `placeItems` settles the rest. Names that the person has given are put on along the way.
 */
import { ownValue } from '../../base/lookup';
import type { GridCell } from '../../model/board/types';
import { placeDirectoryEntries } from '../../model/map/directory-cells';
import { pageItemKey } from '../../model/map/map-grid';
import { currentCategory, isPaired, pageKey } from '../camera/current-view';
import type { MapLevel, MapSettings } from '../state/map-state';
import { derived } from '../state/selector';
import { pairedCategoryItems } from './category-items';
import { appItems, chosenItems, folderItems, publicItems } from './element-items';
import { type ItemSource, itemSource } from './item-source';
import type { MapItem } from './map-item';
import { orderItems } from './order-items';
import { type Candidate, placeItems } from './place-items';
import { newItems, scopeItems } from './scope-items';
import { storedCellKey } from './stored-cells';

/** The tiles of the view on show, each with cells of its own. Tiles that the person has hidden are left out. */
export const levelItems = derived(
  (state, host) => [
    itemSource(state, host),
    state.level,
    isPaired(state, host) ? currentCategory(state, host).id : undefined,
    state.elementLayout,
    state.appsLayout,
    state.hiddenMenuItems,
    pageKey(state, host),
  ],
  (
    source: ItemSource,
    level: MapLevel,
    categoryId: string | undefined,
    elementLayout: MapSettings['elementLayout'],
    appsLayout: MapSettings['appsLayout'],
    hiddenKeys: readonly string[],
    key: string,
  ): readonly MapItem[] => {
    const hidden = new Set(hiddenKeys);
    const isShown = (item: MapItem) => !hidden.has(`${key}|${pageItemKey(item)}`);
    const isOnBoard = level === 0 && categoryId === undefined && source.folderPath.length === 0;
    // These tiles have their cells already, so one that is hidden leaves its cell empty and the
    // others stay where they are. In the other views, hiding comes before placing and frees the
    // cell.
    if (isOnBoard)
      return orderItems(source)
        .filter(isShown)
        .map((item) => named(source, item));

    const candidates =
      categoryId === undefined ? viewItems(source, level) : pairedCategoryItems(source, level, categoryId);
    const shown = candidates.filter(({ item }) => isShown(item));
    const isApps = source.folderPath.at(-1) === 'apps';
    const apps = isApps
      ? placeDirectoryEntries(
          shown.map(({ item }) => item.id),
          appsLayout,
        )
      : undefined;
    const withCells = shown.map(({ item, slot }): Candidate => {
      // In the apps folder, the cell from `placeDirectoryEntries` comes first, then the stored
      // one. If both are missing, the wished `slot` is used and the tile does not count as placed.
      const stored: GridCell | undefined =
        apps?.get(item.id) ??
        ownValue(elementLayout, storedCellKey(item, { level, categoryId, pageKey: key, ...source }));
      return { item: named(source, item), slot: stored ?? slot, isPlaced: stored !== undefined };
    });
    return placeItems(withCells);
  },
);

function viewItems(source: ItemSource, level: MapLevel): Candidate[] {
  const { publicPath, folderPath, board } = source;
  // The public path counts on plane 2 alone, where it goes before an open folder.
  if (level === 2 && publicPath.length > 0) return publicItems(source);
  const folder = folderPath.at(-1);
  if (folder === undefined) return chosenItems(source);
  if (folder === 'apps') return appItems(source);
  const entries = folderItems(source);
  // What the person filed into the folder takes the cells that are left.
  const known = entries.map(({ item }) => item);
  // Things filed into a folder are kept under board and folder together, such as the board's id
  // followed by "/planner". `newItems` gets the folder's own entries to compare with.
  const filed = newItems(known, scopeItems(source, `${board.id}/${folder}`));
  return [...entries, ...filed.map((item) => ({ item }))];
}

/** Parts of the map can have a name of the person's own. Elements bring theirs. */
function named({ board }: ItemSource, item: MapItem): MapItem {
  // An empty label counts as none, so the tile keeps its title. A named tile is a copy; the item
  // passed in is not changed.
  const label = item.node || item.system === 'profile' ? undefined : ownValue(board.mainmap?.labels ?? {}, item.id);
  return label ? { ...item, title: label } : item;
}
