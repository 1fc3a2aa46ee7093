import { expect, test } from 'vitest';
import { compareEdgeFactors, defaultEdgeFactors } from './edge-factors';

test.each([
  [10, 12, 8, 'within'],
  [10, 16, 8, 'shift'],
  [10, 17, 8, 'review'],
  [1.1, 1, 0.4, 'within'],
  [12, 10, 0.5, 'review'],
  [10, 12, 0, 'unmeasured'],
  [10, 12, null, 'unmeasured'],
  [null, 12, 8, 'unmeasured'],
])('at %s, with %s as the target and %s as a lot, a connection is %s', (current, target, scale, state) => {
  expect(compareEdgeFactors({ ...defaultEdgeFactors(), current, target, scale }).state).toBe(state);
});

test('a connection without factors is unmeasured', () => {
  expect(compareEdgeFactors()).toEqual({ state: 'unmeasured', deviation: null });
});
