import { addDays, addMonths, daysBetween, localDateOf, localTime } from '../../../base/dates';
import type { TickUnit } from '../../../base/time-formats';
import { clampTimelineTime, DAY_MS, HOUR_MS, MINUTE_MS } from '../../../model/time/time-range';
import { type TimelineView, timelineTimeAt } from './time-scale';

interface TickStep {
  unit: TickUnit;
  count: number;
  /** In milliseconds; months and years vary. */
  typical: number;
}

const steps = (unit: TickUnit, length: number, ...counts: number[]): TickStep[] =>
  counts.map((count) => ({ unit, count, typical: count * length }));

export const TIMELINE_TICK_STEPS: readonly TickStep[] = [
  ...steps('minute', MINUTE_MS, 1, 5, 15, 30),
  ...steps('hour', HOUR_MS, 1, 3, 6, 12),
  ...steps('day', DAY_MS, 1, 2),
  ...steps('week', 7 * DAY_MS, 1, 2),
  ...steps('month', 30.44 * DAY_MS, 1, 3, 6),
  ...steps('year', 365.25 * DAY_MS, 1, 2, 5),
];

/** The minimum distance between ticks in pixels, so that their texts fit. */
const LEAST_DISTANCE = 76;

/** `letters` is their size, compared with the usual one. */
export const tickStepOf = ({ msPerPixel }: TimelineView, letters = 1): TickStep =>
  TIMELINE_TICK_STEPS.find(({ typical }) => typical >= LEAST_DISTANCE * letters * msPerPixel) ??
  TIMELINE_TICK_STEPS.at(-1)!;

/** The times of the ticks on an axis of this length. */
export function timelineTicks(
  view: TimelineView,
  length: number,
  letters?: number,
): { ticks: readonly number[]; unit: TickUnit } {
  const step = tickStepOf(view, letters);
  const from = clampTimelineTime(timelineTimeAt(view, 0, length));
  const to = clampTimelineTime(timelineTimeAt(view, length, length));

  const ticks: number[] = [];
  // After the last valid day there is no next midnight.
  for (let day = firstDay(localDateOf(from), step); midnight(day) <= to; day = nextDay(day, step)) {
    ticks.push(...(isWithinDay(step) ? ticksOfDay(day, step, from, to) : [midnight(day)]));
  }
  return { ticks: ticks.filter((tick) => tick >= from && tick <= to), unit: step.unit };
}

const midnight = (day: string): number => localTime(day, '00:00');

const isWithinDay = ({ unit }: TickStep): boolean => unit === 'minute' || unit === 'hour';

/** A Monday, from which pairs of weeks are counted. */
const FIRST_MONDAY = '1970-01-05';
const FIRST_DAY = '1970-01-01';

/** The last day on or before the given one on which a step begins, independent of the view. */
function firstDay(day: string, { unit, count }: TickStep): string {
  const [year, month] = day.split('-').map(Number) as [number, number];
  switch (unit) {
    case 'year':
      return addMonths(`${day.slice(0, 4)}-01-01`, -12 * (year % count));
    case 'month':
      return addMonths(`${day.slice(0, 7)}-01`, -((month - 1) % count));
    case 'week':
      return addDays(day, -remainder(daysBetween(FIRST_MONDAY, day), 7 * count));
    case 'day':
      return addDays(day, -remainder(daysBetween(FIRST_DAY, day), count));
    default:
      return day;
  }
}

/** Never negative, even for days before the first. */
const remainder = (days: number, period: number): number => ((days % period) + period) % period;

function nextDay(day: string, { unit, count }: TickStep): string {
  if (unit === 'year') return addMonths(day, 12 * count);
  if (unit === 'month') return addMonths(day, count);
  return addDays(day, unit === 'week' ? 7 * count : unit === 'day' ? count : 1);
}

/**
 * Steps of several hours are at the same clock times every day, even when the clocks change. Shorter ones are counted
 * from midnight.
 */
function ticksOfDay(day: string, { typical }: TickStep, from: number, to: number): number[] {
  if (typical > HOUR_MS) {
    const hours = typical / HOUR_MS;
    return Array.from({ length: 24 / hours }, (_, at) => localTime(day, `${String(at * hours).padStart(2, '0')}:00`));
  }
  const [start, end] = [midnight(day), midnight(addDays(day, 1))];
  const ticks: number[] = [];
  let tick = start + Math.max(0, Math.ceil((from - start) / typical)) * typical;
  for (; tick <= to && !(tick >= end); tick += typical) ticks.push(tick);
  return ticks;
}
