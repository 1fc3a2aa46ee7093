import { expect, test } from 'vitest';
import { createBoard, createNode } from '../board/create';
import type { BoardDocument, BoardEdge, BoardNode } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import type { ProjectGraph } from '../graph/types';
import { boardTreeToGraph } from './board-tree-to-graph';
import { graphToBoardTree } from './graph-to-board-tree';
import { projectCore } from './strip-core';

const board = (id: string, fields: Partial<BoardDocument> = {}): BoardDocument => ({
  ...createBoard(id),
  id,
  ...fields,
});
const node = (id: string, fields: Partial<BoardNode> = {}) => createNode('note', 10, 20, { id, text: id, ...fields });
const edge = (id: string, from: string, to: string, fields: Partial<BoardEdge> = {}): BoardEdge => ({
  ...{ id, from, to, label: 'l', effect: '', source: '', style: 'line', color: '#000000', width: 1, date: '' },
  ...fields,
});
const portal = (map: string) => createNode('map', 0, 0, { id: `to-${map}`, text: map, submapId: map });
const nodeIn = (graph: ProjectGraph, id: string) => graph.nodes.find((one) => one.id === id);

/** Simulates a save: the root gets the stored graph. */
const saved = (value: BoardDocument, change: (graph: ProjectGraph) => object = () => ({})): BoardDocument => {
  const root = validateBoardTree(value);
  const core = projectCore(boardTreeToGraph(root));
  return { ...root, ruvCore: { ...core, ...change(core) } };
};

test('boards become orders, nodes elements and connections relations', () => {
  const root = board('root', {
    nodes: [node('a', { start: '2026-01-02', status: 'progress', priority: true, source: 'Buch' }), portal('sub')],
    edges: [edge('e', 'a', 'to-sub', { label: '', flowPort: 'out' })],
    maps: [board('sub', { nodes: [node('a'), node('ORDNUNG')] })],
  });
  const graph = boardTreeToGraph(root);
  expect(graph).toMatchObject({ id: 'root', title: 'root', history: [] });
  expect(nodeIn(graph, 'a')).toEqual({
    ...{ id: 'a', label: 'a', kind: 'note', notes: '', status: 'in-arbeit', date: '2026-01-02', priority: 'hoch' },
    ...{ group: '', x: 1, y: 2 },
    evidence: { source: 'Buch', location: 'Plexa', confidence: null, status: 'unresolved' },
  });
  expect(graph.relations).toEqual([
    {
      ...{ id: 'e', from: 'a', to: 'to-sub', label: '↔', effect: '', flowPort: 'out' },
      evidence: { source: '', location: 'Plexa', confidence: null, status: 'proposed' },
    },
  ]);
  expect(graph.structure?.orders).toEqual([{ id: 'sub', parent: '', title: 'sub', boundary: '', x: 15, y: 25 }]);
  const twins = ['m-1p4kjrp-1r9wi7g', 'm-1p4kjrp-91vwd6'];
  expect(graph.structure?.memberships).toEqual({ a: '', 'to-sub': '', [twins[0]!]: 'sub', [twins[1]!]: 'sub' });
  expect(graph.project?.links[twins[1]!]).toEqual({ board: 'sub', local: 'ORDNUNG' });
});

test('a copy with the same ids doesn’t affect its original', () => {
  const root = saved(board('root', { nodes: [node('a')], maps: [board('old', { nodes: [node('b')] })] }));
  const maps = [board('copy', { nodes: [node('b')] }), ...root.maps!];
  const { links } = boardTreeToGraph({ ...root, maps }).project!;
  expect(links.b).toEqual({ board: 'old', local: 'b' });
});

test('a copied order keeps its own ids when something before it is deleted', () => {
  const order = board('order', { nodes: [node('a')] });
  const nodes = [node('other'), portal('order'), portal('copy')];
  const root = saved(board('root', { nodes, maps: [order, { ...order, id: 'copy' }] }));
  const { links } = boardTreeToGraph({ ...root, nodes: nodes.slice(1) }).project!;
  expect(Object.values(links).map(({ board }) => board)).toEqual(['root', 'root', 'order', 'copy']);
});

