/*
 * Checks how a public entry becomes an element of a board, and what a second import of the same
 * entry may change. Imports start from one shared empty root or from a small board with a single
 * element. importAtlasEntry returns a new root with the ref and the node, and the tests read the
 * stored record back through functionalRecordOf. Where a repeated import must change nothing, they
 * compare roots with toBe, so a root that is merely equal would fail.
 */
import { expect, test } from 'vitest';
import { SITE_ORIGIN } from '../../content/settings';
import { boardOf, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { describeInZones } from '../../testing/zones';
import type { AtlasEntry } from '../catalogue/atlas-entry';
import { buildJuvraEntries } from '../catalogue/juvra';
import { updateFunctionalRecord } from '../edit/update-record';
import type { ElementFact } from '../records/element-fact';
import { elementKey } from '../records/element-ref';
import { functionalRecordOf, functionalWorkspaceOf } from '../records/functional-workspace';
import { importAtlasEntry } from './take-atlas-entry';

const empty = frozen(boardOf('root', []));
const entry: AtlasEntry = {
  id: 'x',
  title: 'Ein Konzert',
  body: '',
  url: 'https://example.org/x',
  sourceURI: 'https://example.org/x',
  source: 'Verein',
  visibility: 'public',
  category: 'music',
  kind: 'event',
  language: 'de',
};
/**
 * A fact with a source and the origin "source", as validateAtlasEntry demands once an entry
 * carries facts.
 */
const eventAt = (value: string): ElementFact => ({
  property: 'eventAt',
  value,
  origin: 'source',
  confirmed: true,
  source: 'https://example.org/x',
});

test('the legal module is added once', () => {
  const { root: module } = buildJuvraEntries('de');
  const { root, ref, node } = importAtlasEntry(empty, 'law', module);
  expect(functionalRecordOf(root, ref).element).toMatchObject({
    importId: 'catalogue:korvo:juvra',
    kind: 'collection',
  });
  // The stored picture has a complete address that starts with the site's origin.
  expect(node.elementPresentation?.previewImage).toBe(`${SITE_ORIGIN}/plexa/assets/korvo-navigation/juvra.webp`);
  const again = importAtlasEntry(root, 'law', module);
  expect(again).toMatchObject({ ref, reused: true });
  // Identity and not equality: a repeated import that writes anything, even the same values, could
  // produce a new root.
  expect(again.root).toBe(root);
});

test('an entry keeps its facts, texts and language', () => {
  // The property is changed to "author", so the fact neither gives a date nor replaces the stored
  // language fact.
  const facts: ElementFact[] = [{ ...eventAt('2026-05-01'), property: 'author', value: 'Mira' }];
  const full: AtlasEntry = {
    ...entry,
    kind: 'product',
    contentType: 'product',
    facts,
    details: { amount: 12, currency: 'EUR' },
    metadata: { role: 'product' },
  };
  const { root, ref, node } = importAtlasEntry(empty, 'shopping', full);
  const record = functionalRecordOf(root, ref);
  expect(record).toMatchObject({ amount: 12, currency: 'EUR', mapline: { role: 'product' } });
  expect(record.element).toMatchObject({ contentType: 'product', originSource: 'Verein', kind: 'link' });
  // The entry's own fact and the language "de" stand side by side, because stored facts only give
  // way to entry facts of the same property.
  expect(record.element?.facts).toEqual(expect.arrayContaining([facts[0], expect.objectContaining({ value: 'de' })]));
  // Without a picture the patch leaves the presentation out altogether, so the node has no such
  // field.
  expect(node.elementPresentation).toBeUndefined();
});

describeInZones('an event', (zone) => {
  const moment = '2026-05-01T23:30:00.000Z';
  // In May, Berlin is two hours ahead of UTC, so 23:30 UTC on the 1st is 01:30 there on the 2nd.
  // In a zone where the day doesn't change, the 1st stays.
  const day = zone === 'Europe/Berlin' ? '2026-05-02' : '2026-05-01';

  test.each<[string, Partial<AtlasEntry>, start: string, moment?: string]>([
    ['has the day of its moment here', { moment }, day, moment],
    ['takes a day and a time from its facts', { facts: [eventAt(moment)] }, day, moment],
    ['takes only a day when they tell no more', { facts: [eventAt('2026-05-02')] }, '2026-05-02'],
    ['trusts its own date first', { date: '2026-05-03', facts: [eventAt(moment)] }, '2026-05-03'],
    ['has no day when its facts disagree', { facts: [eventAt('2026-05-01'), eventAt('2026-05-02')] }, ''],
  ])('%s', (_, fields, start, at) => {
    const { node } = importAtlasEntry(empty, 'music', { ...entry, ...fields });
    // A missing fourth column means that the node must have no moment, although the importer
    // passes an empty string for it when only the day is known.
    expect([node.start, node.moment]).toEqual([start, at]);
  });
});

test('an existing element with the address is reused unchanged', () => {
  // The element shares only its address with the entry and carries a text of the person's own,
  // which has to survive. The chosen category is still assigned.
  const own = element('own', { url: entry.url, text: 'Meins' }, 'link');
  const { root, ref, node, reused } = importAtlasEntry(boardOf('root', [own]), 'music', entry);
  expect({ ref, reused, text: node.text }).toEqual({
    ref: { boardId: 'root', nodeId: 'own' },
    reused: true,
    text: 'Meins',
  });
  expect(functionalWorkspaceOf(root).assignments).toEqual({ '["root","own"]': ['music'] });
});

test('an element derived from the entry is visible after the first visit', () => {
  const taken = importAtlasEntry(empty, 'music', entry);
  const derive = (sourceLocator: string) =>
    updateFunctionalRecord(taken.root, taken.ref, {
      element: { ...functionalRecordOf(taken.root, taken.ref).element!, sourceLocator },
    });
  // The locator is changed by hand first, because only an element whose locator begins with the
  // derived prefix takes this path. The part after the prefix, "x", stays the same.
  const visited = importAtlasEntry(derive('atlas-derived:x'), 'music', entry).root;
  expect(functionalRecordOf(visited, taken.ref).element?.sourceLocator).toBe('atlas-visit:x');
});

test('a new content type of an entry is added to its element, once', () => {
  // The first import has no content type, so the second one has something to add.
  const { root, ref } = importAtlasEntry(empty, 'websites', { ...entry, kind: 'article' });
  const taught: AtlasEntry = { ...entry, kind: 'article', contentType: 'article' };
  const next = importAtlasEntry(root, 'websites', taught);
  expect(functionalRecordOf(next.root, ref).element?.contentType).toBe('article');
  expect(functionalWorkspaceOf(next.root).assignments[elementKey(ref)]).toContain('bib');
  // The third import runs the routing again, and this must leave the root as it was.
  expect(importAtlasEntry(next.root, 'websites', taught).root).toBe(next.root);
});

test.each<[Partial<AtlasEntry>, string]>([
  [{ id: 'public-word-drift' }, 'atlas-order-standard-tool'],
  [{ facts: [{ ...eventAt('2026-05-01'), origin: 'user' }] }, 'atlas-fact-provenance'],
  [{ date: '2026-02-30' }, 'standard-date'],
])('an entry with %o is refused', (fields, code) => {
  // The bad date yields "standard-date" and not "atlas-date", since an entry without facts and
  // content type skips validateAtlasEntry and fails only when it is written.
  expect(outcome(() => importAtlasEntry(empty, 'music', { ...entry, ...fields }))).toBe(code);
});
