import { expect, test } from 'vitest';
import { cloneJson } from './json';

const nested = (depth: number): unknown => (depth === 0 ? 1 : [nested(depth - 1)]);
const shared = { a: 1 };
const circle: Record<string, unknown> = { list: [] };
(circle.list as unknown[]).push(circle);

test('a copy holds the same values and nothing of the original', () => {
  const source = { b: [1, 'zwei', null, true], a: { left: shared, right: shared, gone: undefined } };
  const copy = cloneJson(source);
  expect(JSON.stringify(copy)).toBe(JSON.stringify(source));
  expect('gone' in copy.a).toBe(false);
  expect(copy.a.left).not.toBe(shared);
  expect(cloneJson(nested(32))).toEqual(nested(32));
});

test.each([
  ['33 levels', nested(33), 'limit'],
  ['more than a million values', new Array(1_000_001).fill(0), 'limit'],
  ['a circle', circle, 'invalid'],
  ['a number that JSON lacks', { a: Number.NaN }, 'invalid'],
  ['a gap in a list', [1, undefined], 'invalid'],
  ['a date', { at: new Date(0) }, 'invalid'],
  ['a function', { run: () => 1 }, 'invalid'],
  ['a way to the prototype', JSON.parse('{"a":{"__proto__":{"admin":true}}}'), 'invalid'],
])('%s is refused', (_, value, code) => {
  expect(() => cloneJson(value)).toThrow(code);
});
