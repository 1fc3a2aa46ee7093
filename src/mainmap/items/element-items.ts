import { MAGAZINE_ITEM } from '../../model/catalogue-import/keep-magazine';
import { folderHeadEntry, layoutFolderEntries } from '../../model/map/folder-path';
import { buildFolderRegistry } from '../../model/map/folder-registry';
import { selectedElementEntries } from '../../model/map/tree-queries';
import type { CatalogueEntry } from '../../model/public-map/catalogue-entry';
import { filterCatalogueTree } from '../../model/public-map/catalogue-filter';
import { homeProjectEntries } from '../../model/public-map/project-map';
import { findPublicEntry, publicRoots } from '../../model/public-map/public-tree';
import { builtInSiteItems } from '../../model/public-map/site-items';
import { websiteCatalogueEntry } from '../../model/public-map/websites';
import { MIDDLE_CELL } from '../../model/records/grid-cell';
import type { ItemSource } from './item-source';
import { nodeItem } from './node-item';
import { type Candidate, cellInRows } from './place-items';
import { itemsById, newItems } from './scope-items';
import { folderEntryItem, profileItem, publicElementItem } from './system-items';

/** The magazine has a page of its own, far enough from the others that it never shows beside them. */
const MAGAZINE_CELL = { col: 12, row: 0 };

/** The public entries on the elements plane that the filter lets through. */
export const shownPublicRoots = ({
  discoveryKinds,
  publicFilter,
}: Pick<ItemSource, 'discoveryKinds' | 'publicFilter'>): readonly CatalogueEntry[] =>
  filterCatalogueTree(publicRoots(discoveryKinds, publicFilter), publicFilter);

/** The elements plane: the person, what they chose for the map, and the maker's own things. */
export function chosenItems(source: ItemSource): Candidate[] {
  const { root, board } = source;
  const profile = { item: profileItem(source, board), slot: MIDDLE_CELL };
  const chosen = selectedElementEntries(root).map((entry) => nodeItem(entry.node, entry.board, board.id));
  const own = shownPublicRoots(source).map(publicElementItem);
  const isMagazine = ({ id }: { id: string }) => id === MAGAZINE_ITEM;
  const pinned = newItems([profile.item, ...own], itemsById(source, root.mainmap?.elementIds ?? []));
  // Those beside the profile save a row: then what everybody has fits on one page of a low window.
  const [left, right, ...others] = own.filter((item) => !isMagazine(item));
  const rows = [...chosen, ...pinned, ...others];
  return [
    profile,
    ...(left ? [{ item: left, slot: { col: -1, row: 0 } }] : []),
    ...(right ? [{ item: right, slot: { col: 1, row: 0 } }] : []),
    ...rows.map((item, index) => ({ item, slot: cellInRows(index, 1) })),
    ...own.filter(isMagazine).map((item) => ({ item, slot: MAGAZINE_CELL })),
  ];
}

/** What lies in the public entry that is open. */
export function publicItems({ publicPath, publicFilter, publicChildren }: ItemSource): Candidate[] {
  const entry = findPublicEntry(publicPath.at(-1) ?? '');
  if (!entry) return [];
  const children =
    entry.contentType === 'category'
      ? filterCatalogueTree(entry.children ?? [], publicFilter)
      : (publicChildren.get(entry.id) ?? entry.children ?? packagedSections(entry));
  return children.map((child, index) => ({ item: publicElementItem(child), slot: cellInRows(index, -1) }));
}

/** A web site that was entered shows what is known of it, also after a reload. */
function packagedSections(entry: CatalogueEntry): readonly CatalogueEntry[] {
  const site = websiteCatalogueEntry(entry);
  return site ? builtInSiteItems(site) : [];
}

/** The entries of the open folder around its head. */
export function folderItems(source: ItemSource): Candidate[] {
  const folder = buildFolderRegistry().get(source.folderPath.at(-1) ?? '');
  if (!folder) return [];
  const head = { item: folderEntryItem(source, folderHeadEntry(folder)), slot: MIDDLE_CELL };
  const entries = layoutFolderEntries(folder, true);
  return [head, ...entries.map(({ entry, slot }) => ({ item: folderEntryItem(source, entry), slot }))];
}

/** The apps of the device, and those of the workspace itself. */
export function appItems({ deviceApps }: ItemSource): Candidate[] {
  const projects = homeProjectEntries().filter(({ id }) => id === 'project-order' || id === 'project-systems');
  const items = [
    { id: '@native:messenger', title: 'Messenger', motif: 'message', nativeFunction: 'messenger' as const },
    ...projects.map(publicElementItem),
    ...deviceApps.map((app) => ({ id: `@app:${app.package}`, title: app.name, motif: 'link', deviceApp: app })),
  ];
  return items.map((item) => ({ item }));
}
