import { type Locale, textForLocale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { VALUE_TEXTS } from './texts';

/** A value as people read it: those of status and priority have names. */
export function valueText(field: string, value: string, locale: Locale): string {
  const known = field === 'status' || field === 'priority' ? ownValue(VALUE_TEXTS, value) : undefined;
  return known ? textForLocale(known, locale) : value;
}
