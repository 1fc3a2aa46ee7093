/*
 * Tests validateStructure with one valid structure and a table of changes that each break it. A
 * case is spread over the valid structure, and the thrown message must contain the code given for
 * it.
 */
import { expect, test } from 'vitest';
import { type GraphOrder, validateStructure } from './structure';

/**
 * `toString` is also a name that plain objects inherit. As a node and as a membership key it must
 * be treated like any other id.
 */
const nodes = new Set(['a', 'toString']);
const relations = new Set(['r']);
const evidence = { source: '', location: '', confidence: null, status: 'confirmed' };
const order = (id: string, parent = ''): GraphOrder => ({ id, parent, title: id, boundary: '', x: 0, y: 0 });
/**
 * Each order has the previous one as its parent, and `o0` is at the top. A chain of 10 just fits
 * the depth limit, and 11 is one too many.
 */
const chain = (length: number) => Array.from({ length }, (_, i) => order(`o${i}`, i ? `o${i - 1}` : ''));
const condition = { id: 'c', target: 'r', kind: 'relation', text: '', state: 'open', evidence };
const event = { id: 'e', node: 'a', order: 'o0', perspective: 'p', at: '2026-03-15', status: 'offen', note: '' };
const structure = {
  version: 1,
  note: 'kept',
  orders: chain(10),
  memberships: { a: 'o3', toString: '' },
  conditions: [condition],
  events: [event],
  perspectives: [{ id: 'p', title: 'Heute', observer: '', reference: '' }],
};

test('a valid structure keeps its parts unchanged', () => {
  const checked = validateStructure(structure, nodes, relations);
  expect(checked).toEqual(structure);
  // Validating the result again must return the very same list, not an equal copy.
  expect(validateStructure(checked, nodes, relations).orders).toBe(checked.orders);
});

test.each([
  ['eleven orders in each other', { orders: chain(11) }, 'invalid'],
  ['orders in a circle', { orders: [order('x', 'y'), order('y', 'x')] }, 'invalid'],
  ['an order named like a node', { orders: [order('a')] }, 'invalid'],
  ['an order without a title', { orders: [{ ...order('o0'), title: ' ' }] }, 'invalid'],
  ['an order named twice', { orders: [order('o0'), order('o0')] }, 'duplicate'],
  ['65 orders', { orders: new Array(65).fill(order('o')) }, 'limit'],
  ['an unknown member', { memberships: { b: '' } }, 'invalid'],
  ['a membership in an inherited name', { memberships: { a: 'valueOf' } }, 'invalid'],
  ['a condition on a missing relation', { conditions: [{ ...condition, target: 'a' }] }, 'invalid'],
  ['a condition with lenient evidence', { conditions: [{ ...condition, evidence: {} }] }, 'invalid'],
  ['an event without a time', { events: [{ ...event, at: 'bald' }] }, 'invalid'],
  ['an event in a missing perspective', { perspectives: [] }, 'invalid'],
])('%s is refused', (_, change, code) => {
  expect(() => validateStructure({ ...structure, ...change }, nodes, relations)).toThrow(code);
});
