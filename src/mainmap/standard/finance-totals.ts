import { DEFAULT_CURRENCY } from '../../base/numbers/money';
import type { FinanceFacet } from '../../model/records/standard-record';

export interface FinanceTotal {
  currency: string;
  income: number;
  expense: number;
  balance: number;
  /** What is left of the budget, if there is one. */
  remaining?: number;
}

/** The sums of each currency, the most used one first. Different ones are never added to each other. */
export function financeTotals(facets: readonly (FinanceFacet | undefined)[]): readonly FinanceTotal[] {
  const sums = new Map<string, { count: number; income: number; expense: number; budget?: number }>();
  for (const facet of facets) {
    if (!facet) continue;
    const { currency = DEFAULT_CURRENCY, amount = 0, budget, direction } = facet;
    const sum = sums.get(currency) ?? { count: 0, income: 0, expense: 0 };
    sum.count += 1;
    sums.set(currency, sum);
    if (budget !== undefined) sum.budget = (sum.budget ?? 0) + budget;
    else sum[direction === 'income' ? 'income' : 'expense'] += amount;
  }
  const inOrder = [...sums].sort(([one, { count }], [other, { count: otherCount }]) =>
    count === otherCount ? (one < other ? -1 : 1) : otherCount - count,
  );
  return inOrder.map(([currency, { income, expense, budget }]) => ({
    currency,
    income,
    expense,
    balance: income - expense,
    ...(budget !== undefined && { remaining: budget - expense }),
  }));
}
