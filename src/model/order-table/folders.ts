import type { BoardDocument } from '../board/types';
import type { ElementTreeItem } from '../collection/element-tree-item';
import { type ElementKey, type ElementRef, elementKey, sameElementRef } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import { functionalRecordOf } from '../records/functional-workspace';
import type { OrderFolderPoint, OrderFolderView } from '../records/map/order-folder';
import { buildOrderRows, type OrderRow, type OrderRows } from './order-rows';
import { type OrderTableWork, placementOn } from './table-placement';

export const sameWork = (one: OrderTableWork, other: OrderTableWork): boolean =>
  one === other || sameElementRef(one, other);

/** Changes to a folder's members on one table. */
export const folderViewOf = ({ orderFolderViews }: FunctionalRecord, work: OrderTableWork): OrderFolderView =>
  orderFolderViews?.find((view) => sameWork(view.work, work)) ?? { work, members: [], excluded: [] };

/** Whether an element was created as a folder of a table. */
export const isOrderFolder = (root: BoardDocument, ref: ElementRef): boolean =>
  !!functionalRecordOf(root, ref).orderFolder;

/** Whether tiles can be added to an element: also to categories, collections and all elements with contents. */
export const isFolder = (root: BoardDocument, { ref, isCategory, kind, children }: ElementTreeItem): boolean =>
  isCategory || kind === 'collection' || children.length > 0 || isOrderFolder(root, ref);

/** A folder of another table can't be used on this one. */
export const isOfOtherTable = ({ orderFolder }: FunctionalRecord, work: OrderTableWork): boolean =>
  !!orderFolder && !sameWork(orderFolder.work, work);

/** The members of a folder on a table: its children without excluded ones, followed by added ones. */
export function folderMemberKeys(
  { item, record }: Pick<OrderRow, 'item' | 'record'>,
  work: OrderTableWork,
): ElementKey[] {
  if (isOfOtherTable(record, work)) return [];
  const { members, excluded } = folderViewOf(record, work);
  const out = new Set(excluded.map(elementKey));
  const below = item.children.map(({ key }) => key).filter((key) => !out.has(key));
  return [...new Set([...below, ...members.map(elementKey)])];
}

export function folderMembers(
  root: BoardDocument,
  work: OrderTableWork,
  folder: ElementRef,
  { rows } = buildOrderRows(root, folder),
): ElementTreeItem[] {
  const row = rows.get(elementKey(folder));
  return row ? folderMemberKeys(row, work).flatMap((key) => rows.get(key)?.item ?? []) : [];
}

/** Stored positions of members in the open folder. */
export function folderPoints(
  root: BoardDocument,
  work: OrderTableWork,
  folder: ElementRef,
): ReadonlyMap<ElementKey, OrderFolderPoint> {
  const { points = [] } = folderViewOf(functionalRecordOf(root, folder), work);
  return new Map(points.map((point) => [elementKey(point.member), point]));
}

/**
 * Elements that are in folders of a table and therefore not on the table itself. Folders that were removed from the
 * table don't count.
 */
export function workFolderMemberKeys({ rows }: OrderRows, work: OrderTableWork): ReadonlySet<ElementKey> {
  const keys = new Set<ElementKey>();
  for (const { record } of rows.values()) {
    if (!record.orderFolderViews || placementOn(record, work)?.hidden) continue;
    for (const member of folderViewOf(record, work).members) keys.add(elementKey(member));
  }
  return keys;
}

/** Whether an element contains another one on a table, directly or indirectly. */
export function folderReaches({ rows }: OrderRows, work: OrderTableWork, from: ElementRef, to: ElementRef): boolean {
  const reached = new Set([elementKey(from)]);
  // The loop also visits elements that are added during it.
  for (const key of reached) {
    const row = rows.get(key);
    if (row) for (const member of folderMemberKeys(row, work)) reached.add(member);
  }
  return reached.has(elementKey(to));
}
