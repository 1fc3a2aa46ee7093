import { type KeyboardEvent, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { type Test, text } from '../../base/checks';
import { isPlainObject, type PlainObject } from '../../base/json';
import { textForLocale } from '../../base/languages';
import { sameJson } from '../../base/reuse-if-equal';
import { studioLabel } from '../../content/texts/studio-labels';
import { TOOL_LABELS } from '../../content/workshop/tool-labels';
import { pageLocale } from '../../shell/language/page-locale';
import { deviceStore, readStoredJson, readStoredText, writeStoredJson, writeStoredText } from '../../shell/stored';
import { offerWayBack } from '../../ui/notices/offer-undo';

const LONGEST = 40_000;

/**
 * The state of a tool's form, which survives closing it. `read` makes a state from what was stored, or the defaults from
 * nothing. It runs before the first render, so that defaults never replace what is stored.
 */
export function useStoredForm<State>(key: string, read: (stored: unknown) => State) {
  const [state, setState] = useState(() => read(readStoredForm(key)));
  useStoredChanges(key, state, (stored) => setState(read(stored)));

  /** Puts another state in the place of what was typed, with a way back. `removed` names what alone is gone. */
  const replace = (next: State, removed?: string) => {
    if (!sameJson(next, state)) changeWithWayBack({ [key]: state }, () => setState(next), { removed });
  };

  return [state, setState, replace] as const;
}

interface WayBack {
  /** The name of what is gone, unless it's the whole form. */
  removed?: string;
  /** Brings back what isn't stored with the form. */
  onBack?(): void;
}

/** What the last change has taken out of a form. */
let offer: { keys: readonly string[]; restore(): void; close(): void } | undefined;
/** The keys of the forms that are open. */
const openForms = new Set<string>();

/**
 * Makes a change that takes away what somebody has typed into a form, and offers the former form: its states by the keys
 * under which they are stored. The next change of a form closes the offer, which would take that back, too.
 */
export function changeWithWayBack(former: PlainObject, change: () => void, { removed, onBack }: WayBack = {}): void {
  // At once, since storing the change closes the offer of an earlier one.
  flushSync(change);
  const locale = pageLocale();
  const text = removed
    ? studioLabel('removed', locale, { name: removed })
    : textForLocale(TOOL_LABELS.discarded, locale);
  const keys = Object.keys(former);
  const restore = () => {
    for (const key of keys) writeStoredJson(key, former[key]);
    // The tool may have been closed and opened again: it follows as it does when another window has stored this.
    for (const key of keys) dispatchEvent(new StorageEvent('storage', { key }));
    onBack?.();
  };
  offer = { keys, restore, close: offerWayBack(text, restore) };
}

/** For Ctrl+Z in a tool, since its notice is far away for whoever uses the keyboard. */
export function takeBackByKey(event: KeyboardEvent): void {
  const { ctrlKey, metaKey, shiftKey, altKey, key } = event;
  const isUndo = (ctrlKey || metaKey) && !shiftKey && !altKey && key.toLowerCase() === 'z';
  if (!isUndo || !offer?.keys.every((stored) => openForms.has(stored))) return;
  event.preventDefault();
  event.stopPropagation();
  offer.restore();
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
    offer?.close();
    offer = undefined;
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
    openForms.add(key);
    addEventListener('storage', hear);
    return () => {
      openForms.delete(key);
      removeEventListener('storage', hear);
    };
  }, [key]);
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
