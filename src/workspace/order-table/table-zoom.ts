import { clamp } from '../../base/clamp';

/** How the table is seen along one axis, in pixels. */
export interface TableStretch {
  /** How long it is without zoom. */
  length: number;
  /** What stays free before and after it. */
  before: number;
  after: number;
  /** How much of it one sees at once. */
  seen: number;
}

const MOST_ZOOM = 3;

/** A table is never smaller than the screen. */
export const zoomAfter = (start: number, ratio: number): number => clamp(start * ratio, 1, MOST_ZOOM);

/** Which share of the table lies at a place. */
export const shareAt = ({ length, before }: TableStretch, zoom: number, scrolled: number, place: number): number =>
  (scrolled + place - before) / (length * zoom);

/**
 * How far to scroll so that the share lies at the place again. What can't be scrolled any more is left over: by that much
 * the table is pushed beyond its end while the fingers hold it.
 */
export function scrollTo(
  { length, before, after, seen }: TableStretch,
  zoom: number,
  share: number,
  place: number,
): { scroll: number; beyond: number } {
  const wanted = before + share * length * zoom - place;
  const scroll = clamp(wanted, 0, Math.max(0, before + length * zoom + after - seen));
  return { scroll, beyond: scroll - wanted };
}
