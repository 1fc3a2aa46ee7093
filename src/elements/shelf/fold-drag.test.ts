import { expect, test } from 'vitest';
import { type FoldEvent, NO_FOLD, stepFold } from './fold-drag';

/** Where a drag over these ways ends: folded, unfolded, or not a drag at all. */
function endOf(width: number, from: 0 | 1, ...ways: [dx: number, dy: number][]): unknown {
  const moves = ways.map(([x, y]): FoldEvent => ({ type: 'move', x, y }));
  const [x, y] = ways.at(-1)!;
  const events: FoldEvent[] = [{ type: 'press', x: 0, y: 0, from, width }, ...moves, { type: 'release', x, y }];
  let state = NO_FOLD;
  let end: unknown = 'no drag';
  for (const event of events) {
    const [next, effects] = stepFold(state, event);
    state = next;
    for (const effect of effects) if (effect.type === 'settle') end = effect.folded;
  }
  return end;
}

test.each<[string, unknown, unknown]>([
  ['far enough to the left on a narrow row', endOf(100, 0, [-30, 0]), 1],
  ['not far enough on a wide one', endOf(400, 0, [-30, 0]), 0],
  ['far to the right again', endOf(400, 1, [60, 4]), 0],
  ['there and back', endOf(400, 0, [-60, 0], [-5, 0]), 0],
  ['down the list', endOf(400, 0, [-10, 12], [-80, 12]), 'no drag'],
  ['no more than a tremble', endOf(400, 0, [-8, 8]), 'no drag'],
])('a finger that goes %s', (_, end, expected) => {
  expect(end).toBe(expected);
});

test('the contents follow the finger as far as they can go', () => {
  const press = stepFold(NO_FOLD, { type: 'press', x: 0, y: 0, from: 0, width: 400 })[0];
  expect(stepFold(press, { type: 'move', x: -500, y: 0 })[1]).toEqual([
    { type: 'begin' },
    { type: 'follow', progress: 1 },
  ]);
});
