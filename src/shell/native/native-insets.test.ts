import { expect, test } from 'vitest';
import { type CutoutInsets, computeCutoutInsets, type NativeInsets } from './native-insets';

const CASES: [what: string, insets: NativeInsets, width: number, expected: Partial<CutoutInsets>][] = [
  [
    'edges and gesture area, in whole pixels of the page',
    [0, 95, 0, 48, [], 60],
    400,
    { left: 0, top: 48, right: 0, bottom: 24, clockLeft: 0, clockRight: 0, clockTop: 0, gestureBottom: 30 },
  ],
  [
    'a camera in the left corner',
    [0, 100, 0, 0, [[20, 0, 120, 100]]],
    360,
    { clockLeft: 64, clockRight: 0, clockTop: 0 },
  ],
  ['a camera in the right corner', [0, 100, 0, 0, [[600, 0, 700, 100]]], 360, { clockLeft: 0, clockRight: 64 }],
  [
    'cameras that leave no room for the clock',
    [
      0,
      100,
      0,
      0,
      [
        [0, 0, 160, 100],
        [240, 0, 400, 100],
      ],
    ],
    200,
    { clockLeft: 0, clockRight: 0, clockTop: 50 },
  ],
  [
    'cutouts that are below the top, outside or empty',
    [
      0,
      100,
      0,
      0,
      [
        [20, 100, 120, 200],
        [20, -50, 120, 0],
        [120, 0, 120, 100],
      ],
    ],
    360,
    { clockLeft: 0, clockRight: 0, clockTop: 0 },
  ],
];

test.each(CASES)('%s', (_what, insets, width, expected) => {
  expect(computeCutoutInsets(insets, width, 2)).toMatchObject(expected);
});
