import type { BoardDocument } from '../board/types';
import type { ElementTreeItem } from '../collection/element-tree-item';
import { type ElementRef, elementKey } from '../records/element-ref';
import { functionalRecordOf } from '../records/functional-workspace';
import { folderMembers, isOrderFolder } from './folders';
import { buildOrderRows } from './order-rows';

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
