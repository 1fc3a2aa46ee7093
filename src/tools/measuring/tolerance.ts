import { exactSum, parseDecimal } from '../../base/numbers/decimal';

interface ToleranceInput {
  value: string | number;
  lower: string | number;
  upper: string | number;
}

/** The position of a value relative to a range; both bounds belong to the range. */
export interface ToleranceResult {
  value: number;
  lower: number;
  upper: number;
  position: 'below' | 'within' | 'above';
  /** The distance to the nearer bound: negative below the range, positive above. */
  deviation: number;
  distance: number;
}

export function checkTolerance(input: ToleranceInput): ToleranceResult | undefined {
  const value = parseDecimal(input.value);
  const lower = parseDecimal(input.lower);
  const upper = parseDecimal(input.upper);
  if (value === undefined || lower === undefined || upper === undefined || lower > upper) return undefined;
  const position = value < lower ? 'below' : value > upper ? 'above' : 'within';
  const deviation = position === 'below' ? exactSum(value, -lower) : position === 'above' ? exactSum(value, -upper) : 0;
  return { value, lower, upper, position, deviation, distance: Math.abs(deviation) };
}
