import { once } from '../../../base/memoize';
import { DOCUMENT_KEYWORDS } from '../../../content/files/document-keywords';
import { CURRENCY, findMoneyAmount, type MoneyAmount, parseAmount } from './amounts';
import { type Finding, uniqueValue } from './findings';
import { isSum, paperRows, type Row, SUM, sumsBesideNames } from './paper-rows';
import { anyOf, WORD_START } from './word-pattern';

const patterns = once(() => {
  const { article, payable, total, sum, price, whole, partial, tax, other, prepaid, statement } = DOCUMENT_KEYWORDS;
  /** At the beginning of a row, or behind the number of another column. */
  const name = (words: readonly string[]) => new RegExp(`(?:^|[\\d€%] )(?:${anyOf(article)} )?${anyOf(words)} ?`, 'iu');
  const anywhere = (words: readonly string[], flags = 'iu') => new RegExp(WORD_START + anyOf(words), flags);
  return {
    payable: name(payable),
    total: name(total),
    sum: name(sum),
    price: name(price),
    lastName: new RegExp(`(?:^| )${anyOf([...payable, ...total])}$`, 'iu'),
    partial: new RegExp(`^${anyOf(partial)}`, 'iu'),
    whole: anywhere(whole, 'giu'),
    tax: anywhere(tax),
    other: anywhere(other),
    prepaid: anywhere(prepaid),
    statement: new RegExp(`^${anyOf(statement)}`, 'iu'),
  };
});

/** A sum with a name such as "Gesamtbetrag". */
interface NamedSum extends MoneyAmount {
  line: string;
  /** No other words stand between, as in "Summe Material". */
  isPlain: boolean;
  /** The tax is yet to be added. */
  isNet: boolean;
}

/** What has to be paid, if the paper says so without doubt: no sum is better than a wrong one. */
export function findTotal(lines: readonly string[]): Finding[] {
  if (lines.some((line) => patterns().statement.test(line))) return [];
  const rows = sumsBesideNames(paperRows(lines), isName);
  const payable = sumsNamed('payable', rows).filter(isPlain);
  const totals = sumsNamed('total', rows);
  const whole = totals.filter(({ isNet }) => !isNet);
  const total = surest([
    payable,
    whole.filter(isPlain),
    sumsNamed('sum', rows).filter(isPlain),
    whole,
    totals,
    sumsBeforeNames(rows),
  ]);
  if (!total) return [];
  const isDoubtful = total.isNet
    ? isBelowOthers(total, rows)
    : payable.length === 0 && (whole.some(({ amount }) => amount > total.amount) || isPartlyPaid(total, rows));
  return isDoubtful ? [] : findingsOf(total, 'amount');
}

/** The price on a product sheet. */
export function findPrice(lines: readonly string[]): Finding[] {
  const rows = paperRows(lines);
  const prices = sumsNamed('price', rows);
  const price = surest([prices.filter(({ isNet }) => !isNet), prices]);
  return price && !(price.isNet && isBelowOthers(price, rows)) ? findingsOf(price, 'price') : [];
}

const isPlain = (sum: NamedSum): boolean => sum.isPlain;

/** The sum in the first group that has any. Where they differ, some may be subtotals, so then none is used. */
const surest = (groups: readonly (readonly NamedSum[])[]): NamedSum | undefined =>
  uniqueValue(groups.find(({ length }) => length > 0) ?? [], ({ amount, currency }) => `${amount} ${currency}`);

const findingsOf = ({ amount, currency, line }: NamedSum, property: 'amount' | 'price'): Finding[] => [
  { property, value: amount, unit: currency, line },
  { property: 'currency', value: currency, line },
];

/** A sum without tax is what has to be paid only if the paper names no tax, and no greater sum. */
const isBelowOthers = ({ amount, line }: NamedSum, rows: readonly Row[]): boolean =>
  rows.some((row) => row.sum > amount || (row.line !== line && namesTax(row)));

