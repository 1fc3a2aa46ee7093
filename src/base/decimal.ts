const MOST = 1e12;

/** Reads a number that a person typed. Comma and point both mark the decimals; nothing separates thousands. */
export function parseDecimal(value: string | number): number | undefined {
  if (typeof value === 'string' && !/^[+-]?(\d+([.,]\d*)?|[.,]\d+)$/.test(value.trim())) return undefined;
  const number = typeof value === 'string' ? Number(value.trim().replace(',', '.')) : value;
  return Math.abs(number) <= MOST ? number : undefined;
}

export function nonNegativeNumber(value: string | number): number | undefined {
  const number = parseDecimal(value);
  return number !== undefined && number >= 0 ? number : undefined;
}
