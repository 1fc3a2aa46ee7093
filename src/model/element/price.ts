import { DEFAULT_CURRENCY } from '../../base/numbers/money';
import type { ElementEntry } from '../edit/element-index';

/** What something costs, what it brings in, or how much may be spent on it. */
export interface Price {
  kind: 'expense' | 'income' | 'budget';
  sum: number;
  /** Three capital letters. */
  currency: string;
}

/** The price of an element, wherever people see one. Only forms show the fields in which it is stored. */
export function priceOf({ standard }: Pick<ElementEntry, 'standard'>): Price | undefined {
  if (!standard.finance) return undefined;
  const { budget, amount = 0, currency = DEFAULT_CURRENCY, direction = 'expense' } = standard.finance;
  return { kind: budget === undefined ? direction : 'budget', sum: budget ?? amount, currency };
}

/** A budget isn't paid. */
export const canBePaid = (price: Price | undefined): boolean => price !== undefined && price.kind !== 'budget';
