import { addDays, addMonths, isIsoDate, localDateOf } from '../../base/dates';
import type { ElementEntry } from '../../model/edit/element-index';
import { takesPlaceOn } from '../../model/element/due';

export const CALENDAR_VIEWS = ['day', 'week', 'month'] as const;
export type CalendarView = (typeof CALENDAR_VIEWS)[number];

const firstOfMonth = (day: string): string => `${day.slice(0, 8)}01`;

/** Weeks begin on Monday. */
function mondayOf(day: string): string {
  return addDays(day, -((new Date(day).getUTCDay() + 6) % 7));
}

/** Fewer at the end of the year 9999, with which the calendar ends. */
const daysFrom = (first: string, count: number): string[] =>
  Array.from({ length: count }, (_, index) => addDays(first, index)).filter(isIsoDate);

/** The days that the calendar shows as cells. A single day has none. */
export function calendarDays(day: string, view: CalendarView): readonly string[] {
  if (view === 'week') return daysFrom(mondayOf(day), 7);
  return view === 'month' ? daysFrom(mondayOf(firstOfMonth(day)), 42) : [];
}

/** The first day of what is selected: a day, its week or its month. */
export function firstInView(selected: string, view: CalendarView): string {
  if (view === 'day') return selected;
  return view === 'month' ? firstOfMonth(selected) : mondayOf(selected);
}

/** The last one. */
export function lastInView(selected: string, view: CalendarView): string {
  const first = firstInView(selected, view);
  return view === 'day' ? first : addDays(nextFirst(first, view, 1), -1);
}

/** Whether an element takes place on the selected day, in its week or in its month. */
export function isInView(
  entry: ElementEntry,
  selected: string,
  view: CalendarView,
  today = localDateOf(Date.now()),
): boolean {
  return takesPlaceOn(entry, firstInView(selected, view), lastInView(selected, view), today);
}

/** The day to which the calendar turns. It stays on its last page, and on its first one. */
export function stepCalendar(day: string, view: CalendarView, step: 1 | -1): string {
  const next = nextFirst(day, view, step);
  return isIsoDate(next) ? next : day;
}

/** Months begin with their first day. */
function nextFirst(day: string, view: CalendarView, step: 1 | -1): string {
  if (view === 'month') return addMonths(firstOfMonth(day), step);
  return addDays(day, step * (view === 'week' ? 7 : 1));
}

/** How many elements each of the days has. */
export function countDays(
  entries: readonly ElementEntry[],
  days: readonly string[],
  today = localDateOf(Date.now()),
): ReadonlyMap<string, number> {
  const [first, last] = [days[0], days.at(-1)];
  const inSight = first && last ? entries.filter((entry) => takesPlaceOn(entry, first, last, today)) : [];
  return new Map(days.map((day) => [day, inSight.filter((entry) => takesPlaceOn(entry, day, day, today)).length]));
}
