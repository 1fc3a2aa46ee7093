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

const BESIDE_SUM = ' · ';

const writtenEnding = ({ says, locale }: Ending): string => BESIDE_SUM + textForLocale(says, locale);

/** The line of a text that names a sum. People write above and below it. */
interface SumLine {
  line: string;
  sum: string;
  ending: Ending;
}

/** A sum has a currency beside it, but no words of the person's. */
const isSum = (text: string): boolean => /\d/.test(text) && !/\p{Ll}|\p{L}{5}/u.test(text);

function sumLineIn(text: string): SumLine | undefined {
  // Cards ask this whenever they are drawn, and most texts are long and have no sum.
  if (!text.includes(BESIDE_SUM)) return undefined;
  for (const ending of ENDINGS) {
    const written = writtenEnding(ending);
    if (!text.includes(written)) continue;
    for (const line of text.split(/\r?\n/)) {
      const sum = line.slice(0, -written.length);
      if (line.endsWith(written) && isSum(sum)) return { line, sum, ending };
    }
  }
  return undefined;
}

interface Sum {
  amount: number;
  currency: string;
}

/** The text of a payment that was recognised in a file. It's stored in the language of that day. */
export const sumFromFile = ({ amount, currency }: Sum, locale: Locale, says = READ_FROM_FILE): string =>
  formatCurrency(amount, currency, locale) + writtenEnding({ says, locale });

/** Whether a text has nothing but the sum in the file. One that was corrected is the person's own. */
export function isSumFromFile(text: string): boolean {
  const { line, ending } = sumLineIn(text) ?? {};
  return line === text && ending?.says === READ_FROM_FILE;
}

/** The text of a payment with the sum that the person has noted for it. Other texts stay as they are. */
export function withNotedSum(text: string, noted: Sum, read: Sum): string {
  const found = sumLineIn(text);
  const isRead = noted.amount === read.amount && noted.currency === read.currency;
  const says = isRead ? READ_FROM_FILE : CORRECTED;
  return found ? text.replace(found.line, () => sumFromFile(noted, found.ending.locale, says)) : text;
}

/** The same text with its sum in today's language. Others stay as they are. */
export function translateSumFromFile(text: string, locale: Locale): string {
  const found = sumLineIn(text);
  return found
    ? text.replace(found.line, () => shownSum(found, locale) + writtenEnding({ ...found.ending, locale }))
    : text;
}

/** The sum alone, in today's language. Empty for other texts. */
export function recognizedSum(text: string, locale: Locale): string {
  const found = sumLineIn(text);
  return found ? shownSum(found, locale) : '';
}

function shownSum({ sum, ending }: SumLine, locale: Locale): string {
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
