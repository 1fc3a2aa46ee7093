import { describe, expect, test } from 'vitest';
import {
  type FlickedCard,
  type MapGesture,
  type MapGestureEffect,
  type MapGestureEvent,
  type MapScene,
  NO_MAP_GESTURE,
  nextMapDeadline,
  type Pressed,
  stepMapGesture,
} from './map-gesture';

const SCENE: MapScene = { height: 820, line: 'closed', isTimeOpen: false, isCovered: false, isOnHomePages: false };
const TILE = { on: 'tile', key: 'root:note', canLift: true, isSelected: false } as const;
const GROUND: Pressed = { on: 'ground' };
const CARD: Pressed = { on: 'line', offsets: null, tile: TILE };

type Timed = MapGestureEvent & { at?: unknown; time?: number };

/** Plays events one millisecond apart, or at their own times, with a hold that comes when it is due. */
function play(events: readonly Timed[], scene: Partial<MapScene> = {}) {
  const now: MapScene = { ...SCENE, ...scene };
  let state: MapGesture = NO_MAP_GESTURE;
  let time = 0;
  const effects: MapGestureEffect[] = [];
  const send = (event: MapGestureEvent) => {
    const [next, more] = stepMapGesture(state, event, time, now);
    state = next;
    effects.push(...more);
  };
  for (const event of events) {
    const next = event.time ?? time + 1;
    const due = nextMapDeadline(state);
    if (due <= next) {
      time = due;
      send({ type: 'due' });
    }
    time = next;
    send(event);
  }
  return { state, effects: effects.filter(({ type }) => type !== 'swallow'), all: effects };
}

const press = (what: Pressed, x = 0, y = 0, pointer = 1): Timed => ({ type: 'press', pointer, at: { x, y }, what });
const byFinger = (what: Pressed): Timed => ({ ...press(what), byFinger: true }) as Timed;
const move = (x: number, y: number, pointer = 1): Timed => ({ type: 'move', pointer, at: { x, y } });
const release = (x: number, y: number, pointer = 1, time?: number): Timed => ({
  type: 'release',
  pointer,
  at: { x, y },
  time,
});
const click = (onControl = false): Timed => ({ type: 'click', byKey: false, onControl });
const typesOf = (effects: readonly MapGestureEffect[]) => effects.map(({ type }) => type).join(' ');

test.each<[string, Timed[], string]>([
  ['a mouse that slips clicks', [press(TILE), move(7, 0), release(7, 0), click()], ''],
  ['beyond that it pulls at the map', [press(TILE), move(7.1, 0), release(7.1, 0), click()], 'pan swipe'],
  ['a trembling finger taps', [byFinger(TILE), move(14, 0), release(14, 0), click()], ''],
  ['a short hold is a tap', [press(TILE), release(0, 0, 1, 440), click()], ''],
  ['a long one lifts', [press(TILE), release(0, 0, 1, 441), click()], 'lift put-back'],
  [
    'what was lifted follows and lies down again',
    [press(TILE), { ...move(0, 0), time: 441 }, move(30, 0), release(60, 9)],
    'lift drag drag drop',
  ],
  [
    'a selected tile follows at once',
    [press({ ...TILE, isSelected: true }), move(9, 0), release(9, 0)],
    'lift drag drop',
  ],
  [
    'a card of the line that is held lifts its tile',
    [press(CARD), { ...move(0, 0), time: 441 }, move(30, 0), release(60, 9)],
    'lift drag drag drop',
  ],
  ['one that moves before scrolls', [press(CARD), move(0, 9), release(0, 9, 1, 900)], ''],
  ['a locked tile never does', [press({ ...TILE, canLift: false }), release(0, 0, 1, 900)], ''],
  ['a frame hangs on its grip', [press({ on: 'frame', key: 'portal' }), move(0, 8), release(0, 8)], 'lift drag drop'],
  [
    'a lost finger puts back',
    [press(TILE), { ...move(0, 0), time: 441 }, { type: 'cancel', pointer: 1 }],
    'lift drag put-back',
  ],
  ['a lost pan docks', [press(GROUND), move(0, 40), { type: 'reset' }], 'pan dock'],
  [
    'a lost pull leaves the time as it was',
    [press({ on: 'time' }), move(0, 40), { type: 'reset' }],
    'pull-time rest-time',
  ],
])('%s', (_name, events, expected) => {
  expect(typesOf(play(events).effects)).toBe(expected);
});

