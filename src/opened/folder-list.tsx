import type { BoardDocument } from '../model/board/types';
import { elementEntry } from '../model/edit/element-index';
import { contentsOf, openedItem, withContents } from '../model/order-table/folder-contents';
import type { ElementRef } from '../model/records/element-ref';
import { LongList } from '../ui/pieces/long-list';
import { ElementRow } from '../ui/records/element-row';

interface FolderListProps {
  root: BoardDocument;
  folder: ElementRef;
  onOpen(ref: ElementRef): void;
}

/** The contents of an element, if there are any. */
export function FolderList({ root, folder, onOpen }: FolderListProps) {
  const entry = elementEntry(root, folder);
  const items = entry ? contentsOf(root)(openedItem(root, entry)) : [];
  if (items.length === 0) return null;
  return (
    <LongList className="k-list full" items={items}>
      {(item) => <ElementRow key={item.key} item={withContents(root, item)} onOpen={() => onOpen(item.ref)} />}
    </LongList>
  );
}
