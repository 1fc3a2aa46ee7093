import { type Locale, textForLocale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { VALUE_TEXTS } from './texts';

/** A value as people read it: those of status and priority have names. */
export function valueText(field: string, value: string, locale: Locale): string {
  const known = field === 'status' || field === 'priority' ? ownValue(VALUE_TEXTS, value) : undefined;
  return known ? textForLocale(known, locale) : value;
}

/** Creating a formatter is slow, and lists show thousands of dates. */
const dayFormats = new Map<Locale, Intl.DateTimeFormat>();

export function dayText(day: string, locale: Locale): string {
  const format = dayFormats.get(locale) ?? new Intl.DateTimeFormat(locale, { dateStyle: 'long', timeZone: 'UTC' });
  dayFormats.set(locale, format);
  return format.format(new Date(`${day}T00:00Z`));
}
