import { expect, test } from 'vitest';
import { NO_SWIPE, nextDeadline, type SwipeEvent, stepSwipe } from './swipe';

const uses = { holds: true, taps: true, doubleTaps: true };

/** Dispatches events at their times, together with timers that are due in between. */
function play(events: readonly (readonly [time: number, SwipeEvent])[]): string[] {
  let state = NO_SWIPE;
  const seen: string[] = [];
  const send = (event: SwipeEvent, time: number) => {
    const [next, effects] = stepSwipe(state, event, time, uses);
    state = next;
    for (const effect of effects) {
      if (effect.type === 'swipe') seen.push(`swipe ${effect.axis}${effect.step}`);
      else if (effect.type === 'swallow') seen.push(`swallow ${event.type}`);
      else if (effect.type !== 'settle') seen.push(effect.type);
    }
  };
  for (const [time, event] of [...events, [9999, { type: 'leave' }] as const]) {
    for (let due = nextDeadline(state, uses); due <= time; due = nextDeadline(state, uses)) send({ type: 'due' }, due);
    send(event, time);
  }
  return seen;
}

const press = (x = 0, y = 0): SwipeEvent => ({ type: 'press', x, y });
const move = (x: number, y = 0): SwipeEvent => ({ type: 'move', x, y });
const release: SwipeEvent = { type: 'release' };
const click = (x = 0, byKey = false): SwipeEvent => ({ type: 'click', x, y: 0, byKey });
const tapAt = (time: number, x: number) =>
  [
    [time, press(x)],
    [time + 50, release],
    [time + 51, click(x)],
  ] as const;

test.each<[string, (readonly [number, SwipeEvent])[], string[]]>([
  ['a tap waits for a second one', [...tapAt(0, 0)], ['tap']],
  ['two near taps are a double tap', [...tapAt(0, 0), ...tapAt(200, 30)], ['double-tap']],
  ['two taps further apart are two', [...tapAt(0, 0), ...tapAt(200, 40)], ['tap', 'tap']],
  ['two slow taps are two', [...tapAt(0, 0), ...tapAt(400, 0)], ['tap', 'tap']],
  [
    'a trembling finger taps',
    [
      [0, { type: 'press', x: 0, y: 0, byFinger: true }],
      [20, move(-9, 10)],
      [40, move(14)],
      [60, release],
      [61, click(14)],
    ],
    ['tap'],
  ],
  ['a key taps at once', [[0, click(0, true)]], ['tap']],
  ['pressing something else forgets the tap', [...tapAt(0, 0), [100, { type: 'leave' }]], []],
  ['a long press that nobody holds is no tap', [...heldFor(600)], ['hold-start', 'hold-end', 'swallow release']],
  [
    'holding opens the index, which follows the finger',
    [
      [0, press()],
      [430, move(0, 50)],
      [500, release],
      [501, click()],
    ],
    ['hold-start', 'hold-move', 'swallow move', 'hold-end', 'swallow release', 'swallow click'],
  ],
  [
    'a movement before that keeps it closed',
    [
      [0, press()],
      [100, move(6)],
      [600, move(5)],
      [700, release],
    ],
    ['drag', 'swallow move', 'drag', 'swallow move', 'swallow release'],
  ],
  [
    'a diagonal of 10 px is neither a swipe nor a tap',
    [
      [0, press()],
      [20, move(10, 10)],
      [40, release],
      [41, click()],
    ],
    ['swallow move', 'swallow release', 'swallow click'],
  ],
  [
    'a second finger ends everything',
    [
      [0, press()],
      [20, move(-90)],
      [30, { type: 'cancel' }],
      [40, move(-99)],
      [50, release],
      [51, click()],
    ],
    ['drag', 'swallow move', 'swallow click'],
  ],
  [
    'a second finger closes the index',
    [
      [0, press()],
      [500, { type: 'cancel' }],
    ],
    ['hold-start', 'hold-cancel'],
  ],
  [
    'a page that changes below the finger ends it',
    [
      [0, press()],
      [10, { type: 'reset' }],
      [20, move(-90)],
    ],
    [],
  ],
])('%s', (_, events, expected) => {
  expect(play(events)).toEqual(expected);
});

test.each([
  ['left', -28, 0, 999, 'swipe X1'],
  ['right', 28, 0, 999, 'swipe X-1'],
  ['up', 0, -28, 999, 'swipe Y1'],
  ['down', 0, 28, 999, 'swipe Y-1'],
  ['too short', 27, 0, 999, undefined],
  ['a flick', 20, 0, 50, 'swipe X-1'],
  ['short and slow', 20, 0, 200, undefined],
  ['a short flick', 15, 0, 20, undefined],
  ['bent away from its axis', 40, 39, 999, undefined],
])('%s', (_, x, y, time, expected) => {
  const [alongX, alongY] = [Math.sign(x) * 8, x ? 0 : Math.sign(y) * 8];
  const seen = play([
    [0, press()],
    [10, move(alongX, alongY)],
    [time, move(x, y)],
    [time, release],
  ]);
  expect(seen.find((effect) => effect.startsWith('swipe'))).toBe(expected);
});

function heldFor(time: number) {
  return [
    [0, press()],
    [time, release],
  ] as const;
}
