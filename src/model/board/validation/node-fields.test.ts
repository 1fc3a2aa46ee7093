/*
 * Runs a table of calls to the field readers and compares each result, or the code of its refusal,
 * with the expected value. The cases sit at the edges: empty text, one character too many, NaN and
 * a day that doesn't exist.
 */
import { expect, test } from 'vitest';
import { outcome } from '../../../testing/outcome';
import { isNodeColor, requireDay, requireNumber, requireText } from './node-fields';

test('numbers given as texts are refused', () => {
  const cases: [() => unknown, unknown][] = [
    [() => requireText('', 3), ''],
    [() => requireText('abcd', 3), 'invalid'],
    [() => requireText(5), 'invalid'],
    [() => requireNumber(24, 24, 4000), 24],
    [() => requireNumber('24', 24, 4000), 'invalid'],
    [() => requireNumber(Number.NaN, 24, 4000), 'invalid'],
    [() => requireDay(''), ''],
    [() => requireDay('2028-02-29'), '2028-02-29'],
    [() => requireDay('2026-02-30'), 'invalid'],
    [() => requireDay(undefined), 'invalid'],
  ];
  // The source text of the call is the message of a failed case, so the table needs no names.
  for (const [read, expected] of cases) expect(outcome(read), String(read)).toBe(expected);
  expect(['transparent', '#ABCDEF', 'red', '#fff'].map(isNodeColor)).toEqual([true, true, false, false]);
});
