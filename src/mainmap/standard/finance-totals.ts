import type { Price } from '../../model/element/price';

export interface FinanceTotal {
  currency: string;
  income: number;
  expense: number;
  balance: number;
  /** What is left of the budget, if there is one. */
  remaining?: number;
}

/** The sums of each currency, the most used one first. Different ones are never added to each other. */
export function financeTotals(prices: readonly (Price | undefined)[]): readonly FinanceTotal[] {
  const sums = new Map<string, { count: number; income: number; expense: number; budget?: number }>();
  for (const price of prices) {
    if (!price) continue;
    const { kind, sum, currency } = price;
    const known = sums.get(currency) ?? { count: 0, income: 0, expense: 0 };
    sums.set(currency, { ...known, count: known.count + 1, [kind]: (known[kind] ?? 0) + sum });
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
