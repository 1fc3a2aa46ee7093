/*
 * Checks which card a stroke belongs to, and how it follows when that card is moved, resized,
 * turned or mirrored. The tests change the cards first and then pass the boards before and after
 * to carryInk, which returns the board with its strokes adjusted. Strokes with a recorded card and
 * older ones without it have to behave alike.
 */
import { expect, test } from 'vitest';
import type { Point } from '../../base/geometry';
import { boardOf, element, frozen } from '../../testing/boards';
import { addStroke, placeNodes } from '../canvas/canvas-changes';
import { frameNodes } from '../canvas/frame-nodes';
import { carryInk } from './ink-on-cards';
import type { BoardDocument, BoardNode, BoardStroke } from './types';

const line = (...points: [x: number, y: number][]) => ({
  color: '#203f35',
  width: 4,
  opacity: 1,
  brush: 'pen' as const,
  points: points.map(([x, y]) => ({ x, y })),
});

const SIDES = { w: 200, h: 100 };

/** A frame holds a photo with a note on its corner, and a list to the right of both. */
const board = boardOf('root', [
  element('frame', { x: -100, y: -100, w: 700, h: 400 }, 'frame'),
  element('photo', { ...SIDES, x: 0, y: 0 }),
  element('list', { ...SIDES, x: 300, y: 0 }),
  element('note', { x: 150, y: 50, w: 100, h: 100 }),
  element('tilted', { ...SIDES, x: 1000, y: 0, rotation: 90 }),
]);

/**
 * Takes a distance rather than a place, so the card's new corner is worked out from the board
 * before the change.
 */
const move = (before: BoardDocument, id: string, way: Point): BoardDocument => {
  const { x, y } = before.nodes.find((node) => node.id === id)!;
  return carryInk(before, placeNodes(before, { [id]: { x: x + way.x, y: y + way.y } }));
};

const WAY = { x: 1000, y: 500 };
const firstPoint = ({ strokes }: BoardDocument) => strokes[0]!.points[0]!;

// An empty last entry equals no id, so the stroke must then stay put whichever card is moved. The
// upright card covers x 1050 to 1150 and y -50 to 150, so the line in the last case lies on it
// only if its rotation is taken into account.
test.each<[what: string, drawn: [number, number][], goesWith: string]>([
  [
    'a line on a card',
    [
      [20, 20],
      [90, 60],
    ],
    'photo',
  ],
  [
    'a line that slips over the edge of a card',
    [
      [20, 20],
      [90, -15],
    ],
    'photo',
  ],
  [
    'a line on a card that lies on another one',
    [
      [160, 60],
      [190, 90],
    ],
    'note',
  ],
  [
    'a line from one card to another',
    [
      [100, 50],
      [400, 50],
    ],
    'frame',
  ],
  [
    'a line beside all cards of a frame',
    [
      [20, 200],
      [90, 260],
    ],
    'frame',
  ],
  [
    'a line beside everything',
    [
      [20, 800],
      [90, 860],
    ],
    '',
  ],
  [
    'a line from a card to the empty board',
    [
      [1100, 50],
      [1100, 400],
    ],
    '',
  ],
  [
    'a line on a card that is turned upright',
    [
      [1100, -40],
      [1100, 140],
    ],
    'tilted',
  ],
])('%s goes with the right card', (_, drawn, goesWith) => {
  const known = addStroke(board, line(...drawn));
  // Formerly, strokes didn't know their card.
  const { card: __, ...stroke } = known.strokes[0]!;
  for (const before of [known, { ...known, strokes: [stroke] }]) {
    const { x, y } = firstPoint(before);
    const there = { x: x + WAY.x, y: y + WAY.y };
    // Each card is moved by itself, starting from the same board, so a stroke that follows a
    // second card as well would be noticed.
    const places = board.nodes.map(({ id }) => [id, firstPoint(move(frozen(before), id, WAY))]);
    expect(places).toEqual(board.nodes.map(({ id }) => [id, goesWith === id ? there : { x, y }]));
  }
});

