import { type Dated, daysOfNode, momentOrStart, timeOf } from './dates';
import type { Locale } from './languages';
import { timeFormats } from './time-formats';

/** When something takes place, as "4. März 2031 · 18:00". Empty without a date. */
export function whenText(dates: Dated, locale: Locale, date = momentOrStart(dates)): string {
  if (!date) return '';
  const { day, clock } = timeFormats(locale);
  const { start, end } = daysOfNode(dates);
  const at = timeOf(date);
  const hour = date.includes('T') ? ` · ${clock.format(at)}` : '';
  return `${day.format(at)}${hour}${end > start ? ` – ${day.format(timeOf(end))}` : ''}`;
}
