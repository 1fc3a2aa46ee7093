import { memoizeWeak } from '../../base/memoize';
import { EDITOR_LINE_SOURCE } from '../../content/vocabulary/element-provenance';
import type { BoardDocument } from '../board/types';
import { projectMemberEntries } from '../categories/project-orders';
import { buildCollectionTree, loneItem, treeItems } from '../collection/element-tree';
import type { ElementTreeItem } from '../collection/element-tree-item';
import { intakeOrderEntries } from '../collection/intake-orders';
import type { ContentsOf } from '../collection/shelf-rows';
import { type ElementEntry, entriesByKey } from '../edit/element-index';
import { boardBehind } from '../edit/naming';
import { isPutAway } from '../element/marks';
import { type ElementKey, type ElementRef, elementKey } from '../records/element-ref';
import { functionalRecordOf } from '../records/functional-workspace';
import { isExcludedFromStandardOrders } from '../standard-orders/standard-orders';
import { folderViewOf } from './folders';

/** What was filed in an element, as lists of the collection show it: the blocks of its line first. */
export const filedIn = memoizeWeak((root: BoardDocument): ContentsOf => {
  const items = treeItems(buildCollectionTree(root));
  const known = new Map<ElementTreeItem, readonly ElementTreeItem[]>();
  return (item) => {
    const before = known.get(item);
    if (before) return before;
    const relations = functionalRecordOf(root, item.ref).element?.relations ?? [];
    const line = relations.flatMap(({ source, target }) =>
      source === EDITOR_LINE_SOURCE && target ? (items.get(elementKey(target)) ?? []) : [],
    );
    const found = unique([...line, ...(item.isCategory ? intakeOrderEntries(root, item.key) : item.children)]);
    known.set(item, found);
    return found;
  };
});

/**
 * What lies in an element for whoever opens it: also what was put into its folder on a table or laid on its own board.
 * Most of that has a place of its own in the collection, too.
 */
export const contentsOf = memoizeWeak((root: BoardDocument): ContentsOf => {
  const items = treeItems(buildCollectionTree(root));
  const entries = entriesByKey(root);
  const known = new Map<ElementKey, readonly ElementTreeItem[]>();
  const itemAt = (ref: ElementRef): ElementTreeItem | undefined => {
    const key = elementKey(ref);
    const entry = entries.get(key);
    return items.get(key) ?? (entry && !isPutAway(entry) ? loneFolderItem(root, entry, contents) : undefined);
  };
  const contents: ContentsOf = (item) => {
    const before = known.get(item.key);
    if (before) return before;
    // Damaged files may have folders that hold each other.
    known.set(item.key, []);
    const entry = entries.get(item.key);
    const others = entry ? heldBy(root, entry).flatMap((ref) => itemAt(ref) ?? []) : [];
    const found = unique([...filedIn(root)(item), ...others]);
    known.set(item.key, found);
    return found;
  };
  return contents;
});

const unique = (items: readonly ElementTreeItem[]): readonly ElementTreeItem[] => [
  ...new Map(items.map((item) => [item.key, item])).values(),
];

function heldBy(root: BoardDocument, entry: ElementEntry): readonly ElementRef[] {
  const { ref, record } = entry;
  const { members } = folderViewOf(record, record.orderFolder?.work ?? null);
  const onBoard = boardBehind(entry) ? projectMemberEntries(root, ref) : [];
  return [...members, ...onBoard.filter((other) => !isExcludedFromStandardOrders(other)).map((other) => other.ref)];
}

/** Folders of a table aren't part of the collection, and have no children of their own. */
function loneFolderItem(root: BoardDocument, entry: ElementEntry, contents: ContentsOf): ElementTreeItem {
  const item = loneItem(root, entry);
  return entry.record.orderFolder ? { ...item, isCategory: true, children: contents(item) } : item;
}

/** An element that may be missing in the collection, with what lies in it. */
export const openedItem = (root: BoardDocument, entry: ElementEntry): ElementTreeItem =>
  treeItems(buildCollectionTree(root)).get(entry.key) ?? loneFolderItem(root, entry, contentsOf(root));

/** An element for a row that says how much lies in it: what lies on the board of an order isn't among its children. */
export const withContents = (root: BoardDocument, item: ElementTreeItem): ElementTreeItem => ({
  ...item,
  children: contentsOf(root)(item),
});
