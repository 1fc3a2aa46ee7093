import type { Locale } from '../../base/languages';
import { memoizeWeak } from '../../base/memoize';
import { readQuery } from '../../base/search-text';
import { isFurtherCard } from '../../model/board/order-cards';
import type { BoardDocument } from '../../model/board/types';
import type { CatalogueHit } from '../../model/catalogue/catalogue-hit';
import { buildCollectionTree, type ElementTree, treeItems } from '../../model/collection/element-tree';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { elementEntries, entriesByKey } from '../../model/edit/element-index';
import { isPutAway } from '../../model/element/marks';
import { isOwn } from '../../model/element/own';
import { likeliestFirst } from '../../model/element/search-rank';
import { searchWords } from '../../model/element/text/search-words';
import { openedItem } from '../../model/order-table/folder-contents';
import type { ElementKey } from '../../model/records/element-ref';

/**
 * The person's elements that contain every word of the query, the likeliest first, and then those added from matching
 * catalogue hits.
 */
export function findElements(
  root: BoardDocument,
  query: string,
  hits: readonly CatalogueHit[],
  locale?: Locale,
): readonly ElementTreeItem[] {
  const tree = buildCollectionTree(root);
  const items = treeItems(tree);
  const isFound = readQuery(query);
  const found = elementEntries(root).flatMap((entry) => {
    if (isFurtherCard(entry)) return [];
    const item = items.get(entry.key);
    if (!item && !isOwn(root, entry)) return [];
    if (!isFound(searchWords(entry, locale))) return [];
    return item ?? openedItem(root, entry);
  });
  const entries = entriesByKey(root);
  const sorted = likeliestFirst(root, query, found, ({ key }) => entries.get(key));
  const taken = hits.flatMap(({ id }) => takenHits(root).get(id) ?? []);
  return [...new Set([...sorted, ...taken])];
}

/** The title of the first folder that contains an element. */
export const folderTitles = memoizeWeak(({ all }: ElementTree): ReadonlyMap<ElementKey, string> => {
  const titles = new Map<ElementKey, string>();
  for (const { title, children } of all) {
    for (const { key } of children) if (!titles.has(key)) titles.set(key, title);
  }
  return titles;
});

/** Elements added from the catalogue, by hit id. What was archived can be added again. */
export const takenHits = memoizeWeak((root: BoardDocument): ReadonlyMap<string, ElementTreeItem> => {
  const entries = entriesByKey(root);
  const listed = buildCollectionTree(root).all.filter(({ key }) => !isPutAway(entries.get(key)!));
  // Elements of knowledge entries have another id prefix.
  return new Map(listed.map((item) => [(item.sourceId ?? '').replace(/^manifest:/, 'knowledge:'), item]));
});
