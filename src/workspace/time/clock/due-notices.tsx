/*
 * Shows the entries from useDue as buttons that open them. An opened entry is remembered by its
 * key and stays away while it is still due; the others go when useDue no longer returns them.
 */
import { memo, useState } from 'react';
import { timeFormats } from '../../../base/time-formats';
import { shownTitle } from '../../../model/board/shown-title';
import type { BoardDocument } from '../../../model/board/types';
import type { ElementRef } from '../../../model/records/element-ref';
import { useLocale } from '../../../shell/language/locale';
import { useDue } from './use-due';

/** The maximum number of notices. */
const MOST = 3;
/**
 * Keeps the list of keys from growing while the page stays open: the 17th drops the first.
 */
const DISMISSED_KEPT = 16;

interface DueNoticesProps {
  root: BoardDocument;
  hidden: boolean;
  onOpen(ref: ElementRef): void;
}

/** Notices for entries that are due now, shown for a minute or until they are opened. */
export const DueNotices = memo(function DueNotices({ root, hidden, onOpen }: DueNoticesProps) {
  const { locale } = useLocale();
  const due = useDue(root);
  const [dismissed, setDismissed] = useState<readonly string[]>([]);
  // Dismissed entries are removed before the cut, so opening one of four brings up the fourth.
  const shown = hidden ? [] : due.filter(({ key }) => !dismissed.includes(key)).slice(0, MOST);
  // The live region is rendered even when empty, because screen readers announce changes within a
  // region that already exists.
  return (
    <div className="notices" aria-live="polite">
      {shown.map(({ key, ref, at, title }) => (
        <button
          key={key}
          type="button"
          className="due"
          onClick={() => {
            setDismissed([...dismissed, key].slice(-DISMISSED_KEPT));
            onOpen(ref);
          }}
        >
          <time dir="auto">{timeFormats(locale).clock.format(at)}</time> <bdi>{shownTitle(title, locale)}</bdi>
        </button>
      ))}
    </div>
  );
});
