import { expect, test } from 'vitest';
import type { ElementFact } from '../records/element-fact';
import type { AtlasEntry } from './atlas-entry';
import { groupAtlasPackages } from './atlas-packages';
import { type CatalogueHit, withHitTags } from './catalogue-hit';
import { OWN_SITE_ENTRY } from './own-site';
import { atlasEntryTags, entriesWithTag, searchCatalogueHits } from './search-hits';

const hit = (title: string, fields: Partial<CatalogueHit> = {}, scope = 'Anderes'): CatalogueHit =>
  withHitTags(
    {
      ...{ id: title, title, body: '', source: 'S', kind: 'element', date: '', place: '', keywords: [], children: [] },
      ...fields,
    },
    { scope },
  );

const topic = (value: string | number, confirmed = true): ElementFact => ({
  property: 'topic',
  value,
  origin: 'source',
  confirmed,
});
const entry = (body: string, ...facts: ElementFact[]) => ({ body, facts }) as Partial<AtlasEntry> as AtlasEntry;

const titlesFor = (hits: readonly CatalogueHit[], query: string) =>
  searchCatalogueHits(hits, query).map(({ title }) => title);

test('hits with a match closer to the title come first', () => {
  const hits = [
    hit('F', { body: 'Über Ströme' }),
    hit('E', { place: 'am Strom' }),
    hit('Der Strom'),
    hit('Tag', {}, 'Strom'),
    hit('Stromnetz'),
    hit('STRÖM'),
    hit('Nichts'),
  ];
  expect(titlesFor(hits, ' strom ')).toEqual(['STRÖM', 'Stromnetz', 'Tag', 'Der Strom', 'E', 'F']);
});

test('every word must match, and equal hits are sorted by title', () => {
  const hits = [hit('Zaun am Weg'), hit('Ampel am Weg'), hit('Weg', { date: '2026-01-01' })];
  expect(titlesFor(hits, 'weg am')).toEqual(['Ampel am Weg', 'Zaun am Weg']);
  expect(titlesFor(hits, '#zeit-offen')).toEqual(['Ampel am Weg', 'Zaun am Weg']);
  expect(titlesFor(hits, '#Zeit-offen ampel')).toEqual(['Ampel am Weg']);
  expect(titlesFor([hit('Die Brücke'), hit('مدينة')], 'bruecke')).toEqual(['Die Brücke']);
  expect(titlesFor([hit('Die Brücke'), hit('مدينة')], 'المدينة')).toEqual(['مدينة']);
  expect(['', ' ', '#', '#weg-'].map((query) => titlesFor(hits, query).length)).toEqual([0, 0, 0, 1]);
});

test('a hit is found by each of its tags, regardless of the spelling', () => {
  const written = hit('A', { entry: entry('Sieh #Küste, nicht Gras#Halm', topic(7), topic('Moor', false)) });
  expect(atlasEntryTags(written)).toEqual([...written.tags.map(({ value }) => value), '7', 'Küste']);
  const post = hit('Beitrag', { kind: 'post' });
  const hits = [written, post, hit('B', {}, 'Social')];
  expect(entriesWithTag(hits, ' #KÜSTE ')).toEqual([written]);
  expect(entriesWithTag(hits, '#kuste')).toEqual([written]);
  expect(entriesWithTag(hits, 'SOCIAL').map(({ title }) => title)).toEqual(['Beitrag', 'B']);
  expect(entriesWithTag(hits, '#')).toEqual([]);
});

test('packages are grouped by matching words', () => {
  const film = hit('film', { kind: 'medium', entry: entry('', topic('Ordnung')) });
  const both = hit('both', { entry: entry('', topic('ordnung'), topic(' ')) });
  const series = hit('bib-packet:stein-und-weg', { children: ['film', 'both', 'gone', 'bib-packet:stein-und-weg'] });
  const empty = hit('bib-packet:ruv', { children: ['gone'] });
  const law = hit('korvo:juvra', { children: ['both'] });
  const site = hit(OWN_SITE_ENTRY.id);
  const all = [empty, site, law, series, film, both];
  const { packages, grouped, membersByWork, members } = groupAtlasPackages(new Map(all.map((one) => [one.id, one])));
  expect(packages).toEqual([series, law, site]);
  expect(membersByWork.get(series.id)).toEqual([series, both, film]);
  expect([...members.keys()].sort()).toEqual(
    ['bib-packet:stein-und-weg', site.id, 'both', 'film', 'korvo:juvra'].sort(),
  );
  expect(Object.fromEntries(grouped)).toEqual({
    lines: { word: 'Lines', packages },
    ordnung: { word: 'ordnung', packages: [series, law] },
    medien: { word: 'Medien', packages: [series] },
  });
});
