import type { TimelineEntry } from '../../../model/time/dated-entries';
import { MINUTE_MS } from '../../../model/time/time-range';

/** Entries due in the current minute, except all-day and done ones. */
export const dueEntries = (entries: readonly TimelineEntry[], minute: number): readonly TimelineEntry[] =>
  entries.filter(({ at, allDay, done }) => at > minute - MINUTE_MS && at <= minute && !allDay && !done);
