import type { Locale } from '../../base/languages';
import { memoizeWeak } from '../../base/memoize';
import { foldText } from '../../base/text';
import type { BoardDocument } from '../../model/board/types';
import type { CatalogueHit } from '../../model/catalogue/catalogue-hit';
import { buildCollectionTree, type ElementTree, treeItems } from '../../model/collection/element-tree';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { matchesSearch } from '../../model/collection/matches-search';
import { elementEntries } from '../../model/edit/element-index';
import type { ElementKey } from '../../model/records/element-ref';
import { folderItem } from '../content/folder-contents';

/**
 * The person's elements in which every word of the query occurs; those that are called so come first, and those taken
 * from what the catalogue has for it last.
 */
export function findElements(
  root: BoardDocument,
  query: string,
  hits: readonly CatalogueHit[],
  locale: Locale,
): readonly ElementTreeItem[] {
  const tree = buildCollectionTree(root);
  const items = treeItems(tree);
  const found = elementEntries(root).flatMap(({ key, ref, node, record }) => {
    const item = items.get(key);
    const isMeant = item || record.orderFolder;
    if (!isMeant || !matchesSearch(node, query, locale, record.element?.extractedText)) return [];
    return item ?? folderItem(root, ref);
  });
  const words = foldText(query).split(/\s+/);
  const isNamed = ({ title }: ElementTreeItem) => words.every((word) => foldText(title).includes(word));
  const taken = hits.flatMap(({ id }) => takenHits(tree).get(id) ?? []);
  return [...new Set([...found.filter(isNamed), ...found, ...taken])];
}

/** The folder in which an element lies, or the first of several. */
export const folderTitles = memoizeWeak(({ all }: ElementTree): ReadonlyMap<ElementKey, string> => {
  const titles = new Map<ElementKey, string>();
  for (const { title, children } of all) {
    for (const { key } of children) if (!titles.has(key)) titles.set(key, title);
  }
  return titles;
});

/** What the person has taken from the catalogue, by the id of the hit. */
export const takenHits = memoizeWeak(
  ({ all }: ElementTree): ReadonlyMap<string, ElementTreeItem> =>
    // Elements of the manifest are imported under a name of their own.
    new Map(all.map((item) => [(item.sourceId ?? '').replace(/^manifest:/, 'knowledge:'), item])),
);
