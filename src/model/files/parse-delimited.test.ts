/*
 * Checks the parser of whole tables against short texts, comparing all rows it returns, empty
 * lines and untrimmed fields included. A quote that stays open has a test of its own, since it
 * throws instead of returning rows.
 */
import { expect, test } from 'vitest';
import { parseDelimitedText } from './parse-delimited';

test.each<[string, string, string[][], string?]>([
  ['quotes, doubled and closed early', 'a,"b, ""x"""y,d', [['a', 'b, "x"y', 'd']]],
  ['quotes in the middle of a field', '5" pipe,a', [['5" pipe', 'a']]],
  ['line ends of every kind, also in fields', 'a\r\n\r\n"b\r\nc"\rd\n,\n', [['a'], ['b\r\nc'], ['d']]],
  ['another delimiter, nothing trimmed', ' a ;b,c', [[' a ', 'b,c']], ';'],
  ['nothing', '', []],
])('%s', (_, text, rows, delimiter) => {
  expect(parseDelimitedText(text, delimiter)).toEqual(rows);
});

test('an incomplete table is refused', () => {
  expect(() => parseDelimitedText('a,"b')).toThrow('Die CSV-Datei enthält ein nicht geschlossenes Anführungszeichen.');
});
