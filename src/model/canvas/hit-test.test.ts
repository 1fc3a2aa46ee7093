import { describe, expect, test } from 'vitest';
import type { Point } from '../../base/geometry';
import { boardOf, connection, element, frozen } from '../../testing/boards';
import type { BoardStroke } from '../board/types';
import { hitTestBoard, strokesAlong } from './hit-test';

const at = (x: number, y: number): Point => ({ x, y });
const square = (id: string, x: number, y: number) => element(id, { x, y, w: 100, h: 100 });

const board = frozen(
  boardOf(
    'root',
    [
      element('frame', { x: -500, y: -500, w: 2000, h: 2000 }, 'frame'),
      square('a', 0, 0),
      square('b', 1000, 0),
      square('c', 0, 1000),
      element('turned', { x: 300, y: 600, w: 400, h: 20, rotation: 90 }),
    ],
    { edges: [connection('a', 'b', { style: 'line' }), connection('a', 'gone')] },
  ),
);

test.each<[what: string, point: Point, zoom: number, hit: object | undefined]>([
  ['7 units beside a card', at(50, 107), 1, { node: 'a' }],
  ['8 units beside a card', at(50, 108), 1, { node: 'frame' }],
  ['5 units beside it, closer', at(50, 105), 2, { node: 'frame' }],
  ['the line of a connection', at(200, 60), 1, { edge: 'a-b' }],
  ['its label', at(460, 65), 1, { edge: 'a-b' }],
  ['a turned card', at(500, 450), 1, { node: 'turned' }],
  ['outside of everything', at(-600, 0), 1, undefined],
])('%s', (_, point, zoom, hit) => {
  expect(hitTestBoard(board, point, zoom)).toEqual(hit);
});

describe('a movement over strokes', () => {
  const stroke = (id: string, points: readonly Point[], width = 2): BoardStroke => ({
    id,
    points,
    width,
    color: '#000000',
    opacity: 1,
    brush: 'pen',
  });
  const drawn = boardOf('root', [], {
    strokes: [
      stroke('upright', [at(50, -50), at(50, 50)]),
      stroke('dot', [at(100, 8)]),
      stroke('wide', [at(0, 20), at(90, 20)], 30),
    ],
  });

  test.each<[from: Point, to: Point, zoom: number, ids: string[]]>([
    [at(0, 0), at(200, 0), 1, ['upright', 'dot', 'wide']],
    [at(0, 0), at(200, 0), 2, ['upright']],
    [at(58, -40), at(58, -40), 1, ['upright']],
    [at(59, -40), at(59, -40), 1, []],
  ])('from %j to %j at zoom %d', (from, to, zoom, ids) => {
    expect(strokesAlong(drawn, from, to, zoom).map(({ id }) => id)).toEqual(ids);
  });
});
