import { expect, test } from 'vitest';
import { outcome } from '../../testing/outcome';
import { evaluateFormula, formulaFault, parseFormula } from './formula';
import { ProgramError } from './program';

const inBrackets = (count: number) => `${'('.repeat(count)}x${')'.repeat(count)}`;

test.each<[string, number | string]>([
  ['-2*3', -6],
  ['2*-3', -6],
  ['2--3', 5],
  ['+x', 4],
  ['x-y-1', 0],
  ['12/x/y', 1],
  ['.7+.1', 0.8],
  ['100.1-100', 0.1],
  ['1.1*y', 3.3],
  ['x + y * 2', 10],
  ['(x+y)*2', 14],
  ['.5e1 + 1.', 6],
  [Array(40).fill('x').join('+'), 160],
  [inBrackets(19), 4],
  [inBrackets(20), 'formula-limit'],
  ['1e12', 1e12],
  ['1e13', 'formula-number'],
  ['1e12+x', 'formula-result'],
  ['empty+x', 'formula-result'],
  [`x${' '.repeat(499)}`, 4],
  [`x${' '.repeat(500)}`, 'formula'],
  [Array(51).fill('x').join('+'), 'formula'],
  ...['', ' ', 'x^2', '2(x)', 'x y', '(x', 'x)', 'x+', '*x', ')', 'x=1'].map(
    (text) => [text, 'formula'] as [string, string],
  ),
])('%s', (formula, result) => {
  expect(outcome(() => evaluateFormula(formula, { x: 4, y: 3, empty: null }))).toBe(result);
});

test.each([
  ['x+y', { x: 1 }, 'unknown', 2],
  ['X', { x: 1 }, 'unknown', 2],
  ['toString', { x: 1 }, 'unknown', 2],
  ['x/y', { x: 1, y: 0 }, 'division', 3],
  ['x*y', { x: 1e200, y: 1e200 }, 'number', 3],
  ['x+y', { x: 1, y: 'two' }, 'type', 3],
  ['x', { x: 1, constructor: 2 }, 'variable', 2],
])('%s with %o fails like a program', (formula, values, code, line) => {
  let error: unknown;
  try {
    evaluateFormula(formula, values);
  } catch (thrown) {
    error = thrown;
  }
  expect(error).toBeInstanceOf(ProgramError);
  expect(error).toMatchObject({ code, line });
});

test.each([
  ['2x', { kind: 'operator', said: '2', next: 'x' }],
  ['x + (y', { kind: 'bracket', said: '(' }],
  ['x + y)', { kind: 'bracket', said: ')' }],
  ['x^2', { kind: 'sign', said: '^' }],
  ['x + größe', { kind: 'sign', said: 'ö' }],
  ['x *', { kind: 'value', said: '*' }],
  ['* x', { kind: 'value', said: '*' }],
  [' ', { kind: 'empty', said: '' }],
  ['x', undefined],
])('what is wrong in "%s"', (formula, fault) => expect(formulaFault(formula)).toEqual(fault));

test('a formula becomes an expression of the program language', () => {
  expect(parseFormula('-x*2')).toEqual({ op: '*', args: [{ op: '-', args: [0, { var: 'x' }] }, 2] });
});
