import type { ProjectGraph } from '../graph/types';
import { validateGraph } from '../graph/validate-graph';
import { isMadeFromBoards } from './board-tree-to-graph';
import { graphToBoardTree } from './graph-to-board-tree';
import { stripProjectCore } from './strip-core';

/** Normalizes a graph to the form in which it would be stored after a conversion to boards and back. */
export function normalizeProjectGraph(graph: ProjectGraph): ProjectGraph {
  if (isMadeFromBoards(graph)) return graph;
  const root = graphToBoardTree(graph);
  const { ruvCore } = root;
  return validateGraph({ ...ruvCore, project: { ...ruvCore?.project, canvas: stripProjectCore(root) } });
}
