import type { BoardDocument } from '../../model/board/types';
import { folderMemberKeys, folderReaches } from '../../model/order-table/folders';
import { buildOrderBoard } from '../../model/order-table/order-board';
import { placeOnOrderTable } from '../../model/order-table/placements';
import { type ElementRef, elementKey } from '../../model/records/element-ref';
import { openInStack } from '../../ui/overlay/use-overlay-stack';
import type { ProjectAccess } from '../../ui/project-access';
import { changeTable } from './shared/change-table';
import { type TableOverlay, tableStackKey } from './table-overlay';

/** Shows an element on the main table: opens its folder if it is in one, and adds it to the table if it is missing. */
export function showOnTable(project: ProjectAccess, ref: ElementRef, go: () => void): void {
  const root = project.getRoot();
  const { isOnTable, holder } = placeOnTable(root, ref);
  if (!isOnTable) changeTable({ ...project, work: null }, (before) => placeOnOrderTable(before, ref));
  go();
  if (!holder) return;
  const folder: TableOverlay = { kind: 'folder', ref: holder, unfold: true };
  openInStack(root, tableStackKey(root), folder);
}

/** Whether the main table contains an element, and the folder it is in. */
export function placeOnTable(root: BoardDocument, ref: ElementRef): { isOnTable: boolean; holder?: ElementRef } {
  const { nodes, table } = buildOrderBoard(root, ref);
  const key = elementKey(ref);
  const isInSight = (folder: ElementRef) =>
    [...nodes.values()].some(({ item }) => folderReaches(table, null, item.ref, folder));
  const holder = nodes.has(key)
    ? undefined
    : [...table.rows.values()].find((row) => folderMemberKeys(row, null).includes(key) && isInSight(row.item.ref));
  return { isOnTable: nodes.has(key) || holder !== undefined, holder: holder?.item.ref };
}
