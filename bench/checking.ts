import { replaceSubBoard } from '../src/model/board/all-boards/replace-sub-board';
import { boardAtPath, boardPath } from '../src/model/board/board-path';
import type { BoardDocument } from '../src/model/board/types';
import { validateBoardTree } from '../src/model/board/validate-tree';
import { functionalWorkspaceOf } from '../src/model/records/functional-workspace';
import { FRAME, type ProjectMeasurement, timeOf } from './measurement';

const EDITS = 40;

/** Validates the project after each of many edits. */
function checkEdits(project: BoardDocument, edit: (root: BoardDocument, count: number) => BoardDocument): number[] {
  let root = project;
  return Array.from({ length: EDITS }, (_, count) => {
    const edited = edit(root, count);
    return timeOf(() => {
      root = validateBoardTree(edited);
    });
  });
}

export function editTitle(root: BoardDocument, count: number): BoardDocument {
  const path = boardPath(root, 'board-5')!;
  const board = boardAtPath(root, path);
  const nodes = board.nodes.map((node, at) => (at === 20 ? { ...node, text: `Titel ${count}` } : node));
  return replaceSubBoard(root, path, { ...board, nodes });
}

function editRecord(root: BoardDocument, count: number): BoardDocument {
  const workspace = functionalWorkspaceOf(root);
  const key = Object.keys(workspace.records)[count]!;
  const records = { ...workspace.records, [key]: { ...workspace.records[key], amount: count } };
  return { ...root, mainmap: { ...root.mainmap!, functionalWorkspace: { ...workspace, records } } };
}

export const CHECKING_MEASUREMENTS: readonly ProjectMeasurement[] = [
  { name: 'checking after one edit: a title', target: FRAME, runOn: async (project) => checkEdits(project, editTitle) },
  {
    name: 'checking after one edit: a record',
    target: FRAME,
    runOn: async (project) => checkEdits(project, editRecord),
  },
];
