import type { TimelineEntry } from '../../../model/time/dated-entries';

/** A mark on the axis, for one entry or for several that are too close together. */
export interface TimelineDot {
  key: string;
  at: number;
  /** Set if the dot represents a single entry. */
  entry?: TimelineEntry;
}

const MOST_SINGLE = 200;
const LEAST_DISTANCE = 4;

/** One dot per entry or, if there are too many, one per four pixels of the axis. */
export function timelineDots(
  entries: readonly TimelineEntry[],
  msPerPixel: number,
  length: number,
): readonly TimelineDot[] {
  if (entries.length <= MOST_SINGLE) return entries.map((entry) => ({ key: entry.key, at: entry.at, entry }));
  // Positions are based on time, so that the dots stay the same while the timeline is panned.
  const width = LEAST_DISTANCE * msPerPixel;
  // Reusing a limited number of keys means that after zooming most dots exist already.
  const keys = Math.ceil(length / LEAST_DISTANCE) + 1;
  const dots = new Map<number, TimelineDot>();
  for (const entry of entries) {
    const place = Math.floor(entry.at / width);
    const isFirst = !dots.has(place);
    dots.set(place, { key: `${place % keys}`, at: (place + 0.5) * width, ...(isFirst && { entry }) });
  }
  return [...dots.values()];
}
