import { ownValue } from '../../base/lookup';
import { MY_ELEMENTS_SORT_SCOPE } from '../../content/categories/standard-order-keys';
import { isIntakeOrder } from '../../content/vocabulary/element-vocabulary';
import type { BoardDocument } from '../board/types';
import { OWN_SITE_ENTRY } from '../catalogue/own-site';
import { type Draft, onRoot } from '../edit/edit-root';
import { type ElementEntry, entriesByKey } from '../edit/element-index';
import { isPutAway } from '../element/marks';
import { uploadedFile } from '../files/uploaded-file';
import { type ElementRef, elementKey } from '../records/element-ref';
import { isOfEditor } from '../records/functional-record';
import { referenceLineKind } from './element-art';
import { buildCollectionTree, type ElementTree } from './element-tree';
import type { ElementTreeItem } from './element-tree-item';
import { listIntakeOrders } from './intake-orders';

/** The person's files, in whatever part of the app they were added. */
export function listUploads(root: BoardDocument): readonly ElementTreeItem[] {
  const entries = entriesByKey(root);
  return buildCollectionTree(root).all.filter(({ key }) => {
    const entry = entries.get(key)!;
    return uploadedFile(entry, entry.record) !== undefined && !isPutAway(entry);
  });
}

/** Whether an element is only a file. Those are listed on their own pages, not at the top level as written works are. */
const isOnlyFile = (entry: ElementEntry): boolean =>
  uploadedFile(entry, entry.record) !== undefined && !isOfEditor(entry.record);

/** Whether an element stands for the maker's own site. */
export const isHomepageItem = ({ sourceId, url }: Pick<ElementTreeItem, 'sourceId' | 'url'>): boolean =>
  sourceId === OWN_SITE_ENTRY.id || url === OWN_SITE_ENTRY.url;

/**
 * The top level of the person's elements in their own order. Without `isSorted` the maker's site comes first, then
 * packages, categories and orders, which stay where they are when new ones are made. Of all others, such as notes and tasks,
 * the newest come first.
 */
export function listTopLevelElements(
  root: BoardDocument,
  tree: ElementTree = buildCollectionTree(root),
  isSorted = true,
  homepage = tree.roots.find(isHomepageItem),
): ElementTreeItem[] {
  const entries = entriesByKey(root);
  const intakeCategories = new Set(
    listIntakeOrders(root).flatMap(({ id, ref }) => (ref && isIntakeOrder(id) ? elementKey(ref) : [])),
  );
  const first = tree.roots.filter(({ key }) => key === homepage?.key);
  const folders = tree.roots.filter(({ kind }) => kind === 'collection');
  const all = new Set([...first, ...tree.packages, ...tree.categories, ...folders, ...tree.roots.toReversed()]);
  const items = [...all].filter((item) => !intakeCategories.has(item.key) && !isOnlyFile(entries.get(item.key)!));
  if (!isSorted) return items;
  const usual = items.toSorted((one, other) => topLevelRank(one) - topLevelRank(other));
  const known = new Map(usual.map((item) => [item.key, item]));
  const placed = sortScope(root).refs.flatMap((ref) => known.get(elementKey(ref)) ?? []);
  return [...new Set([...withoutUsualEnd(placed, usual), ...usual])];
}

/**
 * Leaves out the last items if they follow each other as they would without any sorting. So new elements find their
 * usual place among them, instead of coming after everything.
 */
function withoutUsualEnd(sorted: readonly ElementTreeItem[], usual: readonly ElementTreeItem[]): ElementTreeItem[] {
  const places = new Map(usual.map((item, place) => [item, place]));
  const isUsual = (at: number) => places.get(sorted[at]!)! < (places.get(sorted[at + 1]!) ?? Number.POSITIVE_INFINITY);
  let end = sorted.length;
  while (end > 0 && isUsual(end - 1)) end -= 1;
  return sorted.slice(0, end);
}

const sortScope = (root: BoardDocument) =>
  ownValue(root.mainmap?.priorityScopes ?? {}, MY_ELEMENTS_SORT_SCOPE) ?? { ids: [], refs: [] };

/** The main packet and the gesture lesson come first until the person has sorted the elements. */
export function topLevelRank({ sourceId = '' }: ElementTreeItem): 0 | 1 | 2 {
  const line = referenceLineKind(sourceId);
  return line === 'ruv' ? 0 : line === 'tutorial' ? 1 : 2;
}

/** Moves an element up or down at the top level, by any number of places. */
export const moveTopLevelEntry = onRoot((draft: Draft, ref: ElementRef, step: number) => {
  const { root } = draft;
  const items = listTopLevelElements(root);
  const from = items.findIndex(({ key }) => key === elementKey(ref));
  const item = items[from];
  if (!item || !items[from + step]) return;
  const refs = items
    .toSpliced(from, 1)
    .toSpliced(from + step, 0, item)
    .map((moved) => moved.ref);
  const priorityScopes = { ...root.mainmap?.priorityScopes, [MY_ELEMENTS_SORT_SCOPE]: { ...sortScope(root), refs } };
  draft.changeMainmap({ priorityScopes });
});
