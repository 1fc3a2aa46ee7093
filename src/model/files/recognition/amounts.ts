import { ownValue } from '../../../base/lookup';
import { westernDigits } from '../../../base/text';

export const CURRENCY_CODES = [
  'EUR',
  'USD',
  'GBP',
  'TRY',
  'CHF',
  'CAD',
  'AUD',
  'JPY',
  'CNY',
  'SEK',
  'NOK',
  'DKK',
  'PLN',
  'AED',
  'SAR',
  'INR',
  'BRL',
  'ZAR',
  'NZD',
  'SGD',
  'HKD',
  'CZK',
  'HUF',
  'RON',
] as const;

type CurrencyCode = (typeof CURRENCY_CODES)[number];

/** Turkish bills write "TL" where others have a code. */
const CODE_OF_SIGN: Readonly<Record<string, CurrencyCode>> = { '€': 'EUR', '₺': 'TRY', TL: 'TRY', '£': 'GBP' };
const MOST = 1e12;

/** The code of a currency that a person wrote as its sign or in small letters. */
export function currencyCodeOf(text: string): string {
  const written = text.toUpperCase();
  return ownValue(CODE_OF_SIGN, written) ?? written;
}

/** Parses an amount from a document, where points and commas may separate thousands or decimals. */
export function parseAmount(text: string): number | undefined {
  const typed = westernDigits(text).replace(/[\s'’]/g, '');
  if (!/^\d+([.,]\d+)*$/.test(typed)) return undefined;
  const decimals = /[.,](\d{1,2})$/.exec(typed);
  const whole = decimals ? typed.slice(0, decimals.index) : typed;
  const mark = decimals ? typed[decimals.index] : undefined;
  const separator = /[.,]/.exec(whole)?.[0];
  // "0.123" is neither a grouped number nor an amount of money.
  if (separator && (separator === mark || !isGrouped(whole, separator))) return undefined;
  const amount = Number(`${whole.replace(/[.,]/g, '')}.${decimals?.[1] ?? 0}`);
  return amount <= MOST ? amount : undefined;
}

function isGrouped(whole: string, separator: string): boolean {
  const [first, ...groups] = whole.split(separator);
  return /^[1-9]\d{0,2}$/.test(first!) && groups.every((group) => /^\d{3}$/.test(group));
}

export interface MoneyAmount {
  amount: number;
  currency: CurrencyCode;
}

/** The sign or the code of a currency. */
export const CURRENCY = new RegExp(
  `(?<!\\p{Script=Latin})(?:${CURRENCY_CODES.join('|')}|TL|[€₺£])(?!\\p{Script=Latin})`,
  'giu',
);

/**
 * Finds the first amount with a currency beside it; returns nothing if it is negative. Searches for the currency first,
 * since a pattern for both would be slow on long tables of numbers.
 */
export function findMoneyAmount(text: string): MoneyAmount | undefined {
  const western = westernDigits(text);
  let from = 0;
  for (const { 0: found, index } of western.matchAll(CURRENCY)) {
    const after = index + found.length;
    const before = western.slice(from, index);
    if (NEGATIVE_AT_END.test(before)) return undefined;
    const number = numberBefore(before) ?? numberAfter(western, after);
    if (number !== undefined) {
      const amount = parseAmount(number);
      const currency = currencyCodeOf(found) as CurrencyCode;
      return amount === undefined ? undefined : { amount, currency };
    }
    from = after;
  }
  return undefined;
}

const NUMBER_CHARACTER = /[\d\s.,'’]/;
/** A minus directly before the number, as in refunds. Between two digits it means a range. */
const NEGATIVE_AT_END = /(?<!\d)[-−][\d.,'’][\d\s.,'’]*$/;

function numberBefore(text: string): string | undefined {
  let start = text.length;
  while (start > 0 && NUMBER_CHARACTER.test(text[start - 1]!)) start -= 1;
  const words = text.slice(start).trim().split(/\s+/);
  let at = words.length - 1;
  if (!/\d$/.test(words[at]!)) return undefined;
  let number = words[at]!;
  // Blanks can only join groups of three digits; other digits before them are a separate number.
  while (at > 0 && /^\d{3}(?!\d)/.test(words[at]!) && /^\d{1,3}$/.test(words[at - 1]!)) {
    at -= 1;
    number = words[at]! + number;
  }
  return number.replace(/^\D+/, '');
}

function numberAfter(text: string, start: number): string | undefined {
  let end = start;
  while (end < text.length && NUMBER_CHARACTER.test(text[end]!)) end += 1;
  const words = text.slice(start, end).trim().split(/\s+/);
  if (!/^\d/.test(words[0]!)) return undefined;
  let number = words[0]!;
  for (let at = 1; at < words.length; at += 1) {
    const isOpen = at === 1 ? /^\d{1,3}$/.test(words[0]!) : /^\d{3}$/.test(words[at - 1]!);
    if (!isOpen || !/^\d{3}(?!\d)/.test(words[at]!)) break;
    number += words[at];
  }
  return /^\d+([.,'’]+\d+)*/.exec(number)?.[0];
}
