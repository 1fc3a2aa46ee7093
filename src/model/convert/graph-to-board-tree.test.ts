import { expect, test } from 'vitest';
import { createBoard, createNode } from '../board/create';
import type { BoardAsset, BoardDocument, BoardEdge, BoardNode } from '../board/types';
import type { ProjectGraph } from '../graph/types';
import { elementKey } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import { boardTreeToGraph } from './board-tree-to-graph';
import { graphToBoardTree } from './graph-to-board-tree';

const board = (id: string, fields: Partial<BoardDocument> = {}): BoardDocument => ({
  ...createBoard(id),
  id,
  ruvHistory: [],
  ...fields,
});
const node = (id: string, fields: Partial<BoardNode> = {}) => createNode('note', 10, 20, { id, text: id, ...fields });
const edge = (id: string, from: string, to: string, fields: Partial<BoardEdge> = {}): BoardEdge => ({
  ...{ id, from, to, label: '', effect: '', source: '', style: 'pulse', color: '#000000', width: 1, date: '' },
  ...fields,
});
const file = (id: string, data: string): BoardAsset => ({
  id,
  name: id,
  mime: 'image/png',
  src: `data:image/png;base64,${data}`,
});

/** Moves nodes of the graph to other orders. */
const moved = (graph: ProjectGraph, memberships: Record<string, string>): ProjectGraph => ({
  ...graph,
  structure: { ...graph.structure!, memberships: { ...graph.structure?.memberships, ...memberships } },
});
const idsOn = (one: BoardDocument | undefined) => one?.nodes.map(({ id }) => id);

test('a file without boards becomes a new project', () => {
  const root = graphToBoardTree({
    nodes: [
      { id: 'a', label: 'A', kind: 'task', x: 10, y: 20, notes: 'N', date: '2026-01-02', group: 'Küche' },
      { id: 'b', label: 'B', annotationOf: 'a' },
    ],
    relations: [{ from: 'a', to: 'b', flowPort: 'Out' }],
  });
  expect(root).toMatchObject({ title: 'Importierte Ordnung', id: root.ruvCore?.id, ruvHistory: [] });
  expect(root.nodes).toMatchObject([
    {
      id: 'a',
      kind: 'task',
      x: 100,
      y: 200,
      text: 'A',
      body: 'N',
      start: '2026-01-02',
      ruvKind: 'task',
      ruvGroup: 'Küche',
    },
    { id: 'b', kind: 'note', x: 200, y: 200, text: 'B', source: 'Import', noteFor: { board: root.id, element: 'a' } },
  ]);
  const look = { style: 'curve', color: '#D99516', width: 2, label: 'verbunden mit' };
  expect(root.edges).toMatchObject([{ from: 'a', to: 'b', ...look }]);
  expect(root.edges[0]).not.toHaveProperty('flowPort');
});

test('the boards only change where the graph has changed', () => {
  const nodes = [node('a', { start: '2026-01-01', end: '2026-01-05', moment: '2026-01-01T09:00:00.000Z' }), node('b')];
  const root = board('root', { nodes, edges: [edge('e', 'a', 'b')] });
  const graph = boardTreeToGraph(root);
  const change = { label: 'neu', status: 'erledigt', date: '2026-01-03', x: 7, personalNotes: 'p' };
  const back = graphToBoardTree({
    ...graph,
    nodes: [{ ...graph.nodes[0], ...change }, graph.nodes[1]],
    relations: [{ ...graph.relations[0], effect: 'mehr' }],
  });
  const { moment: _, ...rest } = nodes[0]!;
  const followed = {
    text: 'neu',
    status: 'done',
    start: '2026-01-03',
    x: 70,
    personalNotes: 'p',
    reminderEnabled: false,
  };
  expect(back.nodes).toEqual([{ ...rest, ...followed }, nodes[1]]);
  expect(back.nodes[1]).toBe(nodes[1]);
  expect(back.edges).toEqual([{ ...root.edges[0], effect: 'mehr' }]);
});

