import { addDays, addMonths, isOnDays } from '../../base/dates';
import type { BoardNode } from '../../model/board/types';

export const CALENDAR_VIEWS = ['day', 'week', 'month'] as const;
export type CalendarView = (typeof CALENDAR_VIEWS)[number];

const firstOfMonth = (day: string): string => `${day.slice(0, 8)}01`;

/** Weeks begin on Monday. */
function mondayOf(day: string): string {
  return addDays(day, -((new Date(day).getUTCDay() + 6) % 7));
}

const daysFrom = (first: string, count: number): string[] =>
  Array.from({ length: count }, (_, index) => addDays(first, index));

/** The days that the calendar shows as cells. A single day has none. */
export function calendarDays(day: string, view: CalendarView): readonly string[] {
  if (view === 'week') return daysFrom(mondayOf(day), 7);
  return view === 'month' ? daysFrom(mondayOf(firstOfMonth(day)), 42) : [];
}

/** Whether an element takes place on the selected day, in its week or in its month. */
export function isInView(node: BoardNode, selected: string, view: CalendarView): boolean {
  if (view === 'day') return isOnDays(node, selected);
  const first = view === 'month' ? firstOfMonth(selected) : mondayOf(selected);
  return isOnDays(node, first, addDays(view === 'month' ? addMonths(first, 1) : addDays(first, 7), -1));
}

/** The day to which the calendar turns. Months begin with their first day. */
export function stepCalendar(day: string, view: CalendarView, step: 1 | -1): string {
  if (view === 'month') return addMonths(firstOfMonth(day), step);
  return addDays(day, step * (view === 'week' ? 7 : 1));
}

/** How many elements each of the days has. */
export function countDays(nodes: readonly BoardNode[], days: readonly string[]): ReadonlyMap<string, number> {
  const [first, last] = [days[0], days.at(-1)];
  const inSight = first && last ? nodes.filter((node) => isOnDays(node, first, last)) : [];
  return new Map(days.map((day) => [day, inSight.filter((node) => isOnDays(node, day)).length]));
}
