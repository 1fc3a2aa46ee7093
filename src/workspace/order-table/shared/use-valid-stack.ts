import { useEffect } from 'react';
import { pageHistory } from '../../../ui/overlay/history';
import { type OverlayStack, useOverlayStack } from '../../../ui/overlay/use-overlay-stack';

interface LivingStack<T, Value> extends Pick<OverlayStack<Value>, 'open' | 'close'> {
  levels: readonly T[];
}

/**
 * Nested views of things that may go while they are open, or while the history keeps them. `read` answers undefined for
 * what is gone or was never ours: that closes, together with everything above it.
 */
export function useValidStack<T, Value = T>(
  key: string,
  historyEnabled: boolean,
  read: (value: unknown) => T | undefined,
): LivingStack<T, Value> {
  const { values, open, close } = useOverlayStack<Value>(key, historyEnabled);
  const levels: T[] = [];
  for (const value of values) {
    const level = read(value);
    if (level === undefined) break;
    levels.push(level);
  }
  const lost = values.length - levels.length;
  useEffect(() => {
    // One after the other, since a stack closes nothing while it's still stepping back.
    if (lost > 0) pageHistory.afterStep(close);
  }, [lost, close]);
  return { levels, open, close };
}
