import type { BoardDocument } from '../../../model/board/types';
import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import { elementEntry } from '../../../model/edit/element-index';
import { lineBlocksOf } from '../../../model/editor/editor-line';
import { isForOthers } from '../../../model/map/for-others';
import { openedItem } from '../../../model/order-table/folder-contents';
import { type ElementRef, elementKey } from '../../../model/records/element-ref';
import type { LineBlockLayout } from '../../../model/records/element-relation';
import { functionalRecordOf } from '../../../model/records/functional-workspace';

interface WorkBlock {
  item: ElementTreeItem;
  layout?: LineBlockLayout;
}

type Items = ReadonlyMap<string, ElementTreeItem>;

/** An element of a work. Some that lie in its folder on a table are in no list of elements. */
export function itemAt(root: BoardDocument, items: Items, ref: ElementRef): ElementTreeItem | undefined {
  const entry = elementEntry(root, ref);
  return entry && (items.get(entry.key) ?? openedItem(root, entry));
}

export const blocksOfWork = (root: BoardDocument, items: Items, work: ElementRef): WorkBlock[] =>
  lineBlocksOf(functionalRecordOf(root, work)).flatMap(({ target, layout }) => {
    const item = items.get(elementKey(target));
    return item ? { item, layout } : [];
  });

/**
 * What is printed of a work. On paper nobody can open a folder, so its blocks follow it. `others` are the contents that
 * no line shows, as far as readers of the work get them. Everything is printed once.
 */
export function printedWork(
  root: BoardDocument,
  items: Items,
  work: ElementTreeItem,
): { blocks: WorkBlock[]; others: ElementTreeItem[] } {
  const printed = new Set([work.key]);
  const folders = [work];
  const blocksIn = (folder: ElementTreeItem): WorkBlock[] =>
    blocksOfWork(root, items, folder.ref).flatMap((block) => {
      const { item, layout } = block;
      if (printed.has(item.key)) return [];
      printed.add(item.key);
      // A free block shows its contents itself.
      if (!item.isCategory || layout?.free) return block;
      folders.push(item);
      return [block, ...blocksIn(item)];
    });
  const blocks = blocksIn(work);
  const others = folders
    .flatMap(({ children }) => children)
    .filter(({ key, ref }) => !printed.has(key) && isForOthers(elementEntry(root, ref)!));
  return { blocks, others };
}
