/*
 * Checks the catalogue filter from stored value to filtered tree. Small entries built by a helper
 * cover cleaning, the test of a single entry, the search depth and the inheritance of fields from
 * parent to child.
 */
import { describe, expect, test } from 'vitest';
import { buildProviderEntry, type CatalogueEntry } from './catalogue-entry';
import {
  emptyCatalogueFilter,
  filterCatalogueTree,
  isCatalogueFilterActive,
  matchesCatalogueFilterInput,
  normalizeCatalogueFilter,
} from './catalogue-filter';

/**
 * The required texts are empty, so an entry can match a query only by what a case adds.
 */
const entry = (parts: Partial<CatalogueEntry> = {}): CatalogueEntry => ({
  id: 'a',
  title: '',
  body: '',
  source: '',
  ...parts,
});

describe('catalogue filter', () => {
  test('accepts any stored value', () => {
    for (const value of [null, [], 7, 'x', { tagMode: 'ANY' }]) {
      expect(normalizeCatalogueFilter(value)).toStrictEqual(emptyCatalogueFilter());
    }
    // The query has 30 spaces and 250 letters. Trimming comes before cutting, so 200 letters
    // remain; in the other order it would be 170.
    const filter = normalizeCatalogueFilter({
      query: `${' '.repeat(30)}${'x'.repeat(250)}`,
      includeTags: ['natur', 'kultur'],
      excludeTags: ['natur'],
      contentTypes: [' video', 'Video', 'video', 'podcast'],
    });
    // "natur" is both wanted and excluded, and stays only among the excluded tags.
    expect(filter).toMatchObject({ includeTags: ['kultur'], excludeTags: ['natur'], contentTypes: ['video'] });
    expect(filter.query).toHaveLength(200);
  });

  test.each<[string, Partial<CatalogueEntry>, object, boolean]>([
    ['a street in other letters', { title: 'Straße' }, { query: 'strasse' }, true],
    ['an umlaut', { title: 'Über' }, { query: 'uber' }, true],
    ['only one of two words', { title: 'Wissen' }, { query: 'Wissen Quelle' }, false],
    ['two words in different fields', { body: 'Quelle', url: 'https://a.example' }, { query: 'EXAMPLE quelle' }, true],
    ['a topic by its English name', { tags: ['wissen'] }, { query: 'knowledge' }, true],
    ['all tags', { tags: ['natur'] }, { includeTags: ['natur', 'kultur'] }, false],
    ['any tag', { tags: ['natur'] }, { includeTags: ['natur', 'kultur'], tagMode: 'any' }, true],
    ['an excluded tag', { tags: ['natur'] }, { excludeTags: ['natur'] }, false],
    ['no type means a web site', {}, { contentTypes: ['website'] }, true],
    ['no type means no article', {}, { contentTypes: ['article'] }, false],
    ['German of Austria', { languages: ['de-AT'] }, { languages: ['de'] }, true],
    ['a longer code', { languages: ['deu'] }, { languages: ['de'] }, false],
    ['no region', {}, { regions: ['eu'] }, false],
    ['no kind of source', {}, { sourceKinds: ['public'] }, false],
  ])('%s', (_, parts, filter, result) => {
    expect(matchesCatalogueFilterInput(entry(parts), filter)).toBe(result);
  });

  test('shows whole top-level entries without filtering their contents', () => {
    // The entry with the searched title lies as many levels below the top as the number says.
    const nested = (depth: number): CatalogueEntry =>
      depth === 0 ? entry({ title: 'Ziel' }) : entry({ id: `d${depth}`, children: [nested(depth - 1)] });
    // Level 8 is the last one searched, so the title is found in the first tree and missed in the
    // second.
    const [near, far] = [nested(8), nested(9)];
    // The first tree is given twice but returned once, because its id has already passed.
    expect(filterCatalogueTree([near, far, near], { query: 'ziel' })).toEqual([near]);

    const list = [near, far];
    expect(isCatalogueFilterActive({ tagMode: 'any' })).toBe(false);
    // An inactive filter returns the very same list, not a copy.
    expect(filterCatalogueTree(list, { tagMode: 'any' })).toBe(list);
  });

  test('children inherit missing fields', () => {
    const provider = buildProviderEntry('app-x', 'X', 'https://x.example/app', 'App', ['alltag']);
    expect(provider.logo).toBe('https://x.example/favicon.ico');
    // Only the child has the type "service". It has no region, kind of source or tags of its own,
    // so it matches only with those of the provider.
    const filter = {
      contentTypes: ['service'],
      regions: ['global'],
      sourceKinds: ['company'],
      includeTags: ['alltag'],
    };
    expect(filterCatalogueTree([provider], filter)).toEqual([provider]);
    // The excluded tag is on the provider, which ends the search before its child is reached.
    expect(filterCatalogueTree([provider], { ...filter, includeTags: [], excludeTags: ['alltag'] })).toEqual([]);

    // The two empty values differ: the empty tag list replaces the inherited tags, while the empty
    // region still takes "global" from the provider.
    const untagged = { ...provider, children: provider.children?.map((child) => ({ ...child, tags: [], region: '' })) };
    expect(filterCatalogueTree([untagged], { ...filter, includeTags: [] })).toHaveLength(1);
    expect(filterCatalogueTree([untagged], filter)).toHaveLength(0);
  });
});
