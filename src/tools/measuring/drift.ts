import { daysBetween, isIsoDate } from '../../base/dates';
import { exactQuotient, exactSum, parseDecimal } from '../../base/numbers/decimal';

interface DriftInput {
  previous: string | number;
  current: string | number;
  reference: string | number;
  period: string | number;
}

/** The change of a value relative to its reference. A deviation is the value minus the reference. */
export interface DriftResult {
  previous: number;
  current: number;
  reference: number;
  period: number;
  previousDeviation: number;
  currentDeviation: number;
  change: number;
  rate: number;
  distanceChange: number;
  trend: 'closer' | 'further' | 'same';
}

export function computeDrift(input: DriftInput): DriftResult | undefined {
  const previous = parseDecimal(input.previous);
  const current = parseDecimal(input.current);
  const reference = parseDecimal(input.reference);
  const period = parseDecimal(input.period);
  if (previous === undefined || current === undefined || reference === undefined) return undefined;
  if (period === undefined || period <= 0) return undefined;
  const previousDeviation = exactSum(previous, -reference);
  const currentDeviation = exactSum(current, -reference);
  const change = exactSum(currentDeviation, -previousDeviation);
  const rate = exactQuotient(change, period);
  if (!Number.isFinite(rate)) return undefined;
  const distanceChange = exactSum(Math.abs(currentDeviation), -Math.abs(previousDeviation));
  const trend = distanceChange < 0 ? 'closer' : distanceChange > 0 ? 'further' : 'same';
  const values = { previous, current, reference, period };
  return { ...values, previousDeviation, currentDeviation, change, rate, distanceChange, trend };
}

interface FeedbackInput {
  previousDate: string;
  currentDate: string;
  /** May be empty. */
  nextReview: string;
  measure: string;
  previous: string | number;
  current: string | number;
  reference: string | number;
}

/** The drift between two dated readings; the period is in days. */
export interface FeedbackResult extends DriftResult {
  previousDate: string;
  currentDate: string;
  nextReview: string;
  measure: string;
}

export function computeFeedbackPeriod(input: FeedbackInput): FeedbackResult | undefined {
  const { previousDate, currentDate, nextReview } = input;
  const measure = input.measure.trim();
  if (!isIsoDate(previousDate) || !isIsoDate(currentDate) || !measure) return undefined;
  if (nextReview && (!isIsoDate(nextReview) || nextReview < currentDate)) return undefined;
  const drift = computeDrift({ ...input, period: daysBetween(previousDate, currentDate) });
  return drift && { ...drift, previousDate, currentDate, nextReview, measure };
}
