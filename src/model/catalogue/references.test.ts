import { existsSync } from 'node:fs';
import { expect, test } from 'vitest';
import { CATALOGUE_TOPIC_TAGS } from '../../content/catalogue/catalogue-vocabulary';
import { ATLAS_TILE_IMAGES, SOURCE_COVERS } from '../../content/catalogue/covers';
import { ICON_ALIAS_GROUPS } from '../../content/drawings/icon-aliases';
import { KNOWLEDGE_MANIFEST } from '../../content/knowledge/manifest';
import { LIBRARY_PACKETS } from '../../content/library/packets';
import { ATLAS_VOLUMES } from '../../content/library/volumes';
import { FOLDER_MOTIFS } from '../../content/looks/folder-motifs';
import { PROJECT_ENTRIES_BY_CATEGORY } from '../../content/projects/own-entries';
import { PROJECT_PROFILES } from '../../content/projects/profiles';
import { PUBLIC_TOOL_GROUPS, PUBLIC_TOOLS_BY_CATEGORY } from '../../content/projects/public-tools';
import { ATLAS_SAMPLES } from '../../content/samples/atlas-samples';
import { HISTORY_SEED_ENTRIES } from '../../content/samples/history-seeds';
import { SITE_ORIGIN } from '../../content/settings';
import { systemIconUrl } from '../pictures/icon-paths';
import type { CatalogueEntry } from '../public-map/catalogue-entry';
import { publicEntryLink } from '../public-map/entry-link';
import { projectEntryIndex } from '../public-map/project-map';
import { publicEntryTree } from '../public-map/public-tree';
import { builtInSiteItems } from '../public-map/site-items';
import { websiteProfiles } from '../public-map/website-profiles';
import { catalogueCategories, websiteCatalogue } from '../public-map/websites';
import { JUVRA_LAW_AREAS } from './juvra';
import { libraryPacketId } from './library';

const withChildren = (entry: CatalogueEntry): CatalogueEntry[] => [
  entry,
  ...(entry.children ?? []).flatMap(withChildren),
];
const idsOf = (rows: readonly { id: string }[]) => rows.map(({ id }) => id);

const siteItems = websiteCatalogue().flatMap(builtInSiteItems);
const entries = [...new Set(publicEntryTree().flatMap(withChildren))];

test('ids of entries are unique', () => {
  const ids = idsOf([...entries, ...siteItems]);
  expect(ids.filter((id, index) => ids.indexOf(id) !== index)).toEqual([]);
});

const PAGE_OF_ENTRY = /^\/(elements|projekte)\//;

/** Ids used in one table, and the table that must contain them. */
const REFERENCES: readonly [what: string, named: readonly string[], known: readonly string[]][] = [
  [
    'topics of entries',
    // Editors may use custom topics.
    entries.flatMap(({ id, tags = [] }) => (id.startsWith('public-') ? [] : tags)),
    idsOf(CATALOGUE_TOPIC_TAGS),
  ],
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
  [
    'samples of things to know',
    KNOWLEDGE_MANIFEST.flatMap(({ legacyId }) => (legacyId?.startsWith('web-') ? [] : (legacyId ?? []))),
    idsOf(ATLAS_SAMPLES),
  ],
  [
    'parts of the worked example',
    HISTORY_SEED_ENTRIES.flatMap(({ links = [] }) => links.map(({ target }) => target)),
    idsOf(HISTORY_SEED_ENTRIES),
  ],
  ['covered samples', idsOf(ATLAS_SAMPLES), Object.keys(SOURCE_COVERS)],
  [
    'motifs of folders and tools',
    [...Object.values(FOLDER_MOTIFS), ...PUBLIC_TOOL_GROUPS.flatMap(({ tools }) => tools.map(({ motif }) => motif))],
    Object.entries(ICON_ALIAS_GROUPS).flatMap(([name, aliases]) => [name, ...aliases]),
  ],
  ['areas of the legal module', JUVRA_LAW_AREAS, idsOf(KNOWLEDGE_MANIFEST)],
  [
    'entries and tools that categories offer',
    [PROJECT_ENTRIES_BY_CATEGORY, PUBLIC_TOOLS_BY_CATEGORY].flatMap((table) => Object.values(table).flat()),
    [...projectEntryIndex().keys()],
  ],
  [
    'covered projects, sites and packets',
    Object.keys(SOURCE_COVERS).filter((id) => /^(project|public|bib-packet)\b/.test(id)),
    [...projectEntryIndex().keys(), ...LIBRARY_PACKETS.map(libraryPacketId)],
  ],
  [
    'pages to which projects lead',
    PROJECT_PROFILES.flatMap(({ links }) => links.map(([, path]) => path)).filter((path) => PAGE_OF_ENTRY.test(path)),
    [...entries.map((entry) => publicEntryLink(entry).slice(SITE_ORIGIN.length))],
  ],
];

test.each(REFERENCES)('%s exist', (_, named, known) => {
  expect(named.length).toBeGreaterThan(0);
  expect(named.filter((id) => !known.includes(id))).toEqual([]);
});

test('pictures of entries and system icons are packaged with the app: `node art/render.mjs` paints them', () => {
  // Scanned pages of the magazine aren't pictures of entries.
  const shown = entries.filter(({ page }) => !page);
  const pictures = [
    ...shown.flatMap(({ image = [], cover = [], logo = [] }) => [image, cover, logo].flat()),
    ...ATLAS_VOLUMES.flatMap(({ cover, coverPdf }) => [cover, coverPdf]),
    ...LIBRARY_PACKETS.map(({ cover }) => cover),
    ...Object.values({ ...SOURCE_COVERS, ...ATLAS_TILE_IMAGES }),
    ...Object.keys(ICON_ALIAS_GROUPS).map(systemIconUrl),
  ];
  const packaged = new Set(pictures.filter((path) => path.startsWith('/')));
  expect(packaged.size).toBeGreaterThan(0);
  expect([...packaged].filter((path) => !existsSync(`public${path}`))).toEqual([]);
});

test('entries in several tables have the same address', () => {
  const pages = new Map([...KNOWLEDGE_MANIFEST].flatMap(({ legacyId, url }) => (legacyId ? [[legacyId, url]] : [])));
  const others = [...ATLAS_SAMPLES, ...HISTORY_SEED_ENTRIES].filter(({ id, url }) => (pages.get(id) ?? url) !== url);
  expect(others).toEqual([]);
});
