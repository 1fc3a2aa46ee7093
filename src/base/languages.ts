import { joinNames } from './text';

/** One text in all languages. A new language begins here: the compiler then names every text that it lacks. */
export type LocalizedText = readonly [de: string, en: string, fr: string, ar: string, tr: string, es: string];

export const LOCALES = ['de', 'en', 'fr', 'ar', 'tr', 'es'] as const satisfies LocalizedText;

export type Locale = (typeof LOCALES)[number];

export const localizedText = (...text: LocalizedText): LocalizedText => text;

/** For names, and for words that are the same in every language. */
export const sameText = (text: string): LocalizedText => [text, text, text, text, text, text];

/** For the attribute `lang`: a text that is the same in all languages is a German one, or a name. */
export const languageOf = (text: LocalizedText): 'de' | undefined =>
  text.every((other) => other === text[0]) ? 'de' : undefined;

/** The direction in which a language is read, for the attribute `dir` and for what moves sideways. */
export const directionOf = (locale: Locale): 'ltr' | 'rtl' => (locale === 'ar' ? 'rtl' : 'ltr');

/** French puts spaces beside these marks, which must not begin or end a line. */
const FRENCH_SPACES = / (?=[:;?!»])|(?<=«) /g;

/** For dates and hours: English ones are British, as the texts are. */
export const dateLanguage = (locale: Locale): string => (locale === 'en' ? 'en-GB' : locale);

/** Between a label and its value. */
export const colonIn = (locale: Locale): string => (locale === 'fr' ? '\u00a0: ' : ': ');

/** Names or words in a row. */
export const joinWords = (words: readonly string[], locale: Locale): string =>
  joinNames(words, locale === 'ar' ? '، ' : ', ');

export function textForLocale(text: LocalizedText, locale: Locale): string;
export function textForLocale(text: LocalizedText, locale: string): string | undefined;
export function textForLocale(text: LocalizedText, locale: string): string | undefined {
  const found = text[LOCALES.indexOf(locale as Locale)];
  return locale === 'fr' ? found?.replace(FRENCH_SPACES, '\u00a0') : found;
}

export function normalizeLocale(value: unknown): Locale {
  return LOCALES.includes(value as Locale) ? (value as Locale) : 'de';
}
