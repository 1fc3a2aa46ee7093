import { expect, test } from 'vitest';
import { shelfGesture } from './shelf-gesture';

const FINGER = { isLine: true, isMouse: false, isRightToLeft: false };
const MOUSE = { ...FINGER, isMouse: true };

test.each([
  ['up far enough', { x: 20, y: -37 }, FINGER, { moved: true, way: 'line' }],
  ['up, but not far enough', { x: 0, y: -36 }, FINGER, { moved: true }],
  ['up, but nearly as far aside', { x: 30, y: -40 }, FINGER, { moved: true }],
  ['up among all covers', { x: 0, y: -90 }, { ...FINGER, isLine: false }, { moved: true }],
  ['a tremble', { x: 14, y: -14 }, FINGER, { moved: false }],
  ['a finger aside', { x: -90, y: 0 }, FINGER, { moved: true }],
  ['the mouse to the left', { x: -41, y: 10 }, MOUSE, { moved: true, way: 1 }],
  [
    'the mouse to the left, where one reads to the left',
    { x: -41, y: 10 },
    { ...MOUSE, isRightToLeft: true },
    { moved: true, way: -1 },
  ],
])('reads a way on a cover: %s', (_, way, shelf, expected) => {
  expect(shelfGesture(way, shelf)).toEqual(expected);
});
