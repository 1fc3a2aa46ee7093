import { expect, test } from 'vitest';
import { element } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { inZone } from '../../testing/zones';
import type { BoardNode } from '../board/types';
import type { BlockOperation, PlainRecord, PlainValue } from '../graph/operation';
import type { BlockContext, BlockInput } from './block';
import { createOperation } from './registry';
import { runBlock } from './run-block';

const NOON = Date.parse('2026-03-15T12:30:00.000Z');
const HOUR = 3_600_000;

const input = (value: PlainValue, at = 0): BlockInput => ({
  id: `input-${at}`,
  label: `Input ${at}`,
  status: 'open',
  value,
  known: true,
});

interface Start {
  params?: PlainRecord;
  state?: PlainRecord;
  inputs?: readonly PlainValue[];
  node?: Partial<BoardNode>;
  context?: Partial<BlockContext>;
}

function run(type: string, { params, state = {}, inputs = [], node, context }: Start) {
  const operation = createOperation(type);
  return runBlock(
    { ...operation, params: { ...operation.params, ...params }, state },
    { now: NOON, node: element('block', node), inputs: inputs.map(input), action: 'run', ...context },
  );
}

test('a run replaces outputs and error, keeps the rest and counts', () => {
  const before = { ...createOperation('measure'), error: 'value-required', outputs: { old: 1 }, runs: 4, note: 'kept' };
  const { data } = runBlock(before, { now: NOON, node: element('a'), inputs: [input(7)], action: 'run' });
  expect(data).toEqual({
    ...createOperation('measure'),
    outputs: { out: 7, unit: '' },
    at: '2026-03-15T12:30:00.000Z',
    basis: 'reported',
    runs: 5,
    note: 'kept',
  });
});

test.each<[string, Start, PlainValue]>([
  ['appointment', { node: { moment: '2026-03-15T10:00:00.000Z' } }, '2026-03-15T10:00:00.000Z'],
  ['appointment', {}, 'time-required'],
  ['reminder', { node: { moment: '2026-03-15T12:30:00.000Z', reminderEnabled: true } }, 'time-required'],
  ['reminder', { node: { moment: '2026-03-16T10:00:00.000Z' } }, 'reminder-opt-in'],
  ['repeat', { params: { unit: 'hour' }, node: { moment: '2026-03-15T10:00:00.000Z' } }, '2026-03-15T13:00:00.000Z'],
  ['repeat', { params: { unit: 'hour' }, node: { moment: '2026-03-15T13:00:00.000Z' } }, '2026-03-15T13:00:00.000Z'],
  ['repeat', { params: { unit: 'day', interval: 2 } }, '2026-03-17T12:30:00.000Z'],
  ['repeat', { params: { unit: 'year' } }, 'block-parameter'],
  ['repeat', { params: { interval: 0 } }, 'block-parameter'],
  ['goal', { inputs: [{ label: 'a thought' }] }, 'value-required'],
  ['goal', { params: { value: 3, target: 0 } }, 'target-required'],
  ['dependency', { inputs: [true, 1] }, false],
  ['sequence', { inputs: [5] }, [{ index: 1, id: 'input-0', label: 'Input 0', value: 5 }]],
  ['merge', { inputs: [1, [2, [3]], null] }, [1, 2, [3], null]],
  ['merge', {}, 'input-required'],
  ['compare', { inputs: ['3', 3] }, false],
  ['compare', { inputs: [0.1 + 0.2, 0.3] }, true],
  ['compare', { inputs: [3] }, 'two-inputs'],
  ['measure', { params: { value: 0 }, inputs: [5] }, 0],
  ['calculate', { params: { formula: 'x*2' }, inputs: [4] }, 'value-required'],
  ['calculate', { params: { formula: 'x^y', y: 2 }, inputs: [4] }, 'formula'],
  ['simulate', { params: { steps: 1.5, x: 1, rate: 1 } }, 'steps'],
  ['feedback', {}, 'seed-required'],
  ['feedback', { params: { seed: 1 }, state: { previous: 0 } }, 0],
  ['check', { params: { target: 5 }, inputs: [5] }, true],
  ['check', { params: { targetText: '5' }, inputs: [5] }, 'value-required'],
  ['check', { params: { targetText: '5', operator: '==' }, inputs: [5] }, false],
  ['check', { params: { target: 5, operator: '!=' }, inputs: [5] }, false],
  ['check', { params: { target: 2, operator: 'contains' }, inputs: [[1, 2]] }, true],
  ['check', { params: { target: 0.8 }, inputs: [0.7 + 0.1] }, true],
  ['check', { params: { target: 3.3, operator: '==' }, inputs: [1.1 + 2.2] }, true],
  ['check', { params: { target: 3.3, operator: '<' }, inputs: [3.3 - 1e-12] }, true],
  ['check', {}, 'input-required'],
  ['filter', { params: { target: 2 }, inputs: [[1, 2, 3]] }, [2, 3]],
  ['filter', { params: { target: 2 }, inputs: [1, 2] }, [2]],
  ['branch', { params: { target: 2 }, inputs: [1] }, { yes: null, no: 1 }],
  ['transform', { inputs: [{ a: 1 }] }, '{"a":1}'],
  ['transform', { params: { mode: 'number' }, inputs: [' -.5e1 '] }, -5],
  ['transform', { params: { mode: 'number' }, inputs: ['0x10'] }, 'number-required'],
  ['transform', { params: { mode: 'sum' }, inputs: [[1, '2']] }, 'value-required'],
  ['transform', { params: { mode: 'field', key: 'toString' }, inputs: [{ a: 1 }] }, 'field-required'],
  ['transform', { params: { mode: 'field', key: 'toString' }, inputs: [{ toString: 1 }] }, 1],
  ['transform', { params: { mode: 'json' }, inputs: ['{"__proto__":1}'] }, 'block-schema'],
  ['transform', { params: { mode: null }, inputs: [1] }, 'block-parameter'],
  ['import', { inputs: ['{"a":[1]}'] }, { a: [1] }],
  ['import', { params: { content: ' ' } }, 'file-required'],
  ['import', { inputs: [0] }, 'file-required'],
  ['recognize', { inputs: [1] }, 'text-file-required'],
  ['share', {}, 'host-action'],
  ['share', { context: { hostResult: null } }, null],
])('%s with %o', (type, start, expected) => {
  expect(outcome(() => run(type, start).data.outputs.out)).toEqual(expected);
});

