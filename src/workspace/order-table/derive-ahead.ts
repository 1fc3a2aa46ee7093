import type { BoardDocument } from '../../model/board/types';
import { buildCollectionTree } from '../../model/operations/element-tree';
import { tableViewOf } from './table-view';

/**
 * What lies on the table follows from the whole project. Afterwards each change costs little, so the first time comes
 * while there is nothing else to do, and in two parts.
 */
export function deriveAhead(getRoot: () => BoardDocument): void {
  requestIdleCallback(() => {
    buildCollectionTree(getRoot());
    requestIdleCallback(() => tableViewOf(getRoot(), null, null));
  });
}
