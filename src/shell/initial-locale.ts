import { type Locale, normalizeLocale } from '../base/languages';
import { readStoredText } from './stored';

/** The language that was chosen last on this device. */
export const LANGUAGE_KEY = 'korvo_plexa_language';

/** A language in the address counts before the stored one, even when we don't speak it. */
export function detectInitialLocale(page: Pick<Window, 'location' | 'navigator'>): Locale {
  const asked = new URLSearchParams(page.location.search).get('lang');
  return normalizeLocale(asked || readStoredText(LANGUAGE_KEY) || page.navigator.language.slice(0, 2));
}
