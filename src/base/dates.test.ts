/*
 * Checks the calendar and moment functions with fixed examples. The validators come first, as they
 * need no time zone. The conversions then run inside describeInZones, since their results depend
 * on the local offset. In there, expectations are either equal in each zone or chosen by isBerlin,
 * and the other branch holds values for UTC-5 in winter and UTC-4 in summer.
 */
import { expect, test } from 'vitest';
import { describeInZones } from '../testing/zones';
import {
  addDays,
  addMonths,
  clockOfNode,
  composeMoment,
  dateOfNode,
  isIsoDate,
  isMoment,
  localDateOf,
  localDateTimeOf,
  MOMENT_FORMS,
  type MomentForm,
  normalizeMoment,
  timeOf,
} from './dates';

// The number 20240229 must fail on its type, and 2024-2-09 on its shape, before either is parsed.
test.each([
  ['2024-02-29', true],
  ['2023-02-29', false],
  ['2026-04-31', false],
  ['2024-2-09', false],
  ['2024-02-29T10:00', false],
  ['0050-01-01', true],
  [20240229, false],
])('%s is a calendar date: %s', (value, expected) => {
  expect(isIsoDate(value)).toBe(expected);
});

/** The formats that each text matches. */
const FORMS: readonly [text: string, forms: readonly MomentForm[]][] = [
  ['2026-03-15T10:00:00.000Z', ['stored', 'zoned', 'input', 'written']],
  ['2026-03-15T10:00Z', ['zoned', 'input', 'written']],
  ['2026-03-15T10:00:00.5+05:30', ['zoned', 'input', 'written']],
  ['2026-03-15T10:00:00.123456Z', ['written']],
  ['2026-03-15T10:00', ['input', 'written']],
  ['2026-02-30T10:00:00.000Z', []],
  ['2026-03-15T24:00', []],
  ['2026-03-15', []],
  ['2026-03-15 10:00', []],
];

test.each(FORMS)('%s matches the formats %j', (text, forms) => {
  // Object.keys follows the order of declaration, so each list must name its forms in the order
  // stored, zoned, input, written.
  expect(Object.keys(MOMENT_FORMS).filter((form) => isMoment(text, form as MomentForm))).toEqual(forms);
});

describeInZones('days are local days', (zone) => {
  const isBerlin = zone === 'Europe/Berlin';

  test('a bare date keeps its day, a moment is converted to the local one', () => {
    expect(localDateOf(timeOf('2026-03-29'))).toBe('2026-03-29');
    expect(localDateTimeOf('2026-03-29')).toBe('2026-03-29T12:00');
    expect(localDateTimeOf('2026-01-01T02:30:00.000Z')).toBe(isBerlin ? '2026-01-01T03:30' : '2025-12-31T21:30');
    expect(dateOfNode({ start: '', moment: '2026-01-01T02:30:00.000Z' })).toBe(isBerlin ? '2026-01-01' : '2025-12-31');
    // The three texts fail at different steps: the empty one at once, the 30th of February in
    // isIsoDate, and the word in Date.parse.
    expect([timeOf(''), timeOf('2026-02-30'), timeOf('morgen')]).toEqual([Number.NaN, Number.NaN, Number.NaN]);
    expect(localDateOf(timeOf('0050-01-01'))).toBe('0050-01-01');
  });

  test('a moment that another zone has before or after the calendar keeps its written day', () => {
    // West of UTC the first moment falls in the year -1, east of it the second falls in the year
    // 10000. localDateOf returns an empty text for both, so dateOfNode falls back to start.
    for (const moment of ['0000-01-01T00:30:00.000Z', '9999-12-31T23:30:00.000Z']) {
      const day = moment.slice(0, 10);
      expect(dateOfNode({ start: day, moment })).toBe(day);
    }
  });

  test('a local text is converted to the instant of the local time', () => {
    expect(normalizeMoment('2026-07-01T12:00')).toBe(
      isBerlin ? '2026-07-01T10:00:00.000Z' : '2026-07-01T16:00:00.000Z',
    );
    expect(normalizeMoment('')).toBe('');
    expect(() => normalizeMoment('2026-07-01T24:00')).toThrow('functional-date');
  });

  test('a day and a clock time make a moment, unless the time is skipped by summer time', () => {
    const composed = composeMoment('2026-07-01', '12:00');
    expect([dateOfNode(composed), clockOfNode(composed)]).toEqual(['2026-07-01', '12:00']);
    expect(composeMoment('2026-07-01', '')).toEqual({ start: '2026-07-01', moment: '' });
    // 02:30 is skipped on these days and read as 03:30, so the clock read back differs from the
    // one given.
    expect(() => composeMoment(isBerlin ? '2026-03-29' : '2026-03-08', '02:30')).toThrow('functional-date');
    expect(() => composeMoment('2026-02-30', '12:00')).toThrow('functional-date');
  });

  test('a stored moment that shows the same day and clock time keeps its seconds', () => {
    // Months count from 0 here, so 6 is July.
    const stored = { start: '2026-07-01', moment: new Date(2026, 6, 1, 12, 0, 42).toISOString() };
    expect(composeMoment('2026-07-01', '12:00', stored)).toEqual(stored);
    expect(composeMoment('2026-07-01', '12:01', stored).moment).toBe(new Date(2026, 6, 1, 12, 1).toISOString());
  });

  test('adding months stays within the last day of a month', () => {
    // Going back 13 months from 31 March 2026 leads to February 2025, where day 31 is cut to 28.
    expect([addMonths('2026-01-31', 1), addMonths('2024-01-31', 1), addMonths('2026-03-31', -13)]).toEqual([
      '2026-02-28',
      '2024-02-29',
      '2025-02-28',
    ]);
    // The first sum crosses Berlin's clock change on 29 March, which can't matter because days are
    // added in UTC.
    expect([addDays('2026-03-28', 2), addDays('2026-01-01', -1)]).toEqual(['2026-03-30', '2025-12-31']);
  });
});
