import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { type Test, text } from '../../base/checks';
import { isPlainObject } from '../../base/json';
import { textForLocale } from '../../base/languages';
import { TOOL_LABELS } from '../../content/workshop/tool-labels';
import { pageLocale } from '../../shell/language/page-locale';
import { deviceStore, readStoredJson, readStoredText, writeStoredJson, writeStoredText } from '../../shell/stored';
import { offerUndo } from '../../ui/notices/offer-undo';

const LONGEST = 40_000;

/**
 * The state of a tool's form, which survives closing it. `read` makes a state from what was stored, or the defaults from
 * nothing. It runs before the first render, so that defaults never replace what is stored.
 */
export function useStoredForm<State>(key: string, read: (stored: unknown) => State) {
  const [state, setState] = useState(() => read(readStoredForm(key)));
  useStoredChanges(key, state, (stored) => setState(read(stored)));

  /** Begins anew with another state. What was typed can be brought back. */
  const replace = (next: State) => {
    setState(next);
    offerFormerForm(key, state, setState);
  };

  return [state, setState, replace] as const;
}

/** Offers to bring back a form that another one has replaced. */
export function offerFormerForm<State>(key: string, former: State, setState: (former: State) => void): void {
  offerUndo(textForLocale(TOOL_LABELS.discarded, pageLocale()), () => {
    setState(former);
    // The tool may be closed by then.
    writeStoredJson(key, former);
  });
}

export function readStoredForm(key: string, longest = LONGEST): unknown {
  const { length = 0 } = readStoredText(key) ?? '';
  return length > longest ? undefined : readStoredJson<unknown>(key, undefined, deviceStore);
}

/** While a form takes over what another window has stored, it stores nothing itself. */
let isFollowing = false;

/**
 * Stores each change of a value, unless it is too long to be read again. A form that is open in two windows is the same
 * in both: `follow` takes over what the other one has stored. Otherwise each would overwrite the other's fields.
 */
export function useStoredChanges(
  key: string,
  value: unknown,
  follow: (stored: unknown) => void,
  longest = LONGEST,
): void {
  const stored = useRef(value);
  useLayoutEffect(() => {
    if (value === stored.current) return;
    stored.current = value;
    const text = JSON.stringify(value);
    if (!isFollowing && text.length <= longest) writeStoredText(key, text);
  }, [key, value, longest]);

  const hear = useEffectEvent((event: StorageEvent) => {
    const theirs = event.key === key ? readStoredForm(key, longest) : undefined;
    if (theirs === undefined) return;
    isFollowing = true;
    try {
      flushSync(() => follow(theirs));
    } finally {
      isFollowing = false;
    }
  });
  useEffect(() => {
    addEventListener('storage', hear);
    return () => removeEventListener('storage', hear);
  }, []);
}

/** For each field the characters that it holds, or a test. */
export type FieldLimits<Form> = { readonly [Field in keyof Form]-?: number | Test };

/** A form of which only the valid fields were stored; the others keep their defaults. */
export function takeFields<Form extends object>(stored: unknown, defaults: Form, limits: FieldLimits<Form>): Form {
  if (!isPlainObject(stored)) return defaults;
  const valid = Object.entries<number | Test>(limits).filter(([field, limit]) =>
    (typeof limit === 'number' ? text(limit) : limit)(stored[field]),
  );
  return { ...defaults, ...Object.fromEntries(valid.map(([field]) => [field, stored[field]])) };
}
