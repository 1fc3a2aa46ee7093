import { ownValue } from '../../base/lookup';
import { priorityScopeEntries } from '../../model/map/tree-queries';
import type { ItemSource } from './item-source';
import type { MapItem } from './map-item';
import { nodeItem } from './node-item';
import { findSystemItem, publicElementItem, publicEntryOf } from './system-items';

/** What was put onto a board, into one of its folders or into a category without lying there. */
export function scopeItems(source: ItemSource, scopeKey: string, shownBoardId = source.board.id): MapItem[] {
  const ids = ownValue(source.root.mainmap?.priorityScopes ?? {}, scopeKey)?.ids ?? [];
  const references = priorityScopeEntries(source.root, scopeKey);
  return [...references.map(({ node, board }) => nodeItem(node, board, shownBoardId)), ...itemsById(source, ids)];
}

/** Parts of the map first, then public entries. Ids of elements are left out. */
export function itemsById(source: ItemSource, ids: readonly string[]): MapItem[] {
  return [
    ...ids.flatMap((id) => findSystemItem(source, id) ?? []),
    ...ids.flatMap((id) => {
      const entry = publicEntryOf(id);
      return entry ? publicElementItem(entry) : [];
    }),
  ];
}

/** Those of `more` whose element or id isn't among the items yet. */
export function newItems(items: readonly MapItem[], more: readonly MapItem[]): readonly MapItem[] {
  const ids = new Set(items.map(({ id }) => id));
  const nodes = new Set(items.map(({ node }) => node));
  return more.filter(({ id, node }) => {
    if (ids.has(id) || (node && nodes.has(node))) return false;
    ids.add(id);
    return true;
  });
}

export const withNewItems = (items: readonly MapItem[], more: readonly MapItem[]): readonly MapItem[] => [
  ...items,
  ...newItems(items, more),
];
