import { timeOf } from './dates';
import { dateLanguage, type Locale } from './languages';
import { lazyMembers } from './memoize';
import { momentFormat } from './moment-format';

/** The distances between the marks of a time scale. */
export type TickUnit = 'minute' | 'hour' | 'day' | 'week' | 'month' | 'year';

export interface TimeFormats {
  /** 09:34 */
  clock: Intl.DateTimeFormat;
  /** 26. Dezember 2026 */
  day: Intl.DateTimeFormat;
  /** 26.12.2026, 09:34 */
  moment: Intl.DateTimeFormat;
  /** 26. Dez. */
  shortDay: Intl.DateTimeFormat;
  /** 26. Dez. 2026 */
  shortDayOfYear: Intl.DateTimeFormat;
  /** Dienstag */
  weekday: Intl.DateTimeFormat;
  /** Dezember */
  month: Intl.DateTimeFormat;
  /** Dezember 2026 */
  monthOfYear: Intl.DateTimeFormat;
  /** morgen */
  nearDay: Intl.RelativeTimeFormat;
  ticks: Readonly<Record<TickUnit, Intl.DateTimeFormat>>;
}

const made = new Map<Locale, TimeFormats>();

/** Date and time formatters of a language, cached and made one by one because creating them is slow. */
export function timeFormats(locale: Locale): TimeFormats {
  const formats = made.get(locale) ?? createFormats(locale);
  made.set(locale, formats);
  return formats;
}

/**
 * The same as `clock`, without a formatter where the time of day is two pairs of digits: the browser's first one would hold
 * up the first picture.
 */
export function clockText(locale: Locale, at: number): string {
  if (locale === 'ar') return timeFormats(locale).clock.format(at);
  const time = new Date(at);
  return [time.getHours(), time.getMinutes()].map((part) => String(part).padStart(2, '0')).join(':');
}

/** "26. Dez.", with the year if it isn't that of today. Empty without a day. */
export function shortDay(day: string, today: string, locale: Locale): string {
  const time = timeOf(day);
  const isThisYear = day.slice(0, 4) === today.slice(0, 4);
  return Number.isNaN(time) ? '' : timeFormats(locale)[isThisYear ? 'shortDay' : 'shortDayOfYear'].format(time);
}

function createFormats(locale: Locale): TimeFormats {
  const format = (options: Intl.DateTimeFormatOptions) => new Intl.DateTimeFormat(dateLanguage(locale), options);
  const formats: TimeFormats = lazyMembers<TimeFormats>({
    clock: () => format({ hour: '2-digit', minute: '2-digit' }),
    day: () => format({ day: 'numeric', month: 'long', year: 'numeric' }),
    moment: () => momentFormat(locale),
    shortDay: () => format({ day: 'numeric', month: 'short' }),
    shortDayOfYear: () => format({ day: 'numeric', month: 'short', year: 'numeric' }),
    weekday: () => format({ weekday: 'long' }),
    month: () => format({ month: 'long' }),
    monthOfYear: () => format({ month: 'long', year: 'numeric' }),
    nearDay: () => new Intl.RelativeTimeFormat(locale, { numeric: 'auto' }),
    ticks: () => ({
      minute: formats.clock,
      hour: formats.clock,
      day: formats.shortDay,
      week: formats.shortDay,
      month: format({ month: 'short', year: '2-digit' }),
      year: format({ year: 'numeric' }),
    }),
  });
  return formats;
}
