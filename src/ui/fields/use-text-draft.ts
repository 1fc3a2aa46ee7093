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
  /** The stored text when this one was reported, or what it became by that. */
  stored?: string;
  /** The stored text will change because of the report. */
  isAwaited?: boolean;
}

/**
 * Keeps a typed text as a draft until it is reported: after a pause, on leaving the field, and before the page is
 * hidden or left. `onChange` may return `false` to refuse it; then the draft stays.
 */
export function useTextDraft(stored: string, onChange: (text: string) => unknown) {
  const [draft, setDraft] = useState<Draft | null>(null);
  const unreported = useRef<string | null>(null);
  /** When the first letter was typed that isn't reported, and what was stored then. */
  const start = useRef({ at: 0, stored });

  const report = () => {
    const typed = unreported.current;
    if (typed === null) return;
    unreported.current = null;
    // Another window may have changed the text since. What was written there would be lost without a word.
    const text = mergeTexts(start.current.stored, stored, typed);
    setDraft({ text, kept: text === stored || onChange(text) !== false, stored, isAwaited: text !== stored });
  };
  // A kept draft may differ from what is stored by a last space. Any later change comes from elsewhere, such as another
  // window, and the next letter would undo it.
  if (draft?.kept && stored !== draft.stored) setDraft(draft.isAwaited ? { ...draft, stored, isAwaited: false } : null);
  const reportInEffect = useEffectEvent(report);

  useEffect(() => {
    if (!draft || draft.kept) return;
    const pause = setTimeout(reportInEffect, Math.min(PAUSE_MS, start.current.at + LONGEST_WAIT_MS - Date.now()));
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
      if (unreported.current === null) start.current = { at: Date.now(), stored };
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
