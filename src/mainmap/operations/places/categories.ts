import type { CategoryStripEntry } from '../../../model/categories/category-strip';
import { setCategoryHidden } from '../../../model/categories/change-categories';
import { changeProject } from '../../../ui/change-project';
import type { MapItem } from '../../items/map-item';
import { standardToolItem } from '../../items/standard-tools';
import type { MapHandle } from '../../state/map-handle';
import type { MapLevel } from '../../state/map-state';
import { planeTop } from '../view-steps';
import { openItemLine } from './open-line';
import { goHome, setLevel, storeLevel } from './planes';

/**
 * Shows a category on one of its planes: a standard order as a screen to work in, the board of one's own category, for
 * all others the home pages.
 */
export function openCategory(map: MapHandle, category: CategoryStripEntry, level: MapLevel): void {
  if (!makeCurrent(map, category)) return;
  const { kind, boardId, standardKey, title, motif } = category;
  const { host } = map;
  if (standardKey) openLineOn(map, level, standardToolItem({ key: standardKey, title, motif }));
  else if (kind !== 'order' || boardId === undefined) goHome(map);
  else if (boardId === host().board.id) setLevel(map, level);
  else {
    storeLevel(map, level);
    host().onOpenOrder(boardId);
  }
}

/** Opens the line of a tile of a category, over the map on show. */
export function openCategoryItem(map: MapHandle, category: CategoryStripEntry, level: MapLevel, item: MapItem): void {
  if (makeCurrent(map, category)) openLineOn(map, level, item);
}

function openLineOn(map: MapHandle, level: MapLevel, item: MapItem): void {
  map.store.setState(planeTop(level));
  storeLevel(map, level);
  openItemLine(map, item, true);
}

/** A hidden category is shown first. False: the project refused that. */
function makeCurrent(map: MapHandle, { id, hidden }: CategoryStripEntry): boolean {
  if (hidden && !changeProject(map.host(), (root) => setCategoryHidden(root, id, false))) return false;
  map.store.setState({ selection: [], toolPanel: null, categoryId: id });
  return true;
}
