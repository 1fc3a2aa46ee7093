import { LOCALES, type Locale, type LocalizedText, localizedText, textForLocale } from '../../../base/languages';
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

const CORRECTED = localizedText(
  'von dir berichtigt',
  'corrected by you',
  'corrigé par toi',
  'صُحِّح من قِبلك',
  'senin düzelttiğin',
  'corregido por ti',
);

/** How the text of a sum ends: after the sum it says where that comes from. */
interface Ending {
  says: LocalizedText;
  locale: Locale;
}

const ENDINGS: readonly Ending[] = [READ_FROM_FILE, CORRECTED].flatMap((says) =>
  LOCALES.map((locale) => ({ says, locale })),
);

const writtenEnding = ({ says, locale }: Ending): string => ` · ${textForLocale(says, locale)}`;

const endingOf = (text: string): Ending | undefined => ENDINGS.find((ending) => text.endsWith(writtenEnding(ending)));

interface Sum {
  amount: number;
  currency: string;
}

/** The text of a payment that was recognised in a file. It's stored in the language of that day. */
export const sumFromFile = ({ amount, currency }: Sum, locale: Locale, says = READ_FROM_FILE): string =>
  formatCurrency(amount, currency, locale) + writtenEnding({ says, locale });

/** Whether a text has nothing but the sum in the file. One that was corrected is the person's own. */
export const isSumFromFile = (text: string): boolean => endingOf(text)?.says === READ_FROM_FILE;

/** The text of a payment with the sum that the person has noted for it. Other texts stay as they are. */
export function withNotedSum(text: string, noted: Sum, read: Sum): string {
  const ending = endingOf(text);
  const isRead = noted.amount === read.amount && noted.currency === read.currency;
  return ending ? sumFromFile(noted, ending.locale, isRead ? READ_FROM_FILE : CORRECTED) : text;
}

/** The same text in today's language. Others stay as they are. */
export function translateSumFromFile(text: string, locale: Locale): string {
  const sum = recognizedSum(text, locale);
  return sum ? sum + writtenEnding({ ...endingOf(text)!, locale }) : text;
}

/** The sum alone, in today's language. Empty for other texts. */
export function recognizedSum(text: string, locale: Locale): string {
  const ending = endingOf(text);
  if (!ending) return '';
  const sum = text.slice(0, -writtenEnding(ending).length);
  const read = readSum(sum, ending.locale);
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
