/*
 * Follows the line of a recognised sum through its life: it is written in one language,
 * translated, corrected and translated back. The stored text is the only state, so each function
 * has to find the sum in it again by its ending. The other cases hold text that people wrote,
 * which must come back unchanged.
 */
import { expect, test } from 'vitest';
import { isSumFromFile, recognizedSum, sumFromFile, translateSumFromFile, withNotedSum } from './sum-from-file';

const MARKS = /[\u2066-\u2069]/g;

test.each([
  ['EUR', '€ 1,234.50'],
  ['GBP', 'UK£ 1,234.50'],
  ['TRY', '₺ 1,234.50'],
  ['USD', 'US$ 1,234.50'],
])('a sum in %s that was read in German stands in Arabic later, and back', (currency, shown) => {
  const german = sumFromFile({ amount: 1234.5, currency }, 'de');
  const arabic = translateSumFromFile(german, 'ar');
  // Right to left, the sign stands left of the number.
  const [number, sign] = arabic.replace(MARKS, '').split(' · ')[0]!.split('\u00a0');
  expect(`${sign} ${number}`).toBe(shown);
  expect(arabic).toContain('مقروء من الملف');
  // The way back has to read the Arabic digits and sign, since the text keeps neither the amount
  // nor the currency code elsewhere.
  expect(translateSumFromFile(arabic, 'de')).toBe(german);
  expect(`${recognizedSum(arabic, 'de')} · aus der Datei gelesen`).toBe(german);
});

test('older texts get the sign of today, and those of people stay', () => {
  expect(translateSumFromFile('2.250,50 TRY · aus der Datei gelesen', 'de')).toMatch(
    /^2\.250,50\s₺ · aus der Datei gelesen$/,
  );
  expect(translateSumFromFile('12,00 € · bar', 'ar')).toBe('12,00 € · bar');
});

test.each([
  ['Für den Keller\n', ''],
  ['', '\nIn zwei Raten'],
  ['Strom:\n', '\n\n12,00 € · bar'],
])('what people write above and below a sum stays: %j, %j', (above, below) => {
  const read = { amount: 240, currency: 'EUR' };
  const textWith = (sum: string) => above + sum + below;
  const text = textWith(sumFromFile(read, 'de'));
  // The sum has to be the whole text here, so one more line makes the answer false.
  expect(isSumFromFile(text)).toBe(false);
  expect(translateSumFromFile(text, 'en')).toBe(textWith('€240.00 · read from the file'));
  // 230 differs from the 240 that was read, so the ending changes too. It stays German because the
  // found line is.
  expect(withNotedSum(text, { ...read, amount: 230 }, read)).toBe(textWith('230,00\u00a0€ · von dir berichtigt'));
});

test('a sentence with the same end is the person’s own', () => {
  // The ending matches, but the lower-case words before it show that this isn't a bare sum.
  const text = 'Den Betrag von 240 € habe ich · aus der Datei gelesen';
  expect([translateSumFromFile(text, 'en'), recognizedSum(text, 'en')]).toEqual([text, '']);
});
