import type { Locale } from '../languages';

export const DEFAULT_CURRENCY = 'EUR';

const formats = new Map<string, Intl.NumberFormat | undefined>();

function formatOf(currency: string, locale: Locale): Intl.NumberFormat | undefined {
  const key = `${locale} ${currency}`;
  if (!formats.has(key)) {
    let format: Intl.NumberFormat | undefined;
    try {
      // Sums of cents may end just below zero: that is no minus.
      format = new Intl.NumberFormat(locale, { style: 'currency', currency, signDisplay: 'negative' });
    } catch {
      format = undefined;
    }
    formats.set(key, format);
  }
  return formats.get(key);
}

/** An amount in a currency. Codes that nobody knows stand behind the number. */
export const formatCurrency = (amount: number, currency: string, locale: Locale): string =>
  formatOf(currency, locale)?.format(amount) ?? `${amount.toLocaleString(locale)} ${currency}`;
