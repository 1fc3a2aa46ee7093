import type { Locale } from './languages';

/** Formats moments as in "9. März 2026, 08:15". Creating the formatter is slow: create one for a whole list. */
export const momentFormat = (locale: Locale): Intl.DateTimeFormat =>
  new Intl.DateTimeFormat(locale, { dateStyle: 'medium', timeStyle: 'short' });
