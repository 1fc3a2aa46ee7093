import { once } from '../../../base/memoize';
import { cleanText, westernDigits } from '../../../base/text';
import { DOCUMENT_KEYWORDS, type DocumentKeyword } from '../../../content/files/document-keywords';
import type { ContentType } from '../../../content/vocabulary/element-vocabulary';
import { findMoneyAmount, type MoneyAmount, parseAmount } from './amounts';
import { findDueDay } from './due-day';
import { type Finding, type Findings, uniqueValue } from './findings';
import { readPaperDate } from './paper-date';
import { anyOf, WORD_START } from './word-pattern';

/** The type of a paper is searched in this many characters. */
const HEAD_LENGTH = 1600;

/** Reads the labelled lines of an invoice, a receipt or a product sheet. Other texts have no findings. */
export function readPaper(text: string): Findings {
  const lines = text.split('\n').map((line) => line.trim());
  const productLine = lines.find((line) => /^\s*:/.test(afterKeyword('product', line) ?? ''));
  const contentType = paperType(text.slice(0, HEAD_LENGTH).split('\n')) ?? (productLine && 'product');
  if (!contentType) return { found: [] };

  const isProduct = contentType === 'product';
  const product = productLine && cleanText(productLine.slice(productLine.indexOf(':') + 1), 500);
  return {
    contentType,
    found: [
      ...(isProduct ? moneyIn(lines, 'price', 'price') : sumToPay(lines)),
      { property: 'product', value: product, line: productLine ?? '' },
      ...(isProduct ? [] : [...findDueDay(text), ...issueDay(lines)]),
    ],
  };
}

function paperType(head: readonly string[]): ContentType | undefined {
  const isNamed = (keyword: DocumentKeyword) =>
    head.some((line) => /^([\s\-:#\d]|$)/.test(afterKeyword(keyword, line) ?? 'none'));
  return (['invoice', 'receipt'] as const).find(isNamed);
}

/** As in "Total IVA incluido" or "Toplam KDV dahil", which is what has to be paid. */
const WITH_TAX = /\b(?:in[ck]l|compris|dahil)/i;

/** As in "119,00" and "1.119,00", but not in "19,00 %" or "12.05.2027". */
const SUM = /(?<![\d.,])(?:\d{1,3}(?:[\s.,'’]\d{3}){1,3}|\d+)[.,]\d{2}(?!\d|[.,]\d|\s*%)/g;

/** The total in a line. Beside a greater sum it may be only the tax, and with three sums or more anything. */
function totalIn(line: string): MoneyAmount | undefined {
  const money = findMoneyAmount(line);
  const sums = westernDigits(line).match(SUM) ?? [];
  const isTotal = sums.length < 3 && sums.every((sum) => (parseAmount(sum) ?? 0) <= (money?.amount ?? 0));
  return isTotal ? money : undefined;
}

const cents = (line: string): number => Math.round((findMoneyAmount(line)?.amount ?? 0) * 100);

/** Tells the totals to which the paper adds its tax, whatever it calls the sum of both. */
function taxIsAddedTo(lines: readonly string[]): (amount: number) => boolean {
  const sums = new Set(lines.map(cents));
  const taxes = lines.filter((line) => hasKeyword('tax', line)).map(cents);
  // An invoice may have several rates.
  const added = [...taxes, taxes.reduce((sum, tax) => sum + tax, 0)].filter((tax) => tax > 0);
  return (amount) => added.some((tax) => sums.has(Math.round(amount * 100) + tax));
}

/**
 * Different totals may be subtotals, so then none is used. A total without tax is what has to be paid only if the paper
 * names no greater sum.
 */
function moneyIn(lines: readonly string[], keyword: DocumentKeyword, property: 'amount' | 'price'): Finding[] {
  const isBeforeTax = taxIsAddedTo(lines);
  const totals = valuesAfter(keyword, lines, (rest) => {
    const money = totalIn(rest);
    if (!money || isBeforeTax(money.amount) || hasKeyword('earlier', rest.split(/\d/, 1)[0]!)) return undefined;
    return { ...money, isPartial: afterKeyword('partial', rest) !== undefined && !WITH_TAX.test(rest) };
  });
  const whole = totals.filter(({ value }) => !value.isPartial);
  const total = uniqueValue(whole.length > 0 ? whole : totals, ({ value }) => `${value.amount} ${value.currency}`);
  if (!total) return [];
  const { line, value } = total;
  if (value.isPartial && lines.some((other) => (findMoneyAmount(other)?.amount ?? 0) > value.amount)) return [];
  return [
    { property, value: value.amount, unit: value.currency, line },
    { property: 'currency', value: value.currency, line },
  ];
}

function sumToPay(lines: readonly string[]): Finding[] {
  const isNamed = valuesAfter('total', lines, findMoneyAmount).length > 0;
  return moneyIn(lines, isNamed ? 'total' : 'sum', 'amount');
}

function issueDay(lines: readonly string[]): Finding[] {
  const day = uniqueValue(valuesAfter('issued', lines, readPaperDate), ({ value }) => value);
  return day ? [{ property: 'issuedAt', ...day }] : [];
}

/** Reads the values in lines that begin with a keyword. */
function valuesAfter<T>(
  keyword: DocumentKeyword,
  lines: readonly string[],
  read: (text: string, line: string) => T | undefined,
) {
  return lines.flatMap((line) => {
    const rest = afterKeyword(keyword, line);
    const value = rest && read(rest.replace(/^\s*(?::|[-−](?!\d))?\s*/, ''), line);
    return value ? [{ line, value }] : [];
  });
}

const keywordPatterns = once(() => {
  const patterns = {} as Record<DocumentKeyword, RegExp>;
  for (const [keyword, words] of Object.entries(DOCUMENT_KEYWORDS)) {
    const start = keyword === 'tax' || keyword === 'earlier' ? WORD_START : '^';
    patterns[keyword as DocumentKeyword] = new RegExp(start + anyOf(words), 'iu');
  }
  return patterns;
});

const hasKeyword = (keyword: 'tax' | 'earlier', line: string): boolean => keywordPatterns()[keyword].test(line);

/** The rest of a line after a keyword at its beginning. */
function afterKeyword(keyword: DocumentKeyword, line: string): string | undefined {
  const [found] = keywordPatterns()[keyword].exec(line) ?? [];
  return found === undefined ? undefined : line.slice(found.length);
}
