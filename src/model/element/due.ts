import {
  addDays,
  addMonths,
  type Dated,
  dateOfNode,
  daysBetween,
  localDateOf,
  localTime,
  utcText,
} from '../../base/dates';
import type { BoardDocument, BoardNode, Instant } from '../board/types';
import { type ElementEntry, elementEntry } from '../edit/element-index';
import type { ElementRef } from '../records/element-ref';
import type { Recurrence } from '../records/standard-record';
import { isArchived, isDone } from './marks';

type Known = Pick<ElementEntry, 'node' | 'record' | 'standard'>;

/** Whether an element can still be due: nothing is that is done or put away. */
export const isPending = (entry: Known): boolean => !isDone(entry.node) && !isArchived(entry);

/** How often an element comes back. */
export const recurrenceOf = ({ record, standard }: Pick<Known, 'record' | 'standard'>): Recurrence =>
  standard.recurrence ?? record.repeat ?? 'none';

type ElementDates = Pick<BoardNode, 'start' | 'end' | 'moment'>;

/** Whether an element waits until it's ticked off, also when it is overdue. */
export const awaitsTick = ({ node, record }: Known): boolean =>
  node.kind === 'task' || ['task', 'reminder'].includes(record.mapline?.role ?? '');

/**
 * An element with the dates that it has on a day: an appointment that repeats and is over takes place again on its next
 * date. Read dates only from here, wherever people see them.
 */
export function entryOn<T extends Known>(today: string, entry: T): T {
  const recurrence = recurrenceOf(entry);
  if (recurrence === 'none' || awaitsTick(entry)) return entry;
  const { node } = entry;
  const day = dateOfNode(node);
  const isOver = day !== '' && day < today && !(node.end >= today);
  if (!isOver) return entry;
  const known = movedNodes.get(node);
  if (known?.today === today && known.recurrence === recurrence) return { ...entry, node: known.moved };
  const moved = { ...node, ...movedTo(comingDay(day, today, recurrence), node) };
  movedNodes.set(node, { today, recurrence, moved });
  return { ...entry, node: moved };
}

/** The day itself, or when it is over, the next one that repeats it. */
export function comingDay(day: string, today: string, recurrence: Recurrence): string {
  if (day >= today || day === '' || recurrence === 'none') return day;
  const current = currentDay(day, today, recurrence);
  // The day of this month may be over.
  return current < today ? addMonths(day, monthOf(today) - monthOf(day) + 1) : current;
}

/** An element with the dates that it has today. */
export function entryToday(root: BoardDocument, ref: ElementRef): ElementEntry | undefined {
  const entry = elementEntry(root, ref);
  return entry && entryOn(localDateOf(Date.now()), entry);
}

/** Screens compare nodes by identity. */
const movedNodes = new WeakMap<BoardNode, { today: string; recurrence: Recurrence; moved: BoardNode }>();

/** The dates of the first occurrence after now. */
export function nextDates(dates: ElementDates, recurrence: Recurrence, now: number): ElementDates {
  const isWholeDay = !!dates.start && !dates.moment;
  const base = isWholeDay ? utcText(localTime(dates.start, '12:00')) : (dates.moment ?? '');
  const next = nextOccurrenceAfter(base, recurrence, now);
  return { ...movedTo(localDateOf(Date.parse(next)), dates), moment: isWholeDay ? '' : next };
}

/** The same dates on another day, with the same clock time and as many days. */
const movedTo = (day: string, { start, end, moment }: ElementDates): ElementDates => ({
  start: day,
  end: start && end ? addDays(day, daysBetween(start, end)) : end,
  moment: moment && utcText(onDay(Date.parse(moment), day)),
});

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
