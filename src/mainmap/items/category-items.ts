/*
 * Works out which tiles belong to a category of the root board and where each would like to stand.
 * `itemsOfCategory` joins the category's members with system, filed and public items into one list
 * per plane; `pairedCategoryItems` picks the plane and adds a wished cell. The order within a list
 * matters, since the first tile of a home or standard category becomes the middle one. The wished
 * cells are not final: `levelItems` prefers stored ones.
 */
import type { BoardTreeEntry } from '../../model/board/tree';
import type { BoardDocument } from '../../model/board/types';
import { MAGAZINE_ITEM } from '../../model/catalogue-import/keep-magazine';
import { categoryMembers } from '../../model/categories/category-members';
import { type CategoryStripEntry, listCategories } from '../../model/categories/category-strip';
import { isFramePortal } from '../../model/map/order-frames';
import { isMagazineSource } from '../../model/pictures/magazine';
import { projectMap } from '../../model/public-map/project-map';
import { MIDDLE_CELL } from '../../model/records/grid-cell';
import type { MapLevel } from '../state/map-state';
import type { ItemSource } from './item-source';
import type { MapItem } from './map-item';
import { isExampleLearningNode, nodeItem } from './node-item';
import { type Candidate, cellInRows } from './place-items';
import { scopeItems } from './scope-items';
import { standardToolItem } from './standard-tools';
import { findSystemItem, profileItem, publicElementItem } from './system-items';

/** The tiles of one category of the root board, as the tutorial shows them. */
export function pairedCategoryItems(source: ItemSource, level: MapLevel, categoryId: string): Candidate[] {
  const category = listCategories(source.root, true, source.locale).find(({ id }) => id === categoryId);
  if (!category) return [];
  const items = itemsOfCategory(source, category)[level];
  const hasHead = category.kind === 'home' || category.kind === 'standard';
  // The head takes the middle and the rest count from zero again: index 1 becomes `cellInRows(0,
  // 1)`. Without a head, index 1 stays `cellInRows(1, 0)`.
  return items.map((item, index) => ({
    item,
    slot: !hasHead ? cellInRows(index, 0) : index === 0 ? MIDDLE_CELL : cellInRows(index - 1, 1),
  }));
}

/** What a category shows on each plane. */
export function itemsOfCategory(
  source: ItemSource,
  { id, kind, standardKey, title, motif }: CategoryStripEntry,
): Readonly<Record<MapLevel, readonly MapItem[]>> {
  const { practice, root } = source;
  const members = membersOf(source, id, kind === 'home');
  // Standard categories return here, before `scopeItems` is asked, so filed items are not added to
  // them.
  if (standardKey) {
    const tool = standardToolItem({ key: standardKey, title, motif });
    const items = uniqueItems([tool, ...members]);
    const isKnowledge = standardKey === 'knowledge' && !practice;
    return { 0: items, 2: isKnowledge ? uniqueItems([...items, ...publicItems(members)]) : items };
  }
  const filed = scopeItems(source, id);
  if (kind === 'home') {
    const me = profileItem(source, root);
    // `me` has to stay in front, because `pairedCategoryItems` puts index 0 of a home category in
    // the middle.
    return { 0: uniqueItems([me, ...members, ...filed]), 2: practice ? uniqueItems([me, ...members]) : [me] };
  }
  const contacts = kind === 'social' ? systemItemsOf(source, '@contacts') : [];
  const people = kind === 'social' ? [...contacts, ...systemItemsOf(source, '@native:messenger')] : [];
  // Plane 2 goes without the messenger. The empty list tells `publicItems` that no member is a
  // magazine, so the public one stays in.
  return {
    0: uniqueItems([...people, ...members, ...filed]),
    2: uniqueItems([...contacts, ...(practice ? members : publicItems([]))]),
  };
}

const systemItemsOf = (source: ItemSource, id: string): MapItem[] => {
  const item = findSystemItem(source, id);
  return item ? [item] : [];
};

/** The maker's own things. The magazine shows once, as the element that a person has made of it. */
function publicItems(members: readonly MapItem[]): MapItem[] {
  const hasMagazine = members.some(({ node }) => node && isMagazineSource(node.source, node.url));
  return projectMap()
    .map(publicElementItem)
    .filter(({ id }) => !hasMagazine || id !== MAGAZINE_ITEM);
}

function membersOf({ root, board, practice }: ItemSource, categoryId: string, isHome: boolean): MapItem[] {
  const entries = isHome && practice ? practiceEntries(root) : categoryMembers(root, categoryId);
  return entries
    .filter((entry) => !isExampleLearningNode(entry.node, entry.board.id))
    .map((entry) => nodeItem(entry.node, entry.board, board.id));
}

function practiceEntries(root: BoardDocument): Pick<BoardTreeEntry, 'node' | 'board'>[] {
  const profileId = root.mainmap?.profileElementId;
  // The profile element is left out because `itemsOfCategory` adds `profileItem` itself.
  const own = root.nodes.filter((node) => !isFramePortal(node) && node.id !== profileId);
  return own.map((node) => ({ node, board: root }));
}

/**
 * For a repeated id, a Map keeps the place of the first and the value of the last: a, b, a gives
 * the second a, then b.
 */
const uniqueItems = (items: readonly MapItem[]): MapItem[] => [
  ...new Map(items.map((item) => [item.id, item])).values(),
];
