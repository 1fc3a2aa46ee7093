import { useEffect, useMemo } from 'react';
import type { BoardDocument } from '../../model/board/types';
import { type DatedEntry, entryToday } from '../../model/element/due';
import { type ElementKey, parseElementKey } from '../../model/records/element-ref';
import { TICK_PAUSE } from '../../ui/records/use-project-changes';
import { useElementState } from '../../ui/use-element-state';

interface Kept {
  keys: readonly ElementKey[];
  hasLate: boolean;
  choice: string;
}

/**
 * The rows of a list. After `keepRows` they stay where they are for a moment, also those that have left the list by then:
 * whoever ticks off one row after the other would otherwise tick the wrong ones. `hasLate` says whether the button for what is
 * overdue stands above them; it stays, too. `choice` says what the person has asked for; another one is shown at once.
 */
export function useStillRows(root: BoardDocument, rows: readonly DatedEntry[], hasLate: boolean, choice: string) {
  const [kept, setKept] = useElementState<Kept | undefined>(root, undefined);
  const isStill = kept?.choice === choice;
  useEffect(() => {
    if (!kept) return undefined;
    const timer = setTimeout(() => setKept(undefined), isStill ? TICK_PAUSE : 0);
    return () => clearTimeout(timer);
  }, [kept, isStill, setKept]);
  const shown = useMemo(() => {
    if (!kept || !isStill) return rows;
    const listed = new Map(rows.map((row) => [row.key, row]));
    return kept.keys.flatMap((key) => listed.get(key) ?? entryToday(root, parseElementKey(key)) ?? []);
  }, [root, rows, kept, isStill]);
  const showsLate = kept && isStill ? kept.hasLate : hasLate;
  return {
    shown,
    showsLate,
    keepRows: () => setKept({ keys: shown.map(({ key }) => key), hasLate: showsLate, choice }),
  };
}
