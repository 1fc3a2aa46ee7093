import type { Locale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { memoizeWeak } from '../../base/memoize';
import { foldText } from '../../base/text';
import type { BoardDocument } from '../../model/board/types';
import type { CatalogueHit } from '../../model/catalogue/catalogue-hit';
import { buildCollectionTree, type ElementTree, treeItems } from '../../model/collection/element-tree';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { matchesSearch } from '../../model/collection/matches-search';
import { type ElementEntry, elementEntries } from '../../model/edit/element-index';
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
  const words = foldText(query).split(/\s+/);
  const holdsWords = (text: string) => words.every((word) => text.includes(word));
  const found = elementEntries(root).flatMap((entry) => {
    const { key, ref, node, record } = entry;
    const item = items.get(key);
    if (!item && !record.orderFolder) return [];
    // The rules of the language matter too: Turkish tells two kinds of i apart.
    if (!holdsWords(searchText(entry)) && !matchesSearch(node, query, locale)) return [];
    return item ?? folderItem(root, ref);
  });
  const isNamed = ({ title }: ElementTreeItem) => holdsWords(foldText(title));
  const taken = hits.flatMap(({ id }) => takenHits(tree).get(id) ?? []);
  return [...new Set([...found.filter(isNamed), ...found, ...taken])];
}

/** Everything that was written on an element or read from its file, folded. */
const searchText = memoizeWeak(({ board, node, record }: ElementEntry): string => {
  const { text, body, tags, source, word, assetId } = node;
  const file = ownValue(board.assets, assetId)?.name;
  const content = record.element?.extractedText;
  return foldText([text, body, tags, source, word?.meaning, word?.aliases, file, content].join(' '));
});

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
