import { refuse } from '../../base/refuse';
import type { LibraryMaterial } from '../../content/vocabulary/element-vocabulary';
import type { BoardDocument } from '../../model/board/types';
import { joinCategory } from '../../model/collection/file-elements';
import { editRoot } from '../../model/edit/edit-root';
import { locateElement } from '../../model/edit/element-index';
import { shownName } from '../../model/edit/naming';
import { followRefs, keepRefs } from '../../model/element/kept-refs';
import type { PreparedFile } from '../../model/files/prepare-file';
import { type TakenFile, takeInFiles } from '../../model/intake/take-in-files';
import { chooseMaterial } from '../../model/order-table/placements';
import type { ElementRef } from '../../model/records/element-ref';
import { type RefusedFile, readEach } from '../../shell/files/read-each';
import { readUpload } from '../../shell/files/read-upload';
import { pageLocale } from '../../shell/language/page-locale';
import { changeProject } from '../../ui/change-project';
import { type IncompleteCalendar, incompleteCalendars } from '../../ui/notices/incomplete-calendars';
import type { ProjectAccess, Step } from '../../ui/project-access';

/** Additional places for the files, beside those for their content. */
export interface ImportTarget {
  material?: LibraryMaterial;
  category?: ElementRef;
}

export interface ImportProgress {
  done: number;
  total: number;
  /** The file that is being read. */
  name: string;
  refused: readonly RefusedFile[];
}

export interface ImportOutcome {
  /** Names of files that became new elements. */
  added: readonly string[];
  /** Names of the elements that have one of these files already. */
  known: readonly string[];
  calendars: readonly IncompleteCalendar[];
  refused: readonly RefusedFile[];
  /** Resolves when the added files are stored. */
  stored?: Promise<void> | undefined;
  step?: Step | undefined;
}

/**
 * Creates elements for files in a single change of the project, which may change in the meantime. Refused files don't
 * affect the others.
 */
export async function importFiles(
  project: ProjectAccess,
  files: readonly File[],
  target: ImportTarget,
  tell: (progress: ImportProgress) => void,
): Promise<ImportOutcome> {
  const { id } = project.getRoot();
  const kept = keepRefs(project.getRoot(), target);
  const isOpen = () => project.getRoot().id === id;
  const { taken: prepared, refused } = await readEach(files, async (file, done, refused) => {
    tell({ done, total: files.length, name: file.name, refused });
    return isOpen() ? readUpload(file) : refuse('document-changed');
  });
  let stored: Promise<void> | undefined;
  const onSaving = (save: Promise<void>) => {
    stored = save;
  };
  const intake =
    isOpen() && changeProject(project, (root) => takeIn(root, prepared, followRefs(root, kept)), { onSaving });
  if (intake) return { ...intake.names, refused: [...refused, ...intake.refused], stored, step: intake.step };
  const code = isOpen() ? 'element-capacity' : 'document-changed';
  return {
    added: [],
    known: [],
    calendars: [],
    refused: [...refused, ...prepared.map(({ asset }) => ({ name: asset.name, code }))],
  };
}

function nameOfElement(root: BoardDocument, ref: ElementRef): string {
  const { node, board } = locateElement(root, ref);
  return shownName(node, board, pageLocale());
}

const namesOf = (files: readonly TakenFile[]) => files.map(({ file }) => file.asset.name);

function takeIn(root: BoardDocument, files: readonly PreparedFile[], { material, category }: ImportTarget) {
  const { root: next, taken, refused } = takeInFiles(root, files);
  const { root: filed } = editRoot(next, (draft) => {
    for (const { ref } of taken) {
      // The category may have been deleted while the files were read.
      if (category && draft.find(category)) joinCategory(draft, ref, category);
      if (material) chooseMaterial(draft, ref, material);
    }
  });
  // Each file is within its limit, so this is the limit of the project.
  const codeOf = (code: string) => (code === 'limit' ? 'element-capacity' : code);
  return {
    root: filed,
    names: {
      added: namesOf(taken.filter(({ reused }) => !reused)),
      known: taken.flatMap(({ reused, ref }) => (reused ? nameOfElement(filed, ref) : [])),
      calendars: incompleteCalendars(taken.map(({ file }) => file)),
    },
    refused: refused.map(({ file, code }) => ({ name: file.asset.name, code: codeOf(code) })),
  };
}
