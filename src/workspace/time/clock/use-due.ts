import { useEffect, useState } from 'react';
import type { BoardDocument } from '../../../model/board/types';
import type { TimelineEntry } from '../../../model/time/dated-entries';
import { loadAhead } from '../../../ui/load-ahead';
import { useMinute } from '../../../ui/use-minute';
import { dueEntries } from './due-entries';

/** The entries that are due now. Computed after rendering, so that typing and page changes aren't delayed. */
export function useDue(root: BoardDocument): readonly TimelineEntry[] {
  const minute = useMinute();
  const [due, setDue] = useState<readonly TimelineEntry[]>([]);
  useEffect(() => {
    let isCurrent = true;
    const lookUp = async () => {
      const { datedTimelineEntries } = await loadAhead(() => import('../../../model/time/dated-entries'));
      if (!isCurrent) return;
      const entries = dueEntries(datedTimelineEntries(root), minute);
      setDue((before) => (areSame(before, entries) ? before : entries));
    };
    // If loading fails, the next minute tries again.
    lookUp().catch(() => {});
    return () => {
      isCurrent = false;
    };
  }, [root, minute]);
  return due;
}

const areSame = (one: readonly TimelineEntry[], other: readonly TimelineEntry[]): boolean =>
  one.length === other.length && one.every((entry, at) => entry === other[at]);
