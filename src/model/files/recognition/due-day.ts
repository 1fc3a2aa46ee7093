import { once } from '../../../base/memoize';
import { DOCUMENT_KEYWORDS } from '../../../content/files/document-keywords';
import { type Finding, uniqueValue } from './findings';
import { readPaperDate } from './paper-date';
import { anyOf, WORD_START } from './word-pattern';

const { due, until, on, paying } = DOCUMENT_KEYWORDS;

const patterns = once(() => {
  const between = '[\\s:(–-]*';
  const weekday = '(?:\\p{L}+,\\s+(?:den\\s+)?)?';
  return {
    /** As in "Fällig am: " or "Payment due by ". */
    label: new RegExp(
      `${WORD_START}${anyOf(due)}${between}(?:${anyOf([...until, ...on])}${between})?${weekday}`,
      'giu',
    ),
    /** As in "bis zum ". */
    until: new RegExp(`${WORD_START}${anyOf(until)}\\s+${weekday}`, 'giu'),
    paying: new RegExp(WORD_START + anyOf(paying), 'iu'),
    /** As in "Rechnungsdatum Kundennummer Fällig am", with the group for the last one. */
    heads: new RegExp(`${WORD_START}(?:(${anyOf(due)})|\\p{L}*(?:datum|date)(?!\\p{L}))`, 'giu'),
  };
});

/** As in "am 15. Januar 2027 fällig". */
const DUE_AFTER = /(?<=\s)(?:am|zum)\s+(?=\d[^,;]{6,16}\s+(?:fällig|zahlbar)(?!\p{L}))/giu;

/** Who pays until that day pays less: another one is the last. */
const DISCOUNT = /%|skonto|discount|escompte|descuento/i;

/** Printed lines that begin in the middle of a sentence. */
const GOES_ON = /\n(?=\p{Ll}|[\d.]{8,}\s+\p{Ll})/gu;
/** Not the comma in "January 15, 2027" or "Freitag, den 15. Januar". */
const CLAUSE_END = /(?<=[^\d\s][.!?;]|\d{4}\.)\s+(?=\p{Lu})|,\s+(?!den\s)(?=\p{Ll})/u;

interface Day {
  value: string;
  line: string;
}

/** The day until which a bill has to be paid, if it names one, and only one. */
export function findDueDay(text: string): Finding[] {
  const lines = text.replace(GOES_ON, ' ').split('\n');
  const days = lines.flatMap((line) => (DISCOUNT.test(line) ? [] : line.split(CLAUSE_END).flatMap(daysIn)));
  const day = uniqueValue(days.length > 0 ? days : lines.flatMap(dayBelow), ({ value }) => value);
  return day ? [{ property: 'dueAt', ...day }] : [];
}

const DATES = /(?<![\d.])\d{1,2}[./]\d{1,2}[./]\d{4}(?!\d)/g;

/** In a table, the day stands below its label. It is read when each date there has a label. */
function dayBelow(head: string, at: number, lines: readonly string[]): Day[] {
  const headsIn = (line = '') => (/\d/.test(line) ? [] : [...line.matchAll(patterns().heads)]);
  const datesIn = (line = '') => line.match(DATES) ?? [];
  const heads = headsIn(head);
  const dates = datesIn(lines[at + 1]);
  const column = heads.findIndex(([, isDue]) => isDue);
  // Some files have the labels first, each in a line of its own, and then all the dates.
  const isOneOfSeveral = headsIn(lines[at - 1]).length > 0 || datesIn(lines[at + 2]).length > 0;
  if (column < 0 || heads.length !== dates.length || isOneOfSeveral) return [];
  const value = readPaperDate(dates[column]!, heads[column]![0]);
  return value ? [{ value, line: `${head.trim()} ${lines[at + 1]!.trim()}` }] : [];
}

/** Before the end of a period, as in "01.12.2026 bis 31.12.2026" or "1. bis 31. Dezember". */
const DATE_BEFORE = /(?:\d{4}|\d\.)\s+$/;
/** No date is longer. */
const LONGEST_DATE = 40;

function daysIn(clause: string): Day[] {
  const { label, until, paying } = patterns();
  const beginnings = [
    ...clause.matchAll(label),
    ...clause.matchAll(DUE_AFTER),
    ...(paying.test(clause) ? [...clause.matchAll(until)] : []).filter(
      ({ index }) => !DATE_BEFORE.test(clause.slice(Math.max(0, index - 8), index)),
    ),
  ];
  return beginnings.flatMap(({ 0: words, index }) => {
    const end = index + words.length;
    const value = readPaperDate(clause.slice(end, end + LONGEST_DATE), words);
    return value ? [{ value, line: clause.trim() }] : [];
  });
}
