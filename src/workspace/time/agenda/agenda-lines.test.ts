import { expect, test } from 'vitest';
import type { Locale } from '../../../base/languages';
import { timeFormats } from '../../../base/time-formats';
import type { AgendaRow } from '../../../model/order-table/agenda-rows';
import { describeInZones } from '../../../testing/zones';
import { type AgendaLine, agendaLines, dayTitle, foldOverdue } from './agenda-lines';

const TODAY = '2026-12-26';
const row = (title: string, day = '', clock = '') => ({ item: { key: title }, day, clock }) as AgendaRow;

/** Each line as a word with its part of the thread. */
const read = (rows: readonly AgendaRow[], clock = '09:34') =>
  agendaLines(rows, TODAY, clock, (day) => day.slice(5) || 'no day').map((line) => {
    const word = line.part === 'row' ? line.row.item.key : line.part === 'day' ? `[${line.title}]` : '*';
    return line.thread ? `${word} ${line.thread}` : word;
  });

test('the marker is at the current time, and the thread runs from the first entry to the last', () => {
  const rent = row('rent', TODAY);
  const bread = row('bread', TODAY, '08:30');
  const bike = row('bike', TODAY, '11:30');
  const dentist = row('dentist', '2026-12-29', '08:15');
  const seeds = row('seeds');
  expect(read([rent, bread, bike, dentist, seeds])).toEqual([
    '[12-26]',
    'rent begins',
    'bread runs',
    '* runs',
    'bike runs',
    '[12-29] runs',
    'dentist ends',
    '[no day]',
    'seeds',
  ]);
  expect(read([bread, dentist], '08:30')).toEqual([
    '[12-26]',
    'bread begins',
    '* runs',
    '[12-29] runs',
    'dentist ends',
  ]);
  expect(read([dentist])).toEqual(['* begins', '[12-29] runs', 'dentist ends']);
  expect(read([bread])).toEqual(['[12-26]', 'bread begins', '* ends']);
  expect(read([seeds])).toEqual(['seeds']);
});

test('of many overdue entries only the newest stay above today, under their day', () => {
  const fold = (count: number, ofYesterday: number) => {
    const dayOf = (at: number) => (at < count - ofYesterday ? '2026-11-02' : '2026-12-25');
    const overdue = Array.from({ length: count }, (_, at) => row(`t${at}`, dayOf(at)));
    const lines = agendaLines([...overdue, row('bread', TODAY, '11:00')], TODAY, '09:34', (day) => day.slice(5));
    const { folded, older, newer } = foldOverdue(lines, TODAY);
    const read = (some: readonly AgendaLine[]) =>
      some.map((line) => (line.part === 'day' ? `[${line.title}]` : line.key));
    return { folded, older: read(older), newer: read(newer), all: read(lines) };
  };
  const few = fold(4, 4);
  expect(few).toEqual({ folded: undefined, older: [], newer: few.all, all: few.all });

  const newest = ['[12-25]', 't349', 't350', 't351', 'now', '[12-26]', 'bread'];
  const { older, ...many } = fold(352, 4);
  expect(many).toMatchObject({ folded: 352, newer: newest });
  expect(older).toEqual(many.all.slice(0, older.length));
  expect(older.slice(-2)).toEqual(['[12-25]', 't348']);
  // No heading without entries stays behind.
  expect(fold(352, 3)).toMatchObject({ newer: newest, older: older.slice(0, -2).concat('t348') });
});

describeInZones('days are called', () => {
  test('an overdue task and a coming appointment have their own headings, also if both are on a Monday', () => {
    const formats = timeFormats('de');
    const lines = agendaLines([row('tax', '2026-12-21'), row('dentist', '2026-12-28')], TODAY, '09:34', (day) =>
      dayTitle(day, TODAY, formats),
    );
    expect(lines.map((line) => (line.part === 'day' ? line.title : line.key))).toEqual([
      'Montag',
      'tax',
      'now',
      'Montag',
      'dentist',
    ]);
  });

  test.each<[day: string, title: string, locale?: Locale]>([
    ['2025-12-30', 'Dezember 2025'],
    ['2026-12-19', 'Dezember'],
    ['2026-12-20', 'Sonntag'],
    ['2026-12-25', 'gestern'],
    [TODAY, 'heute'],
    ['2026-12-27', 'morgen'],
    ['2027-01-01', 'Freitag'],
    ['2027-01-02', 'Januar'],
    ['2027-12-20', 'Dezember 2027'],
    ['2026-12-27', 'غدًا', 'ar'],
  ])('%s: %s', (day, title, locale = 'de') => {
    expect(dayTitle(day, TODAY, timeFormats(locale))).toBe(title);
  });
});
