import { addDays, addMonths, dateOfNode } from '../../base/dates';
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

/** Whether a day belongs to the selected day, its week or its month. */
export function isInView(day: string, selected: string, view: CalendarView): boolean {
  if (view === 'day') return day === selected;
  if (view === 'month') return day.slice(0, 7) === selected.slice(0, 7);
  return day !== '' && mondayOf(day) === mondayOf(selected);
}

/** The day to which the calendar turns. Months begin with their first day. */
export function stepCalendar(day: string, view: CalendarView, step: 1 | -1): string {
  if (view === 'month') return addMonths(firstOfMonth(day), step);
  return addDays(day, step * (view === 'week' ? 7 : 1));
}

/** How many elements each day has. */
export function countDays(nodes: readonly BoardNode[]): ReadonlyMap<string, number> {
  const counts = new Map<string, number>();
  for (const node of nodes) {
    const day = dateOfNode(node);
    if (day) counts.set(day, (counts.get(day) ?? 0) + 1);
  }
  return counts;
}
