/*
 * Checks which cards a line gets, and in what order, by comparing their keys; nothing is drawn.
 * The helpers wrap an element 'x' as an item and build its reel against one shared source. A table
 * covers the kinds of element, and the tests after it cover other boards, the opening element of a
 * board and concepts.
 */
import { expect, test, vi } from 'vitest';
import type { BoardNode, NodeKind } from '../../model/board/types';
import { defaultLineWebsite } from '../../model/edit/line-sections';
import { functionDefinitions } from '../../model/graph/function-definitions';
import { DEFAULT_ELEMENT_PRESENTATION } from '../../model/records/element-presentation';
import { boardOf, element } from '../../testing/boards';
import type { ItemSource } from '../items/item-source';
import type { MapItem } from '../items/map-item';
import { nodeItem } from '../items/node-item';
import { buildLineReel } from './build-line-reel';

// Only `lang` exists on this `document`, so code that touches more of the page while the cards are
// built would fail here.
vi.stubGlobal('document', { documentElement: { lang: 'de' } });

/**
 * The defaults come first, so a case overrides just the fields that it names.
 */
const presented = (fields: object): Partial<BoardNode> => ({
  elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, ...fields },
});
const concept = functionDefinitions()[0]!;
const bound = { officialDefinitionId: concept.id };

const inner = boardOf('inner', [element('a'), element('b'), element('c')]);
/**
 * 'inner' and 'empty' are maps of this board without an element that opens them, so a case can
 * open them from 'x' through `submapId`.
 */
const board = boardOf('board', [element('note')], { maps: [inner, boardOf('empty', [])] });
const root = boardOf('root', [element('board', { submapId: 'board' }, 'map')], { maps: [board] });
/**
 * The cast lets the source hold just these fields; any other one reads as undefined.
 */
const source = {
  board,
  root,
  locale: 'de',
  folderPath: [],
  publicPath: [],
  siteItems: [],
  publicChildren: new Map(),
} as unknown as ItemSource;

const keysOf = (item: MapItem, owner?: BoardNode) => buildLineReel({ item, source, owner }).map(({ key }) => key);
const keysOfNode = (fields: Partial<BoardNode>, kind: NodeKind = 'note', home = board) =>
  keysOf(nodeItem(element('x', fields, kind), home, 'board'));

const part = (id: string) => ({ id, kind: 'link', title: id, url: 'https://a.example/' });
/**
 * The board holds a, b, c. `lineOrder: ['b']` moves b to the front, and the elements it doesn't
 * name follow in their own order.
 */
const refs = ['@ref:inner:b', '@ref:inner:a', '@ref:inner:c'];
const website = presented({ lineWebsite: defaultLineWebsite(element('x'), '') });

// The two rows with `website` differ in `bound` alone: once the element is tied to a concept, its
// own page gives way to the cards of that concept.
test.each<[string, Partial<BoardNode>, NodeKind, readonly string[]]>([
  ['a note', {}, 'note', ['x']],
  ['an order', { submapId: 'inner', ...presented({ lineOrder: ['b'] }) }, 'map', refs],
  [
    'a note that holds others',
    { body: 'Text', submapId: 'inner', ...presented({ lineOrder: ['b'] }) },
    'note',
    ['x', ...refs],
  ],
  ['an empty order', { submapId: 'empty' }, 'map', ['empty-order']],
  ['a web site with a board', { url: 'https://a.example/', submapId: 'empty' }, 'link', ['x']],
  ['an element with a page of its own', website, 'note', ['line-website']],
  ['a concept with a page of its own', { ...website, ...bound }, 'note', ['content', 'date', 'design']],
  ['a web site that was read', presented({ sourceLine: [part('1'), part('2')] }), 'link', ['source:1', 'source:2']],
  ['the messenger', presented({ nativeFunction: 'messenger' }), 'link', ['launch-preview']],
])('the line of %s holds its cards', (_name, fields, kind, keys) => {
  expect(keysOfNode(fields, kind)).toEqual(keys);
});

// 'gone' names no board, yet the line isn't an empty order: the element itself is the card.
test('elements of other boards show what they say', () => {
  expect(keysOfNode({ submapId: 'gone' }, 'map', inner)).toEqual(['@ref:inner:x']);
  expect(keysOfNode(bound, 'note', inner)).toEqual(['@ref:inner:x']);
});

// With the opening element as `owner`, the line lists the content of its board. The key is a plain
// 'note', as that board is the one on show.
test('the element that opens the board on show has the cards of that board', () => {
  const owner = root.nodes[0]!;
  expect(keysOf(nodeItem(owner, root, 'board'), owner)).toEqual(['note']);
});

// The concept's title is the second tag, so the match can't stop at the first. Without the tagged
// element, only the definition remains.
test('a concept shows what was filed under it', () => {
  const tagged = boardOf('board', [element('note', { tags: `garten, ${concept.title[1]}` })]);
  const item = { id: '@ruv:x', title: 'x', motif: 'element', catalog: { ...concept, modelId: undefined } };
  const view = { item, source: { ...source, board: tagged, root: tagged }, owner: undefined };
  expect(buildLineReel(view).map(({ key }) => key)).toEqual(['definition', 'ruv-priorities', 'note']);
  expect(keysOf(item)).toEqual(['definition']);
});
