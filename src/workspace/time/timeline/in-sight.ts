import type { TimelineEntry } from '../../../model/time/dated-entries';
import { type TimelineView, timelineTimeAt } from './time-scale';

/** The range of visible entries. */
export function entriesInSight(
  entries: readonly TimelineEntry[],
  view: TimelineView,
  length: number,
): { first: number; end: number } {
  const [from, to] = [timelineTimeAt(view, 0, length), timelineTimeAt(view, length, length)];
  return { first: firstWhere(entries, ({ at }) => at >= from), end: firstWhere(entries, ({ at }) => at > to) };
}

export function indexOfEntry(entries: readonly TimelineEntry[], { at, key }: TimelineEntry): number {
  let index = firstWhere(entries, (other) => other.at >= at);
  while (entries[index]?.at === at && entries[index]!.key !== key) index++;
  return entries[index]?.key === key ? index : -1;
}

/** The index of the first entry that passes the test. All later ones must pass too. */
export function firstWhere(entries: readonly TimelineEntry[], test: (entry: TimelineEntry) => boolean): number {
  let [low, high] = [0, entries.length];
  while (low < high) {
    const middle = (low + high) >> 1;
    if (test(entries[middle]!)) high = middle;
    else low = middle + 1;
  }
  return low;
}
