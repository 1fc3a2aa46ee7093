import { expect, test } from 'vitest';
import { type Box, placeMenu } from './menu-place';

const room: Box = { left: 8, top: 40, right: 400, bottom: 800 };
const trigger = (left: number, top: number): Box => ({ left, top, right: left + 44, bottom: top + 44 });

test.each<[string, Box, number, boolean, { left: number; top: number }]>([
  ['below and in line', trigger(20, 100), 300, false, { left: 20, top: 144 }],
  ['in line with the right edge from right to left', trigger(300, 100), 300, true, { left: 144, top: 144 }],
  ['inside the right edge', trigger(350, 100), 300, false, { left: 200, top: 144 }],
  ['above a trigger at the foot', trigger(20, 700), 300, false, { left: 20, top: 400 }],
  ['at the top when it’s too high for either side', trigger(20, 500), 760, false, { left: 20, top: 40 }],
])('%s', (_, beside, height, rightToLeft, expected) => {
  expect(placeMenu(beside, { width: 200, height }, room, rightToLeft)).toEqual(expected);
});
