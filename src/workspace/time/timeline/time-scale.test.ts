/*
 * Checks that zoomTimelineView holds a time under the finger and keeps scale and centre within
 * their limits, and that snapping gives whole minutes.
 */
import { expect, test } from 'vitest';
import { DAY_MS, MINUTE_MS, TIMELINE_MAX_TIME } from '../../../model/time/time-range';
import { snappedTimelineTime, type TimelineView, timelineTimeAt, zoomTimelineView } from './time-scale';

const LENGTH = 400;
const view: TimelineView = { center: Date.UTC(2026, 5, 15), msPerPixel: 60_000 };

test('the time under the fingers follows them, also while zooming', () => {
  // The held time is 100 minutes before the centre and ends 50 pixels past the middle at half a
  // minute each, so the centre moves back by 125 minutes.
  const zoomed = zoomTimelineView(view, 100, 250, LENGTH, 2);
  expect(zoomed.msPerPixel).toBe(30_000);
  expect(timelineTimeAt(zoomed, 250, LENGTH)).toBe(timelineTimeAt(view, 100, LENGTH));
});

test.each([
  ['in', 1e9, 2000],
  ['out', 0, 10 * DAY_MS],
])('zooming %s is limited', (_, ratio, expected) => {
  // A ratio of 0 counts as 0.001, so zooming out takes two steps to reach the limit.
  const zoomed = [1, 2, 3, 4].reduce((last) => zoomTimelineView(last, 0, 0, LENGTH, ratio), view);
  expect(zoomed.msPerPixel).toBe(expected);
});

test('the timeline ends with the year 9999, on a whole minute', () => {
  const end = zoomTimelineView({ ...view, center: TIMELINE_MAX_TIME }, 0, -1e9, LENGTH);
  expect(end.center).toBe(TIMELINE_MAX_TIME);
  expect(snappedTimelineTime(end, LENGTH, LENGTH)).toBe(253_402_300_740_000);
  expect(snappedTimelineTime({ ...view, center: 29_999 }, LENGTH / 2, LENGTH)).toBe(0);
  expect(snappedTimelineTime({ ...view, center: 30_000 }, LENGTH / 2, LENGTH)).toBe(MINUTE_MS);
});
