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
  const text = value.trim();
  return /^[+-]?(\d+([.,]\d*)?|[.,]\d+)$/.test(text) ? Number(text.replace(',', '.')) : undefined;
}

export function nonNegativeNumber(value: string | number): number | undefined {
  const number = parseDecimal(value);
  return number !== undefined && number >= 0 ? number : undefined;
}

/** Adds typed numbers without rounding noise: 0.3 - 0.1 - 0.2 is 0. The result has as many decimals as the longest. */
export function exactSum(...numbers: readonly number[]): number {
  const sum = numbers.reduce((total, number) => total + number, 0);
  if (!Number.isFinite(sum)) return sum;
  const decimals = Math.min(100, Math.max(0, ...numbers.map(decimalsOf)));
  // Adding 0 turns negative zero into 0.
  return Number(sum.toFixed(decimals)) + 0;
}

function decimalsOf(number: number): number {
  const [digits = '', exponent = '0'] = String(number).split('e');
  return (digits.split('.')[1]?.length ?? 0) - Number(exponent);
}
