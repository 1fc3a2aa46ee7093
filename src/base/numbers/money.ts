import { directionOf, type Locale } from '../languages';
import { isolated } from '../text';

export const DEFAULT_CURRENCY = 'EUR';

/** Currencies with a sign of their own. Languages that rarely meet it show the code instead: "2.250,50 TRY". */
const WITH_SIGN: readonly string[] = ['GBP', 'TRY'];

const formats = new Map<string, Intl.NumberFormat | undefined>();

function formatOf(currency: string, locale: Locale): Intl.NumberFormat | undefined {
  const key = `${locale} ${currency}`;
  if (!formats.has(key)) {
    let format: Intl.NumberFormat | undefined;
    try {
      // Sums of cents may end just below zero: that is no minus.
      const currencyDisplay = WITH_SIGN.includes(currency) ? 'narrowSymbol' : 'symbol';
      format = new Intl.NumberFormat(locale, { style: 'currency', currency, currencyDisplay, signDisplay: 'negative' });
    } catch {
      format = undefined;
    }
    formats.set(key, format);
  }
  return formats.get(key);
}

/** An amount in a currency. Codes that nobody knows stand behind the number. */
export function formatCurrency(amount: number, currency: string, locale: Locale): string {
  const format = formatOf(currency, locale);
  if (directionOf(locale) === 'ltr') return format?.format(amount) ?? `${amount.toLocaleString(locale)} ${currency}`;
  // The sign stands left of the number, as Arabic has it. Latin letters would draw the minus and parts of the sign away.
  const parts = format?.formatToParts(amount) ?? [{ type: 'integer', value: amount.toLocaleString(locale) }];
  const number = parts.filter(({ type }) => type !== 'currency' && type !== 'literal').map(({ value }) => value);
  const sign = parts.find(({ type }) => type === 'currency')?.value ?? currency;
  return `\u2067\u2066${number.join('')}\u2069\u00a0${isolated(sign)}\u2069`;
}
