import { expect, test } from 'vitest';
import { type DropGround, dropPlace } from './drop-place';
import { edgeScrollSpeed } from './edge-scroll';

const frame = (id: string, left: number, right: number) => ({ id, left, right, top: -1, bottom: 4 });

const GROUND: DropGround = {
  bars: [
    { on: 'remove', box: { left: 0, right: 100, top: 800, bottom: 860 } },
    { on: 'timeline', box: { left: 0, right: 400, top: 0, bottom: 44 } },
  ],
  tiles: [{ key: 'root:folder', boardId: 'inner', cell: { col: 1, row: 1 }, reach: { col: 0.4, row: 0.4 } }],
  frames: [frame('shown', -2, 9), frame('garden', 5, 8)],
  isFree: ({ col }) => col !== 0,
};

test.each([
  ['a bar, also above a frame', { x: 50, y: 810 }, { col: 6, row: 1 }, { on: 'remove' }],
  ['a tile with a board', { x: 200, y: 300 }, { col: 1.3, row: 0.7 }, { on: 'board', boardId: 'inner' }],
  [
    'the frame below the finger',
    { x: 200, y: 300 },
    { col: 6, row: 1 },
    { on: 'cell', boardId: 'garden', isFree: true },
  ],
  ['the board outside the frames', { x: 200, y: 300 }, { col: 30, row: 1 }, { on: 'cell', boardId: 'shown' }],
  ['a cell that somebody has', { x: 200, y: 300 }, { col: 0, row: 0 }, { on: 'cell', isFree: false }],
])('a tile is dropped on %s', (_name, finger, point, expected) => {
  const cell = { col: Math.round(point.col), row: Math.round(point.row) };
  expect(dropPlace(GROUND, finger, point, cell)).toMatchObject(expected);
});

test.each([
  ['left', { x: 38, y: 400 }, { x: 70, y: 0 }],
  ['far right', { x: 412, y: 400 }, { x: -260, y: 0 }],
  ['bottom', { x: 200, y: 875 }, { x: 0, y: -260 }],
  ['middle', { x: 200, y: 400 }, { x: 0, y: 0 }],
])('the map comes in at the edge: %s', (_name, finger, speed) => {
  const { x, y } = edgeScrollSpeed(finger, 412, 900);
  expect([x, y]).toEqual([speed.x, speed.y]);
});
