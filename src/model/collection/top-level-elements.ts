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
 * packages, categories and all others.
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
  const items = [...new Set([...first, ...tree.packages, ...tree.categories, ...tree.roots])].filter(
    (item) => !intakeCategories.has(item.key) && !isOnlyFile(entries.get(item.key)!),
  );
  if (!isSorted) return items;
  const places = new Map(sortScope(root).refs.map((ref, place) => [elementKey(ref), place]));
  return items
    .map((item) => ({ item, place: places.get(item.key) ?? places.size, rank: topLevelRank(item) }))
    .sort((one, other) => one.place - other.place || one.rank - other.rank)
    .map(({ item }) => item);
}

const sortScope = (root: BoardDocument) =>
  ownValue(root.mainmap?.priorityScopes ?? {}, MY_ELEMENTS_SORT_SCOPE) ?? { ids: [], refs: [] };

/** The main packet and the gesture lesson come first until the person has sorted the elements. */
export function topLevelRank({ sourceId = '' }: ElementTreeItem): 0 | 1 | 2 {
  const line = referenceLineKind(sourceId);
  return line === 'ruv' ? 0 : line === 'tutorial' ? 1 : 2;
}

/** Moves an element up or down at the top level. The first move stores the current order. */
export const moveTopLevelEntry = onRoot((draft: Draft, ref: ElementRef, step: number) => {
  const { root } = draft;
  const items = listTopLevelElements(root);
  const from = items.findIndex(({ key }) => key === elementKey(ref));
  const [item, other] = [items[from], items[from + step]];
  if (!item || !other) return;
  const refs = items
    .with(from, other)
    .with(from + step, item)
    .map((moved) => moved.ref);
  const priorityScopes = { ...root.mainmap?.priorityScopes, [MY_ELEMENTS_SORT_SCOPE]: { ...sortScope(root), refs } };
  draft.changeMainmap({ priorityScopes });
});
