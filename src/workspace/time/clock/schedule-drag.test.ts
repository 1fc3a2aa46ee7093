/*
 * Plays whole gestures through stepScheduleDrag and compares the types of the effects that each
 * event returns. The state is carried from one event to the next, and the times are given by hand,
 * so the period in which clicks are ignored is tested without waiting.
 */
import { expect, test } from 'vitest';
import { NO_DRAG, type ScheduleDragEvent, stepScheduleDrag } from './schedule-drag';

const source = { atlasId: 'rose' };
/**
 * With y fixed at 0, the distance is the difference in x. The rows need a slip above 5 and of at
 * most 6: a move by 5 is still a tap, one by 6 begins the drag.
 */
const press = (x: number, pointer = 1): ScheduleDragEvent => ({ type: 'press', pointer, source, x, y: 0 });
const move = (x: number, pointer = 1): ScheduleDragEvent => ({ type: 'move', pointer, x, y: 0 });
const release: ScheduleDragEvent = { type: 'release', pointer: 1 };
const cancel: ScheduleDragEvent = { type: 'cancel', pointer: 1 };
const click: ScheduleDragEvent = { type: 'click' };

/** The effects of events at the given times in milliseconds. */
function run(...events: [time: number, event: ScheduleDragEvent][]): string[] {
  let state = NO_DRAG;
  return events.map(([time, event]) => {
    const [next, effects] = stepScheduleDrag(state, event, time);
    state = next;
    return effects.map(({ type }) => type).join(' ');
  });
}

// In the second row the release at 60 mutes clicks until 510. The click at 400 is swallowed and
// lifts the muting, so the one at 420 passes. In the third, the other finger mutes from 40 until
// 490, which covers the click at 90.
test.each<[name: string, events: [number, ScheduleDragEvent][], effects: string[]]>([
  [
    'a press that trembles stays the tap of its tile',
    [
      [0, press(0)],
      [50, move(5)],
      [90, release],
      [91, click],
    ],
    ['stop', '', 'stop', ''],
  ],
  [
    'a drag drops, and the click that follows isn’t meant; the next one is',
    [
      [0, press(0)],
      [20, move(6)],
      [40, move(90)],
      [60, release],
      [400, click],
      [420, click],
    ],
    ['stop', 'begin follow swallow', 'follow swallow', 'drop end swallow', 'swallow', ''],
  ],
  [
    'a second finger ends the drag without a trace',
    [
      [0, press(0)],
      [20, move(60)],
      [40, press(9, 2)],
      [60, move(70)],
      [80, release],
      [90, click],
    ],
    ['stop', 'begin follow swallow', 'end', '', '', 'swallow'],
  ],
  [
    'a lost finger drops nothing',
    [
      [0, press(0)],
      [20, move(60)],
      [40, cancel],
      [60, release],
    ],
    ['stop', 'begin follow swallow', 'end stop', ''],
  ],
  [
    'the browser may go on with the drag',
    [
      [0, press(0)],
      [20, { type: 'hand-over' }],
      [40, move(60)],
    ],
    ['stop', 'end', ''],
  ],
  [
    'what can have no time belongs to the page',
    [
      [0, { type: 'press', pointer: 1, source: undefined, x: 0, y: 0 }],
      [20, move(60)],
      [40, release],
    ],
    ['', '', ''],
  ],
])('%s', (_, events, effects) => {
  expect(run(...events)).toEqual(effects);
});
