import { compareNumbers, exactQuotient, exactSum } from '../../base/numbers/decimal';
import type { EdgeFactors } from '../board/types';

/** Factors of a new connection. */
export const defaultEdgeFactors = (): EdgeFactors => ({
  direction: 'supports',
  strength: 1,
  period: '',
  balancePoint: '',
  conditions: '',
  current: null,
  target: null,
  scale: null,
});

export interface FactorComparison {
  state: 'unmeasured' | 'within' | 'shift' | 'review';
  /** The distance of the current value from the target, in units of the scale. */
  deviation: number | null;
}

/** Compares the current value of a connection with its target. */
export function compareEdgeFactors(factors?: EdgeFactors): FactorComparison {
  const { current = null, target = null, scale = null } = factors ?? {};
  if (current === null || target === null || scale === null || !(scale > 0 && scale < Infinity)) {
    return { state: 'unmeasured', deviation: null };
  }
  const deviation = exactQuotient(Math.abs(exactSum(current, -target)), scale);
  const isUpTo = (bound: number) => compareNumbers(deviation, bound) <= 0;
  return { state: isUpTo(0.25) ? 'within' : isUpTo(0.75) ? 'shift' : 'review', deviation };
}
