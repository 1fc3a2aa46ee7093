import { clamp } from '../../base/clamp';

export const MINUTE_MS = 60_000;
export const HOUR_MS = 60 * MINUTE_MS;
export const DAY_MS = 24 * HOUR_MS;

/** The range of calendar dates: years 1 to 9999. */
export const TIMELINE_MIN_TIME = -62_135_596_800_000;
export const TIMELINE_MAX_TIME = 253_402_300_799_999;

export const clampTimelineTime = (time: number): number => clamp(time, TIMELINE_MIN_TIME, TIMELINE_MAX_TIME);

/** The next full hour on the clocks here, which differ from those of Greenwich by half an hour in some countries. */
export const nextFullHour = (time: number): number => new Date(time).setMinutes(60, 0, 0);
