/*
 * Checks which times get ticks at a given scale, and how far apart they are. The scale decides the
 * step: tickStepOf takes the shortest one whose typical length fills 76 pixels. Ticks are read
 * back as local times where the clock or the calendar matters.
 */
import { expect, test } from 'vitest';
import { localDateTimeOf, localTime, utcText } from '../../../base/dates';
import { DAY_MS, HOUR_MS, TIMELINE_MAX_TIME, TIMELINE_MIN_TIME } from '../../../model/time/time-range';
import { describeInZones } from '../../../testing/zones';
import { timelineTicks } from './ticks';

const LENGTH = 412;

const ticksAround = (day: string, msPerPixel: number, clock = '12:00') =>
  timelineTicks({ center: localTime(day, clock), msPerPixel }, LENGTH);

const written = (ticks: readonly number[]) => ticks.map((tick) => localDateTimeOf(utcText(tick)));

describeInZones('ticks', () => {
  test('steps of several hours are at the same times every day, also when the clocks change', () => {
    // On these days the clocks change in the United States (14 March, 7 November) or the European
    // Union. Adding 6 hours to midnight would then give 07:00 or 05:00 instead of 06:00.
    for (const day of ['2027-03-14', '2027-03-28', '2027-10-31', '2027-11-07']) {
      const { ticks, unit } = ticksAround(day, (6 * HOUR_MS) / 80);
      expect(unit).toBe('hour');
      expect(ticks.length).toBeGreaterThan(3);
      for (const text of written(ticks)) expect(text).toMatch(/T(00|06|12|18):00$/);
    }
  });

  // At 3000 ms a pixel, 76 pixels are 3.8 minutes, so the step of 1 minute is too short and 5 is
  // taken. At 10 days a pixel they are 760 days, more than 2 years.
  test.each<[string, number, string, string[]]>([
    ['5 minutes', 3000, '2026-06-15', ['2026-06-15T11:50', '2026-06-15T11:55', '2026-06-15T12:00']],
    ['days', DAY_MS / 92, '2026-06-15', ['2026-06-14T00:00', '2026-06-15T00:00', '2026-06-16T00:00']],
    ['weeks begin on Mondays', (7 * DAY_MS) / 80, '2026-06-15', ['2026-06-08T00:00', '2026-06-15T00:00']],
    ['quarters', (91 * DAY_MS) / 80, '2026-06-15', ['2026-04-01T00:00', '2026-07-01T00:00']],
    ['years of the first century', (365 * DAY_MS) / 76, '0050-06-15', ['0050-01-01T00:00', '0051-01-01T00:00']],
    ['five years, at the coarsest', 10 * DAY_MS, '2026-06-15', ['2025-01-01T00:00', '2030-01-01T00:00']],
  ])('%s', (_, msPerPixel, day, expected) => {
    expect(written(ticksAround(day, msPerPixel).ticks)).toEqual(expect.arrayContaining(expected));
  });

  test('pairs of weeks are stable during panning', () => {
    const seen = new Set<number>();
    for (let day = 1; day <= 28; day++) {
      // Pairs counted from the view instead of a fixed Monday would also begin in the weeks
      // between.
      const { ticks } = ticksAround(`2026-06-${String(day).padStart(2, '0')}`, (14 * DAY_MS) / 80);
      for (const tick of ticks) seen.add(tick);
    }
    // Only the dates count, read as UTC, since 14 days across a clock change aren't 14 times 24
    // hours.
    const days = written([...seen].sort((one, other) => one - other)).map((text) => Date.parse(text.slice(0, 10)));
    const distances = days.slice(1).map((day, at) => (day - days[at]!) / DAY_MS);
    expect(new Set(distances)).toEqual(new Set([14]));
  });

  test('there are no ticks beyond the first and the last valid day', () => {
    // Half of the axis lies beyond the limit here, so timelineTicks has to clamp its range.
    for (const center of [TIMELINE_MIN_TIME, TIMELINE_MAX_TIME]) {
      for (const msPerPixel of [2000, HOUR_MS / 80, DAY_MS, 10 * DAY_MS]) {
        const { ticks } = timelineTicks({ center, msPerPixel }, LENGTH);
        expect(ticks.every((tick) => tick >= TIMELINE_MIN_TIME && tick <= TIMELINE_MAX_TIME)).toBe(true);
      }
    }
  });
});

test('ticks are at least 76 pixels apart', () => {
  // Goes through 25 scales, almost up to the coarsest.
  for (let msPerPixel = 2000; msPerPixel < 10 * DAY_MS; msPerPixel *= 1.7) {
    const { ticks } = ticksAround('2026-06-15', msPerPixel);
    const distances = ticks.slice(1).map((tick, at) => (tick - ticks[at]!) / msPerPixel);
    // Months have different lengths.
    for (const distance of distances) expect(distance).toBeGreaterThan(70);
    expect(ticks.length).toBeGreaterThan(0);
  }
});
