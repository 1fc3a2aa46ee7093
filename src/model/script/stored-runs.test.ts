import { expect, test } from 'vitest';
import { jsonSize } from '../../base/files/json-size';
import { createGraph } from '../graph/create-graph';
import { boundRuns, type FullRun } from './stored-runs';

const MIB = 1024 * 1024;

function runOf(id: string, logged: number, began: number): FullRun {
  const step = { line: 1, tick: 0, action: 'a', before: null, after: 'x'.repeat(9000) };
  return {
    ...{ id, at: '', mode: 'apply', source: '', output: [], variables: {}, frame: '', before: '', after: '' },
    steps: Array.from({ length: Math.floor(logged / 9050) }, () => ({ ...step })),
    input: { ...createGraph('x'.repeat(began)) },
  };
}

test.each([
  ['small runs stay, without what the project held before them', [runOf('a', 0, 100), runOf('b', 0, 100)], ['a', 'b']],
  ['the oldest run goes first', [runOf('a', MIB, 100), runOf('b', 1.5 * MIB, MIB)], ['b']],
  ['last the end of the log', [runOf('a', MIB, 0), runOf('b', 4 * MIB, 0)], ['b']],
])('%s', (_, runs, kept) => {
  const bounded = boundRuns(runs);
  expect(bounded.map(({ id, input }) => (input ? `${id} with graph` : id))).toEqual(kept);
  const size = jsonSize(bounded);
  expect(size).toBeLessThanOrEqual(2 * MIB);
  if (runs[1]!.steps.length > 400) expect(size).toBeGreaterThan(1.9 * MIB);
});
