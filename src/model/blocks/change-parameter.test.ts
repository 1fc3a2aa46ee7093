import { expect, test } from 'vitest';
import { element } from '../../testing/boards';
import { changeParameter } from './change-parameter';
import { outputPorts } from './output-ports';
import { createOperation } from './registry';

test('a new value leaves nothing of the last result, but what a timer has counted', () => {
  const ran = { ...createOperation('timer'), state: { elapsed: 5 }, outputs: { out: 0.005 }, error: 'old', runs: 2 };
  expect(changeParameter(ran, 'unit', 'min')).toEqual({
    ...createOperation('timer'),
    params: { unit: 'min' },
    state: { elapsed: 5 },
    runs: 2,
  });
});

test('a loop forgets what came around it when its start is set anew', () => {
  const looped = { ...createOperation('feedback'), state: { previous: 7 } };
  expect(changeParameter(looped, 'seed', 3).state).toEqual({});
});

test('a value that would make the block too large is refused', () => {
  const full = { ...createOperation('calculate'), state: { a: 'x'.repeat(10_000), b: 'x'.repeat(10_000) } };
  expect(() => changeParameter(full, 'formula', 'x'.repeat(10_001))).toThrow('block-value');
});

test('outputs to choose from are those of the block and its last result, if they can name a port', () => {
  const branch = createOperation('branch');
  const table = { ...createOperation('measure'), outputs: { out: 1, difference: 2, 'Preis in €': 3 } };
  expect(outputPorts(element('a', { operation: branch }))).toEqual(['out', 'yes', 'no']);
  expect(outputPorts(element('a', { operation: table }))).toEqual(['out', 'difference']);
  expect(outputPorts(element('a'), 'gone')).toEqual(['out', 'gone']);
});
