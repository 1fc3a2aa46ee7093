import { directionOf } from '../../../base/languages';
import { ensureCatalogueOrder } from '../../../model/categories/catalogue-order';
import { listCategories } from '../../../model/categories/category-strip';
import type { CatalogueEntry } from '../../../model/public-map/catalogue-entry';
import { findPublicEntry } from '../../../model/public-map/public-tree';
import { pageLocale } from '../../../shell/language/page-locale';
import { changeProject } from '../../../ui/change-project';
import { shownPublicRoots } from '../../items/element-items';
import { publicElementItem } from '../../items/system-items';
import type { MapHandle } from '../../state/map-handle';
import type { Selector } from '../../state/selector';
import { activateItem } from './activate-item';
import { openCategory } from './categories';
import { enterPublicEntry } from './folders';
import { openFullLine, openItemLine } from './open-line';

/** The public category that is open, whose contents show as a list. */
export const openPublicCategory: Selector<CatalogueEntry | undefined> = ({ level, publicPath }) => {
  const entry = level === 2 ? findPublicEntry(publicPath.at(-1) ?? '') : undefined;
  return entry?.contentType === 'category' ? entry : undefined;
};

/** The list lies over the tiles as long as nothing else is open. */
export const shownPublicCategory: Selector<CatalogueEntry | undefined> = (state, host) => {
  const { openItemId, toolPanel, magazineReaderOpen, projectSlug, timeOpen } = state;
  const isFree = openItemId === null && toolPanel === null && !magazineReaderOpen && projectSlug === null && !timeOpen;
  return isFree ? openPublicCategory(state, host) : undefined;
};

/** Enters a category; anything else opens its line, and a tool at once in full size. */
export function openPublicEntry(map: MapHandle, entry: CatalogueEntry): void {
  const item = publicElementItem(entry);
  if (entry.contentType === 'category') activateItem(map, item);
  else if (entry.catalogAction) openFullLine(map, item);
  else openItemLine(map, item, true);
}

/** "Ordnen": the order for the person's own elements from a public category. */
export function openCatalogueOrder(map: MapHandle, entry: CatalogueEntry): void {
  const result = changeProject(map.host(), (root) => ensureCatalogueOrder(root, entry));
  const category = result && listCategories(result.root, true, pageLocale()).find(({ id }) => id === result.categoryId);
  if (!category) return;
  map.store.setState({ publicPath: [] });
  openCategory(map, category, 0);
}

/** A swipe across the list: sideways to the neighbouring category, up to the category's own order. */
export function swipeCatalogueCategory(map: MapHandle, entry: CatalogueEntry, dx: number, dy: number): void {
  if (Math.abs(dy) > Math.abs(dx)) {
    if (dy < 0) openCatalogueOrder(map, entry);
    return;
  }
  const categories = shownPublicRoots(map.store.getState()).filter(({ contentType }) => contentType === 'category');
  const step = dx < 0 !== (directionOf(pageLocale()) === 'rtl') ? 1 : -1;
  const next = categories[categories.findIndex(({ id }) => id === entry.id) + step];
  if (next && categories.includes(entry)) enterPublicEntry(map, next.id);
}
