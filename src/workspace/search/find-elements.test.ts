import { expect, test } from 'vitest';
import { catalogueHits } from '../../model/catalogue/catalogue-index';
import { searchCatalogueHits } from '../../model/catalogue/search-hits';
import { collectAtlasHit } from '../../model/catalogue-import/collect-atlas-hit';
import { setArchived } from '../../model/element/marks';
import { setStandardRecord } from '../../model/element/standard-record';
import { boardOf, element, projectOf } from '../../testing/boards';
import { elementNotes } from '../../ui/records/element-notes';
import { findElements, takenHits } from './find-elements';

test('finds elements that contain all words, with matching titles first', () => {
  const root = projectOf(
    {
      schere: { node: { text: 'Schere', body: 'Für den Gárten am Haus' }, categories: ['notes'] },
      haus: { node: { text: 'Gartenhaus' }, categories: ['notes'] },
      brot: { node: { text: 'Brot', personalNotes: 'Mit Kümmel' }, categories: ['notes'] },
      auszug: {
        node: { text: 'Auszug' },
        record: {
          element: {
            version: 1,
            kind: 'text',
            visibility: 'personal',
            importId: 'bib-note:root:n',
            sourceLocator: 'page:2',
            quote: 'Die Kaution',
          },
        },
        categories: ['notes'],
      },
      brief: {
        node: { text: 'Lindenstraße 5', assetId: 'file' },
        record: { element: { version: 1, kind: 'document', visibility: 'personal', extractedText: 'Einen Zaun' } },
        categories: ['notes'],
      },
    },
    { assets: { file: { id: 'file', name: 'brief.txt', mime: 'text/plain', src: 'data:text/plain;base64,QQ==' } } },
  );
  const titles = (query: string) => findElements(root, query, []).map(({ title }) => title);
  expect(titles('haus  GARTEN')).toEqual(['Gartenhaus', 'Schere']);
  expect(titles('garten brot')).toEqual([]);
  expect(titles('kümmel')).toEqual(['Brot']);
  expect(titles('brief zaun')).toEqual(['Lindenstraße 5']);
  expect(titles('kaution')).toEqual(['Auszug']);
  expect(titles('LINDENSTRASSE')).toEqual(['Lindenstraße 5']);
});

test('finds names that the app has given also as they are shown in another language', () => {
  const root = projectOf({ Sammlung: { categories: ['notes'] }, Notiz: { categories: ['notes'] } });
  const titles = (query: string) => findElements(root, query, []).map(({ title }) => title);
  expect([titles('collection'), titles('ملاحظة')]).toEqual([['Sammlung'], ['Notiz']]);
});

test('finds what was recorded in the app by all that people call it, also after it got a name', () => {
  const name = 'Plexa-1798276445120.webm';
  const assets = { sound: { id: 'sound', name, mime: 'audio/webm', src: 'data:audio/webm;base64,QQ==' } };
  const root = projectOf({ regal: { node: { text: 'Idee fürs Regal', kind: 'audio', assetId: 'sound' } } }, { assets });
  const found = (query: string) => findElements(root, query, []).length;
  expect(['Sprachnotiz', 'Tonaufnahme', 'voice note', 'تسجيل صوتي', 'Foto'].map(found)).toEqual([1, 1, 1, 1, 0]);
});

test('reads what a tool has stored without the names of its fields', () => {
  const body = JSON.stringify({ version: 1, kind: 'visual', title: 'Krug', steps: [{ body: 'Ton kneten' }] });
  const root = projectOf({ krug: { node: { text: 'Krug', body }, categories: ['notes'] } });
  expect(findElements(root, 'Kind', [])).toEqual([]);
  expect(findElements(root, 'kneten', [])).toHaveLength(1);
});

test('finds contacts by what the list of contacts knows, and puts the element with that very name first', () => {
  const contact = { organization: 'Haus am See', email: 'anne@see.example', phone: '06 12 34 56 78' };
  const root = projectOf({ 'Brief an Anne': { categories: ['notes'] }, Anne: { categories: ['notes'] } });
  const known = setStandardRecord(root, { boardId: 'root', nodeId: 'Anne' }, { contact });
  const titles = (query: string) => findElements(known, query, []).map(({ title }) => title);
  expect(titles('anne@see')).toEqual(['Anne']);
  expect(titles('am see')).toEqual(['Anne']);
  expect(titles('0612345678'), 'without the blanks').toEqual(['Anne']);
  expect(titles('06 12 34')).toEqual(['Anne']);
  expect(titles('anne ')).toEqual(['Anne', 'Brief an Anne']);
});

test('finds an order once, by the card with which it was made', () => {
  const nodes = [{}, { customElement: true }].map((made, at) =>
    element(`card ${at}`, { text: 'Haus', submapId: 'house', ...made }, 'map'),
  );
  const found = findElements(boardOf('root', nodes, { maps: [boardOf('house', [])] }), 'Haus', []);
  expect(found.map(({ ref }) => ref.nodeId)).toEqual(['card 1']);
});

test('finds folders of the table with their contents', () => {
  const members = ['brot', 'milch'].map((nodeId) => ({ boardId: 'root', nodeId }));
  const view = { work: null, members, excluded: [] };
  const root = projectOf({
    brot: { categories: ['notes'] },
    milch: { categories: ['notes'] },
    einkauf: { record: { orderFolder: { work: null }, orderFolderViews: [view] } },
  });
  const [folder, ...others] = findElements(root, 'Einkauf', []);
  expect(others).toEqual([]);
  expect(elementNotes(folder!, undefined, 'de')).toEqual(['Ordner', '2 Elemente']);
});

test('elements added from the catalogue are found by the catalogue’s words too', () => {
  const hits = searchCatalogueHits(catalogueHits('de').values(), 'Recht');
  const hit = hits.find(({ title }) => title.includes('Diebstahl'))!;
  const { root, ref } = collectAtlasHit(boardOf('root', []), hit, [], 'de');
  expect(findElements(root, 'Recht', hits).map(({ title }) => title)).toEqual([hit.title]);
  const archived = setArchived(root, ref, true);
  expect(takenHits(archived).has(hit.id)).toBe(false);
  expect(findElements(archived, hit.title, []).map(({ title }) => title)).toEqual([hit.title]);
});

test('every element added from the catalogue is recognised', () => {
  const hits = catalogueHits('de');
  const missing = [...hits.values()].filter((hit) => {
    const { root } = collectAtlasHit(boardOf('root', []), hit, [], 'de');
    return !takenHits(root).has(hit.id);
  });
  expect(missing.map(({ id }) => id)).toEqual([]);
});
