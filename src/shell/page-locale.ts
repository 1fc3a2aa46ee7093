import { type Locale, normalizeLocale } from '../base/languages';

/** The language that the page speaks now, for whatever talks outside of React. */
export const pageLocale = (): Locale => normalizeLocale(document.documentElement.lang);
