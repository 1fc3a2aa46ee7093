/*
 * Checks the arithmetic that places cards, strokes, lines and labels on the board and the board on
 * the screen, mostly with cards of 100 by 100 units so that the numbers can be worked out by hand.
 * A view maps a board point to the screen by multiplying it by the zoom and adding the view's
 * offset. Several camera tests turn this round, to find the board point that lies in the middle of
 * the screen.
 */
import { describe, expect, it, test } from 'vitest';
import { type Arrangement, arrangeNodes } from './arrange-nodes';
import { fitView, readableView, resizeView, zoomViewAt } from './camera-view';
import { createBoard, createNode } from './create';
import { edgePath, strokePath } from './edge-path';
import { BOARD_REACH, boardBounds, snapCoordinate } from './geometry';
import type { BoardEdge, BoardNode, BoardStroke, EdgeStyle } from './types';

const node = (id: string, x: number, y: number, fields: Partial<BoardNode> = {}) =>
  createNode('note', x, y, { id, w: 100, h: 100, ...fields });
const board = (nodes: BoardNode[], strokes: BoardStroke[] = []) => ({ ...createBoard(''), nodes, strokes });
const stroke = (...points: [number, number][]): BoardStroke => ({
  id: 's',
  color: '#000000',
  width: 4,
  opacity: 1,
  brush: 'pen',
  points: points.map(([x, y]) => ({ x, y })),
});

describe('boardBounds', () => {
  // Turned about its middle (50, 25), this card of 100 by 50 takes up 50 by 100, so its box starts
  // at (25, -25).
  const turned = node('a', 0, 0, { h: 50, rotation: 90 });

  // An empty list of ids chooses nothing and gives the default box, while undefined means the
  // whole board. The stroke without points must be left out, as its bounds would be infinite. The
  // other one grows by its width of 4 on each side, from 10 by 0 to 18 by 8.
  it.each([
    ['an empty board', board([]), undefined, [0, 0, 1100, 720]],
    ['nothing chosen', board([turned]), [], [0, 0, 1100, 720]],
    ['a turned node', board([turned]), undefined, [25, -25, 50, 100]],
    ['a stroke', board([], [stroke(), stroke([0, 0], [10, 0])]), undefined, [-4, -4, 18, 8]],
    ['chosen nodes without strokes', board([turned, node('b', 500, 0)], [stroke([0, 0])]), ['b'], [500, 0, 100, 100]],
  ])('of %s', (_, document, ids, expected) => {
    const { x, y, w, h } = boardBounds(document, ids);
    // The cosine of 90 degrees is not exactly 0 in floating point, so the values are compared with
    // a tolerance.
    [x, y, w, h].forEach((value, i) => {
      expect(value).toBeCloseTo(expected[i]!);
    });
  });
});

test('the view fits a board into the middle, neither too large nor too small', () => {
  const view = fitView(board([node('a', 100, 200)]), 1000, 800);
  expect(view.zoom).toBe(1.4);
  // The middle of the card, (150, 250), has to land in the middle of the 1000 by 800 screen.
  expect([150 * view.zoom + view.x, 250 * view.zoom + view.y]).toEqual([500, 400]);
  // Holding 50,000 units would take a zoom of 0.02 or less, so the lower limit applies.
  expect(fitView(board([node('a', 0, 0, { w: 50_000 })]), 1000, 800).zoom).toBe(0.15);
});

// Later entries count as newer. In the first case the last two cards span 90,000 to 90,100 across
// and 0 to 300 down, which puts the middle at (90,050, 150).
test.each<[string, BoardNode[], BoardStroke[], string[] | undefined, number[]]>([
  ['the newest cards', [node('a', 0, 0), node('b', 90_000, 0), node('c', 90_000, 200)], [], undefined, [90_050, 150]],
  ['cards rather than frames', [node('a', 0, 0), node('b', 90_000, 0, { kind: 'frame' })], [], undefined, [50, 50]],
  [
    'the newest of the chosen cards',
    [node('a', 0, 0), node('b', 90_000, 0), node('c', 0, 0)],
    [],
    ['a', 'b'],
    [90_050, 50],
  ],
  [
    'the newest stroke, without cards',
    [],
    [stroke([0, 0], [90_000, 0]), stroke([500, 0], [600, 0])],
    undefined,
    [550, 0],
  ],
])('if a view can’t hold everything, %s are in the middle, and legible', (_, nodes, strokes, ids, [x, y]) => {
  const view = fitView(board(nodes, strokes), 412, 900, ids);
  // 206 and 450 are half of the screen's 412 by 900.
  expect((206 - view.x) / view.zoom).toBeCloseTo(x!);
  expect((450 - view.y) / view.zoom).toBeCloseTo(y!);
  expect(view.zoom).toBeGreaterThanOrEqual(0.6);
});

