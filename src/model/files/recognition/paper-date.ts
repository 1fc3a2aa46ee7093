import { withDateInNumbers } from './date-in-words';
import { parseDate } from './parse-date';

const ENGLISH = /\b(?:due|pay|payment|deadline|invoice|by|before|on|than)\b|\bpayable\W*$/i;
const WITH_SLASHES = /^(\d{1,2})\/(\d{1,2})\/(?=\d{4})/;
const SHORT_YEAR = /^(\d{1,2}\.\d{1,2}\.)(?=\d{2}(?!\d))/;

/**
 * Reads the date at the beginning of a text. In 04/05/2027 the day comes first; only after English words it may be the
 * month, so there such a date is read only when one of its numbers can't be a month.
 */
export function readPaperDate(text: string, wordsBefore: string): string | undefined {
  const dayFirst = text.replace(WITH_SLASHES, (found, first: string, second: string) => {
    if (!ENGLISH.test(wordsBefore) || Number(first) > 12) return `${first}.${second}.`;
    return Number(second) > 12 ? `${second}.${first}.` : found;
  });
  return parseDate(withDateInNumbers(dayFirst.replace(SHORT_YEAR, '$120')));
}
