import { useState } from 'react';
import { flushSync } from 'react-dom';
import type { BoardDocument } from '../../../model/board/types';
import { renameOrderFolder } from '../../../model/order-table/fill-folders';
import { detachFromOrderFolder, type FolderUndoRecord, undoFolderDetach } from '../../../model/order-table/folder-undo';
import type { ElementRef } from '../../../model/records/element-ref';
import { changeTable } from '../shared/change-table';
import type { OnTableProps } from '../shared/table-props';

type Project = Pick<OnTableProps, 'getRoot' | 'onDocumentChange' | 'work'>;

/** The person's changes to an open folder. The folder has re-rendered when a function returns. */
export function useFolderChanges(project: Project, folder: ElementRef) {
  const { work, getRoot } = project;
  const [hasFailed, setHasFailed] = useState(false);
  /** The last removed member. */
  const [taken, setTaken] = useState<FolderUndoRecord>();

  function change<T extends BoardDocument | { root: BoardDocument }>(operation: (root: BoardDocument) => T) {
    return flushSync(() => {
      setHasFailed(false);
      return changeTable(project, operation, { onRefused: () => setHasFailed(true) });
    });
  }

  return {
    hasFailed,
    taken,

    /** Moves a member onto the table, or removes it. */
    takeOut(member: ElementRef, mode: 'detach' | 'delete'): void {
      const done = change((root) => detachFromOrderFolder(root, work, folder, member, mode));
      if (done?.undo) setTaken(done.undo);
      else if (done) setHasFailed(true);
    },

    /** Returns the restored member. */
    putBack(): ElementRef | undefined {
      const before = getRoot();
      const after = taken && change((root) => undoFolderDetach(root, taken));
      if (after === before) setHasFailed(true);
      if (!after || after === before) return undefined;
      setTaken(undefined);
      return taken.member;
    },

    rename(title: string): boolean {
      return change((root) => renameOrderFolder(root, work, folder, title)) !== undefined;
    },
  };
}
