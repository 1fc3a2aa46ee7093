/*
 * Covers the small parsers that turn text from files into clean text, amounts, dates and table
 * rows. They share a rule: a doubtful value gives `undefined` instead of a guess. Many cases
 * therefore come in pairs, with a form that is read beside a similar one that is refused. Only
 * strict table reading throws.
 */
import { describe, expect, test } from 'vitest';
import { cleanText } from '../../../base/text';
import { processorTime } from '../../../testing/processor-time';
import { parseCsv } from '../parse-csv';
import { findMoneyAmount, parseAmount } from './amounts';
import { foldHeaderName } from './clean-text';
import { uniqueValue } from './findings';
import { parseDate } from './parse-date';

test('texts from files keep their lines and lose their control characters', () => {
  expect(cleanText(' a\r\nb\rc\0d\u00a0e\tf ', 99)).toBe('a\nb\nc d e\tf');
  // The plant takes two code units, so a limit of 3 would cut it in half. It is dropped whole.
  expect(cleanText('ab🌱', 3)).toBe('ab');
});

test('column names are folded, and only common values are used', () => {
  expect([foldHeaderName('Fälligkeit'), foldHeaderName('Due_Date-')]).toEqual(['falligkeit', 'duedate']);
  const lengthOf = (text: string) => text.length;
  // The function is given items and a way to get their value. "a" and "b" share the length 1, so
  // an item is returned, here the last; different lengths or an empty list give nothing.
  expect([uniqueValue(['a', 'b'], lengthOf), uniqueValue(['a', 'bc'], lengthOf), uniqueValue([], lengthOf)]).toEqual([
    'b',
    undefined,
    undefined,
  ]);
});

test.each([
  ['1.234,56', 1234.56],
  ['1,234.56', 1234.56],
  ['1.234', 1234],
  ['12,5', 12.5],
  ['0,5', 0.5],
  ['1 234,50', 1234.5],
  ["1'234.50", 1234.5],
  ['1.234.567,8', 1234567.8],
  ['١٬٢٣٤٫٥', 1234.5],
  ['1.23.45', undefined],
  ['1,2345', undefined],
  ['0.123', undefined],
  ['1.234,567', undefined],
  ['1.000.000.000.001', undefined],
  ['-5', undefined],
  ['', undefined],
])('the amount "%s" is %s', (text, amount) => {
  // A single separator before three digits groups thousands, so "1.234" is 1234, but "12,5" has a
  // decimal. "0.123" is refused because no group of thousands starts with a zero.
  expect(parseAmount(text)).toBe(amount);
});

test.each([
  ['EUR 12,50', 12.5, 'EUR'],
  ['12,50 €', 12.5, 'EUR'],
  ['12.50eur', 12.5, 'EUR'],
  ['Summe (19 %) 1 234,50 CHF, davon USD 3', 1234.5, 'CHF'],
  ['2026 120,00 €', 120, 'EUR'],
  ['£ 1 234 5', 1234, 'GBP'],
  ['in EUR: 5 TRY', 5, 'TRY'],
  ['Toplam: 1.250,00 TL', 1250, 'TRY'],
  ['5-10 EUR', 10, 'EUR'],
])('"%s" holds %s %s', (text, amount, currency) => {
  // The number beside the currency counts: "5-10 EUR" gives 10. Blanks group digits only in
  // threes, so "2026 120,00 €" is 120 and "£ 1 234 5" ends at 1234.
  expect(findMoneyAmount(text)).toEqual({ amount, currency });
});

test.each(['EURO12', '12 Euro', 'EUR', '12,50', '1,2345 EUR', '-119,00 €', '−1 119,00 EUR'])(
  '"%s" holds no money',
  (text) => {
    // A negative sum must not be found as a positive one, nor may the search skip "−1" and settle
    // for "119,00 EUR".
    expect(findMoneyAmount(text)).toBeUndefined();
  },
);

test('a long table of numbers is searched quickly', () => {
  // Each text has about 120,000 characters, the limit in `recognizeContent`. Runs of digits,
  // separators or signs offer a new start at almost each position, and a search that ran to the
  // end from each would take billions of steps.
  const hostile = [
    '1 '.repeat(60_000),
    `€ 1${','.repeat(120_000)}1`,
    '€ '.repeat(60_000),
    `${'1'.repeat(120_000)} EUR`,
  ];
  const start = processorTime();
  for (const text of hostile) findMoneyAmount(text);
  // Far less than a quadratic search takes.
  expect(processorTime() - start).toBeLessThan(5000);
});

test.each([
  ['15.3.2026', '2026-03-15'],
  ['2026-03-15 10:00', '2026-03-15'],
  ['١٥.٠٣.٢٠٢٦', '2026-03-15'],
  [' 15.03.2026, Berlin', '2026-03-15'],
  ['31.02.2026', undefined],
  ['2026-03-15T10:00', undefined],
  ['15.03.20261', undefined],
  ['am 15.03.2026', undefined],
])('"%s" begins with the date %s', (text, date) => {
  // Only blanks may stand before the date. What follows must not continue it, as a fifth digit of
  // the year or a "T" does, and the day must exist: 31 February gives nothing.
  expect(parseDate(text)).toBe(date);
});

describe('tables', () => {
  test.each([
    [
      'the delimiter of the first line',
      'a;b,c;d\n1;2;3',
      [
        ['a', 'b,c', 'd'],
        ['1', '2', '3'],
      ],
    ],
    [
      'quotes around delimiters, lines and quotes',
      '\ufeff"a,b","c\r\nd ""e"""\r\n1 , 2',
      [
        ['a,b', 'c\nd "e"'],
        ['1', '2'],
      ],
    ],
    ['a delimiter that only quotes have', '"a;b;c",d', [['a;b;c', 'd']]],
    [
      'no blank rows',
      'a\tb\n\t\n\nc\td\n',
      [
        ['a', 'b'],
        ['c', 'd'],
      ],
    ],
    ['no row that an open quote swallows', 'a,b\n"c,d\ne,f', [['a', 'b']]],
    ['at most four rows', '1\n2\n3\n4\n5', [['1'], ['2'], ['3'], ['4']]],
  ])('%s', (_, text, rows) => {
    // Delimiters inside quotes don't count when one is chosen, so `"a;b;c",d` is split at the
    // comma. An open quote drops its row and all that follows.
    expect(parseCsv(text)).toEqual(rows);
  });

  test('strict reading refuses what it would cut', () => {
    // The blank line isn't counted, but "3" would be a third row. Further down, the blank line at
    // the end is no reason to refuse.
    expect(() => parseCsv('1\n2\n\n3', { maxRows: 2, strict: true })).toThrow('parts-limit');
    expect(() => parseCsv('1\n"2', { strict: true })).toThrow('parts-format');
    expect(parseCsv('1\n2\n \n', { maxRows: 2, strict: true })).toEqual([['1'], ['2']]);
    // The blank line in the middle becomes a row with one empty cell, while the line break at the
    // end adds none.
    expect(parseCsv('1\n\n2\n', { keepEmptyRows: true })).toEqual([['1'], [''], ['2']]);
  });
});
