import { expect, test } from 'vitest';
import { applyDifference, differenceOf } from './difference';

const files = { photo: { src: 'x'.repeat(10_000) }, film: { src: 'y'.repeat(10_000) } };
const node = (id: string, text = id) => ({ id, text, x: 0 });
const [a, b, c, d] = ['a', 'b', 'c', 'd'].map((id) => node(id));
const notes = Object.fromEntries(Array.from({ length: 100 }, (_, at) => [`n${at}`, at]));
const board = { title: 'Garten', nodes: [a, b, c, d], files, tags: ['x', 'y', 'x'], notes };

test.each([
  ['a word', { ...board, nodes: [a, node('b', 'Beet'), c, d] }],
  ['a new element', { ...board, nodes: [a, b, c, d, node('e')] }],
  ['one removed in front', { ...board, nodes: [b, c, d] }],
  ['one brought to the front and changed', { ...board, nodes: [node('d', 'Dill'), a, b, c] }],
  ['all removed', { ...board, nodes: [] }],
  ['equal entries in another number', { ...board, tags: ['x', 'x', 'y', 'y'] }],
  [
    'a member more, one less, and their order',
    { nodes: board.nodes, view: null, title: 'Garten', files, notes, tags: [] },
  ],
  ['a member among many', { ...board, notes: { n0: 0, new: 1, ...notes } }],
  ['a file taken out', { ...board, files: { film: files.film } }],
  ['another kind of value', { ...board, title: ['Garten'], tags: { x: 1 } }],
])('%s is sent without unchanged parts', (_, after) => {
  const change = differenceOf(board, after)!;
  const applied = applyDifference(structuredClone(board), structuredClone(change));
  expect(JSON.stringify(applied)).toBe(JSON.stringify(after));
  expect(JSON.stringify(change).length).toBeLessThan(250);
});

test('equal values have no difference, even as different objects', () => {
  expect(differenceOf(board, structuredClone(board))).toBeUndefined();
});

test('applying many random changes gives the same value', () => {
  let seed = 7;
  const random = (below: number) => {
    seed = (seed * 48_271) % 2_147_483_647;
    return seed % below;
  };
  const grow = (depth: number): unknown => {
    const kind = random(depth > 3 ? 2 : 5);
    if (kind === 0) return random(4);
    if (kind === 1) return `${random(4)}`;
    const entries = Array.from({ length: random(5) }, () => grow(depth + 1));
    if (kind === 2) return entries;
    return Object.fromEntries(entries.map((entry) => [kind === 3 ? 'abcdef'[random(6)]! : `${random(9)}`, entry]));
  };
  const change = (value: unknown, depth = 0): unknown => {
    if (typeof value !== 'object' || value === null || random(6) === 0) return grow(depth);
    if (!Array.isArray(value)) {
      const members = Object.entries(value).map(([name, entry]) => [
        name,
        random(2) ? entry : change(entry, depth + 1),
      ]);
      return Object.fromEntries(random(4) ? members : [...members.slice(1), ['id', `${random(3)}`]]);
    }
    const entries = value.map((entry) => (random(2) ? entry : change(entry, depth + 1)));
    if (random(3) === 0) entries.splice(random(4), random(3), grow(depth + 1), ...entries.slice(0, random(3)));
    return entries;
  };

  let shown: unknown = { root: Array.from({ length: 6 }, () => grow(0)) };
  let stored = structuredClone(shown);
  for (let step = 0; step < 3000; step += 1) {
    const next = random(50) ? change(shown) : { root: Array.from({ length: 6 }, () => grow(0)) };
    const difference = differenceOf(shown, next);
    if (difference) stored = applyDifference(stored, structuredClone(difference));
    expect(JSON.stringify(stored)).toBe(JSON.stringify(next));
    shown = next;
  }
});
