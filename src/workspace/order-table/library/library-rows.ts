import type { LibraryMaterial } from '../../../content/vocabulary/element-vocabulary';
import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import type { OrderBoardView } from '../../../model/order-table/order-board';
import type { ElementKey } from '../../../model/records/element-ref';

export interface LibraryRow {
  item: ElementTreeItem;
  /** The contents in this drawer. Rows with contents expand in place. */
  contents: readonly ElementTreeItem[];
}

/** The rows of a drawer, where the newest come first after those with contents, or of an expanded row in it. */
export function libraryRows(
  { inlets, table }: Pick<OrderBoardView, 'inlets' | 'table'>,
  material: LibraryMaterial,
  container?: ElementKey,
): readonly LibraryRow[] {
  const inDrawer = new Map(inlets[material].map((item) => [item.key, item]));
  const contentsOf = ({ key, children }: ElementTreeItem) =>
    children.flatMap((child) => (child.key === key ? [] : (inDrawer.get(child.key) ?? [])));
  const opened = container === undefined ? undefined : table.rows.get(container)?.item;
  const items = opened ? contentsOf(opened) : topItems([...inDrawer.values()], contentsOf);
  const rows = items.map((item) => ({ item, contents: contentsOf(item) }));
  const isContainer = ({ contents }: LibraryRow) => contents.length > 0;
  const others = rows.filter((row) => !isContainer(row));
  return [...rows.filter(isContainer), ...(opened ? others : others.toReversed())];
}

/** Items without a parent, and one of each cycle. */
function topItems(
  items: readonly ElementTreeItem[],
  contentsOf: (item: ElementTreeItem) => readonly ElementTreeItem[],
): ElementTreeItem[] {
  const held = new Set(items.flatMap(contentsOf));
  const top = new Set<ElementTreeItem>();
  const reached = new Set<ElementTreeItem>();
  for (const item of [...items.filter((free) => !held.has(free)), ...held]) {
    if (reached.has(item)) continue;
    top.add(item);
    const found = new Set([item]);
    // The loop also visits items that are added during it.
    for (const next of found) {
      reached.add(next);
      for (const child of contentsOf(next)) if (!reached.has(child)) found.add(child);
    }
  }
  return items.filter((item) => top.has(item));
}
