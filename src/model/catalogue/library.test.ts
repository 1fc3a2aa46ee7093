import { describe, expect, it, test } from 'vitest';
import { AUTHORED_FUNCTION_MODELS } from '../../content/concepts/function-models';
import { LIBRARY_PACKETS } from '../../content/library/packets';
import { SERIES_VIDEOS, seriesVideoConceptId } from '../../content/library/series-videos';
import type { AtlasVolume } from '../../content/library/volume';
import { ATLAS_VOLUMES } from '../../content/library/volumes';
import { SITE_ORIGIN } from '../../content/settings';
import { createBoard } from '../board/create';
import { isMagazineSource } from '../pictures/magazine';
import { elementKey } from '../records/element-ref';
import { patchMainmap } from '../records/map/mainmap-document';
import { validateAtlasEntry } from './atlas-entry';
import {
  atlasVolumeId,
  collectionConceptIds,
  findAtlasVolume,
  findLibraryPacket,
  packetAtlasEntry,
  packetShortLabel,
  packetVideoRelations,
  selectPacketVolumes,
  volumeAtlasEntry,
  volumeTag,
} from './library';

const [RUV, SERIES] = LIBRARY_PACKETS as [(typeof LIBRARY_PACKETS)[0], (typeof LIBRARY_PACKETS)[0]];
const count = (fields: Partial<AtlasVolume>) =>
  ATLAS_VOLUMES.filter((volume) => Object.entries(fields).every(([name, value]) => volume[name as 'key'] === value))
    .length;

test('the library is complete, without repeated places', () => {
  const shelves = ['Ruv', 'Zov', 'Sprache'] as const;
  const languages = ['de', 'en', 'tr', 'ar'] as const;
  expect(shelves.map((category) => count({ category }))).toEqual([16, 21, 2]);
  expect(LIBRARY_PACKETS.map(({ id }) => count({ packet: id }))).toEqual([29, 10]);
  expect(languages.map((language) => count({ language }))).toEqual([29, 8, 1, 1]);
  for (const field of ['key', 'url', 'cover', 'priority'] as const) {
    expect(new Set(ATLAS_VOLUMES.map((volume) => volume[field])).size).toBe(ATLAS_VOLUMES.length);
  }
});

// Texts, readers and stored elements depend on these values.
test.each([
  ['ruv-gesamt', '/works/ruv-gesamtausgabe-de-2026-10-14.pdf', 'ruv-gesamt'],
  ['ruv-gesamt-en', '/works/ruv-gesamtausgabe-en-2026-10-14.pdf', 'ruv-gesamt'],
  ['ruv-gesamt-tr', '/works/ruv-gesamtausgabe-tr-2026-10-14.pdf', 'ruv-gesamt'],
  ['ruv-gesamt-ar', '/works/ruv-gesamtausgabe-ar-2026-10-14.pdf', 'ruv-gesamt'],
  ['ruv-buch-eins', '/works/ruv-buch-eins.pdf', 'ruv-buch-eins'],
  ['ruv-lektueren', '/works/ruv-lektueren.pdf', 'ruv-lektueren'],
  ['ruv-review', '/works/ruv-review.pdf', 'ruv-review'],
  ['buch-der-wege', '/works/das-buch-der-wege.pdf', 'buch-der-wege'],
  ['sittra', '/sittra/sittra-s01-e01.pdf', 'sittra'],
  ['sommer-im-boden-en', '/works/bib-editions/sommer-im-boden-en.pdf', 'sommer-im-boden'],
])('%s is in its place', (key, url, editionGroup) => {
  expect(ATLAS_VOLUMES.find((volume) => volume.key === key)).toMatchObject({ url, editionGroup });
});

test('function models name a page of a volume', () => {
  const astray = AUTHORED_FUNCTION_MODELS.filter(
    ({ source, page }) => !ATLAS_VOLUMES.some(({ url, pages }) => url === source && page <= pages),
  );
  expect(astray).toEqual([]);
});

