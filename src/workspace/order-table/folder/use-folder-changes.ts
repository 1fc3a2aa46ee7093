import { useState } from 'react';
import { flushSync } from 'react-dom';
import { fillText } from '../../../base/text';
import { shownTitle } from '../../../model/board/shown-title';
import type { BoardDocument } from '../../../model/board/types';
import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import { renameOrderFolder } from '../../../model/order-table/fill-folders';
import { detachFromOrderFolder } from '../../../model/order-table/folder-undo';
import type { ElementRef } from '../../../model/records/element-ref';
import { useLocale } from '../../../shell/language/locale';
import { offerUndo } from '../../../ui/notices/offer-undo';
import { changeTable, withReturn } from '../shared/change-table';
import type { OnTableProps } from '../shared/table-props';
import { DROP_TEXTS } from '../shared/table-texts';

type Project = Pick<OnTableProps, 'getRoot' | 'onDocumentChange' | 'work'>;

/** The person's changes to an open folder. The folder has re-rendered when a function returns. */
export function useFolderChanges(project: Project, folder: ElementRef) {
  const { work } = project;
  const { p, locale } = useLocale();
  const [hasFailed, setHasFailed] = useState(false);

  function change<T extends BoardDocument | { root: BoardDocument }>(operation: (root: BoardDocument) => T) {
    return flushSync(() => {
      setHasFailed(false);
      return changeTable(project, operation, { onRefused: () => setHasFailed(true) });
    });
  }

  return {
    hasFailed,

    /** Moves a member onto the table, or removes it. `onBack` is called when the person has taken it back. */
    takeOut({ ref, title }: ElementTreeItem, mode: 'detach' | 'delete', onBack: () => void): void {
      const done = change((root) => detachFromOrderFolder(root, work, folder, ref, mode));
      if (!done?.undo) {
        if (done) setHasFailed(true);
        return;
      }
      const text = p(mode === 'detach' ? DROP_TEXTS.detached : DROP_TEXTS.takenOff);
      offerUndo(fillText(text, { name: shownTitle(title, locale) }), withReturn(done.step, onBack));
    },

    rename(title: string): boolean {
      return change((root) => renameOrderFolder(root, work, folder, title)) !== undefined;
    },
  };
}
