import { exactSum, nonNegativeNumber, parseDecimal } from '../../base/numbers/decimal';
import { MOST_ROWS, type WorkbenchRow } from './workbench-row';

/** Rates and shares are percentages. */
export interface DistributionRow {
  name: string;
  amount: number;
  denominator: number;
  rate: number;
  /** The share of the total amount; undefined when that is 0. */
  share?: number;
}

export interface DistributionResult {
  rows: readonly DistributionRow[];
  total: number;
  denominator: number;
  overallRate: number;
}

/** An unreadable row refuses the whole distribution. */
export function computeDistribution(typed: readonly WorkbenchRow[]): DistributionResult | undefined {
  if (!typed.length || typed.length > MOST_ROWS) return undefined;
  const rows: DistributionRow[] = [];
  for (const entry of typed) {
    const name = entry.name.trim();
    const amount = nonNegativeNumber(entry.amount);
    const denominator = parseDecimal(entry.denominator);
    if (!name || amount === undefined || denominator === undefined || denominator <= 0) return undefined;
    const rate = (amount / denominator) * 100;
    if (!Number.isFinite(rate)) return undefined;
    rows.push({ name, amount, denominator, rate });
  }
  const total = exactSum(...rows.map(({ amount }) => amount));
  const denominator = exactSum(...rows.map((row) => row.denominator));
  const withShares = total > 0 ? rows.map((row) => ({ ...row, share: (row.amount / total) * 100 })) : rows;
  return { rows: withShares, total, denominator, overallRate: (total / denominator) * 100 };
}