test('blank titles get a name in the graph and are stored unchanged', () => {
  const nodes = [node('a', { text: ' ', symbol: '\t' }), { ...portal('sub'), text: '' }];
  const root = board('root', { title: '', nodes, maps: [board('sub', { title: ' ' })] });
  const graph = boardTreeToGraph(root);
  expect([graph.title, graph.structure?.orders[0]?.title]).toEqual(['Plexa', 'Plexa']);
  expect(graph.nodes.map(({ label }) => label)).toEqual(['note', '✦']);
  const back = graphToBoardTree(JSON.parse(JSON.stringify(graph)));
  expect([back.title, back.maps?.[0]?.title, ...back.nodes.map(({ text }) => text)]).toEqual(['', ' ', ' ', '']);
});

test('fields removed from a tile or connection stay removed; fields that only the graph has are kept', () => {
  const operation = { version: 1, type: 'countdown', params: {}, state: {}, outputs: {} } as const;
  const full = {
    nodes: [node('a', { operation, personalNotes: 'p' }), node('b')],
    edges: [edge('e', 'a', 'b', { flowPort: 'out' })],
  };
  const root = saved(board('root', full), (graph) => ({
    nodes: graph.nodes.map((one) => ({ ...one, mood: 'calm' })),
  }));
  const graph = boardTreeToGraph({ ...root, nodes: [node('a'), node('b')], edges: [edge('e', 'a', 'b')] });
  expect(nodeIn(graph, 'a')).toMatchObject({ mood: 'calm' });
  expect(nodeIn(graph, 'a')).not.toHaveProperty('operation');
  expect(nodeIn(graph, 'a')).not.toHaveProperty('personalNotes');
  expect(graph.relations[0]).not.toHaveProperty('flowPort');
});

test('notes lose an anchor that is gone or refers back to them', () => {
  const on = (element: string, id = 'root') => ({ noteFor: { board: id, element } });
  const root = board('root', {
    nodes: [
      node('a'),
      node('on-a', on('a')),
      node('on-board', { noteFor: { board: 'root' } }),
      node('on-moved', on('x', 'root')),
      node('on-nothing', on('gone')),
      node('one', on('other')),
      node('other', on('one')),
      node('on-one', on('one')),
    ],
    maps: [board('sub', { nodes: [node('x')] })],
  });
  const anchors = boardTreeToGraph(root).nodes.map(
    ({ annotationOf, annotationOrder }) => annotationOf ?? annotationOrder,
  );
  expect(anchors).toEqual([undefined, 'a', '', 'x', undefined, undefined, undefined, 'one', undefined]);
});

test('a group is the frame of a node, or a name that only the graph uses', () => {
  const frame = createNode('frame', 0, 0, { id: 'f' });
  const groups = [{ group: 'f', ruvGroup: 'Küche' }, { ruvGroup: 'f' }, { ruvGroup: 'Küche' }];
  const nodes = [frame, ...groups.map((fields, index) => node(`n${index}`, fields))];
  expect(boardTreeToGraph(board('root', { nodes })).nodes.map(({ group }) => group)).toEqual(['', 'f', '', 'Küche']);
});

const word = { kind: 'element', form: 'alt', meaning: '', context: '', source: '', aliases: [] } as const;

