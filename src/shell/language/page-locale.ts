import { type Locale, normalizeLocale } from '../../base/languages';

/** The current language of the page, for code outside React. */
export const pageLocale = (): Locale => normalizeLocale(document.documentElement.lang);
