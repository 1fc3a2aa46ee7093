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
import { isExcludedFromStandardOrders } from '../standard-orders/standard-orders';
import { folderViewOf } from './folders';

/**
 * What lies in an element for whoever opens it: the blocks of its line first, then what was filed in it, put into its
 * folder on a table or laid on its own board.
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
    const { key } = item;
    const before = known.get(key);
    if (before) return before;
    // Damaged files may have folders that hold each other.
    known.set(key, []);
    const entry = entries.get(key);
    const refs = entry ? heldBy(root, entry) : { line: [], others: [] };
    const filed = item.isCategory ? intakeOrderEntries(root, key) : item.children;
    const all = [...refs.line.map(itemAt), ...filed, ...refs.others.map(itemAt)];
    const found = [...new Map(all.flatMap((content) => (content ? [[content.key, content]] : []))).values()];
    known.set(key, found);
    return found;
  };
  return contents;
});

function heldBy(root: BoardDocument, entry: ElementEntry): Record<'line' | 'others', readonly ElementRef[]> {
  const { ref, record } = entry;
  const { relations = [] } = record.element ?? {};
  const { members } = folderViewOf(record, record.orderFolder?.work ?? null);
  const onBoard = boardBehind(entry) ? projectMemberEntries(root, ref) : [];
  return {
    line: relations.flatMap(({ source, target }) => (source === EDITOR_LINE_SOURCE && target ? target : [])),
    others: [...members, ...onBoard.filter((other) => !isExcludedFromStandardOrders(other)).map((other) => other.ref)],
  };
}

/** Folders of a table aren't part of the collection, and have no children of their own. */
function loneFolderItem(root: BoardDocument, entry: ElementEntry, contents: ContentsOf): ElementTreeItem {
  const item = loneItem(root, entry);
  return entry.record.orderFolder ? { ...item, isCategory: true, children: contents(item) } : item;
}

/** An element that may be missing in the collection, with what lies in it. */
export const openedItem = (root: BoardDocument, entry: ElementEntry): ElementTreeItem =>
  treeItems(buildCollectionTree(root)).get(entry.key) ?? loneFolderItem(root, entry, contentsOf(root));