test('the word model holds a thousand words, used ones first', () => {
  const wordNode = (index: number) =>
    node(`n${index}`, { text: index ? `W${index}` : ' ', word: { id: `w${index}`, ...word } });
  const maps = Array.from({ length: 5 }, (_, at) =>
    board(`b${at}`, { nodes: Array.from({ length: 200 }, (_, index) => wordNode(at * 200 + index)) }),
  );
  const one = saved(board('root', { nodes: [node('n', { word: { id: 'w', ...word } })] }));
  const entries = boardTreeToGraph({ ...one, nodes: [], maps }).project?.vanta?.entries;
  expect(entries).toHaveLength(1000);
  expect(entries?.[0]).toEqual({ id: 'w0', ...word, context: 'b0' });
  expect(entries?.[999]).toMatchObject({ id: 'w999', form: 'W999' });
  const kept = boardTreeToGraph({ ...one, nodes: [] }).project?.vanta?.entries;
  expect(kept).toEqual([{ id: 'w', ...word, form: 'n' }]);
});

test('references to deleted connections and boards are removed', () => {
  const level = { id: 'l', order: 'sub', title: '', question: '', variables: ['v'], rhythm: null };
  const effect = (id: string, relation: string) => ({
    ...{ id, relation, level: 'l', target: 'v', unit: '', mode: 'rate', amount: 1, interval: 1, delay: 0 },
    ...{ duration: null, enabled: true, source: '', condition: { variable: '', operator: 'always', value: 0 } },
  });
  const evidence = { source: '', location: '', confidence: null, status: 'proposed' };
  const condition = (id: string, kind: string, target: string) => ({
    id,
    kind,
    target,
    text: '',
    state: 'open',
    evidence,
  });
  const event = (id: string, order: string) => ({
    id,
    node: 'a',
    order,
    perspective: '',
    at: '2026',
    status: 'offen',
    note: '',
  });
  const full = board('root', {
    nodes: [node('a'), node('b')],
    edges: [edge('e', 'a', 'b'), edge('gone', 'b', 'a')],
    maps: [board('sub', { nodes: [node('x')] })],
  });
  const root = saved(full, ({ structure, project }) => ({
    structure: {
      ...structure,
      conditions: [condition('1', 'relation', 'e'), condition('2', 'relation', 'gone'), condition('3', 'element', 'x')],
      events: [event('1', ''), event('2', 'sub')],
    },
    project: {
      ...project,
      variables: [{ id: 'v', value: 1, unit: '', measurement: '', source: '', origin: 'observed' }],
      dynamics: {
        ...{ version: 1, unit: 's', elapsed: 0, levels: [level], aggregates: [] },
        effects: [effect('1', 'e'), effect('2', 'gone')],
      },
      extensions: { edgePresentation: { e: full.edges[0], gone: full.edges[1] } },
    },
  }));
  const { maps: _, ...rest } = root;
  const { structure, project } = boardTreeToGraph({ ...rest, edges: [full.edges[0]!] });
  expect(structure?.orders).toEqual([]);
  expect(structure?.conditions.map(({ id }) => id)).toEqual(['1']);
  expect(structure?.events.map(({ id }) => id)).toEqual(['1']);
  expect(project?.dynamics?.levels[0]?.order).toBe('');
  expect(project?.dynamics?.effects.map(({ relation }) => relation)).toEqual(['e', '']);
  expect(project?.extensions?.edgePresentation).toEqual({});
});

test('an unchanged board is converted again when its graph or a note elsewhere has changed', () => {
  const on = (board: string, element: string) => ({ noteFor: { board, element } });
  const maps = [board('sub', { nodes: [node('x', on('root', 'a'))] }), board('other', { nodes: [node('y')] })];
  const first = saved(board('root', { nodes: [node('a')], maps }));
  expect(nodeIn(boardTreeToGraph(first), 'x')).toMatchObject({ annotationOf: 'a' });

  const inCircle = boardTreeToGraph({ ...first, nodes: [node('a', on('sub', 'x'))] });
  expect(nodeIn(inCircle, 'x')).not.toHaveProperty('annotationOf');

  const core = first.ruvCore!;
  const ruvCore = { ...core, nodes: core.nodes.map((one) => ({ ...one, mood: 'calm' })) };
  expect(nodeIn(boardTreeToGraph({ ...first, ruvCore }), 'y')).toMatchObject({ mood: 'calm' });
});
