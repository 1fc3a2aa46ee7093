/*
 * Checks which typed texts count as numbers, including the limit of 1e12 and the single decimal
 * mark: "1,000" is 1, while "1.000,5" is refused.
 */
import { expect, test } from 'vitest';
import { nonNegativeNumber, parseDecimal } from './decimal';

test.each([
  ['12,5', 12.5],
  [' -3 ', -3],
  ['5.', 5],
  ['+,5', 0.5],
  ['1,000', 1],
  ['1000000000000', 1e12],
  ['1000000000001', undefined],
  ['1.000,5', undefined],
  ['1 000', undefined],
  ['1e3', undefined],
  ['--1', undefined],
  [',', undefined],
  ['', undefined],
  [Number.NaN, undefined],
  [2.5, 2.5],
])('"%s" is read as %s', (value, number) => {
  expect(parseDecimal(value)).toBe(number);
});

test('negative amounts are refused', () => {
  // Zero is still accepted; only values below it become undefined.
  expect([nonNegativeNumber('0'), nonNegativeNumber('-0,5'), nonNegativeNumber('2,5')]).toEqual([0, undefined, 2.5]);
});
