import { existsSync } from 'node:fs';
import { expect, test } from 'vitest';
import { CATALOGUE_TOPIC_TAGS } from '../../content/catalogue-vocabulary';
import { KNOWLEDGE_MANIFEST } from '../../content/knowledge/manifest';
import type { CatalogueEntry } from './catalogue-entry';
import { buildDiscoveryCategories } from './discovery';
import { builtInSiteItems } from './site-items';
import { websiteProfiles } from './website-profiles';
import { catalogueCategories, websiteCatalogue } from './websites';

const withChildren = (entry: CatalogueEntry): CatalogueEntry[] => [
  entry,
  ...(entry.children ?? []).flatMap(withChildren),
];
const idsOf = (rows: readonly { id: string }[]) => rows.map(({ id }) => id);

const siteItems = websiteCatalogue().flatMap(builtInSiteItems);
const entries = [...websiteCatalogue(), ...catalogueCategories(), ...buildDiscoveryCategories([], [])].flatMap(
  withChildren,
);

test('no id stands for two entries', () => {
  const ids = idsOf([...entries, ...siteItems]);
  expect(ids.filter((id, index) => ids.indexOf(id) !== index)).toEqual([]);
});

/** Ids that a table names, and the table in which they must stand. */
const REFERENCES: readonly [what: string, named: readonly string[], known: readonly string[]][] = [
  ['topics of entries', entries.flatMap(({ tags = [] }) => tags), idsOf(CATALOGUE_TOPIC_TAGS)],
  ['lines of entries', entries.flatMap(({ line = [] }) => line), idsOf(entries)],
  [
    'relations of entries',
    entries.flatMap(({ relations = [] }) => relations.map(({ target }) => target)),
    idsOf(catalogueCategories()),
  ],
  ['readings of profiles', websiteProfiles().flatMap(({ sourceRead }) => sourceRead?.entryIds ?? []), idsOf(siteItems)],
  [
    'web sites of things to know',
    KNOWLEDGE_MANIFEST.flatMap(({ legacyId }) => (legacyId?.startsWith('web-') ? legacyId : [])),
    idsOf(websiteCatalogue()),
  ],
];

test.each(REFERENCES)('%s exist', (_, named, known) => {
  expect(named.length).toBeGreaterThan(0);
  expect(named.filter((id) => !known.includes(id))).toEqual([]);
});

test('pictures of entries ship with the app', () => {
  const pictures = entries.flatMap(({ image = [], cover = [], logo = [] }) => [image, cover, logo].flat());
  const packaged = new Set(pictures.filter((path) => path.startsWith('/')));
  expect(packaged.size).toBeGreaterThan(0);
  expect([...packaged].filter((path) => !existsSync(`public${path}`))).toEqual([]);
});
