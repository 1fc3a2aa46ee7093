/*
 * Builds the catalogue of a language at its first request and returns the same object from then
 * on. The packages are derived from the very map stored beside them, so both refer to the same
 * hits.
 */
import type { Locale } from '../../base/languages';
import { type AtlasPackages, groupAtlasPackages } from './atlas-packages';
import type { CatalogueHit } from './catalogue-hit';
import { buildCatalogueHits } from './catalogue-hits';

interface CatalogueIndex extends AtlasPackages {
  hits: ReadonlyMap<string, CatalogueHit>;
}

/**
 * The language suffices as key because no given entries are passed in.
 */
const known = new Map<Locale, CatalogueIndex>();

/** Everything that the atlas offers, cached per language. */
export function catalogueIndex(locale: Locale): CatalogueIndex {
  let index = known.get(locale);
  if (!index) {
    const hits = buildCatalogueHits(locale);
    index = { hits, ...groupAtlasPackages(hits) };
    known.set(locale, index);
  }
  return index;
}

/** All catalogue hits by id. */
export const catalogueHits = (locale: Locale): ReadonlyMap<string, CatalogueHit> => catalogueIndex(locale).hits;
