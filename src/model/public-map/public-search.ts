import { asRecord } from '../../base/json';
import { memoizeWeak, once } from '../../base/memoize';
import { pause } from '../../base/pause';
import { readQuery, searchForm } from '../../base/search-text';
import { cutText } from '../../base/text';
import { isPdfAddress } from '../../base/web-address';
import { PUBLIC_ELEMENT_TYPES, PUBLIC_TOPICS, type PublicTopic } from '../../content/catalogue/public-vocabulary';
import type { CatalogueEntry } from './catalogue-entry';

/** A filter for the list of public elements. Empty lists don't restrict anything. */
export interface PublicCatalogueFilter {
  topics: readonly string[];
  types: readonly string[];
  query: string;
}

export type PublicFacet = 'topics' | 'types';

const MOST_IDS = 20;
const LONGEST_QUERY = 160;
/** Entries that are read in a few milliseconds. */
const PIECE = 50;

/** The rows from which each list of the filter chooses. */
export const FACET_ROWS: Readonly<Record<PublicFacet, readonly PublicTopic[]>> = {
  topics: PUBLIC_TOPICS,
  types: PUBLIC_ELEMENT_TYPES,
};

/** The ids that a table has, each once. */
export function limitToKnownIds(value: unknown, table: readonly { id: string }[]): string[] {
  if (!Array.isArray(value)) return [];
  const known = value.filter((id) => table.some((row) => row.id === id));
  return [...new Set<string>(known)].slice(0, MOST_IDS);
}

export function readCatalogueFilter(value: unknown): PublicCatalogueFilter {
  const { topics, types, query } = asRecord(value);
  return {
    topics: limitToKnownIds(topics, PUBLIC_TOPICS),
    types: limitToKnownIds(types, PUBLIC_ELEMENT_TYPES),
    query: typeof query === 'string' ? cutText(query, LONGEST_QUERY) : '',
  };
}

export const emptyPublicFilter = (): PublicCatalogueFilter => ({ topics: [], types: [], query: '' });

// Kept for each entry, since the list is searched after every typed letter.

export const publicTopicsOf = memoizeWeak(({ topics = [], tags = [] }: CatalogueEntry): readonly string[] =>
  limitToKnownIds([...topics, ...tags], PUBLIC_TOPICS),
);

export const publicElementTypes = memoizeWeak((entry: CatalogueEntry): readonly string[] => {
  const given = limitToKnownIds(entry.elementTypes, PUBLIC_ELEMENT_TYPES);
  return given.length > 0 ? given : [derivedType(entry)];
});

function derivedType({ url, contentType, catalogAction }: CatalogueEntry): string {
  if (isPdfAddress(url)) return 'pdf';
  if (contentType === 'website' || contentType === 'video') return contentType;
  if (contentType === 'collection' || contentType === 'category') return 'collection';
  return catalogAction ? 'tool' : 'article';
}

const searchText = memoizeWeak((entry: CatalogueEntry): string => {
  const { title, body, source = '', aliases = [] } = entry;
  const own = searchForm([title, body, source, ...aliases].join(' '));
  return [own, ...publicTopicsOf(entry).map(topicWords), ...publicElementTypes(entry).map(typeWords)].join(' ');
});

/** Reads the texts ahead, in pieces that leave time for input: the first typed letter would have to wait for them. */
export async function prepareSearch(entries: readonly CatalogueEntry[], signal?: AbortSignal): Promise<void> {
  for (const [index, entry] of entries.entries()) {
    if (signal?.aborted) return;
    searchText(entry);
    if (index % PIECE === 0) await pause();
  }
}

/** Finds the id of a row with its labels in all languages, folded once. */
const wordsOf = (rows: readonly PublicTopic[]) => {
  const words = once(() => new Map(rows.map(({ id, label }) => [id, searchForm([...label, id].join(' '))])));
  return (id: string): string => words().get(id) ?? '';
};

const topicWords = wordsOf(PUBLIC_TOPICS);
const typeWords = wordsOf(PUBLIC_ELEMENT_TYPES);

/** Without categories, pages of the magazine, and repeated ids. */
export const uniqueCatalogueEntries = memoizeWeak((entries: readonly CatalogueEntry[]): readonly CatalogueEntry[] => {
  const seen = new Set<string>();
  return entries.filter(({ id, page, contentType }) => {
    if (page || contentType === 'category' || seen.has(id)) return false;
    seen.add(id);
    return true;
  });
});

/** Entries that have one of the topics, one of the types, and every word of the query. */
export function searchPublicCatalogue(entries: readonly CatalogueEntry[], value: unknown): readonly CatalogueEntry[] {
  const { topics, types, query } = readCatalogueFilter(value);
  const isFound = readQuery(query);
  const allows = (wanted: readonly string[], own: readonly string[]) =>
    wanted.length === 0 || own.some((id) => wanted.includes(id));
  return uniqueCatalogueEntries(entries).filter(
    (entry) =>
      allows(topics, publicTopicsOf(entry)) &&
      allows(types, publicElementTypes(entry)) &&
      (!query.trim() || isFound(searchText(entry))),
  );
}

/** How many entries each row of a facet would show; `all` counts those without any choice in it. */
export function facetCounts(
  entries: readonly CatalogueEntry[],
  filter: PublicCatalogueFilter,
  facet: PublicFacet,
): { all: number; rows: Readonly<Record<string, number>> } {
  const hits = searchPublicCatalogue(entries, { ...filter, [facet]: [] });
  const idsOf = facet === 'topics' ? publicTopicsOf : publicElementTypes;
  const rows = Object.fromEntries(FACET_ROWS[facet].map(({ id }) => [id, 0]));
  for (const hit of hits) for (const id of idsOf(hit)) rows[id]! += 1;
  return { all: hits.length, rows };
}
