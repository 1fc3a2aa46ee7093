import {
  addDays,
  addMonths,
  clockOfNode,
  type Dated,
  dateOfNode,
  daysBetween,
  daysOfNode,
  endedBefore,
  endOfDay,
  isIsoDate,
  isOnDays,
  localClockOf,
  localDateOf,
  localTime,
  timeOf,
  utcText,
} from '../../base/dates';
import { memoizeLatest } from '../../base/memoize';
import { type DatedNode, storedDates } from '../board/stored-dates';
import type { BoardDocument, BoardNode, Instant } from '../board/types';
import { type ElementEntry, elementEntry } from '../edit/element-index';
import type { ElementRef } from '../records/element-ref';
import { mapEntries } from '../records/map/map-references';
import type { Recurrence, StandardRecord } from '../records/standard-record';
import { isExternal } from './external';
import { isArchived, isDone } from './marks';
import { recurrenceOf } from './standard-record';
import { isTask } from './task';

type Known = Pick<ElementEntry, 'node' | 'record' | 'standard'>;

interface WithDates {
  node: DatedNode;
}
type Dates = Known & WithDates;

/** An element with the dates that people see. */
export type DatedEntry = ElementEntry & WithDates;

/** Whether an element can still be due: nothing is that is done or put away. */
export const isPending = (entry: Known): boolean => !isDone(entry.node) && !isArchived(entry);

type ElementDates = Required<Pick<Dated, 'start' | 'end'>> & Dated;

/** Whether an element waits until it's ticked off, also when it is overdue. */
export const awaitsTick = (entry: Known): boolean => isTask(entry) || entry.record.mapline?.role === 'reminder';

/**
 * Whether an element is an appointment that one has noted, without being one by its record: it has a day. Thoughts for a
 * day are nothing that one has to be at, and the date of what comes from elsewhere is that of its publication.
 */
export const isNotedAppointment = (entry: Known): boolean =>
  dateOfNode(asPlanned(entry).node) !== '' &&
  !isTask(entry) &&
  entry.record.mapline?.role !== 'thought' &&
  !isExternal(entry.record);

/**
 * An element with the dates that it has on a day: those for which it was planned, and when it repeats and is over, its next
 * ones. Read dates only from here, wherever people see them: `checkDates` in `testing/laws` compares the screens.
 */
export function entryOn<T extends Known>(today: string, given: T): T & WithDates {
  const entry = asPlanned(given);
  const timing = timingOf(entry);
  const day = laterDay(today, timing);
  return day === undefined ? entry : withNode(given, movedNode(entry.node, day, clockOfRepeat(timing)));
}

/** The same within some days: the next date from today on, or the first one of these days when there is none. */
export function entryWithin<T extends Known>(first: string, last: string, today: string, entry: T): T & WithDates {
  const next = entryOn(today, entry);
  return isOnDays(next.node, first, last) ? next : entryOn(first, entry);
}

/** When something takes place: its first dates, and how they repeat. */
export interface Timing extends Dated {
  recurrence: Recurrence;
  skippedClock?: string;
}

export function timingOf(entry: Known): Timing {
  const { start, end, moment } = asPlanned(entry).node;
  const recurrence = awaitsTick(entry) ? 'none' : recurrenceOf(entry);
  return { start, end, moment, recurrence, skippedClock: entry.standard.skippedClock };
}

/** The dates on a day, for lists that keep no elements. */
export function datesOn(today: string, timing: Timing): Dated {
  const day = laterDay(today, timing);
  return day === undefined ? timing : movedTo(day, timing, clockOfRepeat(timing));
}

/**
 * The day on which what repeats and is over takes place again, or has begun to when it lasts some days. There is none after
 * the year 9999, with which the calendar ends.
 */
function laterDay(today: string, { recurrence, ...dates }: Timing): string | undefined {
  if (recurrence === 'none' || !endedBefore(dates, today)) return undefined;
  const { start, end } = daysOfNode(dates);
  const next = comingDay(start, today, recurrence);
  const isFirst = next === today || end <= start;
  const day = isFirst ? next : comingDay(start, addDays(today, daysBetween(end, start)), recurrence);
  return isIsoDate(day) ? day : undefined;
}

/** An element with the dates that the person has chosen for it, on whichever day one looks. */
export function asPlanned<T extends Known>(entry: T): T & WithDates {
  const node = storedDates(storedNodes.get(entry.node) ?? entry.node);
  const at = plannedTime({ node, record: entry.record });
  return withNode(entry, at && at !== node.moment ? plannedNode(node, at) : node);
}

