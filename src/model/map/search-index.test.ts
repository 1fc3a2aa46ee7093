import { expect, test } from 'vitest';
import { localDateOf } from '../../base/dates';
import { createBoard, createNode } from '../board/create';
import type { BoardDocument, BoardNode } from '../board/types';
import { STORAGE_FRAME_SOURCE } from '../edit/storage-boards';
import { setStandardRecord } from '../element/standard-record';
import { buildSearchIndex, type SearchEntry } from './search-index';

const note = (id: string, text: string, fields: Partial<BoardNode> = {}): BoardNode => ({
  ...createNode('note', 0, 0, { text, ...fields }),
  id,
});

const board = (id: string, nodes: BoardNode[], maps: BoardDocument[] = []): BoardDocument => ({
  ...createBoard(id),
  id,
  nodes,
  maps,
});

/** The second board is a copy of the first: its elements have the same ids. */
const root = board(
  'projekt',
  [
    note('1', 'Käse für Ute', { body: 'Vom Markt', tags: 'einkauf' }),
    note('2', 'Markt', { url: 'https://markt.example/' }),
    note('3', 'Wochenmarkt und Markttag'),
    note('lager', 'Ablage', { kind: 'map', submapId: 'ablage', source: STORAGE_FRAME_SOURCE }),
  ],
  [
    board('garten', [note('a', 'Dahlien teilen')]),
    board('garten-2', [note('a', 'Dahlien teilen')]),
    board('ablage', [note('5', 'Gartenschere')]),
  ],
);

/** The third element is also a contact. */
const withContact = setStandardRecord(
  root,
  { boardId: 'projekt', nodeId: '3' },
  { contact: { email: 'ute@post.example', phone: '0151 234 567' } },
);

const titles = (entries: readonly SearchEntry[]) => entries.map(({ title }) => title);
const localTitles = (query: string, from = withContact) =>
  titles(buildSearchIndex(from, query).filter(({ kind }) => kind === 'local'));

test.each([
  ['ute KASE', ['Käse für Ute']],
  ['einkauf markt', ['Käse für Ute']],
  ['kase dahlien', []],
  ['markt.example', ['Markt']],
  ['Markt', ['Markt', 'Wochenmarkt und Markttag', 'Käse für Ute']],
  ['ute@post', ['Wochenmarkt und Markttag']],
  ['0151234567', ['Wochenmarkt und Markttag']],
  ['gartenschere', ['Gartenschere']],
  ['ablage', []],
  ['planer', ['Planer']],
])('"%s" finds %j', (query, expected) => {
  expect(localTitles(query)).toEqual(expected);
});

test('elements of copied boards are told apart', () => {
  const found = buildSearchIndex(root, 'dahlien teilen').filter(({ nodeId }) => nodeId === 'a');
  expect(found.map(({ boardId }) => boardId).sort()).toEqual(['garten', 'garten-2']);
  expect(new Set(found.map(({ id }) => id)).size).toBe(2);
});

test('a cleared workspace hides the parts of the map and what it has put aside', () => {
  const cleanStart = {
    version: 1 as const,
    bibCategoryId: 'bib',
    hiddenRefs: [{ boardId: 'projekt', nodeId: '2' }],
    previousCategories: { version: 1 as const, order: [], hidden: [], custom: [] },
  } as unknown as NonNullable<BoardDocument['mainmap']>['cleanStart'];
  const cleared = (active?: boolean): BoardDocument => ({
    ...root,
    mainmap: { version: 1, theme: 'cream', cleanStart: { ...cleanStart!, ...(active !== undefined && { active }) } },
  });
  expect(localTitles('markt', cleared())).toEqual(['Wochenmarkt und Markttag', 'Käse für Ute']);
  expect(localTitles('planer', cleared())).toEqual([]);
  expect(localTitles('markt', cleared(false))[0]).toBe('Markt');
  expect(localTitles('planer', cleared(false))).toEqual(['Planer']);
});

test('the catalogue follows, and the list ends after 70 entries', () => {
  const wikipedia = buildSearchIndex(root, 'wikipedia')[0];
  expect(wikipedia).toMatchObject({ title: 'Wikipedia', kind: 'public', id: `public:${wikipedia?.element?.id}` });
  expect(titles(buildSearchIndex(root, 'werkstatt'))).toContain('Werkstatt');
  expect(titles(buildSearchIndex(root, 'sprachvergleich'))).toEqual(['Sprachvergleich']);
  for (const project of ['Nelu', 'Juvra']) expect(titles(buildSearchIndex(root, project))).toContain(project);
  const many = Array.from({ length: 90 }, (_, at) => note(`n${at}`, at === 89 ? 'Zettel' : `Zettel ${at}`));
  const today = note('today', 'Heute', { body: 'Auf dem Zettel stand Brot', start: localDateOf(Date.now()) });
  const old = { ...board('projekt', [...many, today]), createdAt: '2020-05-01T08:00:00.000Z' };
  const found = buildSearchIndex(old, 'zettel');
  expect(found).toHaveLength(70);
  expect(found[0]?.title).toBe('Zettel');
  expect(titles(found.slice(0, 30))).toContain('Heute');
});
