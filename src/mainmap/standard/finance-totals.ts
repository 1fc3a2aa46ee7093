import type { Locale } from '../../base/languages';
import type { FinanceFacet } from '../../model/records/standard-record';

export interface FinanceTotal {
  currency: string;
  income: number;
  expense: number;
  balance: number;
  /** What is left of the budget, if there is one. */
  remaining?: number;
}

export const DEFAULT_CURRENCY = 'EUR';

/** The sums of each currency. Different ones are never added to each other. */
export function financeTotals(facets: readonly (FinanceFacet | undefined)[]): readonly FinanceTotal[] {
  const sums = new Map<string, { income: number; expense: number; budget?: number }>();
  for (const facet of facets) {
    if (!facet) continue;
    const { currency = DEFAULT_CURRENCY, amount = 0, budget, direction } = facet;
    const sum = sums.get(currency) ?? { income: 0, expense: 0 };
    sums.set(currency, sum);
    if (budget !== undefined) sum.budget = (sum.budget ?? 0) + budget;
    else sum[direction === 'income' ? 'income' : 'expense'] += amount;
  }
  const inOrder = [...sums].sort(([one], [other]) => (one < other ? -1 : 1));
  return inOrder.map(([currency, { income, expense, budget }]) => ({
    currency,
    income,
    expense,
    balance: income - expense,
    ...(budget !== undefined && { remaining: budget - expense }),
  }));
}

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
