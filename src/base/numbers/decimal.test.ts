import { expect, test } from 'vitest';
import { compareNumbers, exactProduct, exactQuotient, exactSum, nonNegativeNumber, parseDecimal } from './decimal';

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
  ['٨٦٫٤', 86.4],
  [',', undefined],
  ['', undefined],
  [Number.NaN, undefined],
  [2.5, 2.5],
])('"%s" is read as %s', (value, number) => {
  expect(parseDecimal(value)).toBe(number);
});

test('negative amounts are refused', () => {
  expect([nonNegativeNumber('0'), nonNegativeNumber('-0,5'), nonNegativeNumber('2,5')]).toEqual([0, undefined, 2.5]);
});

test.each([
  [exactSum(0.7, 0.1), 0.8],
  [exactSum(100.1, -100), 0.1],
  [exactSum(0.3, -0.1, -0.2), 0],
  [exactSum(1e-200, 1e-200), 2e-200],
  [exactProduct(1.1, 3), 3.3],
  [exactProduct(1e20, 0.5), 5e19],
  [exactQuotient(0.3, 0.1), 3],
  [exactProduct(exactQuotient(1, 3), 3), 1],
  [exactQuotient(1, 0), Number.POSITIVE_INFINITY],
])('numbers are calculated as on paper: %d is %d', (result, expected) => expect(result).toBe(expected));

test('numbers that look the same are equal', () => {
  expect(compareNumbers(0.1 + 0.2, 0.3)).toBe(0);
  expect(compareNumbers(999_999_999_999.98, 999_999_999_999.99)).toBeLessThan(0);
  expect(compareNumbers(2e-9, 1e-9)).toBeGreaterThan(0);
});
