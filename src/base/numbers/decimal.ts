import { westernDigits } from '../text';

/** The largest number that forms accept, and with a minus the smallest. */
export const LARGEST_DECIMAL = 1e12;

/** Reads a number that a person typed. Comma and point both mark the decimals; nothing separates thousands. */
export function parseDecimal(value: string | number): number | undefined {
  const number = parseAnyDecimal(value);
  return Math.abs(number ?? Number.NaN) <= LARGEST_DECIMAL ? number : undefined;
}

/** The same without a limit, to tell a number that is too large from a text that is none. */
export function parseAnyDecimal(value: string | number): number | undefined {
  if (typeof value === 'number') return value;
  const text = westernDigits(value.trim());
  return /^[+-]?(\d+([.,]\d*)?|[.,]\d+)$/.test(text) ? Number(text.replace(',', '.')) : undefined;
}

export function nonNegativeNumber(value: string | number): number | undefined {
  const number = parseDecimal(value);
  return number !== undefined && number >= 0 ? number : undefined;
}

// A computer stores 0.7 + 0.1 as slightly less than 0.8. Results of these functions are as if calculated on paper.

/** 0.3 - 0.1 - 0.2 is 0: the result has as many decimals as the longest of the numbers. */
export function exactSum(...numbers: readonly number[]): number {
  const sum = numbers.reduce((total, number) => total + number, 0);
  return withDecimals(sum, Math.max(0, ...numbers.map(decimalsOf)));
}

/** 1.1 * 3 is 3.3. */
export function exactProduct(one: number, other: number): number {
  return withDecimals(one * other, Math.max(0, decimalsOf(one) + decimalsOf(other)));
}

/** 0.3 / 0.1 is 3, while 1 / 3 keeps all its digits. */
export function exactQuotient(dividend: number, divisor: number): number {
  const quotient = dividend / divisor;
  const short = withoutNoise(quotient);
  return exactProduct(short, divisor) === dividend ? short : quotient;
}

/** Compares numbers as they are shown: 0 when they are equal, otherwise negative or positive. */
export function compareNumbers(one: number, other: number): number {
  return withoutNoise(one) === withoutNoise(other) ? 0 : one - other;
}

/** The 15 digits that a calculation gets right, as spreadsheets show them. */
export function withoutNoise(number: number): number {
  return Number(number.toPrecision(15));
}

function withDecimals(number: number, decimals: number): number {
  // `toFixed` takes no more decimals. Adding 0 turns negative zero into 0.
  return Number.isFinite(number) && decimals <= 100 ? Number(number.toFixed(decimals)) + 0 : number;
}

function decimalsOf(number: number): number {
  const [digits = '', exponent = '0'] = String(number).split('e');
  return (digits.split('.')[1]?.length ?? 0) - Number(exponent);
}
