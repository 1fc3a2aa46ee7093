import { LOCALES } from '../../../base/languages';
import { once } from '../../../base/memoize';
import { searchForm } from '../../../base/search-text';
import { westernDigits } from '../../../base/text';

/** As in "12. Januar 2027", "1er janvier 2027" or "12 de enero de 2027". */
const DAY_FIRST = /^(\d{1,2})(?:\.|er|st|nd|rd|th)?\s*(?:de\s+)?([\p{L}\p{M}]+)\.?\s+(?:de\s+)?(?=\d{4})/iu;
/** As in "January 12, 2027". */
const MONTH_FIRST = /^([\p{L}\p{M}]+)\.?\s+(\d{1,2})(?:st|nd|rd|th)?,?\s+(?=\d{4})/iu;

/** Months by their names and abbreviations in all languages, which don't contradict each other. */
const monthNumbers = once(() => {
  const numbers = new Map<string, number>();
  for (const locale of LOCALES) {
    for (const month of ['long', 'short'] as const) {
      const format = new Intl.DateTimeFormat(locale, { month });
      for (let at = 0; at < 12; at++) {
        numbers.set(searchForm(format.format(new Date(2027, at))).replace('.', ''), at + 1);
      }
    }
  }
  return numbers;
});

/** Writes the date at the beginning of a text in numbers if its month is a word. Other texts stay as they are. */
export function withDateInNumbers(text: string): string {
  const inNumbers = (found: string, day: string, name: string) => {
    const month = monthNumbers().get(searchForm(name));
    return month ? `${day}.${month}.` : found;
  };
  return westernDigits(text)
    .replace(DAY_FIRST, inNumbers)
    .replace(MONTH_FIRST, (found, name: string, day: string) => inNumbers(found, day, name));
}
