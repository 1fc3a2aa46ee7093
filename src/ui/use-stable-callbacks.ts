import { useLayoutEffect, useRef, useState } from 'react';

type Functions = Record<string, (...args: never[]) => unknown>;

/** Stable wrappers that call the latest callbacks, so memoised children don't re-render. */
export function useStableCallbacks<T extends { [K in keyof T]: (...args: never[]) => unknown }>(functions: T): T {
  const newest = useRef(functions as Functions);
  useLayoutEffect(() => {
    newest.current = functions as Functions;
  });
  const [steady] = useState(() => {
    const names = Object.keys(functions);
    return Object.fromEntries(names.map((name) => [name, (...args: never[]) => newest.current[name]!(...args)])) as T;
  });
  return steady;
}
