import type { TimelineEntry } from '../../../model/time/dated-entries';
import { MINUTE_MS } from '../../../model/time/time-range';

/** What falls due in the minute that has just begun. Whole days and what is done need no notice. */
export const dueEntries = (entries: readonly TimelineEntry[], minute: number): readonly TimelineEntry[] =>
  entries.filter(({ at, allDay, done }) => at > minute - MINUTE_MS && at <= minute && !allDay && !done);
