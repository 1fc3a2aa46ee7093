import type { Locale } from '../languages';

/** Writes numbers as the language does. Negative zero is 0. */
export function numberFormat(locale: Locale, options: Intl.NumberFormatOptions): (value: number) => string {
  const format = new Intl.NumberFormat(locale, options);
  // In Arabic a mark keeps the minus on the left. It would also turn the words that follow; as an isolated part it doesn't.
  return (value) => format.format(value || 0).replace(/^\u200e(.*)$/, '\u2066$1\u2069');
}

/** A number as it was typed, with all of its decimals. */
export const exactNumber = (locale: Locale, value: number): string =>
  numberFormat(locale, { maximumFractionDigits: 20 })(value);
