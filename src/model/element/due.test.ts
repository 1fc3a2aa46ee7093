import { expect, test } from 'vitest';
import { localDateOf, localDateTimeOf } from '../../base/dates';
import { describeInZones } from '../../testing/zones';
import type { Recurrence } from '../records/standard-record';
import { datesOn, elementDueAt, nextOccurrence, nextOccurrenceAfter } from './due';

describeInZones('what is due', () => {
  const at = (local: string) => new Date(local).getTime();

  test.each<[string, Recurrence, string, string, string]>([
    ['before it is due', 'monthly', '2026-01-31T09:00', '2026-01-10T12:00', '2026-02-28T09:00'],
    ['from a short month on', 'monthly', '2026-02-28T09:00', '2026-02-20T12:00', '2026-03-28T09:00'],
    ['after the last day of this month', 'monthly', '2026-03-31T09:00', '2026-04-30T13:00', '2026-05-30T09:00'],
    ['months later', 'monthly', '2025-10-31T09:00', '2026-02-03T13:00', '2026-02-28T09:00'],
    ['three weeks late', 'weekly', '2026-03-03T18:00', '2026-03-26T12:00', '2026-03-31T18:00'],
    ['late on its own weekday', 'weekly', '2026-03-03T18:00', '2026-03-24T12:00', '2026-03-24T18:00'],
    ['days late, before its clock time', 'daily', '2026-03-10T12:00', '2026-03-15T10:00', '2026-03-15T12:00'],
    ['days late, after it', 'daily', '2026-03-10T12:00', '2026-03-15T15:00', '2026-03-16T12:00'],
    ['over the change of time in Berlin', 'daily', '2026-10-24T18:00', '2026-10-24T19:00', '2026-10-25T18:00'],
    ['over the change of time in New York', 'daily', '2026-03-07T18:00', '2026-03-07T19:00', '2026-03-08T18:00'],
    ['without a date', 'daily', '', '2026-03-15T10:00', '2026-03-16T10:00'],
  ])('%s', (_, recurrence, due, now, next) => {
    const base = due && new Date(due).toISOString();
    expect(localDateTimeOf(nextOccurrenceAfter(base, recurrence, at(now)))).toBe(next);
  });

  test('what repeats has no dates after the last day of the calendar', () => {
    const weekend = { start: '2027-01-02', end: '2027-01-03', recurrence: 'weekly' } as const;
    expect(datesOn('9999-12-24', weekend)).toMatchObject({ start: '9999-12-25', end: '9999-12-26' });
    expect(datesOn('9999-12-31', weekend)).toBe(weekend);
  });

  test('a day lasts until midnight', () => {
    expect(elementDueAt({ start: '2026-03-29' })).toBe(at('2026-03-30T00:00') - 1);
    expect(elementDueAt({ start: '2026-03-29', moment: '2026-03-28T12:00:00.000Z' })).toBe(Date.UTC(2026, 2, 28, 12));
    expect(elementDueAt({ start: '2026-03-27', end: '2026-03-29' })).toBe(at('2026-03-30T00:00') - 1);
    expect(elementDueAt({})).toBeNaN();
    expect(localDateOf(elementDueAt({ start: '9999-12-31' }))).toBe('9999-12-31');
    expect(nextOccurrence('2026-03-28T12:00Z', 'none', 0)).toBe('2026-03-28T12:00:00.000Z');
  });
});
