import { patched } from '../../base/patched';
import type { BoardDocument } from '../board/types';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { projectCore } from '../convert/strip-core';
import type { ProjectProgram } from '../graph/project-records';
import { projectSectionOf } from '../graph/project-section';
import { mapEntries } from '../records/map/map-references';

const NO_PROGRAMS: readonly ProjectProgram[] = [];

export function storedPrograms({ ruvCore }: BoardDocument): readonly ProjectProgram[] {
  return ruvCore?.project?.programs ?? NO_PROGRAMS;
}

/** Changes only the programs of a project: boards and elements keep their identity. */
export function changePrograms(
  root: BoardDocument,
  change: (programs: readonly ProjectProgram[]) => readonly ProjectProgram[],
): BoardDocument {
  // A new project has no graph before its first save.
  const ruvCore = root.ruvCore?.id === root.id ? root.ruvCore : projectCore(boardTreeToGraph(root));
  const project = projectSectionOf(ruvCore);
  const programs = change(project.programs);
  return programs === project.programs ? root : { ...root, ruvCore: { ...ruvCore, project: { ...project, programs } } };
}

export const changeProgram = (root: BoardDocument, id: string, changes: Partial<ProjectProgram>): BoardDocument =>
  changePrograms(root, (programs) =>
    mapEntries(programs, (program) => (program.id === id ? patched(program, changes) : program)),
  );
