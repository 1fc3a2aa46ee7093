import type { BoardDocument } from '../src/model/board/types';
import { validateBoardTree } from '../src/model/board/validate-tree';
import { boardTreeToGraph } from '../src/model/convert/board-tree-to-graph';
import { graphToBoardTree } from '../src/model/convert/graph-to-board-tree';
import { projectCore } from '../src/model/convert/strip-core';
import { differenceOf } from '../src/model/store/difference';
import { editTitle } from './checking';
import { LONGEST_STALL, type ProjectMeasurement } from './measurement';

const EDITS = 40;

/** The page's part of saving, after each of many edits. */
function prepareSaves(project: BoardDocument): number[] {
  let stored = boardTreeToGraph(project);
  let root = graphToBoardTree(stored);
  return Array.from({ length: EDITS }, (_, count) => {
    const edited = editTitle(root, count);
    const start = performance.now();
    root = validateBoardTree(edited);
    const graph = boardTreeToGraph(root);
    differenceOf(stored, graph);
    const time = performance.now() - start;
    stored = graph;
    root = { ...root, ruvCore: projectCore(graph) };
    return time;
  });
}

export const CONVERTING_MEASUREMENTS: readonly ProjectMeasurement[] = [
  { name: 'preparing a save after one edit', target: LONGEST_STALL, runOn: async (project) => prepareSaves(project) },
];
