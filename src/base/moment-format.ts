import type { Locale } from './languages';

/** Writes moments as people do: "9. März 2026, 08:15". Making one takes its time, so take one for a whole list. */
export const momentFormat = (locale: Locale): Intl.DateTimeFormat =>
  new Intl.DateTimeFormat(locale, { dateStyle: 'medium', timeStyle: 'short' });
