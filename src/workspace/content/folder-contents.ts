import type { BoardDocument } from '../../model/board/types';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { folderMembers, isOrderFolder } from '../../model/order-table/folders';
import { buildOrderRows } from '../../model/order-table/order-rows';
import { type ElementRef, elementKey } from '../../model/records/element-ref';
import { functionalRecordOf } from '../../model/records/functional-workspace';

/** The contents of an element as list items. */
export const folderContents = (root: BoardDocument, ref: ElementRef): readonly ElementTreeItem[] =>
  membersOf(root, ref).map((item) => (isOrderFolder(root, item.ref) ? folderItem(root, item.ref) : item));

/** A folder of a table with its members there. */
export function folderItem(root: BoardDocument, ref: ElementRef): ElementTreeItem {
  const { item } = buildOrderRows(root, ref).rows.get(elementKey(ref))!;
  return { ...item, children: membersOf(root, ref) };
}

function membersOf(root: BoardDocument, ref: ElementRef): readonly ElementTreeItem[] {
  const { work = null } = functionalRecordOf(root, ref).orderFolder ?? {};
  return folderMembers(root, work, ref);
}
