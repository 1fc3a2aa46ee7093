import { once } from '../../base/memoize';
import type { DiscoveryKind } from '../../content/catalogue/discovery';
import type { CatalogueEntry } from './catalogue-entry';
import { type CatalogueFilter, isCatalogueFilterActive } from './catalogue-filter';
import { buildDiscoveryCategories, discoveryKindOf } from './discovery';
import { placesOf, walkEntries } from './entry-tree';
import { homeProjectEntries, projectEntries, projectMap } from './project-map';
import { publicMap } from './public-map';
import { catalogueCategories, websiteCatalogue } from './websites';

const discoveryCategories = once(() => buildDiscoveryCategories(websiteCatalogue(), projectEntries()));

/** What a filter searches: the maker's own entries, and the larger areas of the catalogue in place of their namesakes. */
const searchedRoots = once((): readonly CatalogueEntry[] => {
  const areas = discoveryCategories().filter((area) => discoveryKindOf(area) !== 'elements');
  return [...projectMap().filter(({ title }) => !areas.some((area) => area.title === title)), ...areas];
});

/**
 * The public entries on the map: those of the chosen areas of the catalogue. Without a choice the maker's own, or with a
 * filter everything that can match it.
 */
export function publicRoots(kinds: readonly DiscoveryKind[], filter?: CatalogueFilter): readonly CatalogueEntry[] {
  if (kinds.length > 0) return discoveryCategories().filter((area) => kinds.includes(discoveryKindOf(area)));
  return isCatalogueFilterActive(filter) ? searchedRoots() : projectMap();
}

/** All packaged public entries. */
export const publicEntryTree = once((): readonly CatalogueEntry[] => [
  publicMap().root,
  ...websiteCatalogue(),
  ...catalogueCategories(),
  ...projectEntries(),
  ...homeProjectEntries(),
  ...discoveryCategories(),
  ...projectMap(),
]);

export function findPublicEntry(id: string, forest = publicEntryTree()): CatalogueEntry | undefined {
  return placesOf(forest).get(id)?.entry;
}

/** The ids from a root down to the entry; empty when there is none. */
export function publicEntryPath(id: string, forest = publicEntryTree()): readonly string[] {
  return placesOf(forest).get(id)?.path ?? [];
}

/** Reads a stored path, up to the last existing entry. */
export function resolvePublicPath(value: unknown): string[] {
  const path: unknown[] = Array.isArray(value) && value.length <= 6 ? value : [];
  if (!path.every((id) => typeof id === 'string')) return [];
  const found = walkEntries(publicEntryTree(), path);
  if (found.length === path.length || path[0] !== 'public-map') return found;
  // Within the public map, the project map is one of its entries.
  const below = path.slice(1);
  const inProjects = walkEntries(projectMap(), below);
  return below.length > 0 && inProjects.length === below.length ? inProjects : found;
}
