import { addDays, addMonths, type Dated, daysBetween, localDateOf, localTime, utcText } from '../../base/dates';
import type { Instant } from '../board/types';
import type { Recurrence } from '../records/standard-record';

/** The local calendar day of an element, or empty. */
export function elementDay({ moment, start }: Dated): string {
  return (moment && localDateOf(Date.parse(moment))) || start || '';
}

/** When an element is due: at its moment, else at the end of its day. NaN without either. */
export function elementDueAt({ moment, start }: Dated): number {
  return moment ? Date.parse(moment) : localTime(start ?? '', '23:59:59.999');
}

const NEXT_DAY: Readonly<Record<Recurrence, (day: string) => string>> = {
  none: (day) => day,
  daily: (day) => addDays(day, 1),
  weekly: (day) => addDays(day, 7),
  monthly: (day) => addMonths(day, 1),
};

/** The same local time on another day, regardless of summer time. */
function onDay(time: number, day: string): number {
  const [year, month, date] = day.split('-').map(Number) as [number, number, number];
  return new Date(time).setFullYear(year, month - 1, date);
}

const timeOrNow = (moment: string, now: number): number => {
  const time = Date.parse(moment);
  return Number.isNaN(time) ? now : time;
};

/** The time one interval after a moment, or after now when there is none. */
export function nextOccurrence(base: string, recurrence: Recurrence, now: number): Instant {
  const time = timeOrNow(base, now);
  return utcText(onDay(time, NEXT_DAY[recurrence](localDateOf(time))));
}

/** The next future occurrence; missed ones are skipped. */
export function nextOccurrenceAfter(base: string, recurrence: Recurrence, now: number): Instant {
  const next = nextOccurrence(base, recurrence, now);
  if (Date.parse(next) > now) return next;
  const time = timeOrNow(base, now);
  const current = onDay(time, currentDay(localDateOf(time), localDateOf(now), recurrence));
  return current > now ? utcText(current) : nextOccurrence(utcText(current), recurrence, now);
}

/** The day in this week or month that repeats an earlier one. A week begins today here. */
function currentDay(base: string, today: string, recurrence: Recurrence): string {
  if (recurrence === 'weekly') return addDays(today, (7 - (daysBetween(base, today) % 7)) % 7);
  if (recurrence === 'monthly') return addMonths(base, monthOf(today) - monthOf(base));
  return today;
}

const monthOf = (day: string): number => Number(day.slice(0, 4)) * 12 + Number(day.slice(5, 7));
