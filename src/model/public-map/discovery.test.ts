/*
 * Checks that the areas of the discover page and the function that names an entry's area agree,
 * and that a stored selection is reduced to known areas.
 */
import { expect, test } from 'vitest';
import { DISCOVERY_KINDS } from '../../content/catalogue/discovery';
import type { CatalogueEntry } from './catalogue-entry';
import { buildDiscoveryCategories, discoveryKindOf, pickDiscoveryKinds } from './discovery';

const entry = (id: string, more?: Partial<CatalogueEntry>): CatalogueEntry => ({
  id,
  title: '',
  body: '',
  source: '',
  ...more,
});
const project = entry('project-x');
const website = entry('atlas-x', { catalogue: true, contentType: 'website' });

test('an entry is in the area in which it is shown', () => {
  const categories = buildDiscoveryCategories([website], [project]);
  expect(categories.map(discoveryKindOf)).toEqual(DISCOVERY_KINDS);
  for (const category of categories) {
    expect(category.children!.length).toBeGreaterThan(0);
    // Guards against an entry listed in one area but assigned to another, for example after a
    // provider gets an id with a different prefix.
    for (const child of category.children!) expect(discoveryKindOf(child)).toBe(discoveryKindOf(category));
  }
});

// The first two are recognized by their prefix. "magazine" has none, and as a service it doesn't
// count as a web site.
test.each([
  ['social-youtube-open', 'social'],
  ['web-nasa-1', 'websites'],
  ['magazine', 'elements'],
])('%s is among %s', (id, kind) => {
  expect(discoveryKindOf(entry(id, { catalogue: true, contentType: 'service' }))).toBe(kind);
});

test('a stored selection of areas is cleaned', () => {
  // The result follows the order of the page, with the repeated "ai" once and the unknown "games"
  // dropped.
  expect(pickDiscoveryKinds(['ai', 'websites', 'ai', 'games'])).toEqual(['websites', 'ai']);
  expect(pickDiscoveryKinds('ai')).toEqual([]);
});