test('a moved element keeps its files, its records and the notes about it', () => {
  const version = { id: 'v', mime: 'image/png', name: 'v', createdAt: '2026-01-01T00:00:00Z', assetId: 'old' };
  const element = { version: 1, kind: 'image', visibility: 'personal', versions: [version] } as const;
  const page = {
    version: 1,
    kind: 'document',
    visibility: 'personal',
    sourceURI: 'korvo:asset:now',
    sourceRef: { boardId: 'root', nodeId: 'a' },
  } as const;
  const records: Record<string, FunctionalRecord> = {
    [elementKey({ boardId: 'root', nodeId: 'a' })]: { element },
    [elementKey({ boardId: 'root', nodeId: 'n' })]: { element: page },
  };
  const root = board('root', {
    nodes: [
      createNode('image', 0, 0, { id: 'a', assetId: 'now', group: 'f' }),
      node('n', { noteFor: { board: 'root', element: 'a' } }),
      createNode('frame', 0, 0, { id: 'f' }),
      createNode('image', 0, 0, { id: 'c', assetId: 'shared' }),
      createNode('image', 0, 0, { id: 'd', assetId: 'shared' }),
    ],
    assets: { now: file('now', 'AAAA'), old: file('old', 'BBBB'), shared: file('shared', 'CCCC') },
    mainmap: {
      ...{ version: 1, theme: 'cream', elementRefs: [{ boardId: 'root', nodeId: 'a' }] },
      functionalWorkspace: { version: 1, visible: [], assignments: {}, records },
    },
    maps: [board('sub', { nodes: [node('a')], assets: { now: file('now', 'DDDD') } })],
  });
  const back = graphToBoardTree(moved(boardTreeToGraph(root), { a: 'sub', c: 'sub' }));
  const sub = back.maps![0]!;
  const [arrived, , resident] = sub.nodes;

  expect(resident).toBe(root.maps![0]!.nodes[0]);
  expect(idsOn(back)).toEqual(['n', 'f', 'd']);
  const ref = { boardId: 'sub', nodeId: arrived!.id };
  expect(arrived).toEqual({ ...root.nodes[0], id: ref.nodeId, group: '', assetId: expect.stringMatching(/^asset-/) });

  const fileId = arrived!.assetId;
  expect(sub.assets).toEqual({
    now: file('now', 'DDDD'),
    [fileId]: { ...file('now', 'AAAA'), id: fileId },
    old: file('old', 'BBBB'),
    shared: file('shared', 'CCCC'),
  });
  expect(Object.keys(back.assets)).toEqual(['shared']);

  expect(back.nodes[0]?.noteFor).toEqual({ board: 'sub', element: ref.nodeId });
  expect(back.mainmap?.elementRefs).toEqual([ref]);
  expect(back.mainmap?.functionalWorkspace?.records).toEqual({
    [elementKey(ref)]: { element },
    [elementKey({ boardId: 'root', nodeId: 'n' })]: {
      element: { ...page, sourceRef: ref, sourceURI: `korvo:asset:${fileId}` },
    },
  });
  expect(boardTreeToGraph(back).project?.links).toEqual(back.ruvCore?.project?.links);
});

test('members follow their frame to another board', () => {
  const nodes = [createNode('frame', 0, 0, { id: 'f' }), node('a', { group: 'f' }), node('b', { group: 'f' })];
  const root = board('root', { nodes, maps: [board('sub')] });
  const back = graphToBoardTree(moved(boardTreeToGraph(root), { f: 'sub', a: 'sub' }));
  expect([back.nodes, back.maps![0]!.nodes].map((list) => list.map(({ group }) => group))).toEqual([[''], ['', 'f']]);
});

test('a connection between two boards is kept in the graph, and restored when its ends are on one board again', () => {
  const root = board('root', { nodes: [node('a'), node('b')], edges: [edge('e', 'a', 'b')], maps: [board('sub')] });
  const apart = graphToBoardTree(moved(boardTreeToGraph(root), { b: 'sub' }));
  expect([apart.edges, apart.maps![0]!.edges]).toEqual([[], []]);
  const graph = boardTreeToGraph(apart);
  expect(graph.relations).toMatchObject([{ id: 'e', from: 'a', to: 'b', label: '↔' }]);
  const together = graphToBoardTree(moved(JSON.parse(JSON.stringify(graph)), { a: 'sub' }));
  expect(together.maps![0]!.edges).toEqual(root.edges);
  expect(boardTreeToGraph(together).project?.extensions?.edgePresentation).toEqual({});
});

test('a board that moves below another one leaves a note instead of its tile', () => {
  const portal = (map: string) => createNode('map', 0, 0, { id: `to-${map}`, submapId: map });
  const root = board('root', { nodes: [portal('one'), portal('two')], maps: [board('one'), board('two')] });
  const graph = boardTreeToGraph(root);
  const orders = graph.structure!.orders.map((order) => (order.id === 'two' ? { ...order, parent: 'one' } : order));
  const back = graphToBoardTree({ ...graph, structure: { ...graph.structure, orders } });
  expect(back.maps?.map(({ id, maps }) => [id, idsOfMaps(maps)])).toEqual([['one', ['two']]]);
  expect(back.nodes.map(({ kind, submapId }) => [kind, submapId])).toEqual([
    ['map', 'one'],
    ['note', undefined],
  ]);
});

const idsOfMaps = (maps: BoardDocument['maps']) => maps?.map(({ id }) => id);

test('a file may have another id than its boards', () => {
  const root = board('root', { nodes: [node('a'), node('n', { noteFor: { board: 'root', element: 'a' } })] });
  const back = graphToBoardTree({ ...boardTreeToGraph(root), id: 'other' });
  expect(back.id).toBe('other');
  expect(back.nodes).toEqual([
    root.nodes[0],
    { ...root.nodes[1], noteFor: { board: 'other', element: 'a' }, ruvKind: 'thought' },
  ]);
});
