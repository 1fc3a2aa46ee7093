/*
 * Builds, on first request, a tree with the id public-map at its top, one category below it and
 * the magazine's entry inside, together with a flat list of what lies under the top.
 */
import { once } from '../../base/memoize';
import type { CatalogueEntry } from './catalogue-entry';
import { editorialCategory } from './editorial';
import { flattenEntries } from './entry-tree';
import { magazineEntry } from './project-map';

export interface PublicMapRoot {
  root: CatalogueEntry;
  roots: readonly CatalogueEntry[];
  /** All descendants of the roots, each once. */
  entries: readonly CatalogueEntry[];
}

export function buildPublicMapRoot(magazine: CatalogueEntry): PublicMapRoot {
  const roots = [editorialCategory('bib', 'Zov', '', [magazine])];
  const root: CatalogueEntry = {
    id: 'public-map',
    title: 'Elements',
    body: '',
    source: '',
    contentType: 'category',
    elementTypes: ['collection'],
    catalogue: true,
    languages: ['de'],
    children: roots,
  };
  // The list starts at the roots, so it holds the category itself but not the entry public-map.
  return { root, roots, entries: flattenEntries(roots) };
}

export const publicMap = once((): PublicMapRoot => buildPublicMapRoot(magazineEntry()));
