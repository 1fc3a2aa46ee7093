import { withoutFieldNames } from '../../base/json';
import { LOCALES } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { memoizeWeak } from '../../base/memoize';
import { readQuery, searchForm, withWholeWords } from '../../base/text';
import { writtenTitle } from '../../content/vocabulary/intake-categories';
import { isUsualName, translatedTitle } from '../../model/board/shown-title';
import type { BoardDocument } from '../../model/board/types';
import type { CatalogueHit } from '../../model/catalogue/catalogue-hit';
import { buildCollectionTree, type ElementTree, treeItems } from '../../model/collection/element-tree';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { type ElementEntry, elementEntries, entriesByKey } from '../../model/edit/element-index';
import { isPutAway } from '../../model/element/marks';
import { isOwn } from '../../model/element/own';
import { quoteOf } from '../../model/element/place-of-thought';
import { likeliestFirst } from '../../model/element/search-rank';
import { openedItem } from '../../model/order-table/folder-contents';
import type { ElementKey } from '../../model/records/element-ref';
import { recordWords } from '../../model/standard-orders/list-standard-order';

/**
 * The person's elements that contain every word of the query, the likeliest first, and then those added from matching
 * catalogue hits.
 */
export function findElements(
  root: BoardDocument,
  query: string,
  hits: readonly CatalogueHit[],
): readonly ElementTreeItem[] {
  const tree = buildCollectionTree(root);
  const items = treeItems(tree);
  const isFound = readQuery(query);
  const found = elementEntries(root).flatMap((entry) => {
    const { key, standard } = entry;
    const item = items.get(key);
    if (!item && !isOwn(root, entry)) return [];
    if (!isFound(searchText(entry), recordWords(standard))) return [];
    return item ?? openedItem(root, entry);
  });
  const entries = entriesByKey(root);
  const sorted = likeliestFirst(root, query, found, ({ key }) => entries.get(key));
  const taken = hits.flatMap(({ id }) => takenHits(root).get(id) ?? []);
  return [...new Set([...sorted, ...taken])];
}

/** The texts of an element and its file, in their search form. */
const searchText = memoizeWeak(({ board, node, record }: ElementEntry): string => {
  const { body, personalNotes, tags, url, source, word, assetId } = node;
  const title = writtenTitle(node);
  const isOwnName = title === node.text && !isUsualName(title);
  const names = isOwnName ? title : LOCALES.map((locale) => translatedTitle(title, locale));
  const file = ownValue(board.assets, assetId)?.name;
  const content = withWholeWords(record.element?.extractedText ?? '');
  const quote = quoteOf(record.element);
  const text = withoutFieldNames(body);
  const words = [names, text, personalNotes, quote, tags, url, source, word?.meaning, word?.aliases, file, content];
  return searchForm(words.join(' '));
});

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
