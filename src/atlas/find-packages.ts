import { searchForm } from '../base/search-text';
import type { AtlasPackages } from '../model/catalogue/atlas-packages';
import type { CatalogueHit, CatalogueHitKind } from '../model/catalogue/catalogue-hit';
import { entriesWithTag, searchCatalogueHits } from '../model/catalogue/search-hits';

/** The packages with a word, regardless of its spelling. */
export const hitsOfWord = ({ grouped }: AtlasPackages, word: string): readonly CatalogueHit[] =>
  grouped.get(searchForm(word))?.packages ?? [];

/** The packages that contain a hit of this kind. */
export const hitsOfKind = ({ packages, membersByWork }: AtlasPackages, kind: CatalogueHitKind): CatalogueHit[] =>
  packages.filter(({ id }) => membersByWork.get(id)!.some((member) => member.kind === kind));

const HASH_TAG = /^#[^\s#]+$/;

/** The packages that have the query as a word, or contain something that matches it. */
export function findPackages(index: AtlasPackages, query: string): CatalogueHit[] {
  const text = query.trim();
  if (!text) return [];
  const ofWord = new Set(hitsOfWord(index, text.replace(/^#/, '')));
  const find = HASH_TAG.test(text) ? entriesWithTag : searchCatalogueHits;
  return index.packages.filter((hit) => ofWord.has(hit) || find(index.membersByWork.get(hit.id)!, text).length > 0);
}
