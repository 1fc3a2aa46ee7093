import type { Locale } from '../../base/languages';
import type { CatalogueHit } from '../../model/catalogue/catalogue-hit';
import { buildCatalogueHits } from '../../model/catalogue/catalogue-hits';

const known = new Map<Locale, ReadonlyMap<string, CatalogueHit>>();

/** All catalogue hits, cached per language. */
export function catalogueHits(locale: Locale): ReadonlyMap<string, CatalogueHit> {
  const hits = known.get(locale) ?? buildCatalogueHits(locale);
  known.set(locale, hits);
  return hits;
}
