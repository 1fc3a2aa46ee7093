import { useState } from 'react';
import { type DeskScope, deskStateOrEmpty, saveDeskState } from '../../model/desk/desk-store';
import type { DeskState } from '../../model/records/desk-state';
import { changeProject } from '../../ui/change-project';
import type { ProjectAccess } from '../../ui/project-access';

export type DeskChanges = ReturnType<typeof useDeskChanges>;

/** Changes one desk of the project. The desk itself tells when a change was refused. */
export function useDeskChanges(project: ProjectAccess, scope: DeskScope) {
  const [hasFailed, setFailed] = useState(false);
  const read = (): DeskState => deskStateOrEmpty(project.getRoot(), scope);

  /** Returns the change with its step, or nothing when it wasn't saved. */
  const change = (update: (desk: DeskState) => DeskState, undoKey?: string) => {
    const changed = changeProject(
      project,
      (root) => {
        const desk = deskStateOrEmpty(root, scope);
        const next = update(desk);
        return next === desk ? root : saveDeskState(root, next, scope);
      },
      { undoKey, onRefused: () => {} },
    );
    setFailed(!changed);
    return changed;
  };
  return { read, change, hasFailed, setFailed };
}
