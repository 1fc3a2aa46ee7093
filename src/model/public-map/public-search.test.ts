/*
 * Checks the search over public entries on a small made-up list: which entries a filter finds,
 * what the counts for each choice say, and what is left of a stored filter after reading.
 */
import { expect, it, test } from 'vitest';
import type { CatalogueEntry } from './catalogue-entry';
import {
  emptyPublicFilter,
  facetCounts,
  publicElementTypes,
  readCatalogueFilter,
  searchPublicCatalogue,
} from './public-search';

const entry = (id: string, fields: Partial<CatalogueEntry> = {}): CatalogueEntry => ({
  id,
  title: id,
  body: '',
  source: '',
  ...fields,
});

const ENTRIES = [
  entry('Straße', { topics: ['kunst'] }),
  entry('Café', { tags: ['kunst', 'orte'], contentType: 'website' }),
  entry('Rechner', { topics: ['kalkora'], catalogAction: 'drift', aliases: ['Taschen-Computer'] }),
  entry('Papier', { elementTypes: ['unknown'], url: '/a.PDF?x=1' }),
  entry('Rechner', { title: 'Zweiter' }),
  entry('Seite', { page: 3 }),
  entry('Ordnung', { contentType: 'category' }),
];

// No entry here contains the word sanat. It can only match through the labels of the topics or the
// type of Café, which are part of the searched text.
test.each<[what: string, filter: object, found: string[]]>([
  ['nothing', {}, ['Straße', 'Café', 'Rechner', 'Papier']],
  ['blanks', { query: '  ' }, ['Straße', 'Café', 'Rechner', 'Papier']],
  ['letters without accents', { query: 'STRASSE' }, ['Straße']],
  ['a label in another language', { query: 'sanat cafe' }, ['Café']],
  ['another name', { query: 'computer' }, ['Rechner']],
  ['a topic that is a tag', { topics: ['kunst'] }, ['Straße', 'Café']],
  ['both facets', { topics: ['kunst', 'kalkora'], types: ['tool', 'website'] }, ['Café', 'Rechner']],
  ['a word that no entry has', { query: 'straße nichts' }, []],
])('searching by %s', (_, filter, found) => {
  // Titles are compared because the two Rechner share an id: the wrong one would show up as
  // Zweiter.
  expect(searchPublicCatalogue(ENTRIES, filter).map(({ title }) => title)).toEqual(found);
});

it('counts what each choice would show, without the choices beside it', () => {
  const filter = { ...emptyPublicFilter(), topics: ['orte'], types: ['website'] };
  // Counting topics drops the choice orte but keeps website, which leaves Café alone. It has both
  // kunst and orte, so both rows say 1 although only one entry was found.
  expect(facetCounts(ENTRIES, filter, 'topics')).toMatchObject({ all: 1, rows: { kunst: 1, orte: 1, kalkora: 0 } });
  expect(facetCounts(ENTRIES, emptyPublicFilter(), 'types').rows).toMatchObject({ article: 1, pdf: 1, tool: 1 });
  // The given type has no row, so the type is derived from the address.
  expect(publicElementTypes(ENTRIES[3]!)).toEqual(['pdf']);
});

it('reads a stored filter as far as it is valid', () => {
  const stored = { topics: ['kunst', 'kunst', 'toString', 7], types: 'pdf', query: 'a'.repeat(300) };
  expect(readCatalogueFilter(stored)).toEqual({ topics: ['kunst'], types: [], query: 'a'.repeat(160) });
  expect(readCatalogueFilter('x')).toEqual(emptyPublicFilter());
});