test('a wide arrangement that one view nearly holds is shown as a whole', () => {
  // Eleven columns and rows span 10 * 275 + 100 = 2850 by 10 * 215 + 100 = 2250 units. At the
  // least zoom of 0.15 the width takes 427.5 px, slightly more than the 412 there are, and the
  // view still goes to the middle of the whole grid.
  const grid = Array.from({ length: 121 }, (_, at) => node(`n${at}`, 275 * (at % 11), 215 * Math.floor(at / 11)));
  const { x, y, zoom } = fitView(board(grid), 412, 900);
  expect(zoom).toBe(0.15);
  expect([(206 - x) / zoom, (450 - y) / zoom].map(Math.round)).toEqual([1425, 1125]);
});

test.each([
  [412, 2],
  [320, 1],
])(
  'on a screen of %i px, a board opens on whole cards, and only edges of others are seen beside them',
  (width, columns) => {
    const rows = board(
      Array.from({ length: 64 }, (_, at) =>
        node(`n${at}`, 280 * (at % 8), 220 * Math.floor(at / 8), { w: 240, h: 180 }),
      ),
    );
    const room = { x: 12, y: 64, w: width - 24, h: 652 };
    const view = readableView(rows, { x: 1240, y: 530 }, room);
    // Left and right edges on the screen. One row is enough, since the cards of a column share
    // their x.
    const across = rows.nodes.slice(0, 8).map(({ x, w }) => [x * view.zoom + view.x, (x + w) * view.zoom + view.x]);
    // The width in px of the part of each card that is on the screen; cards out of sight are
    // dropped.
    const seen = across.flatMap(([left, right]) =>
      right! > 0 && left! < width ? [Math.min(right!, width) - Math.max(left!, 0)] : [],
    );
    // Parts wider than the 12 px margin must be whole cards, which rules out a card cut in half.
    expect(seen.filter((part) => part > 12)).toEqual(Array(columns).fill(expect.closeTo(240 * view.zoom)));
    // The two extra parts are the slivers of the neighbours to the left and right.
    expect(seen).toHaveLength(columns + 2);
    expect(view.zoom).toBeGreaterThan(0.6);
    // Whoever comes back finds the same cards.
    const middle = { x: (width / 2 - view.x) / view.zoom, y: (390 - view.y) / view.zoom };
    // The room's middle is at 64 + 652 / 2 = 390 px down. Feeding the point found there back in
    // must not shift the view, or a board would creep a little each time it is opened.
    expect(readableView(rows, middle, room)).toEqual(view);
  },
);

test('zooming keeps the point under the pointer', () => {
  // The pointer is over board point (100, 200). At zoom 3 that point stays under it if the offset
  // is 110 - 300 = -190 and 220 - 600 = -380. The zoom ends at 3 although 5 is passed.
  expect(zoomViewAt({ x: 10, y: 20, zoom: 1 }, { x: 110, y: 220 }, 5)).toEqual({ x: -190, y: -380, zoom: 3 });
});

test('coordinates snap to steps of 24, halves upwards', () => {
  // Math.round turns -0.5 into -0, which toEqual tells apart from 0. Adding 0 removes the sign.
  expect([12, -12, 11.9].map((value) => snapCoordinate(value, true) + 0)).toEqual([24, 0, 0]);
  expect(snapCoordinate(13, false)).toBe(13);
});

test('a stroke is one path', () => {
  expect(strokePath(stroke([10, 20], [30, 40], [35, 41.5]))).toBe('M10 20 L30 40 L35 41.5');
  expect(strokePath(stroke())).toBe('');
});

describe('edgePath', () => {
  const nodes = [node('a', 0, 0), node('b', 300, 0), node('c', 0, 0)];
  const edge = (to: string, style: EdgeStyle) => ({ from: 'a', to, style, label: '' }) as BoardEdge;

  // The facing sides are at x = 100 and x = 300. The elbow turns halfway, at 200, and the control
  // points of the thread lie 90 units in from either end.
  it.each<[EdgeStyle, string]>([
    ['line', 'M100 50L300 50'],
    ['elbow', 'M100 50H200V50H300'],
    ['thread', 'M100 50C190 50 210 50 300 50'],
  ])('draws "%s" between the facing sides', (style, path) => {
    expect(edgePath(edge('b', style), nodes)).toMatchObject({ d: path, mid: { x: 200, y: 50 } });
  });

  it('shows a label where its cards leave room for it, beside or below each other', () => {
    // The gap is 40 units both to "b" beside and to "c" below. The label, which is wider than
    // high, fits only the latter, and "d" is 200 away.
    const cards = [node('a', 0, 0), node('b', 140, 0), node('c', 0, 140), node('d', 300, 0)];
    const labelTo = (to: string) => edgePath({ ...edge(to, 'line'), label: 'Verbindung' }, cards)?.label;
    expect(['b', 'c', 'd'].map(labelTo)).toEqual(['', 'Verbindung', 'Verbindung']);
  });

  it('has its label beside it when it is so short that the label would hide it', () => {
    // The gaps are 24 and 60 units. Across the short one the label moves past the cards' right
    // edge at 100; across the longer one it stays on the line at x = 50.
    const cards = [node('a', 0, 0), node('b', 0, 124), node('c', 0, 160)];
    const labelTo = (to: string) => edgePath({ ...edge(to, 'line'), label: 'Verbindung' }, cards)!.labelAt;
    expect(labelTo('b').x - 40).toBeGreaterThan(70);
    expect(labelTo('c').x).toBe(50);
  });

  it('works for cards at the same place, and returns nothing for a missing one', () => {
    expect(edgePath(edge('c', 'line'), nodes)?.d).toBe('M50 50L50 50');
    expect(edgePath(edge('d', 'line'), nodes)).toBeUndefined();
  });
});

