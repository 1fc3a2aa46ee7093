import { expect, test } from 'vitest';
import { STANDARD_ORDER_KEYS, type StandardOrderKey } from '../../content/categories/standard-order-keys';
import { boardOf, element, frozen, projectOf } from '../../testing/boards';
import type { BoardDocument, BoardNode, NodeKind } from '../board/types';
import { installEntry } from '../catalogue-import/install-entry';
import { addElement } from '../edit/create-element';
import { editRoot } from '../edit/edit-root';
import { elementEntries } from '../edit/element-index';
import { setStandardRecord } from '../element/standard-record';
import { websiteCatalogue } from '../public-map/websites';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';
import { type ElementRef, elementKey } from '../records/element-ref';
import type { MainmapDocument } from '../records/map/mainmap-document';
import type { StandardRecord } from '../records/standard-record';
import { writeToolResult } from '../tool-records/write-tool-result';
import { isInStandardOrder, membersOfStandardOrder, standardCandidates, withoutFieldsOf } from './standard-orders';

const photo = { id: 'photo', name: 'Foto.png', mime: 'image/png', src: 'data:image/png;base64,iVBORw0KGgo=' };
const looks = (fields: object) => ({ elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, ...fields } });
const refTo = (nodeId: string, boardId = 'root'): ElementRef => ({ boardId, nodeId });

function projectWith(
  node: BoardNode,
  record: StandardRecord = {},
  mainmap: Partial<MainmapDocument> = {},
): BoardDocument {
  const records = { [elementKey(refTo(node.id))]: record };
  return boardOf('root', [node], {
    assets: { photo },
    mainmap: { version: 1, theme: 'cream', standardOrders: { version: 1, records }, ...mainmap },
  });
}

const ordersOf = (root: BoardDocument) =>
  STANDARD_ORDER_KEYS.filter((key) => isInStandardOrder(root, key, elementEntries(root)[0]!));

test.each<[string, NodeKind, Partial<BoardNode>, StandardRecord, StandardOrderKey[]]>([
  ['a note', 'note', {}, {}, ['inbox', 'notes']],
  ['a note about a book', 'note', { bib: { id: 'b', page: '1', section: '' } }, {}, ['inbox', 'knowledge']],
  ['a note that is a tool', 'note', looks({ role: 'tool' }), {}, ['inbox', 'notes', 'apps']],
  ['a contact', 'note', {}, { contact: { email: 'a@example.org' } }, ['inbox', 'contacts']],
  ['a task for a day', 'task', { start: '2026-03-01' }, {}, ['inbox', 'tasks', 'calendar']],
  ['a picture', 'image', { assetId: 'photo' }, {}, ['inbox', 'files', 'media']],
  ['a file that has no data here', 'text', { assetId: 'constructor' }, {}, ['inbox', 'notes']],
  ['a link', 'link', { url: 'https://example.org/' }, {}, ['inbox', 'links']],
  ['a link that is an app', 'link', { url: 'https://example.org/' }, { categories: ['apps'] }, ['apps']],
  [
    'an app of the device',
    'link',
    { url: 'https://a.org/', ...looks({ devicePackage: 'a.b' }) },
    {},
    ['inbox', 'apps'],
  ],
  ['the magazine', 'link', { url: 'https://a.org/sittra/sittra-s01-e01.pdf' }, {}, ['inbox', 'knowledge', 'links']],
  ['a plan', 'symbol', {}, { goal: 'Umzug' }, ['inbox', 'projects']],
  ['a thought about another element', 'note', { noteFor: { board: 'root' } }, {}, []],
  ['a thought that was filed', 'note', { noteFor: { board: 'root' } }, { categories: ['tasks'] }, ['tasks']],
])('%s belongs where it should', (_, kind, fields, record, orders) => {
  expect(ordersOf(projectWith(element('x', fields, kind), record))).toEqual(orders);
});

