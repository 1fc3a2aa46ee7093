import { useState } from 'react';
import type { LibraryMaterial } from '../../content/vocabulary/element-vocabulary';
import type { ElementRef } from '../../model/records/element-ref';
import { pickFiles } from '../../shell/pick-files';
import { whileUnsaved } from '../../ui/pending-changes';
import type { TilesViewProps } from '../../ui/tiles-view-props';
import type { Project } from './import-files';
import { createImportNotice } from './import-notice';

export interface FileIntake {
  /** Asks for files, which then become elements: of a drawer of the order table, or of one of the person's categories. */
  pickFiles(material?: LibraryMaterial, category?: ElementRef): Promise<void>;
  /** Further files have to wait until then. */
  isImporting: boolean;
}

/** What the picker offers; everything where nothing stands. */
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
