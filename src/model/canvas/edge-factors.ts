import type { EdgeFactors } from '../board/types';

/** What every new connection says until a person knows more. */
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
  /** How far the current value is from the target, in units of the scale. */
  deviation: number | null;
}

/** Judges whether a connection is on course. */
export function compareEdgeFactors(factors?: EdgeFactors): FactorComparison {
  const { current = null, target = null, scale = null } = factors ?? {};
  if (current === null || target === null || scale === null || !(scale > 0 && scale < Infinity)) {
    return { state: 'unmeasured', deviation: null };
  }
  const deviation = Math.abs(current - target) / scale;
  return { state: deviation <= 0.25 ? 'within' : deviation <= 0.75 ? 'shift' : 'review', deviation };
}
