import { refuse } from './refuse';

const DAY = String.raw`\d{4}-\d{2}-\d{2}`;
const CLOCK = String.raw`(?:[01]\d|2[0-3]):[0-5]\d`;
const ZONE = `(?:Z|[+-]${CLOCK})`;

const form = (clock: string): RegExp => new RegExp(`^${DAY}T${CLOCK}${clock}$`);

/** The formats in which moments are written. Without a zone they are local time. */
export const MOMENT_FORMS = {
  /** Our own stored format: UTC with milliseconds. */
  stored: form(String.raw`:[0-5]\d\.\d{3}Z`),
  /** Published moments must name their zone. */
  zoned: form(String.raw`(?::[0-5]\d(?:\.\d{1,3})?)?${ZONE}`),
  /** Moments from forms and other programs. */
  input: form(String.raw`(?::[0-5]\d(?:\.\d{1,3})?)?${ZONE}?`),
  /** Moments from files, with any number of decimals. */
  written: form(String.raw`(?::[0-5]\d(?:\.\d+)?)?${ZONE}?`),
} as const;

export type MomentForm = keyof typeof MOMENT_FORMS;

const isDayShaped = (value: unknown): value is string => typeof value === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(value);

/** Whether a value is a calendar date, YYYY-MM-DD, that exists. */
export function isIsoDate(value: unknown): value is string {
  if (!isDayShaped(value)) return false;
  const time = Date.parse(value);
  return Number.isFinite(time) && utcText(time).startsWith(value);
}

/** Accepts an empty date too. */
export const isIsoDateOrEmpty = (value: unknown): boolean => value === undefined || value === '' || isIsoDate(value);

/** Milliseconds since 1970, or NaN when the text has another format or names a day that doesn't exist. */
export function readMoment(value: unknown, momentForm: MomentForm): number {
  if (typeof value !== 'string' || value.length > 40 || !MOMENT_FORMS[momentForm].test(value)) return Number.NaN;
  return isIsoDate(value.slice(0, 10)) ? Date.parse(value) : Number.NaN;
}

export function isMoment(value: unknown, momentForm: MomentForm): value is string {
  return Number.isFinite(readMoment(value, momentForm));
}

export const isUtcInstant = (value: unknown): value is string => isMoment(value, 'stored');

export const isDateTime = (value: unknown): value is string => isMoment(value, 'written');

/** Whether the platform can read a text as a date, for records whose time stamps may come from anywhere. */
export function isReadableTime(value: unknown): value is string {
  return typeof value === 'string' && Number.isFinite(Date.parse(value));
}

export function utcText(time: number | Date): string {
  return new Date(time).toISOString();
}

/** The current time, or one just after `former` when that is later: people set clocks back. For what is compared by age. */
export const timeAfter = (former: string): string => utcText(Math.max(Date.now(), (Date.parse(former) || 0) + 1));

const digits = (value: number, length = 2): string => String(value).padStart(length, '0');

/** The local calendar date of a time, or empty when there is none: the calendar has the years 0 to 9999. */
export function localDateOf(time: number | Date): string {
  const date = new Date(time);
  const year = date.getFullYear();
  if (!(year >= 0 && year <= 9999)) return '';
  return `${digits(year, 4)}-${digits(date.getMonth() + 1)}-${digits(date.getDate())}`;
}

/** The local hours and minutes of a time, or empty when there is none. */
export function localClockOf(time: number | Date): string {
  const date = new Date(time);
  return Number.isNaN(date.getTime()) ? '' : `${digits(date.getHours())}:${digits(date.getMinutes())}`;
}

/** The time of a local day and clock. A time that summer time skips becomes one an hour later. */
export function localTime(day: string, clock: string): number {
  return isIsoDate(day) ? Date.parse(`${day}T${clock}`) : Number.NaN;
}

/** The last millisecond of a local day. In some countries its last hour comes twice when the clocks are set back. */
export const endOfDay = (day: string): number => new Date(localTime(day, '12:00')).setHours(24, 0, 0, 0) - 1;

