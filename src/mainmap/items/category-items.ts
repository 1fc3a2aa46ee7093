import { categoryMembers } from '../../model/categories/category-members';
import { listCategories } from '../../model/categories/category-strip';
import { isFramePortal } from '../../model/map/order-frames';
import type { MapLevel } from '../state/map-state';
import type { ItemSource } from './item-source';
import type { MapItem } from './map-item';
import { isExampleLearningNode, nodeItem } from './node-item';
import { type Candidate, cellInRows } from './place-items';
import { scopeItems } from './scope-items';
import { findSystemItem, profileItem } from './system-items';

/** The tiles of one category of the root board, as the tutorial shows them. */
export function categoryItems(source: ItemSource, level: MapLevel, categoryId: string): Candidate[] {
  const { root, locale } = source;
  const category = listCategories(root, true, locale).find(({ id }) => id === categoryId);
  if (!category) return [];
  const { kind, standardKey, title, motif } = category;
  const members = membersOf(source, categoryId, kind === 'home');
  const others = level === 0 ? scopeItems(source, categoryId) : [];
  if (standardKey) {
    const tool = { id: `@standard-tool:${standardKey}`, title, motif, standardOrderKey: standardKey };
    return inRows([tool, ...members], 1);
  }
  if (kind === 'home') return inRows([profileItem(source, root), ...members, ...others], 1);
  const people = kind === 'social' ? ['@contacts', ...(level === 0 ? ['@native:messenger'] : [])] : [];
  return uniqueItems([...people.flatMap((id) => findSystemItem(source, id) ?? []), ...members, ...others]).map(
    (item, index) => ({ item, slot: cellInRows(index, 0) }),
  );
}

function membersOf({ root, board }: ItemSource, categoryId: string, isHome: boolean): MapItem[] {
  const profileId = root.mainmap?.profileElementId;
  const own = root.nodes.filter((node) => !isFramePortal(node) && node.id !== profileId);
  const entries = isHome ? own.map((node) => ({ node, board: root })) : categoryMembers(root, categoryId);
  return entries
    .filter((entry) => !isExampleLearningNode(entry.node, entry.board.id))
    .map((entry) => nodeItem(entry.node, entry.board, board.id));
}

/** The first in the middle, the others in rows below it. */
function inRows(items: readonly MapItem[], firstRow: number): Candidate[] {
  return uniqueItems(items).map((item, index) => ({
    item,
    slot: index === 0 ? { col: 0, row: 0 } : cellInRows(index - 1, firstRow),
  }));
}

const uniqueItems = (items: readonly MapItem[]): MapItem[] => [
  ...new Map(items.map((item) => [item.id, item])).values(),
];
