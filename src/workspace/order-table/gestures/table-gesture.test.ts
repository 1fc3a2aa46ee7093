import { expect, test } from 'vitest';
import {
  NO_TABLE_GESTURE,
  nextTableDeadline,
  type Place,
  type Pressed,
  stepTableGesture,
  type TableEffect,
  type TableEvent,
  type TableMode,
} from './table-gesture';

const at = (x: number, y = 0): Place => ({ x, y });
const tile: Pressed = { on: 'tile', key: 'a', fixed: false };
const fixed: Pressed = { on: 'tile', key: 'work', fixed: true };
const ground: Pressed = { on: 'ground' };

const down = (what: Pressed, place = at(0)): TableEvent => ({ type: 'press', pointer: 1, at: place, what });
const touch: TableEvent = { type: 'press', pointer: 1, at: at(0), what: tile, byFinger: true };
const move = (x: number, y = 0): TableEvent => ({ type: 'move', pointer: 1, at: at(x, y) });
const up = (x = 0, y = 0): TableEvent => ({ type: 'release', pointer: 1, at: at(x, y) });
const click = (key = 'a', place?: Place): TableEvent => ({ type: 'click', key, at: place ?? at(0) });
const cancel: TableEvent = { type: 'cancel', pointer: 1 };
const longPress: TableEvent = { type: 'menu', key: 'a', fixed: false, byKey: false };

/**
 * Dispatches events at their times, together with timers that are due in between. Returns a short summary of the
 * effects.
 */
function play(steps: readonly (readonly [number, TableEvent])[], mode: Partial<TableMode> = {}): string[] {
  const how = { connecting: false, whole: true, ...mode };
  let state = NO_TABLE_GESTURE;
  const seen: string[] = [];
  const send = (event: TableEvent, time: number) => {
    const [next, effects] = stepTableGesture(state, event, time, how);
    state = next;
    seen.push(...effects.map(inShort).filter((text) => text !== 'drag' && text !== 'pan'));
  };
  for (const [time, event] of [...steps, [10_000, { type: 'over', folder: null }] as const]) {
    for (let due = nextTableDeadline(state, how); due < time; due = nextTableDeadline(state, how)) {
      send({ type: 'due' }, due);
    }
    send(event, time);
  }
  return seen;
}

function inShort(effect: TableEffect): string {
  if (effect.type === 'drop') return `drop ${effect.key}${effect.unfolded ? ` into ${effect.unfolded}` : ''}`;
  if (effect.type === 'level' || effect.type === 'page') return `${effect.type} ${effect.step}`;
  return 'key' in effect ? `${effect.type} ${effect.key}` : effect.type;
}

test.each<[string, [number, TableEvent][], string[]]>([
  [
    'a tap',
    [
      [0, down(tile)],
      [80, up()],
      [80, click()],
    ],
    ['tap a'],
  ],
  [
    'two taps within 300 ms',
    [
      [0, click()],
      [300, click()],
    ],
    ['double-tap a'],
  ],
  [
    'two slower ones',
    [
      [0, click()],
      [301, click()],
    ],
    ['tap a', 'tap a'],
  ],
  [
    'two taps 33 pixels apart',
    [
      [0, click()],
      [200, click('a', at(33))],
    ],
    ['tap a'],
  ],
  [
    'taps on two tiles',
    [
      [0, click()],
      [200, click('b')],
    ],
    ['tap b'],
  ],
  [
    'a tremble of 6 pixels',
    [
      [0, down(tile)],
      [50, move(6)],
      [80, up(6)],
      [80, click()],
    ],
    ['tap a'],
  ],
  [
    'a drag of 7 pixels, and no click after it',
    [
      [0, down(tile)],
      [50, move(7)],
      [80, up(7)],
      [80, click()],
    ],
    ['begin', 'drop a', 'swallow'],
  ],
  [
    'a click 320 ms after a drag',
    [
      [0, down(tile)],
      [50, move(7)],
      [80, up(7)],
      [400, click()],
    ],
    ['begin', 'drop a', 'tap a'],
  ],
  [
    'a hold of 509 ms',
    [
      [0, down(tile)],
      [509, up()],
      [509, click()],
    ],
    ['tap a'],
  ],
  [
    'a hold of 510 ms, and no click after it',
    [
      [0, down(tile)],
      [1500, up()],
      [1500, click()],
    ],
    ['menu a', 'swallow'],
  ],
  [
    'Android’s long press: one menu, no click',
    [
      [0, down(tile)],
      [500, longPress],
      [501, cancel],
      [520, click()],
    ],
    ['menu a', 'swallow', 'swallow'],
  ],
  [
    'a long press that comes after ours',
    [
      [0, down(tile)],
      [600, longPress],
      [601, cancel],
    ],
    ['menu a', 'swallow'],
  ],
  [
    'a drag that Android takes for a long press',
    [
      [0, down(tile)],
      [90, move(9)],
      [500, longPress],
      [600, up(9)],
    ],
    ['begin', 'swallow', 'drop a'],
  ],
  [
    'a drag that is taken away',
    [
      [0, down(tile)],
      [50, move(9)],
      [60, cancel],
      [61, click()],
    ],
    ['begin', 'put-back', 'swallow'],
  ],
  [
    'a tile that has its place for good',
    [
      [0, down(fixed)],
      [600, move(60)],
      [700, up(60)],
    ],
    [],
  ],
  [
    'a pinch ends everything',
    [
      [0, click()],
      [10, down(tile)],
      [50, move(9)],
      [60, { type: 'pinch' }],
      [200, { type: 'pinch-end' }],
      [499, click()],
    ],
    ['begin', 'put-back', 'swallow'],
  ],
])('%s', (_, steps, expected) => {
  expect(play(steps)).toEqual(expected);
});

