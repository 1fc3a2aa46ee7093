import { clamp } from '../../../base/clamp';
import { clampTimelineTime, DAY_MS, MINUTE_MS, TIMELINE_MAX_TIME } from '../../../model/time/time-range';

/** The visible range of a timeline. The centre is in the middle of the axis, whatever its length. */
export interface TimelineView {
  /** Milliseconds since 1970, may be fractional. */
  center: number;
  msPerPixel: number;
  /** Whether it hasn't come here by panning or zooming: then labels are placed as in a timeline that has just opened. */
  isLeap?: boolean;
}

const FINEST = 2000;
const COARSEST = 10 * DAY_MS;
const LEAST_RATIO = 0.001;
const PIXELS_PER_DAY = 92;

export const defaultTimelineView = (time: number): TimelineView => ({
  center: time,
  msPerPixel: DAY_MS / PIXELS_PER_DAY,
});

export const timelineTimeAt = ({ center, msPerPixel }: TimelineView, pixel: number, length: number): number =>
  center + (pixel - length / 2) * msPerPixel;

export const timelinePositionOf = ({ center, msPerPixel }: TimelineView, time: number, length: number): number =>
  length / 2 + (time - center) / msPerPixel;

export function isInSight(view: TimelineView, time: number, length: number): boolean {
  const pixel = timelinePositionOf(view, time, length);
  return pixel >= 0 && pixel <= length;
}

/** Moves the time at one pixel to another pixel. A ratio above 1 also zooms in there. */
export function zoomTimelineView(
  view: TimelineView,
  fromPixel: number,
  toPixel: number,
  length: number,
  ratio = 1,
): TimelineView {
  const msPerPixel = clamp(view.msPerPixel / Math.max(LEAST_RATIO, ratio), FINEST, COARSEST);
  const held = timelineTimeAt(view, fromPixel, length);
  return { center: clampTimelineTime(held - (toPixel - length / 2) * msPerPixel), msPerPixel };
}

const LAST_MINUTE = Math.floor(TIMELINE_MAX_TIME / MINUTE_MS);

/** Whether a time is in the middle, as far as one can see. */
export const isAt = ({ center, msPerPixel }: TimelineView, time: number): boolean =>
  Math.abs(center - time) <= Math.max(msPerPixel, MINUTE_MS);

/** The nearest whole minute to a pixel. */
export function snappedTimelineTime(view: TimelineView, pixel: number, length: number): number {
  const time = clampTimelineTime(timelineTimeAt(view, pixel, length));
  return Math.min(Math.round(time / MINUTE_MS), LAST_MINUTE) * MINUTE_MS;
}
