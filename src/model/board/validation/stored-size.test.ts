/*
 * Compares the estimate of `storedSize` with the real length of the project's graph as JSON, for
 * mixed elements, long texts and drawings.
 */
import { expect, test } from 'vitest';
import { boardOf, element } from '../../../testing/boards';
import { randomProject } from '../../../testing/random-project';
import { boardTreeToGraph } from '../../convert/board-tree-to-graph';
import { storedSize } from './stored-size';

const stroke = (at: number) => ({
  id: `s-${at}`,
  color: '#000000',
  width: 1,
  opacity: 1,
  brush: 'pen' as const,
  points: Array.from({ length: 1000 }, (_, x) => ({ x: x / 3, y: x * at, pressure: 0.5 })),
});

test.each([
  ['elements of all kinds', randomProject(1, 200)],
  [
    'words',
    boardOf(
      'root',
      Array.from({ length: 50 }, (_, at) => element(`${at}`, { body: 'Größe, '.repeat(300) })),
    ),
  ],
  ['drawings', boardOf('root', [], { strokes: Array.from({ length: 50 }, (_, at) => stroke(at)) })],
])('the estimated size of a project with %s is close to its stored size', (_, root) => {
  // Bytes are counted instead of characters: ö and ß take two bytes each in UTF-8.
  const stored = new TextEncoder().encode(JSON.stringify(boardTreeToGraph(root))).length;
  // One digit allows a difference below 0.05: a ratio of 0.96 passes, 0.94 fails.
  expect(storedSize(root) / stored).toBeCloseTo(1, 1);
});
