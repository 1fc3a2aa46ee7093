import { exactQuotient, exactSum, nonNegativeNumber, parseDecimal } from '../../base/numbers/decimal';

interface StockFlowInput {
  initial: string | number;
  inflow: string | number;
  outflow: string | number;
  loss: string | number;
  period: string | number;
}

/** The rest of a stock after a period. */
export interface StockFlowResult {
  initial: number;
  inflow: number;
  outflow: number;
  loss: number;
  period: number;
  change: number;
  stock: number;
  rate: number;
  /** The missing amount when more was taken than available. */
  deficit: number;
}

export function computeStockFlow(input: StockFlowInput): StockFlowResult | undefined {
  const initial = nonNegativeNumber(input.initial);
  const inflow = nonNegativeNumber(input.inflow);
  const outflow = nonNegativeNumber(input.outflow);
  const loss = nonNegativeNumber(input.loss);
  const period = parseDecimal(input.period);
  if (initial === undefined || inflow === undefined || outflow === undefined || loss === undefined) return undefined;
  if (period === undefined || period <= 0) return undefined;
  const change = exactSum(inflow, -outflow, -loss);
  const stock = exactSum(initial, change);
  const rate = exactQuotient(change, period);
  if (!Number.isFinite(rate)) return undefined;
  return { initial, inflow, outflow, loss, period, change, stock, rate, deficit: stock < 0 ? -stock : 0 };
}
