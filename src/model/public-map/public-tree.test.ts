/*
 * Checks the tree of public entries as it is really packaged: how entries are found by id, which
 * roots a filter gets to see, how stored paths are repaired and which link each entry has. Small
 * trees made with a helper cover the rules for repeated ids and for the line. The other tests name
 * real ids and titles, so they have to change along with the content.
 */
import { describe, expect, it, test } from 'vitest';
import { SITE_ORIGIN } from '../../content/settings';
import type { CatalogueEntry } from './catalogue-entry';
import { emptyCatalogueFilter, filterCatalogueTree, normalizeCatalogueFilter } from './catalogue-filter';
import { entryTitle } from './editorial';
import { publicEntryLink } from './entry-link';
import { flattenEntries, publicEntryLine } from './entry-tree';
import { findPublicEntry, publicEntryPath, publicEntryTree, publicRoots, resolvePublicPath } from './public-tree';

const entry = (id: string, ...children: CatalogueEntry[]): CatalogueEntry => ({
  id,
  title: id,
  body: '',
  source: '',
  children,
});

test('sites, projects, tools and the pages of the magazine are found with their paths', () => {
  expect(publicEntryPath('category-natur-ref-web-nasa')).toEqual(['category-natur', 'category-natur-ref-web-nasa']);
  expect(publicEntryPath('sittra-page-80')).toEqual(['public-map', 'public-order-bib', 'sittra', 'sittra-page-80']);
  // The categories of the project map are roots of their own in the tree, so this path does not
  // begin with public-map.
  expect(publicEntryPath('public-word-drift')).toEqual(['public-order-werkstatt', 'public-word-drift']);
  expect(findPublicEntry('public-word-drift')?.catalogAction).toBe('drift');
  // A name that plain objects inherit must not pass for an id.
  expect([findPublicEntry('constructor'), publicEntryPath('constructor')]).toEqual([undefined, []]);
});

test('categories are named in the language of the person, what lies in them in that of its author', () => {
  const names = publicRoots([]).map((entry) => entryTitle(entry, 'en'));
  expect(names).toEqual(['Sittra', 'Projects', 'Workshop', 'Websites', 'Apps']);
  expect(entryTitle(findPublicEntry('public-word-drift')!, 'en')).toBe('Drift berechnen');
});

test('a topic finds web sites, though the map shows only the maker’s own entries without a filter', () => {
  // With no areas chosen, the filter alone decides the roots: the project map while it is
  // inactive, the searched roots otherwise.
  const titles = (filter: ReturnType<typeof emptyCatalogueFilter>) =>
    filterCatalogueTree(publicRoots([], filter), filter).map(({ title }) => title);
  expect(titles(emptyCatalogueFilter())).toEqual(['Sittra', 'Projekte', 'Werkstatt', 'Websites', 'Apps']);
  expect(titles(normalizeCatalogueFilter({ includeTags: ['wissen'] }))).toEqual(['Websites', 'AI']);
  // An area of the catalogue replaces a project category of the same title, so Apps must not turn
  // up twice.
  expect(titles(normalizeCatalogueFilter({ languages: ['de'] })).filter((title) => title === 'Apps')).toHaveLength(1);
});

test('a repeated entry is found at its first place', () => {
  const [nested, root] = [entry('x'), entry('x')];
  // The nested x comes first because the walk goes down into a before it reaches the next root.
  expect(findPublicEntry('x', [entry('a', nested), root])).toBe(nested);
  expect(flattenEntries([entry('a', nested), entry('b', root, entry('c'))]).map(({ id }) => id)).toEqual([
    'a',
    'x',
    'b',
    'c',
  ]);
});

test('the line shows the named entries, else the children, else the entry itself', () => {
  const parent = entry('a', entry('b', entry('c')), entry('d'));
  const line = (one: CatalogueEntry) => publicEntryLine(one).map(({ id }) => id);
  // Names keep their order and may mean the entry itself or a deeper one; the repeated c and the
  // unknown id drop out.
  expect(line({ ...parent, line: ['c', 'a', 'c', 'elsewhere'] })).toEqual(['c', 'a']);
  expect([line(parent), line(entry('e'))]).toEqual([['b', 'd'], ['e']]);
});

describe('a stored path', () => {
  it.each<[unknown, string[]]>([
    [
      ['public-map', 'public-order-bib', 'sittra'],
      ['public-map', 'public-order-bib', 'sittra'],
    ],
    [['public-map', 'gone', 'sittra'], ['public-map']],
    [
      ['public-map', 'public-order-werkstatt', 'public-water'],
      ['public-order-werkstatt', 'public-water'],
    ],
    [['public-map', 'public-order-werkstatt', 'gone'], ['public-map']],
    [['public-map'], ['public-map']],
    [['gone', 'public-map'], []],
    [['public-map', 1], []],
    [Array(7).fill('public-map'), []],
    ['public-map', []],
  ])('%j becomes %j', (path, found) => {
    // Under public-map the id public-order-werkstatt is not found, so the rest of the path is
    // tried in the project map. That counts only if all of it is found: with public-water the path
    // loses its first id, with gone only public-map is left. More than six ids, or anything but
    // strings, give an empty path.
    expect(resolvePublicPath(path)).toEqual(found);
  });
});

// The prefix does not tell the page: project-nelu has its page under projekte, project-bib under
// elements. A part of a larger entry is named by the parameter item.
test.each([
  ['public-word-drift', '/elements/public-word-drift'],
  ['public-app-web', '/elements/public-app-web'],
  ['project-nelu', '/projekte/nelu'],
  ['project-nelu-reel-2', '/projekte/nelu?item=project-nelu-reel-2'],
  ['sittra', '/projekte/sittra'],
  ['sittra-page-5', '/elements/sittra?item=sittra-page-5'],
  ['project-bib', '/elements/project-bib'],
  ['project-bib-library', '/elements/project-bib?item=project-bib-library'],
  ['project-order', '/elements/project-order'],
  ['project-systems-juvra', '/elements/project-systems?item=project-systems-juvra'],
])('the page of %s is %s', (id, path) => {
  expect(publicEntryLink(findPublicEntry(id)!)).toBe(SITE_ORIGIN + path);
});

test('entries of the catalogue keep their own address', () => {
  const nasa = findPublicEntry('web-nasa')!;
  expect(publicEntryLink(nasa)).toBe(nasa.url);
  expect(publicEntryLink({ id: 'category-natur', catalogue: true })).toBe(`${SITE_ORIGIN}/elements/category-natur`);
});

test('every link belongs to one entry', () => {
  // Entries of the catalogue are left out, since one with an address of its own, like web-nasa,
  // links there.
  const entries = flattenEntries(publicEntryTree()).filter(({ catalogue }) => !catalogue);
  expect(new Set(entries.map(publicEntryLink)).size).toBe(entries.length);
});
