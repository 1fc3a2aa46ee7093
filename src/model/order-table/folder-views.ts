/*
 * Stores which elements a folder holds, separately for each table. A folder's record has a list
 * with one view per table, and writeFolderView replaces the view of one table and keeps the
 * others. takeFromFolders goes through the folders that have such views and uses it to remove
 * elements.
 */
import type { Draft } from '../edit/edit-root';
import { updateRecord } from '../edit/update-record';
import { type ElementKey, type ElementRef, elementKey, uniqueRefs } from '../records/element-ref';
import type { OrderFolderView } from '../records/map/order-folder';
import { folderViewOf, sameWork } from './folders';
import type { OrderTableWork } from './table-placement';

/** Stores the members of a folder for one table. */
export function writeFolderView(draft: Draft, folder: ElementRef, view: OrderFolderView): void {
  const { orderFolderViews = [] } = draft.record(folder);
  const { members, excluded } = view;
  // Points of elements that aren't members are dropped here, so callers needn't clean them up.
  const keys = new Set(members.map(elementKey));
  const points = view.points?.filter(({ member }) => keys.has(elementKey(member)));
  const views = orderFolderViews.filter(({ work }) => !sameWork(work, view.work));
  // A view without members and exclusions isn't stored. When no view is left, the whole field is
  // cleared.
  if (members.length > 0 || excluded.length > 0) views.push({ ...view, points });
  updateRecord(draft, folder, { orderFolderViews: views.length > 0 ? views : undefined });
}

/**
 * Removes elements from the folders of a table. If an element is also a member by rule, the folder stores that it is
 * excluded.
 */
export function takeFromFolders(
  draft: Draft,
  work: OrderTableWork,
  refs: readonly ElementRef[],
  liesBelow: (folder: ElementRef, key: ElementKey) => boolean = () => false,
): void {
  const keys = new Set(refs.map(elementKey));
  for (const folder of draft.records.find(({ orderFolderViews }) => orderFolderViews !== undefined)) {
    const view = folderViewOf(draft.record(folder), work);
    const members = view.members.filter((member) => !keys.has(elementKey(member)));
    // Folders that don't list any of the elements aren't written, even if one is their member by
    // rule.
    if (members.length === view.members.length) continue;
    const excluded = refs.filter((ref) => liesBelow(folder, elementKey(ref)));
    // An element may be excluded already, hence uniqueRefs.
    writeFolderView(draft, folder, { ...view, members, excluded: uniqueRefs([...view.excluded, ...excluded]) });
  }
}
