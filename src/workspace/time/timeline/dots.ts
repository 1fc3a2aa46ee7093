import type { TimelineEntry } from '../../../model/time/dated-entries';

/** A mark on the axis, for one entry or for those that lie too close together. */
export interface TimelineDot {
  key: string;
  at: number;
  /** Only of a dot that stands for a single one. */
  entry?: TimelineEntry;
}

const MOST_SINGLE = 200;
const LEAST_DISTANCE = 4;

/** One dot for each entry; when there are too many, one for every four pixels of an axis of some length. */
export function timelineDots(
  entries: readonly TimelineEntry[],
  msPerPixel: number,
  length: number,
): readonly TimelineDot[] {
  if (entries.length <= MOST_SINGLE) return entries.map((entry) => ({ key: entry.key, at: entry.at, entry }));
  // Places in time, not on the axis, so that the dots stay the same while the line is pushed.
  const width = LEAST_DISTANCE * msPerPixel;
  // Few more keys than there are places, so that after a change of scale most dots are there already.
  const keys = Math.ceil(length / LEAST_DISTANCE) + 1;
  const dots = new Map<number, TimelineDot>();
  for (const entry of entries) {
    const place = Math.floor(entry.at / width);
    const isFirst = !dots.has(place);
    dots.set(place, { key: `${place % keys}`, at: (place + 0.5) * width, ...(isFirst && { entry }) });
  }
  return [...dots.values()];
}