test.each<[string, PlainValue]>([
  [
    'Name;Größe, cm\r\nA;"1;5"\n\nB;',
    [
      { Name: 'A', 'Größe, cm': '1;5' },
      { Name: 'B', 'Größe, cm': '' },
    ],
  ],
  ['a,b\n1;2,3', [{ a: '1;2', b: '3' }]],
  ['toString,valueOf\n1,2', [{ toString: '1', valueOf: '2' }]],
  ['a,a\n1,2', 'csv'],
  ['a, \n1,2', 'csv'],
  ['a,b\n1', 'csv'],
])('the table %j', (content, expected) => {
  expect(outcome(() => run('import', { params: { content, format: 'csv' } }).data.outputs.out)).toEqual(expected);
});

test('changes to the element', () => {
  expect(run('done', { node: { status: 'done' } })).toMatchObject({
    data: { outputs: { out: false } },
    node: { status: 'open' },
  });
  expect(run('done', {}).node).toEqual({ status: 'done' });
  expect(run('priority', { params: { value: 0.4 } }).node).toEqual({ priority: false });
  const goal = run('goal', { params: { target: 4 }, inputs: [true, false, true] });
  expect(goal.data.outputs).toEqual({ out: 0.5, current: 2, target: 4, percent: 50 });
  expect(goal.node).toEqual({ status: 'progress' });
  expect(run('goal', { params: { target: 0.8 }, inputs: [0.7 + 0.1] }).node).toEqual({ status: 'done' });
});

test('a timer adds up its runs and can always be reset', () => {
  const timer = (state: PlainRecord, action: string, now: number) => {
    const { data } = run('timer', { state, context: { action, now } });
    return [data.outputs.out, data.state];
  };
  const running = { elapsed: 2000, started: 1000 };
  expect(timer(running, 'start', 4000)).toEqual([5, { elapsed: 5000, started: 4000 }]);
  expect(timer(running, 'pause', 4000)).toEqual([5, { elapsed: 5000, started: null }]);
  expect(timer({ elapsed: 5000, started: null }, 'pause', 9000)).toEqual([5, { elapsed: 5000, started: null }]);
  expect(outcome(() => timer(running, 'pause', 500))).toBe('clock-reversed');
  expect(timer(running, 'reset', 500)).toEqual([0, { elapsed: 0, started: null }]);
});

test('a simulation computes each step', () => {
  const { data } = run('simulate', { params: { x: 1, rate: 2, steps: 2 } });
  expect(data.outputs.out).toEqual([
    { step: 0, value: 1 },
    { step: 1, value: 3 },
    { step: 2, value: 5 },
  ]);
  expect(data.basis).toBe('simulation');
});

/** Runs a block several times with the given inputs. */
function runs(type: string, allInputs: readonly (readonly PlainValue[])[]): BlockOperation[] {
  let operation = createOperation(type);
  return allInputs.map((inputs, at) => {
    operation = runBlock(operation, {
      now: NOON + at * HOUR,
      node: element('block'),
      inputs: inputs.map(input),
      action: 'run',
    }).data;
    return operation;
  });
}

test('a trigger detects changes since its last run, even in long texts', () => {
  const long = 'a'.repeat(9999);
  const inputs = [[1], [1], [2], [long, `${long}b`], [long, `${long}b`], [long, `${long}c`]];
  expect(runs('trigger', inputs).map(({ outputs }) => outputs.out)).toEqual([false, false, true, true, false, true]);
});

test('observers keep a limited history of changes', () => {
  const titles = (at: number) => Array.from({ length: 5 }, (_, n) => `${at} ${n} ${'long '.repeat(190)}`);
  const changes = Array.from({ length: 30 }, (_, at) => titles(at));
  const short = runs('observe', [...changes.map((_, at) => [at]), [29]]).at(-1)!;
  expect(short.state.history).toHaveLength(24);
  expect(short.outputs.out).toMatchObject([{ value: 29 }]);
  for (const type of ['observe', 'history']) {
    const history = runs(type, changes).at(-1)!.state.history as readonly PlainRecord[];
    expect(history.length).toBeGreaterThan(1);
    expect(history.at(-1)).toMatchObject({
      at: '2026-03-16T17:30:00.000Z',
      value: [{ value: titles(29)[0] }, {}, {}, {}, {}],
    });
  }
});

test.each([
  ['2027-03-26T07:00:00.000Z', '2027-03-28T06:30:00.000Z', '2027-03-29T06:00:00.000Z'],
  ['2026-10-20T06:00:00.000Z', '2026-10-27T06:30:00.000Z', '2026-10-27T07:00:00.000Z'],
])('what repeats every day keeps its hour when the clocks change (%s)', (moment, now, next) => {
  const operation = { ...createOperation('repeat'), params: { interval: 1, unit: 'day' } };
  const node = element('yoga', { moment });
  const context = { now: Date.parse(now), node, inputs: [], action: 'run' };
  expect(inZone('Europe/Berlin', () => runBlock(operation, context)).data.outputs.out).toBe(next);
});
