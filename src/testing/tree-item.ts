import type { ElementTreeItem } from '../model/collection/element-tree-item';
import { elementKey } from '../model/records/element-ref';
import { element } from './boards';

/** A text element with the title as its id. */
export function treeItem(title: string, fields: Partial<ElementTreeItem> = {}): ElementTreeItem {
  const ref = { boardId: 'root', nodeId: title };
  return {
    node: element(title),
    ref,
    key: elementKey(ref),
    title,
    quote: '',
    kind: 'text',
    keywords: [],
    isBib: false,
    isMapline: false,
    isCategory: false,
    favorite: false,
    isArchived: false,
    isDone: false,
    isPaid: false,
    times: [],
    timing: { recurrence: 'none' },
    children: [],
    ...fields,
  };
}
