import { refuse } from '../../base/refuse';
import { countNodes, mediaSize } from '../board/board-path';
import type { BoardDocument } from '../board/types';
import { BOARD_LIMITS, BOARD_TREE_LIMITS } from '../records/limits';

/**
 * Refuses files for which the project has no room, before they are read. Each becomes an element. Files that are too
 * large for any project don't count: they are refused for their size.
 */
export function checkProjectRoom(root: BoardDocument, files: readonly Pick<File, 'size'>[]): void {
  // Four base64 characters encode three bytes.
  const characters = files
    .filter(({ size }) => size <= BOARD_LIMITS.file)
    .reduce((sum, { size }) => sum + 4 * Math.ceil(size / 3), mediaSize(root));
  const isFull = characters > BOARD_LIMITS.total || countNodes(root) + files.length > BOARD_TREE_LIMITS.nodes;
  // Some of several files may fit.
  if (isFull) refuse(files.length > 1 ? 'files-capacity' : 'element-capacity');
}
