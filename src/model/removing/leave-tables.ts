import type { BoardDocument } from '../board/types';
import { removableElements } from '../edit/removing/remove-nodes';
import { keepTilesInPlace } from '../order-table/keep-tiles';
import { buildOrderBoard } from '../order-table/order-board';
import { hideFromOrderTable } from '../order-table/placements';
import { type ElementRef, elementKey } from '../records/element-ref';
import { functionalRecordOf } from '../records/functional-workspace';

/**
 * Removes elements from a project in which all other tiles of the order table stay where they are. What lay in removed folders
 * lies on the table again, where no other tile covers it.
 */
export function removeFromTables(
  root: BoardDocument,
  refs: readonly ElementRef[],
  remove: (root: BoardDocument) => BoardDocument,
): BoardDocument {
  const gone = removableElements(root, refs);
  const emptied = gone.reduce((before, ref) => {
    const views = functionalRecordOf(root, ref).orderFolderViews ?? [];
    const filled = views.filter(({ members }) => members.length > 0);
    return filled.reduce((table, { work }) => hideFromOrderTable(table, ref, work), before);
  }, root);
  const { nodes } = buildOrderBoard(root);
  const after = remove(emptied);
  return gone.some((ref) => nodes.has(elementKey(ref))) ? keepTilesInPlace(root, after) : after;
}