test.each<StandardRecord>([
  { goal: 'Umzug', milestones: [{ id: 'a', title: 'Streichen', done: false }] },
  { contact: {} },
  { message: {} },
  { finance: { amount: 5 } },
  { inventory: {} },
  { place: {} },
])('who takes an element with %j out of its order finds it there no longer', (fields) => {
  const root = projectWith(element('x', {}, 'symbol'), fields);
  const [, order] = ordersOf(root);
  expect(ordersOf(setStandardRecord(root, refTo('x'), { categories: [order!], favorite: true }))).toEqual([order]);
  expect(ordersOf(setStandardRecord(root, refTo('x'), withoutFieldsOf([order!])))).toEqual(['inbox']);
});

test('the inbox contains unfiled elements of the root', () => {
  const node = element('x');
  const heldBy = (scope: string) =>
    ordersOf(projectWith(node, {}, { priorityScopes: { [scope]: { refs: [refTo('x')], ids: [] } } }));
  expect(heldBy('root')).toContain('inbox');
  expect(heldBy('korvo:my-elements:sort')).toContain('inbox');
  expect(heldBy('my-category')).not.toContain('inbox');
  expect(heldBy('@standard:finance')).toEqual(['notes', 'finance']);
  expect(ordersOf(projectWith(node, {}, { centerId: 'x' }))).toEqual([]);

  const below = boardOf('below', [element('deep')]);
  const root = boardOf('root', [element('portal', { submapId: 'below', locked: true }, 'map')], { maps: [below] });
  expect(membersOfStandardOrder(root, 'inbox').map(({ node }) => node.id)).toEqual(['portal']);
  expect(membersOfStandardOrder(root, 'notes').map(({ node }) => node.id)).toEqual(['deep']);
});

test('what came with a tool’s result or with a web site of the catalogue is listed as that', () => {
  const namesIn = (root: BoardDocument, order: StandardOrderKey) =>
    membersOfStandardOrder(root, order).map(({ node }) => node.text);
  const result = writeToolResult(boardOf('root', []), {
    title: 'Stuhl',
    body: '',
    source: 'korvo:material:process',
    children: [{ title: 'Woraus es besteht', body: 'Buche' }],
  });
  const own = addElement(result.root, 'notes', { text: 'Leim kaufen' });
  expect(namesIn(own.root, 'notes')).toEqual(['Leim kaufen']);

  const [site] = websiteCatalogue();
  const kept = editRoot(boardOf('root', []), (draft) => installEntry(draft, site!, new Map()));
  expect(namesIn(kept.root, 'links')).toEqual([site!.title]);
  const below = kept.root.maps![0]!;
  const link = element('mine', { text: 'Meine Seite', url: 'https://example.org/' }, 'link');
  const more = { ...kept.root, maps: [{ ...below, nodes: [...below.nodes, link] }] };
  expect(namesIn(more, 'links')).toEqual([site!.title, 'Meine Seite']);
});

test('a folder of the reading desk is listed once, and not with its map', () => {
  const functionalMap = { version: 1, profile: 'bib', context: refTo('folder') } as const;
  const root = projectOf({ folder: {}, map: { record: { functionalMap } } });
  expect(standardCandidates(root).map(({ node }) => node.id)).toEqual(['folder']);
});

test('elements on storage boards are in the inbox, without the portal of their board', () => {
  const full = frozen(
    boardOf(
      'root',
      Array.from({ length: 199 }, (_, at) => element(`n${at}`)),
    ),
  );
  const { root, node } = addElement(full, 'notes', { text: 'Neu' });
  const inbox = membersOfStandardOrder(root, 'inbox');
  expect(inbox).toHaveLength(200);
  expect(inbox.at(-1)!.node).toBe(node);
  expect(standardCandidates(root)).toHaveLength(200);
});

test('archived elements are only listed on request', () => {
  const root = projectWith(element('x'), { archived: true });
  expect(membersOfStandardOrder(root, 'notes')).toEqual([]);
  expect(membersOfStandardOrder(root, 'notes', true)).toHaveLength(1);
});
