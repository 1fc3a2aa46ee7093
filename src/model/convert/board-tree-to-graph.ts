import type { BoardDocument } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { createGraph } from '../graph/create-graph';
import type { ProjectGraph } from '../graph/types';
import { validateGraph } from '../graph/validate-graph';
import { describeBoards } from './describe-boards';
import { stripProjectCore } from './strip-core';
import { renewThoughts } from './thought-texts';
import { renewWords } from './word-entries';

const madeHere = new WeakSet<ProjectGraph>();

/** Converts a project to its stored form. Continues from the graph in `ruvCore`, if that belongs to the root. */
export function boardTreeToGraph(value: BoardDocument): ProjectGraph {
  const root = validateBoardTree(value);
  const { ruvCore } = root;
  const described = describeBoards(root, ruvCore?.id === root.id ? ruvCore : createGraph());
  // Where a project stores a second copy of an element's text, it is only brought up to date here.
  const canvas = stripProjectCore(renewThoughts(renewWords(root, described)));
  const graph = validateGraph({ ...described, project: { ...described.project, canvas } });
  madeHere.add(graph);
  return graph;
}

/** Whether a graph was made from boards and still matches them. */
export function isMadeFromBoards(graph: ProjectGraph): boolean {
  return madeHere.has(graph);
}