/**
 * When the person wants to see to something that keeps its own date: what is locked, and what comes from elsewhere. That has
 * a reminder only for a time that the person has set.
 */
export function plannedTime({ node, record }: Pick<Known, 'node' | 'record'>): Instant | undefined {
  const isReminder = !!node.reminderEnabled && isExternal(record);
  return record.orderTable?.at ?? (isReminder ? storedDates(node).moment : undefined);
}

/** Whether the person has planned something, at a time or only for a day. */
export function isPlanned(entry: Known): boolean {
  const { day } = entry.record.orderTable ?? {};
  return !!plannedTime(entry) || (!!day && isExternal(entry.record) && day === asPlanned(entry).node.start);
}

const withNode = <T extends Known>(entry: T, node: DatedNode): T & WithDates =>
  node === entry.node ? (entry as T & WithDates) : { ...entry, node };

// Screens compare nodes by identity.

const plannedNode = memoizeLatest(
  (node: DatedNode, at: Instant): DatedNode =>
    standingFor(node, { ...movedTo(localDateOf(Date.parse(at)), node), moment: at }),
);

const movedNode = memoizeLatest(
  (node: DatedNode, day: string, clock: string): DatedNode => standingFor(node, movedTo(day, node, clock)),
);

function standingFor(node: DatedNode, dates: ElementDates): DatedNode {
  const shown = { ...node, ...dates };
  storedNodes.set(shown, storedNodes.get(node) ?? node);
  return shown;
}

/** The node behind one with other dates. What repeats on the 31st does so again after a shorter month. */
const storedNodes = new WeakMap<BoardNode, BoardNode>();

/**
 * Whether an element takes place on one of these days. An appointment that repeats does so on each of its dates, and a task
 * also today when it still waits for an earlier tick: yesterday's dose mustn't hide today's.
 */
export const takesPlaceOn = (entry: Known, first: string, last: string, today: string): boolean =>
  isOnDays(entryOn(first, entry).node, first, last) ||
  (first <= today && today <= last && isPending(entry) && repeatsOn(today, asPlanned(entry)));

const repeatsOn = (day: string, entry: Dates): boolean =>
  comingDay(daysOfNode(entry.node).start, day, recurrenceOf(entry)) === day;

/** The day itself, or when it is over, the next one that repeats it. */
export function comingDay(day: string, today: string, recurrence: Recurrence): string {
  if (day >= today || day === '' || recurrence === 'none') return day;
  const current = currentDay(day, today, recurrence);
  // The day of this month may be over.
  return current < today ? addMonths(day, monthOf(today) - monthOf(day) + 1) : current;
}

/** An element with the dates that it has today. Components pass `useToday()`, so that they follow when the day changes. */
export function entryToday(
  root: BoardDocument,
  ref: ElementRef,
  today = localDateOf(Date.now()),
): DatedEntry | undefined {
  const entry = elementEntry(root, ref);
  return entry && entryOn(today, entry);
}

/** The cards of a board with the dates that they have on a day, or today. */
export const cardsOn = (
  root: BoardDocument,
  { id: boardId, nodes }: BoardDocument,
  day?: string,
): readonly DatedNode[] =>
  mapEntries(
    nodes as readonly DatedNode[],
    (node) => entryToday(root, { boardId, nodeId: node.id }, day)?.node ?? node,
  );

/**
 * When an element with a moment repeats the next time after another one, whether or not it has been ticked off. What repeats
 * on the 31st does so again after a shorter month.
 */
export function repeatsAfter(entry: Dates, time: number): number {
  const { node } = entry;
  const repeatOn = (day: string): number =>
    onDay(timeOf(node.moment), comingDay(dateOfNode(node), day, recurrenceOf(entry)), clockOfRepeat(timingOf(entry)));
  const today = localDateOf(time);
  const coming = repeatOn(today);
  return coming > time ? coming : repeatOn(addDays(today, 1));
}

/** The dates of the first occurrence after now, if there is one, and the clock time if that day skips it. */
export function nextDates(
  known: Known,
  now: number,
): (ElementDates & Pick<StandardRecord, 'skippedClock'>) | undefined {
  const entry = asPlanned(known);
  const recurrence = recurrenceOf(entry);
  const clock = clockOfRepeat(timingOf(entry));
  const { node } = entryOn(localDateOf(now), entry);
  const isWholeDay = !!node.start && !node.moment;
  const base = isWholeDay ? utcText(localTime(node.start, '12:00')) : (node.moment ?? '');
  const next = nextOccurrenceAfter(base, recurrence, now, clock);
  if (!next) return undefined;
  const moment = isWholeDay ? '' : next;
  const isSkipped = clock !== '' && clockOfNode({ moment }) !== clock;
  return { ...movedTo(localDateOf(Date.parse(next)), node), moment, skippedClock: isSkipped ? clock : undefined };
}

