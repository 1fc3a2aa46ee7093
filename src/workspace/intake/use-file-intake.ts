import { useState } from 'react';
import type { LibraryMaterial } from '../../content/vocabulary/element-vocabulary';
import type { ElementRef } from '../../model/records/element-ref';
import { pickFiles } from '../../shell/files/pick-files';
import { whileUnsaved } from '../../ui/pending-changes';
import type { ProjectAccess } from '../../ui/project-access';

export interface FileIntake {
  /**
   * Opens a file picker and creates elements in a library drawer or a personal category. Pages that show only some of the
   * drawer's types name them.
   */
  pickFiles(material?: LibraryMaterial, category?: ElementRef, types?: string): Promise<void>;
  /** The same for files that are there already. */
  takeFiles(files: readonly File[], material?: LibraryMaterial, category?: ElementRef): Promise<void>;
  /** The picker doesn't open meanwhile. Files that are dropped are taken in beside the others. */
  isImporting: boolean;
}

/** File types for the picker; drawers without an entry accept all. */
const ACCEPTED: Readonly<Partial<Record<LibraryMaterial, string>>> = {
  documents: '.pdf,.doc,.docx,.odt,.rtf,.txt,.md,.csv,.xls,.xlsx,.ods,.ppt,.pptx,.odp,.ics',
  media: 'image/*,video/*,audio/*',
};

export const loadImport = () => import('./import-notice');

export function useFileIntake(project: ProjectAccess): FileIntake {
  const [isImporting, setIsImporting] = useState(false);
  const takeFiles: FileIntake['takeFiles'] = async (files, material, category) => {
    if (files.length === 0) return;
    setIsImporting(true);
    const importing = loadImport().then(({ importWithNotice }) =>
      importWithNotice(project, files, { material, category }),
    );
    await whileUnsaved(importing).finally(() => setIsImporting(false));
  };
  return {
    isImporting,
    takeFiles,
    async pickFiles(material, category, types = (material && ACCEPTED[material]) ?? '') {
      if (isImporting) return;
      const files = await pickFiles({ accept: types, multiple: true });
      await takeFiles(files, material, category);
    },
  };
}