test.each<[string, number, [x: number, y: number], string[]]>([
  ['to the left turns the page', 249, [-40, 20], ['put-back', 'page 1']],
  ['to the right turns back', 120, [90, 0], ['put-back', 'page -1']],
  ['up leads up', 120, [10, -90], ['put-back', 'level 1']],
  ['that is slower places the tile', 250, [-90, 0], ['drop a']],
  ['that is shorter does, too', 120, [-39, 0], ['drop a']],
])('a flick that begins on a tile and goes %s', (_, time, [x, y], expected) => {
  const steps: [number, TableEvent][] = [
    [0, touch],
    [50, move(x, y)],
    [time, up(x, y)],
  ];
  expect(play(steps)).toEqual(['begin', ...expected]);
  expect(play([[0, down(tile)], ...steps.slice(1)])).toEqual(['begin', 'drop a']);
});

test('a folder opens below a tile held over it for 260 ms, and stays open', () => {
  const over = (folder: string | null): TableEvent => ({ type: 'over', folder });
  const drag: [number, TableEvent][] = [
    [0, down(tile)],
    [10, move(20)],
  ];
  expect(play([...drag, [100, over('f')], [359, up(20)]])).toEqual(['begin', 'drop a']);
  expect(play([...drag, [100, over('f')], [300, over(null)], [350, over('f')], [600, up(20)]])).toEqual([
    'begin',
    'drop a',
  ]);
  const unfolded = ['begin', 'unfold f', 'drop a into f'];
  expect(play([...drag, [100, over('f')], [200, move(24)], [370, over('g')], [800, up(20)]])).toEqual(unfolded);
});

test.each<[string, [number, TableEvent][], string[]]>([
  [
    'two taps 354 ms apart mark a spot',
    [
      [0, down(ground)],
      [0, up()],
      [354, down(ground, at(32))],
      [354, up(32)],
    ],
    ['mark'],
  ],
  [
    '355 ms apart they don’t',
    [
      [0, down(ground)],
      [0, up()],
      [355, down(ground)],
      [355, up()],
    ],
    [],
  ],
  [
    'a swipe down leads down',
    [
      [0, down(ground)],
      [50, move(39, 76)],
      [60, up(39, 76)],
    ],
    ['begin', 'level -1'],
  ],
  [
    'a swipe up leads up',
    [
      [0, down(ground)],
      [50, move(0, -76)],
      [60, up(0, -76)],
    ],
    ['begin', 'level 1'],
  ],
  [
    'a short one leads nowhere',
    [
      [0, down(ground)],
      [50, move(0, 75)],
      [60, up(0, 75)],
    ],
    ['begin'],
  ],
  [
    'nor does a slanting one',
    [
      [0, down(ground)],
      [50, move(40, 90)],
      [60, up(40, 90)],
    ],
    ['begin'],
  ],
])('on the empty table: %s', (_, steps, expected) => {
  expect(play(steps)).toEqual(expected);
});

test('a zoomed table scrolls vertically, and tiles to connect are selected at once', () => {
  expect(
    play(
      [
        [0, down(ground)],
        [50, move(0, 90)],
        [60, up(0, 90)],
      ],
      { whole: false },
    ),
  ).toEqual(['begin']);
  expect(
    play(
      [
        [0, down(tile)],
        [600, up()],
        [600, click()],
        [700, click('b')],
      ],
      { connecting: true },
    ),
  ).toEqual(['tap a', 'tap b']);
});
