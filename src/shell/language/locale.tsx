import { createContext, type ReactNode, useCallback, useContext, useInsertionEffect, useMemo, useState } from 'react';
import { directionOf, type Locale, type LocalizedText, textForLocale } from '../../base/languages';
import { type UiTextKey, uiText } from './texts';

export interface LocaleAccess {
  locale: Locale;
  setLocale(locale: Locale): void;
  /** A shared interface text by its key. */
  t(key: UiTextKey): string;
  /** Translates a text of a screen's own table. */
  p(text: LocalizedText): string;
  /** The localized path of a page on the web site. */
  link(path: string): string;
}

const accessFor = (locale: Locale, setLocale: (locale: Locale) => void): LocaleAccess => ({
  locale,
  setLocale,
  t: (key) => uiText(key, locale),
  p: (text) => textForLocale(text, locale),
  link: (path) => localizeLink(path, locale),
});

const LocaleContext = createContext(accessFor('de', () => {}));

export const useLocale = (): LocaleAccess => useContext(LocaleContext);

export function LocaleProvider({ initial, children }: { initial: Locale; children: ReactNode }) {
  const [locale, storeLocale] = useState(initial);

  // An insertion effect, so that the text direction is set before anything is measured.
  useInsertionEffect(() => {
    document.documentElement.lang = locale;
    document.documentElement.dir = directionOf(locale);
  }, [locale]);

  const setLocale = useCallback((next: Locale) => {
    storeLocale(next);
    rememberForServer(next);
    putIntoAddress(next);
  }, []);

  const access = useMemo(() => accessFor(locale, setLocale), [locale, setLocale]);
  return <LocaleContext value={access}>{children}</LocaleContext>;
}

const HALF_A_YEAR_IN_SECONDS = 15_552_000;

function rememberForServer(locale: Locale): void {
  const secure = location.protocol === 'https:' ? '; Secure' : '';
  // biome-ignore lint/suspicious/noDocumentCookie: the cookie store is missing in some browsers and on plain http
  document.cookie = `korvo_lang=${locale}; Path=/; Max-Age=${HALF_A_YEAR_IN_SECONDS}; SameSite=Lax${secure}`;
}

/** Only changes the address of the current history entry: its state belongs to open overlays. */
function putIntoAddress(locale: Locale): void {
  const address = new URL(location.href);
  address.searchParams.set('lang', locale);
  history.replaceState(history.state, '', address);
}

/** Paths of files, works and news sources aren't localized. */
const PATHS_WITHOUT_LANGUAGE = ['//', '/downloads/', '/works/', '/news/sources/'];

export function localizeLink(path: string, locale: Locale): string {
  if (!path.startsWith('/') || PATHS_WITHOUT_LANGUAGE.some((start) => path.startsWith(start))) return path;
  const [address = '', fragment] = path.split('#');
  const localized = `${address}${address.includes('?') ? '&' : '?'}lang=${locale}`;
  return fragment ? `${localized}#${fragment}` : localized;
}
