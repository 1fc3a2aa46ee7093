import { expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { findBoard } from '../board/board-path';
import type { BoardDocument, BoardNode, NodeKind } from '../board/types';
import { editRoot } from '../edit/edit-root';
import { addNode } from './add-node';
import { connectNodes } from './connect-nodes';
import { frameNodes } from './frame-nodes';

const elements = (count: number) => Array.from({ length: count }, (_, at) => element(`n${at}`));
const garden = (bed: BoardDocument) =>
  frozen(boardOf('garden', [element('portal', { submapId: bed.id }, 'map')], { maps: [bed] }));

const CENTRE = { x: 500, y: 350 };

function add(root: BoardDocument, boardId: string, kind: NodeKind, fields: Partial<BoardNode> = {}, point = CENTRE) {
  const { root: next, value: ref } = editRoot(root, (draft) =>
    addNode(draft, boardId, kind, fields, { point, locale: 'de' }),
  );
  const board = findBoard(next, ref.boardId)!;
  return { root: next, board, node: board.nodes.find(({ id }) => id === ref.nodeId)! };
}

test.each<[NodeKind, Partial<BoardNode>, Partial<BoardNode>]>([
  ['task', {}, { text: 'Aufgabe', x: 380, y: 265 }],
  ['task', { text: 'Gießen', x: 720, w: 240 }, { text: 'Gießen', x: 720, w: 240 }],
  ['symbol', { text: 'Blatt' }, { text: '', w: 120, h: 120 }],
  ['code', { body: 'x' }, { body: '', font: 'mono' }],
  ['list', {}, { body: '[ ] Notiz\n[ ] Aufgabe', h: 240 }],
  ['list', { body: '[x] Saat' }, { body: '[x] Saat' }],
  ['table', {}, { body: 'Titel | Status\nNotiz | Offen', w: 400 }],
  ['frame', { x: 5 }, { x: 175, y: 125 }],
])('a new %s with %o', (kind, fields, expected) => {
  expect(add(boardOf('garden', []), 'garden', kind, fields).node).toMatchObject(expected);
});

test('a frame is placed behind its elements, and nothing exceeds the board', () => {
  const root = frozen(boardOf('garden', elements(2), { snap: true }));
  const { board, node } = add(root, 'garden', 'frame', {}, { x: 1e9, y: 0 });
  expect(board.nodes.map(({ id }) => id)).toEqual([node.id, 'n0', 'n1']);
  expect(node.x).toBe(100_000);
  expect(add(root, 'garden', 'text').node.x % 24).toBe(0);
});

test('a map gets a sub-board', () => {
  const { board, node } = add(boardOf('garden', []), 'garden', 'map', { text: 'Beet', fill: '#ffffff' });
  expect(board.maps).toMatchObject([{ id: node.submapId, title: 'Beet' }]);
  expect(node).toMatchObject({ text: 'Beet', fill: '#ffffff' });
  expect(add(boardOf('garden', []), 'garden', 'map').board.maps![0]!.title).toBe('Ohne Titel');
});

test('only elements for the root may go to a storage board', () => {
  expect(add(frozen(boardOf('garden', elements(199))), 'garden', 'task').board.title).toBe('Sammlung');
  expect(outcome(() => add(garden(boardOf('bed', elements(200))), 'bed', 'task'))).toBe('limit');
  // A second card opens the order only from the same board.
  const full = garden(boardOf('bed', []));
  const cards = { ...full, nodes: [...full.nodes, ...elements(199)] };
  expect(outcome(() => add(cards, 'garden', 'map', { submapId: 'bed' }))).toBe('limit');
});

test('a connection is made once for each label', () => {
  const root = garden(boardOf('bed', elements(2)));
  const connect = (from: string, to: string, label: string, before = root) =>
    connectNodes(before, 'bed', { from, to, label, effect: '' });
  const once = connect('n0', 'n1', 'nährt');
  expect(findBoard(once, 'bed')!.edges).toMatchObject([
    { from: 'n0', to: 'n1', label: 'nährt', style: 'arrow', factors: { direction: 'supports' } },
  ]);
  expect(connect('n0', 'n1', 'nährt', once)).toBe(once);
  expect(findBoard(connect('n0', 'n1', 'stützt', once), 'bed')!.edges).toHaveLength(2);
  expect(outcome(() => connect('n0', 'n0', ''))).toBe('limit');
  expect(outcome(() => connect('n0', 'portal', ''))).toBe('limit');
});

test('a frame surrounds its elements, up to its maximum size', () => {
  const bed = boardOf('bed', [element('seed'), element('leaf', { x: 6000, y: 100 }), element('stone')]);
  const { root, frameId } = frameNodes(garden(bed), 'bed', ['seed', 'leaf'], 'Gruppe');
  const [frame, ...nodes] = findBoard(root, 'bed')!.nodes;
  expect(frame).toMatchObject({ id: frameId, kind: 'frame', text: 'Gruppe', x: -30, y: -60, w: 4000, h: 370 });
  expect(nodes.map(({ group }) => group)).toEqual([frameId, frameId, '']);
});
