import { describe, expect, test } from 'vitest';
import { type DeskGestureEvent, type DeskItem, RESTING, stepDeskGesture } from './desk-gesture';

const book: DeskItem = { id: 'book', isBook: true };
const note: DeskItem = { id: 'note', isBook: false };

type Row = [time: number, event: DeskGestureEvent];
const at = (x: number, y = 0) => ({ x, y });
const down = (time: number, item?: DeskItem, pointer = 1, point = at(0)): Row => [
  time,
  { type: 'down', pointer, at: point, item },
];
const touch = (time: number, item: DeskItem): Row => [
  time,
  { type: 'down', pointer: 1, at: at(0), item, byFinger: true },
];
const move = (time: number, x: number, pointer = 1): Row => [time, { type: 'move', pointer, at: at(x) }];
const up = (time: number, pointer = 1): Row => [time, { type: 'up', pointer }];
const due = (time: number): Row => [time, { type: 'due' }];
const menu = (time: number, item?: DeskItem): Row => [time, { type: 'menu', item }];

/** The effects of some events, without the ones that only prepare. */
function effectsOf(rows: readonly Row[]) {
  let state = RESTING;
  const all: string[] = [];
  for (const [time, event] of rows) {
    const [next, effects] = stepDeskGesture(state, event, time);
    state = next;
    for (const effect of effects) {
      if (effect.type === 'begin' || effect.type === 'capture') continue;
      const by = 'by' in effect ? ` ${effect.by.x}` : '';
      all.push(effect.type + by + ('ratio' in effect ? ` ${effect.ratio}` : ''));
    }
  }
  return { effects: all.join(', '), phase: state.phase };
}

describe('gestures on the desk', () => {
  test.each<[string, Row[], string]>([
    ['a tap leaves the click to the card', [down(0, book), move(50, 6), up(100)], ''],
    [
      'a book follows from 7 pixels on',
      [down(0, book), move(50, 7), move(60, 30), up(99)],
      'lift, carry 7, carry 30, drop 30',
    ],
    [
      'a book that returns is dropped where it lay',
      [down(0, book), move(50, 9), move(60, 2), up(99)],
      'lift, carry 9, carry 2, drop 2',
    ],
    [
      'a flick that begins on a book moves the desk',
      [touch(0, book), move(50, 40), up(249)],
      'lift, carry 40, restore, pan 40',
    ],
    ['a slower finger places it', [touch(0, book), move(50, 40), up(250)], 'lift, carry 40, drop 40'],
    ['a note moves the desk unless it was held', [down(0, note), move(50, 7), up(99)], 'pan 7'],
    [
      'a held note is picked up',
      [down(0, note), due(350), move(400, 7), move(410, 3), up(450)],
      'lift, carry 7, carry 3, drop 3',
    ],
    ['a finger that trembles doesn’t move it', [touch(0, note), due(350), move(400, 15), up(450)], 'lift, drop 15'],
    [
      'a held book is selected, and then follows',
      [down(0, book), due(350), move(400, 9), up(450)],
      'select, lift, carry 9, drop 9',
    ],
    ['a hold that ends in its place does nothing more', [down(0, book), due(350), up(400)], 'select'],
    ['349 milliseconds are no hold', [down(0, book), due(349), up(349)], ''],
    [
      'a late timer doesn’t turn a hold into a drag',
      [down(0, note), move(360, 40), up(400)],
      'lift, carry 40, drop 40',
    ],
    ['Android reports a long press of its own', [down(0, book), due(350), menu(500, book), up(600)], 'select'],
    ['or before the hold', [down(0, book), menu(300, book), due(350), up(600)], 'select'],
    ['a right click', [menu(0, note)], 'menu'],
    ['the bare desk', [down(0), due(350), move(400, 5), move(410, 20), up(420)], 'pan 20'],
    [
      'two fingers zoom, and what remains of them does nothing',
      [down(0, undefined, 1, at(0)), down(20, book, 2, at(100)), move(30, 200, 2), up(40, 2), move(50, 90), up(60)],
      'pinch 2',
    ],
    [
      'a second finger puts back what was lifted',
      [down(0, book), move(10, 20), down(20, undefined, 2, at(120)), move(30, 70, 2), up(40, 2), up(50)],
      'lift, carry 20, restore, pinch 0.5',
    ],
    [
      'a third finger ends the zoom',
      [down(0), down(1, book, 2), down(2, book, 3), move(3, 50, 2), up(4), up(5, 2), up(6, 3)],
      '',
    ],
    [
      'an interrupted gesture',
      [down(0, book), move(10, 20), [20, { type: 'cancel', pointer: 1 }]],
      'lift, carry 20, restore',
    ],
  ])('%s', (_, rows, effects) => {
    expect(effectsOf(rows)).toEqual({ effects, phase: 'resting' });
  });

  test('a control keeps its press, but may be under one of two fingers', () => {
    const press: Row = [0, { type: 'down', pointer: 1, at: at(0), item: book, isControl: true }];
    expect(effectsOf([press, due(400), move(410, 90), up(420)]).effects).toBe('');
    expect(effectsOf([press, down(9, book, 2, at(10)), move(10, 20, 2), up(11), up(12, 2)]).effects).toBe('pinch 2');
  });
});