describe('arrangeNodes', () => {
  const placesOf = (nodes: BoardNode[], mode: Arrangement) =>
    arrangeNodes(
      board(nodes),
      nodes.map(({ id }) => id),
      mode,
    ).nodes.map(({ x, y }) => [x, y]);

  // The three cards span 0 to 500 across, so "center" puts each at 250 - 50 = 200. Rows and grids
  // advance by 136, the card's 100 plus a gap of 36. "distribute" leaves the outer cards "b" and
  // "c" and puts "a" halfway between them.
  const scattered = [node('a', 50, 0), node('b', 0, 30), node('c', 400, 90)];

  it.each<[Arrangement, number[][]]>([
    [
      'grid',
      [
        [0, 0],
        [136, 0],
        [0, 136],
      ],
    ],
    [
      'row',
      [
        [0, 0],
        [136, 0],
        [272, 0],
      ],
    ],
    [
      'column',
      [
        [0, 0],
        [0, 136],
        [0, 272],
      ],
    ],
    [
      'left',
      [
        [0, 0],
        [0, 30],
        [0, 90],
      ],
    ],
    [
      'center',
      [
        [200, 0],
        [200, 30],
        [200, 90],
      ],
    ],
    [
      'top',
      [
        [50, 0],
        [0, 0],
        [400, 0],
      ],
    ],
    [
      'distribute',
      [
        [200, 0],
        [0, 30],
        [400, 90],
      ],
    ],
  ])('%s', (mode, places) => {
    expect(placesOf(scattered, mode)).toEqual(places);
  });

  it('moves a row that exceeds the board back inside', () => {
    const right = [node('a', BOARD_REACH, 0), node('b', BOARD_REACH, 500)];
    expect(placesOf(right, 'row')).toEqual([
      [BOARD_REACH - 136, 0],
      [BOARD_REACH, 0],
    ]);
    // Sixty cards need 59 * 4036 = 238,124 units, more than the 200,000 between both limits. The
    // row then starts at one limit, and its end is held at the other.
    const wide = Array.from({ length: 60 }, (_, i) => node(`${i}`, 0, i, { w: 4000 }));
    const places = placesOf(wide, 'row').map(([x]) => x!);
    expect([places[0], places[1], places.at(-1)]).toEqual([-BOARD_REACH, -BOARD_REACH + 4036, BOARD_REACH]);
  });

  it('leaves locked nodes and everything else alone', () => {
    const before = board([node('a', 50, 0, { locked: true }), node('b', 0, 30), node('c', 9, 9)]);
    // With nothing but a locked card chosen, the very same board object comes back, not an equal
    // copy.
    expect(arrangeNodes(before, ['a'], 'grid')).toBe(before);
    const after = arrangeNodes(before, ['a', 'b'], 'circle');
    expect([after.nodes[0], after.nodes[2]]).toEqual([before.nodes[0], before.nodes[2]]);
    expect(after.nodes[1]).toMatchObject({ x: 280, y: 30 });
  });
});

test('turning a tablet keeps a whole board whole, and the middle of a part in the middle', () => {
  const upright = { width: 820, height: 1180 };
  const across = { width: 1180, height: 820 };
  const wide = board([node('a', 0, 0), node('b', 900, 0)]);
  const whole = fitView(wide, across.width, across.height);
  // A view that equals the fitted one is fitted anew for the other screen.
  expect(resizeView(wide, whole, across, upright)).toEqual(fitView(wide, upright.width, upright.height));

  const part = resizeView(wide, { x: 30, y: 40, zoom: 2 }, across, upright);
  // The middle moves from (590, 410) to (410, 590), so the offset changes by -180 and 180 while
  // the zoom stays. Turning back restores the view exactly.
  expect(part).toEqual({ x: -150, y: 220, zoom: 2 });
  expect(resizeView(wide, part, upright, across)).toEqual({ x: 30, y: 40, zoom: 2 });
});
