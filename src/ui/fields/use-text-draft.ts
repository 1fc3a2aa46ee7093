import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { finishBeforeLeaving } from '../pending-changes';

/** The pause in typing, in milliseconds, after which a text is reported. */
const PAUSE_MS = 300;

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

  const report = () => {
    const text = unreported.current;
    if (text === null) return;
    unreported.current = null;
    setDraft({ text, kept: text === stored || onChange(text) !== false, stored, isAwaited: text !== stored });
  };
  // A kept draft may differ from what is stored by a last space. Any later change comes from elsewhere, such as another
  // window, and the next letter would undo it.
  if (draft?.kept && stored !== draft.stored) setDraft(draft.isAwaited ? { ...draft, stored, isAwaited: false } : null);
  const reportInEffect = useEffectEvent(report);

  useEffect(() => {
    if (!draft || draft.kept) return;
    const pause = setTimeout(reportInEffect, PAUSE_MS);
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
