import { refuse } from '../../base/refuse';
import { createBoard } from '../board/create';
import type { BoardDocument } from '../board/types';
import type { ElementRef } from '../records/element-ref';
import { exportElementPackage } from './export-package';
import { installElementPackage } from './install-package';
import type { ElementPackageFile } from './package-file';
import { MOST_ITEMS } from './validate-package';

/** Exports a work and checks that the file can be installed. Throws an error with the reason if it can't. */
export function checkedElementPackage(root: BoardDocument, ref: ElementRef): ElementPackageFile {
  const file = exportElementPackage(root, ref);
  // These two problems can be fixed here; the receiver of such a file would only see that it is damaged.
  if (file.items.length > MOST_ITEMS) refuse('package-parts');
  const folders = new Set(file.items.flatMap(({ id, folder }) => (folder ? id : [])));
  if (!file.items.every(({ parent }) => parent === null || folders.has(parent))) refuse('package-folder');
  installElementPackage(createBoard(''), file);
  return file;
}