describe('one edition of each work', () => {
  const languages = (language: string, atlasIds?: string[]) =>
    selectPacketVolumes(RUV, language, atlasIds).map((volume) => volume.language);

  it('is the one in the language, else the German one, in the order of the library', () => {
    expect(selectPacketVolumes(RUV, 'en').map(({ key }) => key)).toEqual([
      'ruv-gesamt-en',
      ...['ruv-grundlagen', 'ruv-anwendungen', 'ruv-bedeutung', 'ruv-gestaltung', 'atlas-math-foundations'],
      ...['dictra', 'dictra-bewegung'],
      ...['ordnung-am-tag', 'nachbar-keine-adresse', 'zahlen-erzaehlen'],
      ...['zuhoeren-antwort', 'ein-wort-wiegt', 'stille-im-haus'],
      ...['gute-frage-anfang-en', 'feierabend-am-morgen-en', 'bild-kein-beweis-en'],
      ...['sommer-im-boden-en', 'teilen-statt-halbieren-en', 'warum-reparieren-en'],
    ]);
    expect(new Set(languages('fr'))).toEqual(new Set(['de']));
    expect(languages('tr').filter((language) => language !== 'de')).toEqual(['tr']);
  });

  it('comes from the given volumes alone', () => {
    expect(languages('en', ['atlas-volume:ruv-gesamt-ar', 'atlas-volume:velkar'])).toEqual(['ar']);
  });
});

test('volumes and packets are found by the ids of their elements and entries', () => {
  expect(ATLAS_VOLUMES.filter((volume) => findAtlasVolume(atlasVolumeId(volume)) !== volume)).toEqual([]);
  expect(findAtlasVolume('atlas-math-foundations')?.key).toBe('atlas-math-foundations');
  expect(['bib-packet:ruv', 'catalogue:bib-packet:ruv', 'ruv'].map(findLibraryPacket)).toEqual([RUV, RUV, undefined]);
});

test('a packet has a short name until a person renames it', () => {
  const id = 'bib-packet:stein-und-weg';
  expect(['Stein und Weg', 'Meine Reihe'].map((title) => packetShortLabel(id, title))).toEqual(['SuW', 'Meine Reihe']);
});

test('every volume and packet can be published in the atlas', () => {
  const entries = [
    ...ATLAS_VOLUMES.map(volumeAtlasEntry),
    ...LIBRARY_PACKETS.map((packet) => packetAtlasEntry(packet, 'ar')),
  ];
  const published = entries.map((entry) => ({ ...entry, image: SITE_ORIGIN + entry.image }));
  expect(entries.map(validateAtlasEntry)).toEqual(published);
  expect(volumeAtlasEntry(findAtlasVolume('atlas-volume:velkar')!)).toMatchObject({
    url: `${SITE_ORIGIN}/works/velkar.pdf`,
    source: 'Stein und Weg',
    body: expect.stringMatching(/^Das zweite Werk\n.*\n.*\n#Ziel$/),
  });
});

test('elements of the magazine are recognised by source or address', () => {
  const elements: [source?: string, url?: string][] = [
    ['korvo:system:sittra'],
    ['korvo:sittra-date'],
    [`${SITE_ORIGIN}/projekte/sittra?item=sittra-page-5`],
    ['', `${SITE_ORIGIN}/sittra/sittra-s01-e01.pdf#page=3`],
    ['Sittra', `${SITE_ORIGIN}/sittra`],
    [],
  ];
  expect(elements.map((element) => isMagazineSource(...element))).toEqual([true, true, true, true, false, false]);
});

test('a volume without a topic uses that of its shelf', () => {
  const shelf = { key: 'dictra', tag: '', sub: 'Wörterbücher' };
  expect([shelf, { ...shelf, key: 'sittra' }, { ...shelf, tag: 'Wort' }].map(volumeTag)).toEqual([
    'Wörterbücher',
    'Moral',
    'Wort',
  ]);
});

test('the series packet adds the videos that its element lacks', () => {
  const concepts = SERIES_VIDEOS.map(({ id }) => seriesVideoConceptId(id));
  const root = createBoard('Projekt');
  const ref = { boardId: root.id, nodeId: 'packet' };
  const missing = packetVideoRelations(SERIES, 'https://a.example/', new Set(concepts.slice(1)));
  expect(missing).toMatchObject([{ type: 'collection', conceptId: concepts[0], confirmed: true }]);
  expect(packetVideoRelations(SERIES, '', new Set(concepts))).toEqual([]);
  expect(packetVideoRelations(RUV, '', new Set())).toEqual([]);

  expect(collectionConceptIds(root, ref)).toBeUndefined();
  const relations = [...missing, { ...missing[0]!, type: 'related' as const, conceptId: 'other' }];
  const records = {
    [elementKey(ref)]: { element: { version: 1, kind: 'collection', visibility: 'personal', relations } as const },
  };
  const functionalWorkspace = { version: 1, visible: [], assignments: {}, records } as const;
  const mainmap = patchMainmap(undefined, { functionalWorkspace });
  expect(collectionConceptIds({ ...root, mainmap }, ref)).toEqual([concepts[0]]);
});
