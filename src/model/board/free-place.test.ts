/*
 * Checks where a card of 240 by 180 goes when its place is taken, and that many such cards keep
 * their gap.
 */
import { expect, test } from 'vitest';
import { CARD_GAP, freePlace } from './free-place';
import { type Box, boxGap } from './geometry';

const card = (x: number, y: number) => ({ x, y, w: 240, h: 180 });

test('a card stays where it is wanted if that place is free, else it goes to the nearest free one', () => {
  expect(freePlace(card(0, 0), [card(300, 40)])).toEqual({ x: 0, y: 0 });
  // Above is 10 - 180 - 24 = -194, nearer than 214 below or 264 beside.
  expect(freePlace(card(0, 0), [card(0, 10)])).toEqual({ x: 0, y: -194 });
  // The flatness makes the way up count as 194 * 1.6 = 310.4, so 264 to the side is shorter.
  expect(freePlace(card(0, 0), [card(0, 10)], 1.6)).toEqual({ x: 264, y: 0 });
  // It stands in line with a neighbour that is only a little higher.
  expect(freePlace(card(0, 0), [card(300, -5)])).toEqual({ x: 0, y: -5 });
  // Above and below are taken as well.
  expect(freePlace(card(0, 0), [card(0, 0), card(0, -204), card(0, 204)])).toEqual({ x: 264, y: 0 });
});

test('a board fills up with cards that all want the same place, without a noticeable delay', () => {
  const placed: Box[] = [];
  for (let count = 0; count < 200; count += 1) {
    const place = freePlace(card(0, 0), placed);
    expect(placed.every((other) => boxGap({ ...card(0, 0), ...place }, other) >= CARD_GAP)).toBe(true);
    placed.push({ ...card(0, 0), ...place });
  }
});
