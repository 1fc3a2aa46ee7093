import type { Locale } from '../../../base/languages';
import { fillText } from '../../../base/text';

type Forms = Partial<Record<Intl.LDMLPluralRule, string>> & { other: string };

const ELEMENTS: Readonly<Record<Locale, Forms>> = {
  de: { one: '{count} Element', other: '{count} Elemente' },
  en: { one: '{count} element', other: '{count} elements' },
  fr: { one: '{count} élément', other: '{count} éléments' },
  ar: {
    zero: 'لا عناصر',
    one: 'عنصر واحد',
    two: 'عنصران',
    few: '{count} عناصر',
    many: '{count} عنصرًا',
    other: '{count} عنصر',
  },
  tr: { other: '{count} öğe' },
  es: { one: '{count} elemento', other: '{count} elementos' },
};

/** "61 Elemente": the word follows the number, which in Arabic has six forms. */
export function countedElements(count: number, locale: Locale): string {
  const forms = ELEMENTS[locale];
  const form = forms[new Intl.PluralRules(locale).select(count)] ?? forms.other;
  return fillText(form, { count: count.toLocaleString(locale) });
}