/**
 * The local clock time at which an element comes back, or empty. It stays 02:30 after the night in which that was 03:30.
 */
function clockOfRepeat({ skippedClock = '', ...dates }: Omit<Timing, 'recurrence'>): string {
  const isSkipped =
    skippedClock !== '' && localTime(dateOfNode(dates), skippedClock) === Date.parse(dates.moment ?? '');
  return isSkipped ? skippedClock : clockOfNode(dates);
}

/** The same dates on another day, with the same clock time and as many days. */
export const movedTo = (day: string, { start, end = '', moment }: Dated, clock?: string): ElementDates => ({
  start: day,
  end: start && end ? addDays(day, daysBetween(start, end)) : end,
  moment: moment && utcText(onDay(Date.parse(moment), day, clock)),
});

/**
 * The local day for which the person has put an element into the order, or empty. When that was the element's own day, it
 * still is: `dates` are those that it has now.
 */
export function orderDay({ node, record }: Pick<Known, 'node' | 'record'>, dates: Dated = storedDates(node)): string {
  const { day = '', at } = record.orderTable ?? {};
  if (at) return dateOfNode({ moment: at, start: day });
  return day !== '' && day === node.start ? dateOfNode(dates) : day;
}

/** When an element begins: at its moment, else with its day. One without a date comes last. */
export function elementBeginsAt({ moment, start }: Dated): number {
  const time = moment ? Date.parse(moment) : localTime(start ?? '', '00:00');
  return Number.isNaN(time) ? Number.POSITIVE_INFINITY : time;
}

/** When an element is due: at its moment, else at the end of its day, or of its last one. NaN without a date. */
export function elementDueAt(node: Dated): number {
  const { moment, start, end } = node;
  if (start && end && end > start) return endOfDay(daysOfNode(node).end);
  return moment ? Date.parse(moment) : endOfDay(start ?? '');
}

const NEXT_DAY: Readonly<Record<Recurrence, (day: string) => string>> = {
  none: (day) => day,
  daily: (day) => addDays(day, 1),
  weekly: (day) => addDays(day, 7),
  monthly: (day) => addMonths(day, 1),
};

/** The same local time on another day, or the given one, regardless of summer time. */
function onDay(time: number, day: string, clock = ''): number {
  const moved = new Date(time);
  const [year, month, date] = day.split('-').map(Number) as [number, number, number];
  moved.setFullYear(year, month - 1, date);
  const [hours, minutes] = (clock || localClockOf(time)).split(':').map(Number) as [number, number];
  return moved.setHours(hours, minutes);
}

const timeOrNow = (moment: string, now: number): number => {
  const time = Date.parse(moment);
  return Number.isNaN(time) ? now : time;
};

/** The calendar ends with the year 9999. */
const END_OF_CALENDAR = Date.UTC(10_000, 0);

/** The time one interval after a moment, or after now when there is none. Empty after the end of the calendar. */
export function nextOccurrence(base: string, recurrence: Recurrence, now: number, clock?: string): Instant | '' {
  const time = timeOrNow(base, now);
  const day = localDateOf(time);
  const next = day === '' ? Number.NaN : onDay(time, NEXT_DAY[recurrence](day), clock);
  return next < END_OF_CALENDAR ? utcText(next) : '';
}

/** The next future occurrence; missed ones are skipped. */
export function nextOccurrenceAfter(base: string, recurrence: Recurrence, now: number, clock?: string): Instant | '' {
  const next = nextOccurrence(base, recurrence, now, clock);
  if (!next || Date.parse(next) > now) return next;
  const time = timeOrNow(base, now);
  const current = onDay(time, currentDay(localDateOf(time), localDateOf(now), recurrence), clock);
  return current > now ? utcText(current) : nextOccurrence(utcText(current), recurrence, now, clock);
}

/** The day in this week or month that repeats an earlier one. A week begins today here. */
function currentDay(base: string, today: string, recurrence: Recurrence): string {
  if (recurrence === 'weekly') return addDays(today, (7 - (daysBetween(base, today) % 7)) % 7);
  if (recurrence === 'monthly') return addMonths(base, monthOf(today) - monthOf(base));
  return today;
}

const monthOf = (day: string): number => Number(day.slice(0, 4)) * 12 + Number(day.slice(5, 7));