const namesTax = ({ text, sum }: Row): boolean =>
  patterns().tax.test(text) && (sum > 0 || /[1-9][\d.,]* ?%/.test(text));

/** Whether a part was paid before, as with the instalments of a year. Some bills print that with a minus. */
const isPartlyPaid = ({ amount }: NamedSum, rows: readonly Row[]): boolean =>
  rows.some(({ text }) => {
    const paid = patterns().prepaid.test(text) && findMoneyAmount(text.replace(/[-−]/g, ' '))?.amount;
    return !!paid && paid !== amount;
  });

/** As in "Total IVA incluido" or "Toplam KDV dahil", which is what has to be paid. */
const WITH_TAX = /\b(?:in[ck]l|compris|dahil)/i;

function sumsNamed(name: 'payable' | 'total' | 'sum' | 'price', rows: readonly Row[]): NamedSum[] {
  const { [name]: pattern, partial, other, whole } = patterns();
  const isBeforeTax = taxIsAddedTo(rows);
  return rows.flatMap(({ line, text }) => {
    const found = pattern.exec(text);
    if (!found) return [];
    const start = found.index + found[0].length;
    const rest = text.slice(start).replace(/^[-−] /, '');
    const money = totalIn(rest);
    const [words = ''] = rest.split(SUM, 1);
    // Nothing is open any more of what was paid at once.
    if (!money?.amount || isBeforeTax(money.amount) || other.test(text.slice(0, start) + words)) return [];
    const isNet = partial.test(rest) && !WITH_TAX.test(rest);
    const isPlain = !isNet && !/\p{L}/u.test(words.replace(whole, '').replace(CURRENCY, ''));
    return isPlain || found.index === 0 ? { ...money, line, isNet, isPlain } : [];
  });
}

/** As above a column, in "Betrag in € 2026". */
const YEAR = /(?<![\d.,])20\d\d(?![.,]?\d)/g;

/** The total in a row. Beside a greater sum it may be only the tax, and with three sums or more anything. */
function totalIn(text: string): MoneyAmount | undefined {
  const money = findMoneyAmount(text);
  if (text.match(YEAR)?.some((year) => Number(year) === money?.amount)) return undefined;
  const sums = text.match(SUM) ?? [];
  const isTotal = sums.length < 3 && sums.every((sum) => (parseAmount(sum) ?? 0) <= (money?.amount ?? 0));
  return isTotal ? money : undefined;
}

const cents = (amount: number): number => Math.round(amount * 100);

/** Tells the totals to which the paper adds its tax, whatever it calls the sum of both. */
function taxIsAddedTo(rows: readonly Row[]): (amount: number) => boolean {
  const sums = new Set(rows.map(({ sum }) => cents(sum)));
  const taxes = rows.filter(({ text, sum }) => sum > 0 && patterns().tax.test(text)).map(({ sum }) => cents(sum));
  // An invoice may have several rates.
  const added = [...taxes, taxes.reduce((sum, tax) => sum + tax, 0)].filter((tax) => tax > 0);
  return (amount) => added.some((tax) => sums.has(cents(amount) + tax));
}

function isName({ text }: Row): boolean {
  const { payable, total, sum, partial, tax } = patterns();
  return [payable, total, sum, partial, tax].some((pattern) => pattern.test(text));
}

/** Some papers print what has to be paid in large letters, before its name or above it. It is the greatest sum there. */
function sumsBeforeNames(rows: readonly Row[]): NamedSum[] {
  const greatest = rows.reduce((most, { sum }) => Math.max(most, sum), 0);
  const isOnlyOne = rows.filter(isSum).length === 1;
  return rows.flatMap((row, at) => {
    const name = patterns().lastName.exec(row.text);
    const before =
      name && (name.index > 0 ? { ...row, text: row.text.slice(0, name.index) } : isOnlyOne && rows[at - 1]);
    const money = before && before.sum === greatest && isSum(before) ? findMoneyAmount(before.text) : undefined;
    return money ? { ...money, line: row.line, isPlain: true, isNet: false } : [];
  });
}
