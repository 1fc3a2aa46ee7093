import { type Locale, textForLocale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { withoutNoise } from '../../base/numbers/decimal';
import { exactNumber } from '../../base/numbers/number-format';
import type { VariableValue } from '../../model/graph/project-records';
import { VALUE_TEXTS } from './texts';

/** A value as people read it: those of status and priority have names, and numbers are written as the language does. */
export function valueText(field: string, value: VariableValue, locale: Locale): string {
  if (typeof value === 'number') return exactNumber(locale, withoutNoise(value));
  const text = String(value);
  const known = field === 'status' || field === 'priority' ? ownValue(VALUE_TEXTS, text) : undefined;
  return known ? textForLocale(known, locale) : text;
}
