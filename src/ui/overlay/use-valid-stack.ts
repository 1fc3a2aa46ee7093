import { useEffect } from 'react';
import type { BoardDocument } from '../../model/board/types';
import { pageHistory } from './history';
import { type OverlayStack, useOverlayStack } from './use-overlay-stack';

interface ValidStack<T, Value> extends Pick<OverlayStack<Value>, 'open' | 'close'> {
  levels: readonly T[];
}

/**
 * An overlay stack for elements that may be deleted while they are open or stored in the history. `read` returns
 * undefined for invalid values: these are closed, together with all above them.
 */
export function useValidStack<T, Value = T>(
  root: BoardDocument,
  key: string,
  historyEnabled: boolean,
  read: (value: unknown) => T | undefined,
): ValidStack<T, Value> {
  const { values, open, close } = useOverlayStack<Value>(root, key, historyEnabled);
  const levels: T[] = [];
  for (const value of values) {
    const level = read(value);
    if (level === undefined) break;
    levels.push(level);
  }
  const lost = values.length - levels.length;
  useEffect(() => {
    // One after another, since a stack ignores further calls while it is closing.
    if (lost > 0) pageHistory.afterStep(close);
  }, [lost, close]);
  return { levels, open, close };
}