test('a card that passes over a drawing leaves it where it is', () => {
  const drawn = addStroke(board, line([20, 400], [90, 430]));
  const { card: _, ...older } = drawn.strokes[0]!;
  for (const stroke of [drawn.strokes[0]!, older as BoardStroke]) {
    // The photo now covers y 370 to 470 and thus the whole drawing. A lookup by position at the
    // next move would find the photo beneath it, so the stroke must not be taken for the photo's.
    const above = move({ ...drawn, strokes: [stroke] }, 'photo', { x: 0, y: 370 });
    expect(firstPoint(move(above, 'photo', WAY))).toEqual({ x: 20, y: 400 });
  }
});

test('a line between two cards goes with the frame that is put around them', () => {
  const cards = board.nodes.filter(({ id }) => id === 'photo' || id === 'list');
  // The board has no frame yet when the line is drawn. The line has to pass to the new frame, and
  // moving just one of the two cards must leave it.
  const drawn = addStroke({ ...board, nodes: cards }, line([100, 50], [400, 50]));
  const { root, frameId } = frameNodes(drawn, 'root', ['photo', 'list'], 'Reise');
  expect(firstPoint(move(root, 'photo', WAY))).toEqual({ x: 100, y: 50 });
  expect(firstPoint(move(root, frameId, WAY))).toEqual({ x: 1100, y: 550 });
});

test('a drawing stays on the board when its card is moved to the edge', () => {
  const drawn = addStroke(board, line([20, 20], [190, 60]));
  // The second point would reach 190 + 99,900 = 100,090 and is held at 100,000, while the first
  // keeps its full way.
  const { points } = move(drawn, 'photo', { x: 99_900, y: 0 }).strokes[0]!;
  expect(points).toEqual([
    { x: 99_920, y: 20 },
    { x: 100_000, y: 60 },
  ]);
});

test('what marks something on a picture stays on it when the picture gets another size, crop or angle', () => {
  // The photo is twice as wide as high, and all of it is in sight. The mark is at its middle, and at three quarters of its width.
  const marked = addStroke(board, line([100, 50], [150, 50]));
  // The ratio is the picture's width divided by its height, and is left undefined for a card
  // without a picture. Rounding hides floating-point remainders of the turn.
  const after = (change: Partial<BoardNode>, ratio?: number) => {
    const nodes = marked.nodes.map((node) => (node.id === 'photo' ? { ...node, ...change } : node));
    return carryInk(marked, { ...marked, nodes }, () => ratio).strokes[0]!.points.map(({ x, y }) => [
      Math.round(x),
      Math.round(y),
    ]);
  };
  expect(after({ w: 400, h: 200 }, 2), 'larger').toEqual([
    [200, 100],
    [300, 100],
  ]);
  // The picture fills the height of 200 and becomes 400 wide, 100 of it hidden on each side. Three
  // quarters of 400 less 100 gives 200.
  expect(after({ h: 200 }, 2), 'cut off on both sides').toEqual([
    [100, 100],
    [200, 100],
  ]);
  // Shown whole, the picture stays 200 by 100 and is centred, so the marks just move down by 50.
  expect(after({ h: 200, fit: 'contain' }, 2), 'whole').toEqual([
    [100, 100],
    [150, 100],
  ]);
  // The second mark, 50 to the right of the middle (100, 50), ends up 50 below it.
  expect(after({ rotation: 90 }, 2), 'turned').toEqual([
    [100, 50],
    [100, 100],
  ]);
  expect(after({ flip: true }, 2), 'mirrored').toEqual([
    [100, 50],
    [50, 50],
  ]);
  expect(after({ w: 400, h: 200 }), 'words, which don’t grow with their card').toEqual([
    [100, 50],
    [150, 50],
  ]);
});