test('swallows one click after a drag or a hold, never that of a control or a key', () => {
  const dragged = [press(GROUND), move(50, 0), release(50, 0)];
  const swallowed = (...more: Timed[]) => play([...dragged, ...more]).all.length - play(dragged).all.length;
  expect(swallowed(click())).toBe(1);
  expect(swallowed(click(), click())).toBe(1);
  expect(swallowed(click(true), click())).toBe(0);
  expect(swallowed({ type: 'click', byKey: true, onControl: false })).toBe(0);
  expect(swallowed(press(TILE), release(0, 0), click())).toBe(0);
});

test('the map gives way along one axis, and never far', () => {
  const pansOf = (x: number, y: number, scene?: Partial<MapScene>) =>
    play([press(GROUND), move(x, y)], scene).effects.map((effect) => effect.type === 'pan' && effect.by);
  expect(pansOf(100, 99)).toEqual([{ x: 24, y: 0 }]);
  expect(pansOf(20, -900)).toEqual([{ x: 0, y: -52 }]);
  expect(pansOf(100, 0, { isOnHomePages: true })).toEqual([]);
});

test.each([
  [false, 65, false],
  [false, 66, true],
  [true, -28, false],
  [true, -27, true],
])('the time panel (open: %s) pulled by %i pixels ends up open: %s', (isTimeOpen, dy, isOpen) => {
  const { effects } = play([press({ on: 'time' }), move(0, dy), release(0, dy)], { isTimeOpen });
  expect(effects).toEqual([
    { type: 'pull-time', height: isTimeOpen ? 820 + dy : dy },
    { type: 'open-time', isOpen },
  ]);
});

describe('two fingers', () => {
  const onGlass = (gap: number) => [
    { x: 0, y: 0 },
    { x: gap, y: 0 },
  ];
  /** In the order in which browsers tell of the same fingers. */
  const pinch = (ratio: number): Timed[] => [
    press(TILE),
    { type: 'touch-start', touches: [{ x: 0, y: 0 }], card: null },
    press(GROUND, 100, 0, 2),
    { type: 'touch-start', touches: onGlass(100), card: null },
    move(100 * ratio, 0, 2),
    { type: 'touch-move', touches: onGlass(100 * ratio) },
    release(100 * ratio, 0, 2),
    { type: 'touch-end', touches: [{ x: 0, y: 0 }], at: { x: 100 * ratio, y: 0 } },
    release(0, 0),
    { type: 'touch-end', touches: [], at: { x: 0, y: 0 } },
  ];

  test.each([
    [0.81, 'arrange'],
    [0.82, 'dock'],
    [1.18, 'dock'],
    [1.19, ''],
  ])('that end at a ratio of %s on the map ask once for "%s"', (ratio, end) => {
    expect(typesOf(play(pinch(ratio)).effects)).toBe(`squeeze release-squeeze ${end}`.trim());
  });

  test('only squeeze the line, and do nothing below a panel', () => {
    expect(play(pinch(0.5), { line: 'open' }).effects).toEqual([
      { type: 'squeeze', of: 'line', ratio: 0.86 },
      { type: 'release-squeeze', of: 'line' },
    ]);
    expect(play(pinch(0.5), { isCovered: true }).effects).toEqual([]);
  });

  test('of a mouse and a pen work without touches, and a third changes nothing', () => {
    const events = [press(GROUND), press(GROUND, 100, 0, 2), press(GROUND, 9, 9, 3), move(50, 0, 2)];
    const { effects, state } = play([...events, release(9, 9, 3), release(50, 0, 2), release(0, 0), click()]);
    expect(typesOf(effects)).toBe('squeeze release-squeeze arrange');
    expect(state.pointers.size).toBe(0);
  });

  test('put back what one of them had lifted', () => {
    const events = [press(TILE), { ...move(0, 0), time: 441 }, press(GROUND, 100, 0, 2)];
    expect(typesOf(play(events).effects)).toBe('lift drag put-back');
  });

  test.each<[Pressed, string]>([
    [{ ...TILE, isSelected: true }, 'lift drag put-back'],
    [GROUND, 'pan dock'],
    [{ on: 'time' }, 'pull-time rest-time'],
  ])('end what the first one did, also when the second one touches a control: %j', (what, expected) => {
    const events: Timed[] = [press(what), move(0, 40), { type: 'touch-start', touches: onGlass(100), card: null }];
    expect(typesOf(play(events).effects)).toBe(expected);
  });
});

