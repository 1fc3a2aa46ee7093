/*
 * Checks what validateOperation accepts, and with which code it refuses the rest. Each case
 * changes a few fields of one small valid operation, so a refusal can be traced to that change.
 */
import { expect, test } from 'vitest';
import { validateOperation } from './operation';

const operation = { version: 1, type: 'timer-2', params: { minutes: 5 }, state: {}, outputs: {}, note: 'kept' };
/**
 * Wraps the number 1 in `depth` lists: nested(2) is [[1]].
 */
const nested = (depth: number): unknown => (depth === 0 ? 1 : [nested(depth - 1)]);

test('a valid operation is copied once and keeps unknown fields', () => {
  // `params` is at depth 0 and `deep` at 1, so the number inside seven lists is at 8, the deepest
  // level allowed. With eight lists it would be at 9.
  const checked = validateOperation({ ...operation, at: '2026-03-15T10:00:00Z', params: { deep: nested(7) } });
  expect(checked).toMatchObject({ note: 'kept', params: { deep: nested(7) } });
  expect(validateOperation(checked)).toBe(checked);
});

// The reserved name goes through JSON.parse because `__proto__` in an object literal would set the
// prototype instead of adding a member. The last row has two faults and pins which of them is
// reported.
test.each([
  ['a capital letter', { type: 'Timer' }, 'block-schema'],
  ['no parameters', { params: undefined }, 'block-schema'],
  ['nine levels', { params: { deep: nested(8) } }, 'block-limit'],
  [
    'too many members',
    { state: Object.fromEntries(Array.from({ length: 65 }, (_, i) => [`m${i}`, 0])) },
    'block-limit',
  ],
  ['too long a list', { outputs: { list: new Array(257).fill(0) } }, 'block-value'],
  ['too long a text', { params: { text: 'a'.repeat(10_001) } }, 'block-value'],
  ['a number JSON lacks', { params: { number: Number.NaN } }, 'block-value'],
  ['a reserved name', { params: JSON.parse('{"__proto__":1}') }, 'block-schema'],
  ['too much in all', { note: 'a'.repeat(33_000) }, 'block-schema'],
  ['a time that is none', { at: 'soon' }, 'block-schema'],
  ['an unknown basis', { basis: 'guessed' }, 'block-schema'],
  ['too many runs', { runs: 1_000_000_001 }, 'block-limit'],
  ['a faulty value before a faulty basis', { params: { f: () => 1 }, basis: 'guessed' }, 'block-value'],
])('%s is refused', (_, change, code) => {
  expect(() => validateOperation({ ...operation, ...change })).toThrow(code);
});
