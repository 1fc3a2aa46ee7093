import { daysOfNode } from '../../base/dates';
import { patched } from '../../base/patched';
import { errorCode } from '../../base/refuse';
import { mapBoards } from '../board/all-boards/map-boards';
import { storedDates } from '../board/stored-dates';
import type { BoardDocument } from '../board/types';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { graphToBoardTree } from '../convert/graph-to-board-tree';
import { projectSectionOf } from '../graph/project-section';
import type { ProjectGraph } from '../graph/types';
import { mapEntries } from '../records/map/map-references';
import { followEdits } from './follow-edits';
import { separateNewCards } from './free-places';
import { placeAdded } from './place-added';
import { addPortals, followPortals } from './portals';
import { ProgramError } from './program';
import { compareGraphs, type ProgramChanges } from './program-changes';
import { runProgram } from './run-program';
import type { FullRun } from './stored-runs';

/** Runs a program without changing the project, and lists its changes. Fails whenever applying it would fail. */
export function previewProgram(root: BoardDocument, source: string): { run: FullRun; changes: ProgramChanges } {
  const { root: changed, run } = runOnBoards(root, source);
  return { run: { ...run, mode: 'preview' }, changes: compareProjects(root, changed) };
}

/** Lists everything that a program has added, changed and removed. */
export function compareProjects(before: BoardDocument, after: BoardDocument): ProgramChanges {
  return compareGraphs(boardTreeToGraph(withDaysHere(before)), boardTreeToGraph(withDaysHere(after)));
}

/** Every error is a `ProgramError`; line 0 means the whole program. */
export function applyProgram(root: BoardDocument, source: string): { root: BoardDocument; run: FullRun } {
  return runOnBoards(root, source);
}

/** Programs know an element's day only as it is written, so it's written as people see it here. */
const withDaysHere = (root: BoardDocument): BoardDocument =>
  mapBoards(root, (board) =>
    patched(board, { nodes: mapEntries(board.nodes, (node) => patched(node, daysOfNode(storedDates(node)))) }),
  );

function runOnBoards(stored: BoardDocument, source: string): { root: BoardDocument; run: FullRun } {
  try {
    const root = withDaysHere(stored);
    const before = boardTreeToGraph(root);
    const { graph, run } = runProgram(source, before, 'apply');
    const after = followPortals(before, sameProject(before, graph));
    const changed = addPortals(graphToBoardTree(placeAdded(before, after)), root);
    return { run, root: separateNewCards(followEdits(changed, root, before), root) };
  } catch (cause) {
    if (cause instanceof ProgramError) throw cause;
    const isFull = ['limit', 'element-capacity', 'board-capacity'].includes(errorCode(cause));
    throw new ProgramError(isFull ? 'limit' : 'structure', { line: 0 }, { cause });
  }
}

/** A program may rename everything, but can't change the project's id: such a project couldn't be saved. */
function sameProject({ id, project: before }: ProjectGraph, after: ProjectGraph): ProjectGraph {
  const project = projectSectionOf(after);
  return { ...after, id, project: { ...project, revision: before?.revision ?? 0 } };
}