describe('the line', () => {
  const reading = (text: { offset: number; max: number } | null): Pressed => ({
    on: 'line',
    offsets: { line: 300, text },
  });

  test('scrolls the text of a card first, then itself', () => {
    const { effects } = play([press(reading({ offset: 10, max: 40 })), move(0, -20), move(0, -50)]);
    expect(effects).toEqual([
      { type: 'read', offsets: { line: 300, text: { offset: 30, max: 40 } } },
      { type: 'read', offsets: { line: 320, text: { offset: 40, max: 40 } } },
    ]);
  });

  test.each([
    ['full', -56, [1]],
    ['full', 56, [-1]],
    ['full', -55, [0]],
    ['open', -90, []],
  ] as const)('that is %s and was dragged by %i pixels rests on the card %j further', (line, dy, steps) => {
    const { effects } = play([press(reading(null)), move(0, dy), release(0, dy)], { line });
    expect(effects.flatMap((effect) => (effect.type === 'rest-on-card' ? [effect.step] : []))).toEqual(steps);
  });

  const CARD: FlickedCard = { index: 3, count: 6, canReadBack: false, canReadOn: false };
  test.each<[string, number, number, Partial<FlickedCard>, number[]]>([
    ['far enough', -48, 200, {}, [4]],
    ['too short', -47, 200, {}, []],
    ['too quick', -48, 40, {}, []],
    ['too slow', -48, 900, {}, []],
    ['back', 48, 200, {}, [2]],
    ['on text that goes on', -48, 200, { canReadOn: true }, []],
    ['on the last card', -48, 200, { index: 5 }, []],
  ])('shows another card after a flick that is %s', (_name, dy, duration, card, shown) => {
    const { effects } = play(
      [
        { type: 'touch-start', touches: [{ x: 0, y: 0 }], card: { ...CARD, ...card }, time: 1 },
        { type: 'touch-end', touches: [], at: { x: 0, y: dy }, time: 1 + duration },
      ],
      { line: 'open' },
    );
    expect(effects.flatMap((effect) => (effect.type === 'show-card' ? [effect.index] : []))).toEqual(shown);
  });
});

test('the wheel steps once and then rests, and with Ctrl asks for the pages', () => {
  const wheel = (dx: number, dy: number, time: number, zooms = false): Timed => ({
    type: 'wheel',
    dx,
    dy,
    zooms,
    over: 'map',
    time,
  });
  const { effects } = play([
    wheel(0, 11, 1000),
    wheel(0, 12, 1001),
    wheel(0, 90, 1360),
    wheel(-90, 30, 1361),
    wheel(0, 9, 2000, true),
    wheel(0, 9, 2100, true),
    wheel(0, -9, 2160, true),
  ]);
  expect(effects).toEqual([
    { type: 'step', direction: 'down' },
    { type: 'step', direction: 'left' },
    { type: 'arrange' },
  ]);
});
