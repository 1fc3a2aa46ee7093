import { useState } from 'react';
import type { LibraryMaterial } from '../../content/vocabulary/element-vocabulary';
import type { ElementRef } from '../../model/records/element-ref';
import { pickFiles } from '../../shell/files/pick-files';
import { whileUnsaved } from '../../ui/pending-changes';
import type { TilesViewProps } from '../../ui/tiles-view-props';
import type { Project } from './import-files';
import { createImportNotice } from './import-notice';

export interface FileIntake {
  /** Opens a file picker and creates elements in a library drawer or a personal category. */
  pickFiles(material?: LibraryMaterial, category?: ElementRef): Promise<void>;
  /** No other import can start until it has finished. */
  isImporting: boolean;
}

/** File types for the picker; drawers without an entry accept all. */
const ACCEPTED: Readonly<Partial<Record<LibraryMaterial, string>>> = {
  documents: '.pdf,.doc,.docx,.odt,.rtf,.txt,.md,.csv,.xls,.xlsx,.ods,.ppt,.pptx,.odp,.ics',
  media: 'image/*,video/*,audio/*',
};

export function useFileIntake(project: Project & Pick<TilesViewProps, 'onUndo'>): FileIntake {
  const [isImporting, setIsImporting] = useState(false);
  return {
    isImporting,
    async pickFiles(material, category) {
      if (isImporting) return;
      const files = await pickFiles({ accept: (material && ACCEPTED[material]) ?? '', multiple: true });
      if (files.length === 0) return;
      setIsImporting(true);
      const notice = createImportNotice();
      const importing = import('./import-files').then(({ importFiles }) =>
        importFiles(project, files, { material, category }, notice.tell),
      );
      const result = await whileUnsaved(importing).catch(() => ({
        ...{ added: [], known: [] },
        refused: files.map(({ name }) => ({ name, code: '' })),
      }));
      void notice.end(result, project);
      setIsImporting(false);
    },
  };
}
