import { isIsoDate } from '../../../base/dates';
import { westernDigits } from '../../../base/text';

const YEAR_FIRST = /^(\d{4})-(\d{2})-(\d{2})(?![\p{L}\p{N}_])/u;
const DAY_FIRST = /^(\d{1,2})\.(\d{1,2})\.(\d{4})(?![\p{L}\p{N}_])/u;

/** Parses the calendar date at the beginning of a text: 2026-03-15 or 15.3.2026. */
export function parseDate(text: string): string | undefined {
  const start = westernDigits(text.trim().slice(0, 12));
  const [, year, month, day] = YEAR_FIRST.exec(start) ?? [];
  const [, dayFirst, monthSecond, yearLast] = DAY_FIRST.exec(start) ?? [];
  const date = year
    ? `${year}-${month}-${day}`
    : yearLast && `${yearLast}-${monthSecond!.padStart(2, '0')}-${dayFirst!.padStart(2, '0')}`;
  return isIsoDate(date) ? date : undefined;
}
