import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { mergeTexts } from '../../base/merge-texts';
import { finishBeforeLeaving } from '../pending-changes';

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
 * the same text meanwhile stays, too.
 */
export function useTextDraft(stored: string, onChange: (text: string) => unknown) {
  const [draft, setDraft] = useState<Draft | null>(null);
  const unreported = useRef<string | null>(null);
  /** The stored text on which the one in the field was typed. */
  const base = useRef(stored);
  /** When the first letter was typed that isn't reported. */
  const start = useRef(0);
  const caret = useRef<() => void>(undefined);

  const report = () => {
    const typed = unreported.current;
    if (typed === null) return;
    unreported.current = null;
    const text = mergeTexts(base.current, stored, typed);
    if (text !== typed) caret.current = keepCaret(typed, text);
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
    // After the field has the new text: browsers put the caret behind it.
    caret.current?.();
    caret.current = undefined;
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

/** For the field in which one types: returns how to put the caret back once it has the merged text. */
function keepCaret(typed: string, merged: string): (() => void) | undefined {
  const field = document.activeElement;
  const isField = field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement;
  if (!isField || field.value !== typed || field.selectionStart === null) return undefined;
  const place = caretAfter(typed, merged, field.selectionStart);
  return () => {
    if (field === document.activeElement) field.setSelectionRange(place, place);
  };
}
