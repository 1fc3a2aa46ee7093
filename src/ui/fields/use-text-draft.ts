import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { mergeTexts } from '../../base/merge-texts';
import { finishBeforeLeaving } from '../pending-changes';
import type { TextField } from './field-room';

/** The pause in typing, in milliseconds, after which a text is reported. */
const PAUSE_MS = 300;
/** Whoever types or dictates without a pause doesn't lose more than this when the browser is ended. */
const LONGEST_WAIT_MS = 4000;

interface Draft {
  text: string;
  /** False while the text wasn't reported, or when it was refused. */
  kept: boolean;
  /** What a kept text has become, such as the same without a last space. */
  stored?: string;
  /** The text was reported just now: the next render shows what it has become. */
  isNew?: boolean;
}

/**
 * Keeps a typed text as a draft until it is reported: after a pause, on leaving the field, and before the page is
 * hidden or left. `onChange` may return `false` to refuse it; then the draft stays. What another window has written into
 * the same text meanwhile stays, too, unless the text `isValue`, such as an address: then the last one counts.
 */
export function useTextDraft(stored: string, onChange: (text: string) => unknown, isValue = false) {
  const [draft, setDraft] = useState<Draft | null>(null);
  const unreported = useRef<string | null>(null);
  /** The stored text on which the one in the field was typed. */
  const base = useRef(stored);
  /** When the first letter was typed that isn't reported. */
  const start = useRef(0);

  const report = () => {
    const typed = unreported.current;
    if (typed === null) return;
    unreported.current = null;
    const text = isValue && typed !== base.current ? typed : mergeTexts(base.current, stored, typed);
    const kept = text === stored || onChange(text) !== false;
    base.current = kept ? text : stored;
    setDraft({ text, kept, stored, isNew: kept });
  };
  if (draft?.isNew) setDraft({ ...draft, stored, isNew: false });
  // Any later change comes from elsewhere, such as another window, and the next letter would undo it.
  else if (draft?.kept && stored !== draft.stored) setDraft(null);
  const reportInEffect = useEffectEvent(report);
  useLayoutEffect(() => {
    if (unreported.current === null && draft?.kept !== false) base.current = stored;
  }, [draft, stored]);

  useEffect(() => {
    if (!draft || draft.kept) return;
    const pause = setTimeout(reportInEffect, Math.min(PAUSE_MS, start.current + LONGEST_WAIT_MS - Date.now()));
    const forget = finishBeforeLeaving(reportInEffect);
    return () => {
      clearTimeout(pause);
      forget();
    };
  }, [draft]);

  useLayoutEffect(() => () => reportInEffect(), []);

  return {
    text: draft?.text ?? stored,
    isDraft: draft !== null && !draft.kept,
    type(text: string) {
      if (unreported.current === null) start.current = Date.now();
      unreported.current = text;
      setDraft({ text, kept: false });
    },
    report,
    leave() {
      report();
      setDraft((current) => (current?.kept ? null : current));
    },
  };
}

/** No text has this letter. */
const CARET = '\uE000';

/** Where the caret is between the same letters as before, when a text has changed around it. */
export const caretAfter = (before: string, after: string, caret: number): number =>
  mergeTexts(before, after, before.slice(0, caret) + CARET + before.slice(caret)).indexOf(CARET);

/**
 * Writes a draft into its field. React isn't given it as `value`: it would put the caret behind what another window has
 * changed, and write the text into the page, too, where the browser would look with each letter for `:has()` rules that
 * this concerns.
 */
export function useFieldText(field: RefObject<TextField | null>, text: string): void {
  useLayoutEffect(() => {
    const { current } = field;
    if (!current || current.value === text) return;
    const { value, selectionStart: caret } = current;
    current.value = text;
    if (caret === null || current !== document.activeElement) return;
    const place = caretAfter(value, text, caret);
    current.setSelectionRange(place, place);
  }, [field, text]);
}
