/*
 * Checks the entries that the atlas offers by itself: which ones a category shows and in what
 * order, whether they pass validation, and how the legal module is translated. The worked
 * example's sources are checked against the rules for stored records.
 */
import { expect, test } from 'vitest';
import { LOCALES } from '../../base/languages';
import { PRIMARY_FUNCTIONAL_CATEGORIES } from '../../content/categories/functional-categories';
import { HISTORY_SEED_ENTRIES } from '../../content/samples/history-seeds';
import { SITE_ORIGIN } from '../../content/settings';
import { validateFunctionalRecord } from '../records/functional-record';
import { validateAtlasEntry } from './atlas-entry';
import { atlasEntriesWithDefaults, defaultAtlasEntries } from './default-entries';
import { buildJuvraEntries } from './juvra';

/**
 * Keeps the order of the entries, so the lists below also fix their sequence.
 */
const idsIn = (category: Parameters<typeof defaultAtlasEntries>[0]) =>
  defaultAtlasEntries(category).map(({ id }) => id);

test('a category offers its tool, the maker’s related entries, and samples', () => {
  expect(idsIn('history')).toEqual([
    'atlas-product-history',
    'lemo-fall-der-mauer',
    'commons-berlinwall-brandenburggate',
  ]);
  expect(idsIn('apps')).toEqual(['atlas-product-apps', 'public-app-web', 'public-app-android', 'atlas-osmand']);
  // A category may have no default entries at all.
  expect(idsIn('law')).toEqual([]);
  // Index 1, because the tool of the category comes first.
  expect(defaultAtlasEntries('projects')[1]).toMatchObject({
    id: 'project-korvo',
    kind: 'project',
    url: `${SITE_ORIGIN}/projekte/korvo-mirel`,
    image: expect.stringMatching(/korvo-mirel\.webp$/),
  });
});

test('all of them could be published, and none is repeated in a category', () => {
  // No entries are given, so only the built-in ones are checked.
  const entries = atlasEntriesWithDefaults([]);
  expect(entries.map((entry) => validateAtlasEntry(entry).id)).toEqual(entries.map(({ id }) => id));
  for (const category of PRIMARY_FUNCTIONAL_CATEGORIES) {
    // A repeated id would make the set smaller than the list.
    expect(new Set(idsIn(category)).size, category).toBe(idsIn(category).length);
  }
});

test('the legal module uses the language of its reader', () => {
  const { root, intro } = buildJuvraEntries('ar');
  // The introduction shares the text of the root and differs in its address by the fragment.
  expect(intro).toMatchObject({
    title: 'مدخل · Juvra',
    body: root.body,
    language: 'ar',
    url: `${root.url}#einfuhrung`,
  });
  // The sizes match only if no two languages have the same text, so a missing translation that
  // falls back to another language fails here.
  expect(new Set(LOCALES.map((locale) => buildJuvraEntries(locale).root.body)).size).toBe(LOCALES.length);
});

test('the sources of the worked example can be stored', () => {
  for (const { id, kind, lineKind, facts, record } of HISTORY_SEED_ENTRIES) {
    // Builds the stored element from the fields of the seed.
    const element = { version: 1, visibility: 'personal', kind, lineKind, facts };
    // Validation must return the record unchanged, so a dropped or altered field fails as well.
    expect(validateFunctionalRecord({ ...record, element }), id).toEqual({ ...record, element });
  }
});
