import { useEffect, useRef, useState } from 'react';
import { deviceStore, readStoredJson, readStoredText, writeStoredJson } from '../../shell/stored';

const LONGEST = 40_000;

/**
 * The state of a tool's form, which survives closing it. `read` makes a state from what was stored, or the defaults from
 * nothing. It runs before the first render, so that defaults never replace what is stored.
 */
export function useStoredForm<State>(key: string, read: (stored: unknown) => State, longest = LONGEST) {
  const [state, setState] = useState(() => read(readForm(key, longest)));
  const stored = useRef(state);

  useEffect(() => {
    if (state === stored.current) return;
    stored.current = state;
    writeStoredJson(key, state);
  }, [key, state]);

  return [state, setState] as const;
}

function readForm(key: string, longest: number): unknown {
  const { length = 0 } = readStoredText(key) ?? '';
  return length > longest ? undefined : readStoredJson<unknown>(key, undefined, deviceStore);
}
