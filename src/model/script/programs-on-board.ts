import { errorCode } from '../../base/refuse';
import type { BoardDocument } from '../board/types';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { graphToBoardTree } from '../convert/graph-to-board-tree';
import { projectSectionOf } from '../graph/project-section';
import type { ProjectGraph } from '../graph/types';
import { makeRoom } from './make-room';
import { addPortals, followPortals } from './portals';
import { ProgramError } from './program';
import { compareGraphs, type ProgramChanges } from './program-changes';
import { runProgram } from './run-program';
import type { FullRun } from './stored-runs';

/** Says what a program would do to a project. It fails where applying it would fail. */
export function previewProgram(root: BoardDocument, source: string): { run: FullRun; changes: ProgramChanges } {
  const { before, after, run } = runOnBoards(root, source);
  return { run: { ...run, mode: 'preview' }, changes: compareGraphs(before, after) };
}

/** Every failure is a `ProgramError`; line 0 stands for the program as a whole. */
export function applyProgram(root: BoardDocument, source: string): { root: BoardDocument; run: FullRun } {
  const { root: changed, run } = runOnBoards(root, source);
  return { root: changed, run };
}

function runOnBoards(root: BoardDocument, source: string) {
  try {
    const before = boardTreeToGraph(root);
    const { graph, run } = runProgram(source, before, 'apply');
    const after = followPortals(before, sameProject(before, graph));
    return { before, after, run, root: addPortals(graphToBoardTree(makeRoom(before, after)), root) };
  } catch (cause) {
    if (cause instanceof ProgramError) throw cause;
    const isFull = ['limit', 'element-capacity'].includes(errorCode(cause));
    throw new ProgramError(isFull ? 'limit' : 'structure', { line: 0 }, { cause });
  }
}

/** A program may rename everything, but not make another project of the open one: that could never be saved. */
function sameProject({ id, project: before }: ProjectGraph, after: ProjectGraph): ProjectGraph {
  const project = projectSectionOf(after);
  return { ...after, id, project: { ...project, revision: before?.revision ?? 0 } };
}
