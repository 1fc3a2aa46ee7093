import { type Locale, normalizeLocale } from '../../base/languages';
import { readStoredText } from '../stored';

/** Storage key of the language chosen on this device. */
export const LANGUAGE_KEY = 'korvo_plexa_language';

/** A language in the address takes precedence over the stored one, even if it isn't supported. */
export function detectInitialLocale(page: Pick<Window, 'location' | 'navigator'>): Locale {
  const asked = new URLSearchParams(page.location.search).get('lang');
  return normalizeLocale(asked || readStoredText(LANGUAGE_KEY) || page.navigator.language.slice(0, 2));
}
