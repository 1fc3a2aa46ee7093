/*
 * Checks how touches, the wheel and keys change the view of a timeline. The gesture is passed
 * along as a value: stepTimelineGesture takes it with one touch and returns the next one, with a
 * new view if there is any, and both go into the following call. One pixel is a minute at the
 * start, so expected centres are pixels turned into time, negative where earlier times come into
 * sight.
 */
import { expect, test } from 'vitest';
import type { TimelineView } from './time-scale';
import {
  NO_GESTURE,
  stepTimelineGesture,
  type TimelineTouch,
  timelineAfterKey,
  turnTimeline,
  type WheelTurn,
} from './timeline-gesture';

const LENGTH = 400;
const start: TimelineView = { center: 0, msPerPixel: 60_000 };

/** The resulting view of a gesture, and whether the click after it counts. */
function play(...touches: [TimelineTouch['type'], id: number, along: number][]) {
  let [gesture, view] = [NO_GESTURE, start];
  for (const [type, id, along] of touches) {
    const [next, moved] = stepTimelineGesture(gesture, { type, id, along, across: 0 }, view, LENGTH);
    gesture = next;
    view = moved ?? view;
  }
  return { ...view, isTap: !gesture.moved, rests: gesture.pointers.size === 0 };
}

// After 3 pixels a finger still taps, after 10 it drags. A drag counts from the press: 100 to 160
// gives 60 minutes, with nothing lost to the threshold. Two fingers that go from 100 to 200 pixels
// apart halve the scale around pixel 200, the middle, so the centre stays. The position of a
// cancel is 0 here and must not count, or the view would jump by 110 pixels.
test.each<[string, [TimelineTouch['type'], number, number][], object]>([
  [
    'a trembling finger taps',
    [
      ['press', 1, 100],
      ['move', 1, 103],
      ['release', 1, 103],
    ],
    { ...start, isTap: true },
  ],
  [
    'a finger takes the line along, from where it was put down',
    [
      ['press', 1, 100],
      ['move', 1, 110],
      ['move', 1, 150],
      ['release', 1, 160],
    ],
    { center: -60 * 60_000, msPerPixel: 60_000, isTap: false },
  ],
  [
    'two fingers that move apart zoom in between them',
    [
      ['press', 1, 150],
      ['press', 2, 250],
      ['move', 1, 100],
      ['move', 2, 300],
    ],
    { center: 0, msPerPixel: 30_000, isTap: false },
  ],
  [
    'the finger that stays goes on from there',
    [
      ['press', 1, 150],
      ['press', 2, 250],
      ['move', 1, 100],
      ['move', 2, 300],
      ['release', 2, 300],
      ['move', 1, 110],
    ],
    { center: -10 * 30_000, msPerPixel: 30_000 },
  ],
  [
    'a call ends the gesture where it was',
    [
      ['press', 1, 100],
      ['move', 1, 110],
      ['cancel', 1, 0],
    ],
    { center: -10 * 60_000, rests: true },
  ],
  [
    'the next press may tap again',
    [
      ['press', 1, 0],
      ['move', 1, 9],
      ['release', 1, 9],
      ['press', 1, 0],
    ],
    { isTap: true },
  ],
])('%s', (_, touches, expected) => {
  expect(play(...touches)).toMatchObject(expected);
});

const wheel: WheelTurn = { deltaX: 0, deltaY: 0, deltaMode: 0, ctrlKey: false, metaKey: false, along: 100 };

// A line counts as 16 pixels. The zoom factor ends at e squared, about 7.39, which leaves some
// 8120 ms per pixel, so it isn't the limit of 2000 that stops it.
test.each<[string, Partial<WheelTurn>, Partial<Omit<TimelineView, 'isLeap'>>]>([
  ['down leads to later times', { deltaY: 30 }, { center: 30 * 60_000 }],
  ['the longer way counts', { deltaX: -40, deltaY: 30 }, { center: -40 * 60_000 }],
  ['lines are longer than pixels', { deltaY: 2, deltaMode: 1 }, { center: 32 * 60_000 }],
  ['a page is the whole axis', { deltaY: 1, deltaMode: 2 }, { center: LENGTH * 60_000 }],
  [
    'with Ctrl it zooms by little more than 7 at once',
    { deltaY: -1e6, ctrlKey: true },
    { msPerPixel: 60_000 / Math.E ** 2 },
  ],
])('turning the wheel: %s', (_, turn, expected) => {
  const view = turnTimeline(start, LENGTH, { ...wheel, ...turn });
  for (const [field, value] of Object.entries(expected)) expect(view[field as 'center']).toBeCloseTo(value);
});

// An arrow moves by 80 of the 400 pixels, a page by 360, and Home goes to the time in the last
// argument.
test.each([
  ['ArrowRight', 0.2 * LENGTH * 60_000],
  ['PageUp', -0.9 * LENGTH * 60_000],
  ['Home', 5],
])('the key %s', (key, center) => {
  expect(timelineAfterKey(start, LENGTH, key, 5)?.center).toBeCloseTo(center);
});

test('other keys are ignored', () => {
  expect(timelineAfterKey(start, LENGTH, 'Tab', 0)).toBeUndefined();
  // Plain objects inherit this name, so a lookup by key must not find it.
  expect(timelineAfterKey(start, LENGTH, 'constructor', 0)).toBeUndefined();
  expect(timelineAfterKey(start, LENGTH, '+', 0)).toEqual({ center: 0, msPerPixel: 60_000 / 1.6 });
});
