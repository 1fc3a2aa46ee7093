import { expect, test } from 'vitest';
import { encodeBase64 } from '../../base/files/base64';
import { boardOf, connection, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import type { BoardDocument, BoardEdge, BoardNode } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import type { PlainRecord, PlainValue } from '../graph/operation';
import { changeParameter } from './change-parameter';
import { missingInputs } from './connected';
import { nodeOutputValue } from './inputs';
import { isOutOfDate } from './out-of-date';
import { createOperation } from './registry';
import { runPipeline } from './run-pipeline';

const NOW = Date.parse('2026-03-15T12:30:00.000Z');

/** An element with a block, titled by its id. */
const block = (id: string, type: string, params: PlainRecord = {}): BoardNode => {
  const operation = createOperation(type);
  return element(id, { operation: { ...operation, params: { ...operation.params, ...params } } });
};

/** "a>b" connects two elements, "a.yes>b" connects a port of the first one. */
function wire(text: string): BoardEdge {
  const [, from, port, to] = /^(\w+)(?:\.(\w+))?>(\w+)$/.exec(text)!;
  return connection(from!, to!, port ? { flowPort: port } : {});
}

const flow = (nodes: readonly BoardNode[], ...wires: string[]) =>
  frozen(boardOf('flow', nodes, { edges: wires.map(wire) }));

const operationOf = ({ nodes }: BoardDocument, id: string) => nodes.find((node) => node.id === id)!.operation!;

/** The output of each block, or its error code. */
const results = (board: BoardDocument): PlainRecord =>
  Object.fromEntries(
    board.nodes.flatMap(({ id, operation }) =>
      operation ? [[id, operation.error ?? operation.outputs.out ?? null]] : [],
    ),
  );

test('blocks run once, after their inputs, with the same time', () => {
  const board = flow(
    [
      block('sum', 'calculate'),
      block('double', 'calculate', { formula: 'x*2', y: 0 }),
      block('start', 'measure', { value: 3 }),
      element('idle'),
    ],
    'start>sum',
    'double>sum',
    'start>double',
    'sum>idle',
  );
  const { board: after, executed, waiting } = runPipeline(board, 'start', 'run', NOW);
  expect(executed).toEqual(['start', 'double', 'sum']);
  expect(waiting).toEqual([]);
  expect(results(after)).toEqual({ start: 3, double: 6, sum: 9 });
  expect(new Set(after.nodes.map(({ operation }) => operation?.at))).toEqual(
    new Set(['2026-03-15T12:30:00.000Z', undefined]),
  );
  expect(after.nodes[3]).toBe(board.nodes[3]);
  expect(runPipeline(board, 'idle')).toEqual({ board, executed: [], waiting: [] });
});

test('a changed number leaves what depends on it out of date, until any of them runs', () => {
  const dependents = ['sum', 'vat', 'limit'];
  const withPrice = (board: BoardDocument, value: number) => ({
    ...board,
    nodes: board.nodes.map((node) =>
      node.id === 'price' ? { ...node, operation: changeParameter(node.operation!, 'value', value) } : node,
    ),
  });
  const oldOnes = (board: BoardDocument) => dependents.filter((id) => isOutOfDate(board, id));
  const board = flow(
    [
      block('price', 'measure', { value: 19.99 }),
      block('amount', 'measure', { value: 3 }),
      block('sum', 'calculate', { formula: 'x*y' }),
      block('vat', 'calculate', { formula: 'x*y', y: 0.19 }),
      block('limit', 'check', { target: 10 }),
    ],
    ...['price>sum', 'amount>sum', 'sum>vat', 'sum>limit'],
  );
  const first = runPipeline(board, 'sum').board;
  expect(operationOf(first, 'sum').outputs.out).toBe(59.97);
  expect(oldOnes(first)).toEqual([]);
  const changed = withPrice(first, 20);
  expect(oldOnes(changed)).toEqual(dependents);
  const { board: again, executed } = runPipeline(changed, 'vat');
  expect(executed).toEqual(['price', 'sum', 'vat']);
  expect(operationOf(again, 'vat').outputs.out).toBe(11.4);
  // 60 is at least 10, too.
  expect(oldOnes(again)).toEqual([]);
});

test.each([
  ['one', 'other'],
  ['other', 'one'],
])('in a new loop %s is as out of date as %s', (...ids) => {
  const [one, other] = [block('one', 'calculate', { y: 1 }), block('other', 'calculate', { y: 1 })];
  const { board } = runPipeline(
    flow([block('start', 'measure', { value: 3 }), one, other], 'start>one', 'one>other'),
    'start',
  );
  const start = { ...board.nodes[0]!, operation: changeParameter(operationOf(board, 'start'), 'value', 4) };
  const looped = { ...board, nodes: board.nodes.with(0, start), edges: [wire('other>one'), ...board.edges] };
  expect(ids.map((id) => isOutOfDate(looped, id))).toEqual([true, true]);
});

test('a started block names the input that it lacks, and does without one that it doesn’t need', () => {
  const nodes = (x: number | null) => [block('price', 'measure'), block('sum', 'calculate', { x, y: 2 })];
  const { board } = runPipeline(flow(nodes(null), 'price>sum'), 'sum');
  expect(results(board)).toEqual({ price: 'value-required', sum: 'input-waiting' });
  expect(missingInputs(board, 'sum').map(({ node }) => node?.id)).toEqual(['price']);
  expect(results(runPipeline(flow(nodes(3), 'price>sum'), 'sum').board).sum).toBe(5);
});

test.each([
  [120, { way: { yes: 120, no: null }, less: 108, price: [108] }],
  [80, { way: { yes: null, no: 80 }, less: 'input-waiting', price: [80] }],
])('the ways of a branch can meet again: %i', (value, expected) => {
  const board = flow(
    [
      block('start', 'measure', { value }),
      block('way', 'branch', { target: 100 }),
      block('less', 'calculate', { formula: 'x*y', y: 0.9 }),
      block('price', 'merge'),
    ],
    ...['start>way', 'way.yes>less', 'less>price', 'way.no>price'],
  );
  expect(results(runPipeline(board, 'start').board)).toEqual({ start: value, ...expected });
  expect(results(runPipeline(board, 'price').board)).toEqual({ start: value, ...expected });
});

test('a loop continues from run to run, and needs a feedback block', () => {
  const add = block('add', 'calculate', { y: 1 });
  const loop = ['back>add', 'add>back'];
  let board = flow([block('back', 'feedback', { seed: 1 }), add], ...loop);
  const values = [1, 2, 3].map(() => {
    board = runPipeline(board, 'back').board;
    return operationOf(board, 'add').outputs.out;
  });
  expect(values).toEqual([2, 3, 4]);
  expect(operationOf(board, 'back').state).toEqual({ previous: 4 });

  const closed = runPipeline(flow([block('back', 'merge'), add], ...loop), 'back');
  expect(results(closed.board)).toEqual({ back: 'cycle-needs-feedback', add: 'cycle-needs-feedback' });
  expect(closed).toMatchObject({ executed: [], waiting: ['back', 'add'] });
});

test('a loop whose value becomes too large reports an error and keeps the last one', () => {
  const text = 'a'.repeat(9000);
  const board = flow(
    [
      block('back', 'feedback', { seed: 1 }),
      element('note', { customElement: true, body: text }),
      block('all', 'merge'),
    ],
    'back>all',
    'note>all',
    'all>back',
  );
  let result = runPipeline(board, 'back');
  expect(operationOf(result.board, 'back').state).toEqual({ previous: [1, text] });
  for (let start = 0; start < 3; start++) {
    result = runPipeline(result.board, 'back');
    expect(operationOf(result.board, 'back')).toMatchObject({
      error: 'feedback-input',
      state: { previous: [1, text] },
    });
    expect(operationOf(result.board, 'all').outputs.out).toEqual([1, text, text]);
    validateBoardTree(result.board);
  }
  expect(result).toMatchObject({ executed: ['back', 'all'], waiting: ['back'] });
});

test('blocks without an input wait, and manual blocks aren’t started', () => {
  const board = flow(
    [
      element('three', { customElement: true, body: 'three' }),
      block('start', 'branch', { operator: '==', targetText: 'four' }),
      block('yes', 'merge'),
      block('no', 'merge'),
      block('timer', 'timer'),
      block('behind', 'merge'),
      block('watch', 'trigger'),
      block('quiet', 'merge'),
    ],
    'three>start',
    'start.yes>yes',
    'start.no>no',
    'no>timer',
    'no>behind',
    'timer>behind',
    'no>watch',
    'watch.value>quiet',
  );
  const result = runPipeline(board, 'start');
  expect(results(result.board)).toEqual({
    start: { yes: null, no: 'three' },
    yes: 'input-waiting',
    no: ['three'],
    timer: null,
    behind: 'input-waiting',
    watch: false,
    quiet: 'input-waiting',
  });
  expect(result.waiting).toEqual(['timer', 'yes', 'behind', 'quiet']);
});

test('only the started block gets the action and the host’s result', () => {
  const board = flow([block('timer', 'timer'), block('sum', 'merge'), block('photo', 'camera')], 'timer>sum');
  const started = runPipeline(board, 'timer', 'start', NOW).board;
  const paused = runPipeline(started, 'timer', 'pause', NOW + 5000).board;
  expect(operationOf(paused, 'timer').state).toEqual({ elapsed: 5000, started: null });
  expect(results(paused)).toEqual({ timer: 5, sum: [5], photo: null });
  const { board: taken } = runPipeline(board, 'photo', 'run', NOW, { assetId: 'photo-1' });
  expect(results(taken).photo).toEqual({ assetId: 'photo-1' });
  expect(results(runPipeline(taken, 'photo').board).photo).toBe('host-action');
});

test('elements are connected once, or nothing is changed', () => {
  const board = flow([element('a'), element('b'), block('link', 'connect')], 'a>link', 'b>link');
  const { board: linked } = runPipeline(board, 'link');
  expect(linked.edges.at(-1)).toMatchObject({ from: 'a', to: 'b', label: '↔' });
  expect(validateBoardTree(linked).edges).toHaveLength(3);
  expect(runPipeline(linked, 'link').board.edges).toHaveLength(3);

  const full = { ...board, edges: Array.from({ length: 1000 }, (_, at) => board.edges[at] ?? connection('link', 'a')) };
  const { board: refused } = runPipeline(full, 'link');
  expect(refused.edges).toBe(full.edges);
  expect(results(refused)).toEqual({ link: 'edge-limit' });
});

test('a run of too many blocks changes nothing', () => {
  const ids = Array.from({ length: 65 }, (_, at) => `n${at}`);
  const chain = flow(
    ids.map((id) => block(id, 'merge')),
    ...ids.slice(1).map((id, at) => `${ids[at]}>${id}`),
  );
  expect(outcome(() => runPipeline(chain, 'n0'))).toBe('pipeline-limit');
  expect(runPipeline(chain, 'n1').executed).toHaveLength(64);
});

const textFile = (text: string) => {
  const asset = { id: 'text', name: 'text.txt', mime: 'text/plain' };
  return { text: { ...asset, src: `data:text/plain;base64,${encodeBase64(new TextEncoder().encode(text))}` } };
};

test.each<[string, BoardNode, PlainValue]>([
  ['a link', element('a', { url: 'https://example.org/' }, 'link'), 'https://example.org/'],
  ['an element of one’s own', element('a', { customElement: true, body: 'Body' }), 'Body'],
  [
    'a thought',
    element('a', { noteFor: { board: 'flow' }, body: 'Body' }),
    { label: 'a', status: 'open', moment: '', text: 'Body' },
  ],
  ['a card', element('a', { body: 'Body', status: 'done' }), { label: 'a', status: 'done', moment: '', text: '' }],
  ['a text file', element('a', { assetId: 'text' }, 'file'), '€'.repeat(10_000)],
  ['a lost file', element('a', { assetId: 'toString' }, 'file'), { label: 'a', status: 'open', moment: '', text: '' }],
  [
    'a failed block',
    element('a', { operation: { ...createOperation('merge'), outputs: { out: 1 }, error: 'csv' } }),
    null,
  ],
])('the output of %s', (_, node, value) => {
  const board = boardOf('flow', [node], { assets: textFile('€'.repeat(10_000)) });
  expect(nodeOutputValue(board, node)).toEqual(value);
});

test('a text file that is too long is refused without decoding it', () => {
  const node = element('a', { assetId: 'text' }, 'file');
  const { text } = textFile('a'.repeat(10_001));
  for (const src of [text.src, `data:text/plain;base64,${'?'.repeat(100_000)}`]) {
    const board = boardOf('flow', [node], { assets: { text: { ...text, src } } });
    expect(outcome(() => nodeOutputValue(board, node))).toBe('file-limit');
  }
});

test('a block gives its result to a locked element, but no other fields', () => {
  const important = block('important', 'priority');
  for (const locked of [false, true]) {
    const board = flow([block('start', 'measure', { value: 1 }), { ...important, locked }], 'start>important');
    const { board: after } = runPipeline(board, 'start', 'run', NOW);
    expect(results(after)).toEqual({ start: 1, important: 0.5 });
    expect(after.nodes[1]!.priority).toBe(!locked);
  }
});
