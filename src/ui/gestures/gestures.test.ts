import { afterEach, describe, expect, test, vi } from 'vitest';
import { createGestureTimer } from './gesture-timer';
import { type Finger, type Pinch, type PinchEvent, stepPinch } from './pinch';
import { type HoldEffect, type HoldEvent, NO_HOLD, stepHold } from './press-hold';
import { type PendingTap, stepTap, type TapEvent } from './tap';

describe('press and hold', () => {
  const down: HoldEvent = { type: 'down', x: 0, y: 0, plain: true };
  const due: HoldEvent = { type: 'due' };
  const up: HoldEvent = { type: 'up' };
  const click: HoldEvent = { type: 'click', byKey: false };
  const menu: HoldEvent = { type: 'menu', byKey: false };
  const count = (events: HoldEvent[], wanted: HoldEffect) => {
    let state = NO_HOLD;
    let seen = 0;
    for (const event of events) {
      const [next, effects] = stepHold(state, event, { delay: 480, distance: 8 });
      state = next;
      seen += effects.filter((effect) => effect === wanted).length;
    }
    return seen;
  };

  test.each<[string, HoldEvent[], number, number]>([
    ['acts once and swallows its click', [down, due, up, click], 1, 1],
    ['a tremble is no movement', [down, { type: 'move', x: 8, y: 0 }, due, up, click], 1, 1],
    ['movement ends it, and the click counts', [down, { type: 'move', x: 9, y: 0 }, due, up, click], 0, 0],
    ['a second finger ends it', [down, { type: 'end' }, due], 0, 0],
    ['lifted early it is a tap', [down, up, due, click], 0, 0],
    ['a key press is never swallowed', [down, due, up, { type: 'click', byKey: true }], 1, 0],
    ['the next press starts anew', [down, due, up, down, up, click], 1, 0],
    ['a right click acts at once', [{ ...down, plain: false }, menu, up], 1, 1],
    ['the browser’s own long press acts if it comes first', [down, menu, due, up, click], 1, 2],
    ['and stays away if it comes later', [down, due, menu, up], 1, 1],
    ['also after a movement', [down, { type: 'move', x: 9, y: 0 }, menu], 0, 1],
    [
      'the context menu key acts each time',
      [
        { type: 'menu', byKey: true },
        { type: 'menu', byKey: true },
      ],
      2,
      2,
    ],
  ])('%s', (_, events, holds, swallowed) => {
    expect([count(events, 'hold'), count(events, 'swallow')]).toEqual([holds, swallowed]);
  });
});

describe('taps', () => {
  const at = (x: number) => ({ x, y: 0 });
  const tap = (key: string, place?: { x: number; y: number }): TapEvent => ({ type: 'tap', tap: { key, at: place } });

  test.each<[string, TapEvent, number, string | undefined]>([
    ['a second one in time and near', tap('a', at(32)), 300, 'double'],
    ['a late one', tap('a', at(0)), 301, undefined],
    ['a far one', tap('a', at(33)), 300, undefined],
    ['one on something else', tap('b', at(0)), 100, undefined],
    ['a key press, which has no place', tap('a'), 300, 'double'],
    ['none', { type: 'due' }, 300, 'single'],
  ])('after a first tap: %s', (_, event, time, expected) => {
    const limits = { interval: 300, distance: 32 };
    const [pending] = stepTap(null, tap('a', at(0)), 0, limits);
    const [next, effect] = stepTap(pending as PendingTap, event, time, limits);
    expect(effect?.type).toBe(expected);
    expect(next === null).toBe(expected !== undefined);
  });
});

describe('the timer', () => {
  afterEach(() => {
    vi.useRealTimers();
  });

  test.each([
    ['calls when it’s time', 0, 100],
    ['lets late events of fingers come first when the device was busy', 400, 160],
  ])('%s', (_, busy, called) => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const clock = vi.spyOn(performance, 'now').mockReturnValue(0);
    const call = vi.fn();
    createGestureTimer(call).start(100);
    clock.mockReturnValue(100 + busy);
    vi.advanceTimersByTime(called - 1);
    expect(call).not.toHaveBeenCalled();
    clock.mockReturnValue(called + busy);
    vi.advanceTimersByTime(1);
    expect(call).toHaveBeenCalledOnce();
    clock.mockRestore();
  });
});

describe('pinch', () => {
  const fingers = (distance: number, more = 0): Finger[] =>
    [0, distance, ...Array(more).fill(50)].map((clientX, identifier) => ({ identifier, clientX, clientY: 0 }));
  const play = (...events: PinchEvent[]) => {
    let pinch: Pinch | null = null;
    const effects = events.map((event) => {
      const [next, effect] = stepPinch(pinch, event);
      pinch = next;
      if (effect?.type !== 'finish') return effect?.type;
      return effect.isBroken ? 'broken' : effect.closing;
    });
    return effects;
  };

  test('needs two fingers apart', () => {
    expect(play({ type: 'start', fingers: fingers(11) })).toEqual([undefined]);
    expect(play({ type: 'start', fingers: fingers(12) })).toEqual(['begin']);
    expect(play({ type: 'start', fingers: fingers(90, 1) })).toEqual([undefined]);
  });

  test.each([
    [200, 168, true],
    [200, 169, false],
    [40, 33, false],
    [100, 300, false],
  ])('from %i to %i pixels: closes %s', (from, to, closing) => {
    const events: PinchEvent[] = [
      { type: 'start', fingers: fingers(from) },
      { type: 'move', fingers: fingers(to) },
      { type: 'end', fingers: fingers(to).slice(1) },
    ];
    expect(play(...events)).toEqual(['begin', 'follow', closing]);
  });

  test('a third finger, a lost one or a cancelled touch breaks it off', () => {
    const begin: PinchEvent = { type: 'start', fingers: fingers(200) };
    const closer: PinchEvent = { type: 'move', fingers: fingers(50) };
    expect(play(begin, closer, { type: 'start', fingers: fingers(50, 1) })).toEqual(['begin', 'follow', 'broken']);
    expect(play(begin, closer, { type: 'move', fingers: fingers(50).slice(1) })).toEqual(['begin', 'follow', 'broken']);
    expect(play(begin, closer, { type: 'cancel', fingers: [] })).toEqual(['begin', 'follow', 'broken']);
  });
});