/** Reads a date or date-time text. A bare date is read as noon, so that no time zone shifts it to another day. */
export function timeOf(text: string | undefined): number {
  if (!text) return Number.NaN;
  return isDayShaped(text) ? localTime(text, '12:00') : Date.parse(text);
}

/** Whether two date or date-time texts mean the same, however they are written. */
export function isSameTime(one: string | undefined, other: string | undefined): boolean {
  return (one || '') === (other || '') || timeOf(one) === timeOf(other);
}

/** YYYY-MM-DDTHH:MM in local time, as date-time fields hold it, or empty. */
export function localDateTimeOf(text: string | undefined): string {
  const time = timeOf(text);
  return Number.isNaN(time) ? '' : `${localDateOf(time)}T${localClockOf(time)}`;
}

/** Converts a moment to the stored format. */
export function normalizeMoment(text: string | undefined): string {
  if (!text) return '';
  const time = readMoment(text, 'input');
  return Number.isNaN(time) ? refuse('functional-date') : utcText(time);
}

/**
 * The stored time of an element: its first and last day, and the exact moment if there is one. The days are those of the
 * time zone in which they were written.
 */
export interface Dated {
  start?: string;
  end?: string;
  moment?: string;
}

/** The time as it is written: the moment, else the day, else nothing. */
export const momentOrStart = ({ moment, start }: Dated): string => moment || start || '';

/** The local day of an element, or empty. People see no other: a moment may fall on another day than where it was set. */
export function dateOfNode({ moment, start }: Dated): string {
  return localDateOf(timeOf(moment)) || start || '';
}

/** The same with its last day, which stays as many days away. */
export function daysOfNode(node: Dated): { start: string; end: string } {
  const { start: written = '', end = '' } = node;
  const start = dateOfNode(node);
  return { start, end: end && written && start !== written ? addDays(end, daysBetween(written, start)) : end };
}

/** Whether an element takes place on a day, or on one of several. One that lasts some days does so on each of them. */
export function isOnDays(node: Dated, first: string, last = first): boolean {
  const { start, end } = daysOfNode(node);
  return start !== '' && start <= last && (start >= first || end >= first);
}

/** Whether the last day of an element lies before another day. */
export function endedBefore(node: Dated, day: string): boolean {
  const { start, end } = daysOfNode(node);
  return start !== '' && start < day && end < day;
}

/** The local clock time of an element, or empty. */
export function clockOfNode(node: Dated): string {
  return node.moment?.includes('T') ? localClockOf(timeOf(node.moment)) : '';
}

/** Start and moment for a day and a clock time. What was stored stays as it is when it already shows them. */
export function composeMoment(date: string, clock: string, previous?: Dated): { start: string; moment: string } {
  if (previous && dateOfNode(previous) === date && clockOfNode(previous) === clock) {
    return { start: previous.start ?? '', moment: previous.moment ?? '' };
  }
  if (!date || !clock) return { start: date, moment: '' };
  const time = localTime(date, clock);
  if (localDateOf(time) !== date || localClockOf(time) !== clock) refuse('functional-date');
  return { start: date, moment: utcText(time) };
}

/** In milliseconds, on a day without a change of the clocks. */
export const DAY_LENGTH = 86_400_000;

/** Whole days from one calendar date to another. */
export function daysBetween(from: string, to: string): number {
  return (Date.parse(to) - Date.parse(from)) / DAY_LENGTH;
}

export function addDays(day: string, count: number): string {
  return utcText(Date.parse(day) + count * DAY_LENGTH).slice(0, 10);
}

/** The same day of another month, or that month's last one. */
export function addMonths(day: string, count: number): string {
  const date = new Date(day);
  const dayOfMonth = date.getUTCDate();
  date.setUTCDate(1);
  date.setUTCMonth(date.getUTCMonth() + count + 1, 0);
  date.setUTCDate(Math.min(dayOfMonth, date.getUTCDate()));
  return utcText(date).slice(0, 10);
}
