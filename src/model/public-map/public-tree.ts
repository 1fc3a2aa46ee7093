import { once } from '../../base/memoize';
import type { DiscoveryKind } from '../../content/catalogue/discovery';
import type { CatalogueEntry } from './catalogue-entry';
import { buildDiscoveryCategories, discoveryKindOf } from './discovery';
import { placesOf, walkEntries } from './entry-tree';
import { homeProjectEntries, projectEntries, projectMap } from './project-map';
import { publicMap } from './public-map';
import { catalogueCategories, websiteCatalogue } from './websites';

const discoveryCategories = once(() => buildDiscoveryCategories(websiteCatalogue(), projectEntries()));

/** The public entries on the map: the maker's own, or when areas of the catalogue are chosen, those. */
export const publicRoots = (kinds: readonly DiscoveryKind[]): readonly CatalogueEntry[] =>
  kinds.length === 0 ? projectMap() : discoveryCategories().filter((area) => kinds.includes(discoveryKindOf(area)));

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
