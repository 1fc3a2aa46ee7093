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
  const deviation = Math.abs(current - target) / scale;
  return { state: deviation <= 0.25 ? 'within' : deviation <= 0.75 ? 'shift' : 'review', deviation };
}
