import { refuse } from '../../base/refuse';
import { createBoard } from '../board/create';
import type { BoardDocument } from '../board/types';
import type { ElementRef } from '../records/element-ref';
import { exportElementPackage } from './export-package';
import { installElementPackage } from './install-package';
import type { ElementPackageFile } from './package-file';

const MOST_ITEMS = 200;

/** The file of a work, which others are sure to be able to install. What stands in the way is told as the refusal. */
export function checkedElementPackage(root: BoardDocument, ref: ElementRef): ElementPackageFile {
  const file = exportElementPackage(root, ref);
  // These two can be mended here, while whoever receives such a file only learns that it's damaged.
  if (file.items.length > MOST_ITEMS) refuse('package-parts');
  const folders = new Set(file.items.flatMap(({ id, folder }) => (folder ? id : [])));
  if (!file.items.every(({ parent }) => parent === null || folders.has(parent))) refuse('package-folder');
  installElementPackage(createBoard(''), file);
  return file;
}
