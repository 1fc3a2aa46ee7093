import { LOCALES, type Locale, localizedText, textForLocale } from '../../../base/languages';
import { formatCurrency } from '../../../base/numbers/money';
import { CURRENCY_CODES, findMoneyAmount, parseAmount } from './amounts';

const READ_FROM_FILE = localizedText(
  'aus der Datei gelesen',
  'read from the file',
  'lu dans le fichier',
  'مقروء من الملف',
  'dosyadan okundu',
  'leído del archivo',
);

const endingIn = (locale: Locale): string => ` · ${textForLocale(READ_FROM_FILE, locale)}`;

interface Sum {
  amount: number;
  currency: string;
}

/** The text of a payment that was recognised in a file. It's stored in the language of that day. */
export const sumFromFile = ({ amount, currency }: Sum, locale: Locale): string =>
  formatCurrency(amount, currency, locale) + endingIn(locale);

const languageOf = (text: string): Locale | undefined => LOCALES.find((locale) => text.endsWith(endingIn(locale)));

export const isSumFromFile = (text: string): boolean => languageOf(text) !== undefined;

/** The same text in today's language. Others stay as they are. */
export function translateSumFromFile(text: string, locale: Locale): string {
  const sum = recognizedSum(text, locale);
  return sum ? sum + endingIn(locale) : text;
}

/** The sum alone, in today's language. Empty for other texts. */
export function recognizedSum(text: string, locale: Locale): string {
  const written = languageOf(text);
  if (!written) return '';
  const sum = text.slice(0, -endingIn(written).length);
  const read = readSum(sum, written);
  return read ? formatCurrency(read.amount, read.currency, locale) : sum;
}

const withoutMarks = (text: string): string =>
  text.replace(/[\u200e\u200f\u061c\u2066-\u2069]/g, '').replace(/\s/g, ' ');

function readSum(text: string, written: Locale): Sum | undefined {
  const sum = withoutMarks(text);
  const found = findMoneyAmount(sum);
  if (found) return found;
  // Most signs, such as that of the dollar, are only clear in their language.
  const amount = parseAmount(sum.replace(/[^\d.,]/g, ''));
  if (amount === undefined) return undefined;
  const currency = CURRENCY_CODES.find((code) => withoutMarks(formatCurrency(amount, code, written)) === sum);
  return currency && { amount, currency };
}
