/*
 * Decides which entries of the public catalogue a search shows. A stored or typed value is first
 * normalized, so that the later steps can rely on clean lists and a short query. A single entry is
 * then tested with its own fields, while a tree is walked from the top, with tags, languages,
 * region and kind of source handed down to the children. Both ways end in the same test, in which
 * all restrictions must hold together.
 */
import { asRecord } from '../../base/json';
import { memoizeWeak } from '../../base/memoize';
import { type QueryTest, readQuery, searchForm } from '../../base/search-text';
import { cleanTagList, cutText } from '../../base/text';
import {
  CATALOGUE_CONTENT_TYPES,
  CATALOGUE_SOURCE_KINDS,
  CATALOGUE_TOPIC_TAGS,
} from '../../content/catalogue/catalogue-vocabulary';
import type { CatalogueEntry } from './catalogue-entry';

/** A filter for the public catalogue. Empty lists don't restrict anything. */
export interface CatalogueFilter {
  query: string;
  includeTags: readonly string[];
  /** Excluded tags take precedence over wanted ones. */
  excludeTags: readonly string[];
  tagMode: 'all' | 'any';
  contentTypes: readonly string[];
  languages: readonly string[];
  regions: readonly string[];
  sourceKinds: readonly string[];
}

const LONGEST_QUERY = 200;

/** Normalizes any stored value to a filter. */
export function normalizeCatalogueFilter(value: unknown): CatalogueFilter {
  const given = asRecord(value);
  const excludeTags = cleanTagList(given.excludeTags);
  // A tag in both lists is dropped from the wanted ones. Otherwise, in the mode "all", the entry
  // would need a tag that also excludes it, and nothing could match.
  return {
    query: typeof given.query === 'string' ? cutText(given.query.trim(), LONGEST_QUERY) : '',
    includeTags: cleanTagList(given.includeTags).filter((tag) => !excludeTags.includes(tag)),
    excludeTags,
    tagMode: given.tagMode === 'any' ? 'any' : 'all',
    contentTypes: cleanTagList(given.contentTypes, CATALOGUE_CONTENT_TYPES),
    languages: cleanTagList(given.languages),
    regions: cleanTagList(given.regions),
    sourceKinds: cleanTagList(given.sourceKinds, CATALOGUE_SOURCE_KINDS),
  };
}

export const emptyCatalogueFilter = (): CatalogueFilter => normalizeCatalogueFilter(undefined);

/** The mode for combining tags doesn't count as a filter. */
export function isCatalogueFilterActive(value: unknown): boolean {
  // The remaining fields must all be lists. A new list field counts here by itself, but a new
  // field of another type has to be taken out like `tagMode`.
  const { tagMode, query, ...lists } = normalizeCatalogueFilter(value);
  return query !== '' || Object.values(lists).some((list) => list.length > 0);
}

/** Fields that an entry inherits from its parent. */
type Origin = Pick<CatalogueEntry, 'tags' | 'languages' | 'region' | 'sourceKind'>;

/**
 * An empty region counts as missing, unlike an empty tag list. The content type isn't handed down:
 * a service below a web site stays a service.
 */
const inherit = (entry: CatalogueEntry, above: Origin): Origin => ({
  tags: entry.tags ?? above.tags,
  languages: entry.languages ?? above.languages,
  region: entry.region || above.region,
  sourceKind: entry.sourceKind || above.sourceKind,
});

/** `filter` must be normalized. */
export function matchesCatalogueFilter(entry: CatalogueEntry, filter: CatalogueFilter): boolean {
  // The entry also stands for its origin, so nothing is inherited here. A child without tags fails
  // a tag filter that it would pass within its tree.
  return matches(entry, entry, filter, readQuery(filter.query));
}

export function matchesCatalogueFilterInput(entry: CatalogueEntry, value: unknown): boolean {
  return matchesCatalogueFilter(entry, normalizeCatalogueFilter(value));
}

/**
 * Tags, languages, region and kind of source come from the origin, which may hold inherited
 * values; the type and the texts are the entry's own.
 */
function matches(
  entry: CatalogueEntry,
  { tags = [], languages = [], region, sourceKind }: Origin,
  filter: CatalogueFilter,
  isFound: QueryTest,
): boolean {
  const { includeTags, excludeTags, tagMode } = filter;
  if (excludeTags.some((tag) => tags.includes(tag))) return false;
  const hasTag = (tag: string) => tags.includes(tag);
  // The length is checked first because `some` is false for an empty list, which would reject
  // every entry in the mode "any".
  if (includeTags.length > 0 && !(tagMode === 'all' ? includeTags.every(hasTag) : includeTags.some(hasTag)))
    return false;
  return (
    allows(filter.contentTypes, entry.contentType ?? 'website') &&
    (filter.languages.length === 0 || filter.languages.some((wanted) => speaks(languages, wanted))) &&
    allows(filter.regions, region) &&
    allows(filter.sourceKinds, sourceKind) &&
    (!filter.query || isFound(entryText(entry), tagText(tags)))
  );
}

/**
 * A missing value passes only while nothing is wanted: an entry without a region fails as soon as
 * a region is chosen.
 */
const allows = (wanted: readonly string[], value: string | undefined): boolean =>
  wanted.length === 0 || (value !== undefined && wanted.includes(value));

/**
 * A wanted "de" accepts "de" and "de-AT", but not "deu". A wanted "de-AT" doesn't accept plain
 * "de".
 */
const speaks = (languages: readonly string[], wanted: string): boolean =>
  languages.some((language) => language === wanted || language.startsWith(`${wanted}-`));

// Cached, since a search reads the whole catalogue after every typed letter.

const entryText = memoizeWeak(({ title, body, source, url = '' }: CatalogueEntry) =>
  searchForm([title, body, source, url].join(' ')),
);

/**
 * Adds the German and English titles of known topics to the tag ids, so that "knowledge" finds the
 * tag "wissen".
 */
const tagText = memoizeWeak((tags: readonly string[]) => {
  const topics = CATALOGUE_TOPIC_TAGS.filter(({ id }) => tags.includes(id));
  return searchForm([...tags, ...topics.flatMap(({ title: [german, english] }) => [german, english])].join(' '));
});

/** Also stops in trees with a cycle. */
const DEEPEST = 8;

/** Top-level entries that match or contain a match, with all their contents. */
export function filterCatalogueTree(entries: readonly CatalogueEntry[], value: unknown): readonly CatalogueEntry[] {
  const filter = normalizeCatalogueFilter(value);
  if (!isCatalogueFilterActive(filter)) return entries;
  const isFound = readQuery(filter.query);
  // The top level has depth 0, so nine levels are read. One match anywhere is enough for the whole
  // top-level entry.
  const holdsMatch = (entry: CatalogueEntry, above: Origin, depth: number): boolean => {
    const origin = inherit(entry, above);
    // An excluded tag ends the whole branch: children aren't tried, even if their own tags would
    // be allowed.
    if (depth > DEEPEST || filter.excludeTags.some((tag) => origin.tags?.includes(tag))) return false;
    return (
      matches(entry, origin, filter, isFound) ||
      (entry.children ?? []).some((child) => holdsMatch(child, origin, depth + 1))
    );
  };
  // Only ids that passed are remembered, so a later entry with the same id still gets its chance
  // if the first one didn't match.
  const passed = new Set<string>();
  return entries.filter((entry) => {
    if (passed.has(entry.id) || !holdsMatch(entry, {}, 0)) return false;
    passed.add(entry.id);
    return true;
  });
}
