import { expect, test } from 'vitest';
import { describeInZones } from '../testing/zones';
import { isTimeZone, zonedMoment, zonedMomentWithSeconds, zonedParts } from './zones';

const outcome = (run: () => unknown): unknown => {
  try {
    return run();
  } catch (error) {
    return (error as Error).message;
  }
};

describeInZones('clocks of a named zone', () => {
  test.each([
    ['2026-07-01', '12:00', 'Europe/Berlin', '2026-07-01T10:00:00.000Z'],
    ['2026-10-25', '02:30', 'Europe/Berlin', '2026-10-25T00:30:00.000Z'],
    ['2026-01-01', '00:15', 'Pacific/Auckland', '2025-12-31T11:15:00.000Z'],
    ['2026-07-01', '', 'Europe/Berlin', ''],
  ])('%s %s in %s', (date, clock, zone, moment) => {
    expect(zonedMoment(date, clock, zone)).toEqual({ start: date, moment });
  });

  test.each([
    ['2026-03-29', '02:30', 'Europe/Berlin', 'mapline-time-gap'],
    ['2026-02-30', '02:30', 'Europe/Berlin', 'mapline-date'],
    ['', '02:30', 'Europe/Berlin', 'mapline-date'],
    ['2026-03-28', '24:00', 'Europe/Berlin', 'mapline-time'],
    ['2026-02-30', '24:00', 'Europe/Atlantis', 'mapline-timezone'],
  ])('%s %s in %s is refused with %s', (date, clock, zone, code) => {
    expect(outcome(() => zonedMoment(date, clock, zone))).toBe(code);
  });

  test('a stored moment with the same day and clock time is kept, also in a repeated hour', () => {
    const previous = { start: '2026-10-25', moment: '2026-10-25T01:30:00.000Z' };
    expect(zonedMoment('2026-10-25', '02:30', 'Europe/Berlin', previous)).toEqual(previous);
    expect(zonedMoment('2026-10-25', '03:30', 'Europe/Berlin', previous).moment).toBe('2026-10-25T02:30:00.000Z');
  });

  test('a time with seconds is refused unless it is unique', () => {
    expect(zonedMomentWithSeconds('2026-07-01', '12:00', '30', 'Europe/Berlin')).toBe('2026-07-01T10:00:30.000Z');
    expect(zonedMomentWithSeconds('2026-10-25', '02:30', '00', 'Europe/Berlin')).toBeUndefined();
    expect(zonedMomentWithSeconds('2026-07-01', '12:00', '30', 'Atlantis')).toBeUndefined();
  });
});

test('midnight is 00:00 of the new day, and only known names are zones', () => {
  expect(zonedParts(Date.UTC(2026, 0, 1, 23), 'Europe/Berlin')).toEqual({
    day: '2026-01-02',
    clock: '00:00',
    utc: Date.UTC(2026, 0, 2),
  });
  expect([isTimeZone('Asia/Kathmandu'), isTimeZone(''), isTimeZone('constructor')]).toEqual([true, false, false]);
});
