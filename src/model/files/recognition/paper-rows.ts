import { westernDigits } from '../../../base/text';
import { CURRENCY, currencyCodeOf, findMoneyAmount } from './amounts';

/** A line of a bill, in a form in which sums are easily found. */
export interface Row {
  /** As it is printed. */
  line: string;
  /** "Summe (Euro): 20,--" becomes "Summe € 20,00". */
  text: string;
  /** The first sum in it, or 0. */
  sum: number;
}

const rowOf = (line: string, text: string): Row => ({ line, text, sum: findMoneyAmount(text)?.amount ?? 0 });

/** As in "119,00" and "1.119,00", but not in "19,00 %" or "12.05.2027". */
export const SUM = /(?<![\d.,])(?:\d{1,3}(?:[\s.,'’]\d{3}){1,3}|\d+)[.,]\d{2}(?!\d|[.,]\d|\s*%)/g;

export function paperRows(lines: readonly string[]): Row[] {
  const texts = lines.map(plainText);
  const currencies = new Set(texts.flatMap((text) => text.match(CURRENCY) ?? []).map(currencyCodeOf));
  // Tables may name their currency only at the top.
  const [only] = currencies.size === 1 ? currencies : [];
  const isMissing = (text: string) => /[.,]\d\d$/.test(text) && text.search(SUM) >= 0 && text.search(CURRENCY) < 0;
  return texts.map((text, at) => rowOf(lines[at]!, only && isMissing(text) ? `${text} ${only}` : text));
}

/** After a number without cents, as in "2027 € 119,00": the sign belongs to the sum behind it. */
const SIGN_OF_NEXT = /(?<=\d)(?<![.,]\d\d) (?=(?:[€£₺]|\p{L}{2,3}) ?\d[\d.,' ]*[.,]\d\d(?!\d))/gu;

const plainText = (line: string): string =>
  westernDigits(line)
    .replace(/\((\p{L}{3,4}|[€£₺])\)/gu, ' $1 ')
    .replace(/(?<!\p{L})euro?s?(?!\p{L})/giu, '€')
    .replace(/(?<=\d),[-–—]{1,2}(?!\d)/g, ',00')
    .replace(/^[^\p{L}\d]+(?=\p{L})|(?<!\d):/gu, ' ')
    .replace(/\s+/g, ' ')
    .replace(SIGN_OF_NEXT, ' | ')
    .trim();

/** Whether a row is nothing but a sum. */
export const isSum = ({ text, sum }: Row): boolean => sum > 0 && /^[\d., '’]+$/.test(text.replace(CURRENCY, ''));

/** Bills also print each sum below its name, or first all names and then all sums. This puts them in one row. */
export function sumsBesideNames(rows: readonly Row[], isName: (row: Row) => boolean): Row[] {
  const joined = [...rows];
  for (let start = 0; start < rows.length; start += 1) {
    let end = start;
    while (end < rows.length && isSum(rows[end]!)) end += 1;
    const count = end - start;
    if (count <= start && rows.slice(start - count, start).every(isName)) {
      for (let at = start - count; at < start; at += 1) {
        const [name, sum] = [rows[at]!, rows[at + count]!];
        joined[at] = rowOf(`${name.line} ${sum.line}`, `${name.text} ${sum.text}`);
      }
    }
    start = end;
  }
  return joined;
}
