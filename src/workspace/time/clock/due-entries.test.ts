/*
 * Checks the limits of the minute in which dueEntries reports an entry, and what it leaves out.
 */
import { expect, test } from 'vitest';
import type { TimelineEntry } from '../../../model/time/dated-entries';
import { dueEntries } from './due-entries';

const MINUTE = 60_000;
const at = (minutes: number, fields: Partial<TimelineEntry> = {}) =>
  ({ key: `${minutes}`, at: minutes * MINUTE, allDay: false, done: false, ...fields }) as TimelineEntry;

test('an entry is due for one minute, unless it is done or all-day', () => {
  // Minute 7 covers what is after 6 and up to 7: 6.5 and 7 are due, 6 no longer.
  const entries = [at(5), at(6, { done: true }), at(6, { allDay: true }), at(6), at(6.5), at(7)];
  const dueIn = (minute: number) => dueEntries(entries, minute * MINUTE).map(({ key }) => key);
  expect([5, 6, 7, 8].map(dueIn)).toEqual([['5'], ['6'], ['6.5', '7'], []]);
});
