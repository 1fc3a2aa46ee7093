import type { BoardDocument } from '../board/types';
import type { ElementTreeItem } from '../collection/element-tree-item';
import { type ElementKey, type ElementRef, elementKey, sameElementRef } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import { functionalRecordOf } from '../records/functional-workspace';
import type { OrderFolderPoint, OrderFolderView } from '../records/order-folder';
import { buildOrderRows, type OrderRow, type OrderRows } from './order-rows';
import { type OrderTableWork, placementOn } from './table-placement';

export const sameWork = (one: OrderTableWork, other: OrderTableWork): boolean =>
  one === other || sameElementRef(one, other);

/** What a folder holds on one table beside what lies below it anyway. */
export const folderViewOf = ({ orderFolderViews }: FunctionalRecord, work: OrderTableWork): OrderFolderView =>
  orderFolderViews?.find((view) => sameWork(view.work, work)) ?? { work, members: [], excluded: [] };

/** Whether an element was made as a folder of a table. */
export const isOrderFolder = (root: BoardDocument, ref: ElementRef): boolean =>
  !!functionalRecordOf(root, ref).orderFolder;

/** Whether tiles can be laid into an element: also into categories, collections and whatever holds something. */
export const isFolder = (root: BoardDocument, { ref, isCategory, kind, children }: ElementTreeItem): boolean =>
  isCategory || kind === 'collection' || children.length > 0 || isOrderFolder(root, ref);

/** A folder of another table can't be used on this one. */
export const isOfOtherTable = ({ orderFolder }: FunctionalRecord, work: OrderTableWork): boolean =>
  !!orderFolder && !sameWork(orderFolder.work, work);

/** What a folder shows on a table: what lies below it, without what was taken out, and then what was laid into it. */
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

/** Where members lie in the unfolded folder, if a person has moved them. */
export function folderPoints(
  root: BoardDocument,
  work: OrderTableWork,
  folder: ElementRef,
): ReadonlyMap<ElementKey, OrderFolderPoint> {
  const { points = [] } = folderViewOf(functionalRecordOf(root, folder), work);
  return new Map(points.map((point) => [elementKey(point.member), point]));
}

/**
 * What was laid into the folders of a table and therefore doesn't lie on it. A folder that was taken off holds nobody
 * back.
 */
export function workFolderMemberKeys({ rows }: OrderRows, work: OrderTableWork): ReadonlySet<ElementKey> {
  const keys = new Set<ElementKey>();
  for (const { record } of rows.values()) {
    if (!record.orderFolderViews || placementOn(record, work)?.hidden) continue;
    for (const member of folderViewOf(record, work).members) keys.add(elementKey(member));
  }
  return keys;
}

/** Whether one element holds another on a table, over any number of folders. */
export function folderReaches({ rows }: OrderRows, work: OrderTableWork, from: ElementRef, to: ElementRef): boolean {
  const reached = new Set([elementKey(from)]);
  // A set also visits what is added on the way.
  for (const key of reached) {
    const row = rows.get(key);
    if (row) for (const member of folderMemberKeys(row, work)) reached.add(member);
  }
  return reached.has(elementKey(to));
}
