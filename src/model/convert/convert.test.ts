import { expect, test } from 'vitest';
import { randomProject } from '../../testing/random-project';
import type { BoardDocument } from '../board/types';
import { boardTreeToGraph } from './board-tree-to-graph';
import { graphToBoardTree } from './graph-to-board-tree';
import { stripProjectCore } from './strip-core';

/** What a person would miss: everything but the graph and the time of the last change. */
const seen = (root: BoardDocument) => JSON.stringify({ ...stripProjectCore(root), updatedAt: '' });

test.each([1, 2, 3, 4, 5, 6])('any project comes back equal, and is stored the same again (%i)', (seed) => {
  const root = randomProject(seed, 20 * seed);
  const graph = boardTreeToGraph(root);
  const stored = JSON.parse(JSON.stringify(graph));
  const back = graphToBoardTree(stored);
  expect(seen(back)).toBe(seen(root));
  const again = boardTreeToGraph(back);
  expect(again.nodes).toBe(back.ruvCore?.nodes);
  expect({ ...again, project: { ...again.project, canvas: undefined } }).toEqual({
    ...graph,
    project: { ...graph.project, canvas: undefined },
  });
});
