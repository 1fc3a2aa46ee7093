import { memoizeWeak } from '../../base/memoize';
import { readPhrase, searchForm } from '../../base/search-text';
import { tagSlug } from '../../base/text';
import type { CatalogueHit } from './catalogue-hit';
import { confirmedValues } from './entry-hits';
import { volumeTag } from './library';
import { tagForm } from './word-tags';

/** The texts of a hit in their search form, cached. */
const searchTexts = memoizeWeak(({ title, body, kind, source, place, date, keywords, tags }: CatalogueHit) => ({
  title: searchForm(title),
  facts: searchForm([kind, source, place, date, ...keywords].join(' ')),
  body: searchForm(body),
  tags: new Set(tags.map(({ tag }) => tag)),
}));

type SearchTexts = ReturnType<typeof searchTexts>;

/** A word of a query; with "#" it is a tag. */
interface Token {
  text: string;
  isIn: (text: string) => boolean;
  slug: string;
  isTag: boolean;
}

function pointsFor({ text, isIn, slug, isTag }: Token, hit: SearchTexts): number {
  if (isTag) return hit.tags.has(slug) ? 120 : 0;
  if (hit.title === text) return 160;
  if (hit.title.startsWith(text)) return 90;
  if (hit.tags.has(slug)) return 75;
  if (isIn(hit.title)) return 55;
  if (isIn(hit.facts)) return 40;
  return isIn(hit.body) ? 12 : 0;
}

/** Hits that contain every word of the query, best matches first. */
export function searchCatalogueHits(hits: Iterable<CatalogueHit>, query: string): CatalogueHit[] {
  const tokens = (query.match(/\S+/g) ?? []).map((word): Token => {
    const text = searchForm(word);
    return { text, isIn: readPhrase(text), slug: tagSlug(word), isTag: word.startsWith('#') };
  });
  if (tokens.length === 0) return [];
  const found: { hit: CatalogueHit; score: number }[] = [];
  for (const hit of hits) {
    const points = tokens.map((token) => pointsFor(token, searchTexts(hit)));
    if (!points.includes(0)) found.push({ hit, score: points.reduce((sum, part) => sum + part) });
  }
  const { compare } = new Intl.Collator();
  found.sort((one, other) => other.score - one.score || compare(one.hit.title, other.hit.title));
  return found.map(({ hit }) => hit);
}

/** A "#" within a word doesn't start a tag. */
const HASH_TAG = /(?<![\p{L}\p{N}_])#([\p{L}\p{N}][\p{L}\p{M}\p{N}_-]*)/gu;

/** The topics of the entry behind a hit. */
export function topicsOf({ book, knowledge, entry }: CatalogueHit): string[] {
  return [
    ...(book ? [...book.tags, volumeTag(book)] : []),
    ...(knowledge?.tags ?? []),
    ...(entry ? confirmedValues(entry, 'topic') : []),
  ];
}

/** All tags of a hit. */
export function atlasEntryTags(hit: CatalogueHit): string[] {
  const written = [...(hit.entry?.body ?? '').matchAll(HASH_TAG)].map(([, word]) => word!);
  return [...new Set([...hit.tags.map(({ value }) => value), ...topicsOf(hit), ...written])];
}

const wordForm = (word: string): string => searchForm(tagForm(word));

const wordForms = memoizeWeak((hit: CatalogueHit) => new Set(atlasEntryTags(hit).map(wordForm)));

/** Hits with a tag, regardless of its spelling. All posts have the tag "social". */
export function entriesWithTag(hits: Iterable<CatalogueHit>, tag: string): CatalogueHit[] {
  const wanted = wordForm(tag);
  if (!wanted) return [];
  return [...hits].filter((hit) => (wanted === 'social' && hit.kind === 'post') || wordForms(hit).has(wanted));
}
