import { useEffect, useMemo, useState } from 'react';
import type { BoardDocument } from '../../model/board/types';
import { type DatedEntry, entryToday } from '../../model/element/due';
import { TICK_PAUSE } from '../../ui/records/use-project-changes';

/**
 * The rows of a list. After `keepRows` they stay where they are for a moment, also those that have left the list by then:
 * whoever ticks off one row after the other would otherwise tick the wrong ones. `choice` says what the person has asked
 * for; another one is shown at once.
 */
export function useStillRows(root: BoardDocument, rows: readonly DatedEntry[], choice: string) {
  const [kept, setKept] = useState<{ rows: readonly DatedEntry[]; choice: string }>();
  if (kept && kept.choice !== choice) setKept(undefined);
  useEffect(() => {
    if (!kept) return undefined;
    const timer = setTimeout(() => setKept(undefined), TICK_PAUSE);
    return () => clearTimeout(timer);
  }, [kept]);
  const shown = useMemo(() => {
    if (!kept) return rows;
    const listed = new Map(rows.map((row) => [row.key, row]));
    return kept.rows.flatMap((row) => listed.get(row.key) ?? entryToday(root, row.ref) ?? []);
  }, [root, rows, kept]);
  return { shown, keepRows: () => setKept({ rows: shown, choice }) };
}
