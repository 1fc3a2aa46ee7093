import type { ContentType, FactProperty } from '../../../content/vocabulary/element-vocabulary';

/** A value found in a text, and its line. Without a value nothing was found. */
export interface Finding {
  property: FactProperty;
  value: string | number | undefined;
  line: string;
  unit?: string;
}

/**
 * What the project doesn't have of a calendar: any of its events, the one that was cancelled, all dates but the first, or the
 * hour.
 */
export type CalendarGap = 'several' | 'cancelled' | 'repeats' | 'hour';

/** The result of reading one kind of text. If a property was found several times, the first counts. */
export interface Findings {
  contentType?: ContentType;
  title?: string;
  found: readonly Finding[];
  calendarGap?: CalendarGap;
}

/** The last item if all have the same key: values that differ are ambiguous, so none of them is used. */
export function uniqueValue<T>(items: readonly T[], keyOf: (item: T) => unknown): T | undefined {
  const last = items.at(-1);
  return last !== undefined && items.every((item) => keyOf(item) === keyOf(last)) ? last : undefined;
}
