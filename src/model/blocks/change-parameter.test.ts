import { expect, test } from 'vitest';
import { element } from '../../testing/boards';
import { changeParameter } from './change-parameter';
import { outputPorts } from './output-ports';
import { createOperation } from './registry';

test('a new value clears the last result, except for the time of a timer', () => {
  const ran = { ...createOperation('timer'), state: { elapsed: 5 }, outputs: { out: 0.005 }, error: 'old', runs: 2 };
  expect(changeParameter(ran, 'unit', 'min')).toEqual({
    ...createOperation('timer'),
    params: { unit: 'min' },
    state: { elapsed: 5 },
    runs: 2,
  });
});

test('changing the start value of a loop clears its last value', () => {
  const looped = { ...createOperation('feedback'), state: { previous: 7 } };
  expect(changeParameter(looped, 'seed', 3).state).toEqual({});
});

test('a value that would make the block too large is refused', () => {
  const full = { ...createOperation('calculate'), state: { a: 'x'.repeat(10_000), b: 'x'.repeat(10_000) } };
  expect(() => changeParameter(full, 'formula', 'x'.repeat(10_001))).toThrow('block-value');
});

test('the selectable outputs are those of the block and its last result, if they are valid port names', () => {
  const branch = createOperation('branch');
  const table = { ...createOperation('measure'), outputs: { out: 1, difference: 2, 'Preis in €': 3 } };
  expect(outputPorts(element('a', { operation: branch }))).toEqual(['out', 'yes', 'no']);
  expect(outputPorts(element('a', { operation: table }))).toEqual(['out', 'difference']);
  expect(outputPorts(element('a'), 'gone')).toEqual(['out', 'gone']);
});
