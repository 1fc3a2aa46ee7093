import { dateLanguage, type Locale } from './languages';

/** Formats moments as in "9. März 2026, 08:15". Creating the formatter is slow: create one for a whole list. */
export const momentFormat = (locale: Locale): Intl.DateTimeFormat =>
  new Intl.DateTimeFormat(dateLanguage(locale), { dateStyle: 'medium', timeStyle: 'short' });

/** Creating a formatter is slow, and lists show thousands of dates. */
const dayFormats = new Map<Locale, Intl.DateTimeFormat>();

/** Writes a day such as "2026-03-09" as in "9. März 2026". */
export function dayText(day: string, locale: Locale): string {
  const format =
    dayFormats.get(locale) ?? new Intl.DateTimeFormat(dateLanguage(locale), { dateStyle: 'long', timeZone: 'UTC' });
  dayFormats.set(locale, format);
  return format.format(new Date(`${day}T00:00Z`));
}
