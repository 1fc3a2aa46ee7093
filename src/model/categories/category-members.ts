import { ownValue } from '../../base/lookup';
import { refuse } from '../../base/refuse';
import { findBoard } from '../board/board-path';
import { type BoardTreeEntry, flattenBoardTree } from '../board/tree';
import type { BoardDocument } from '../board/types';
import { type Draft, onRoot } from '../edit/edit-root';
import { addToScope } from '../edit/select-elements';
import { rootEntries } from '../edit/storage-boards';
import { archive } from '../element/marks';
import { priorityScopeEntries, selectedElementEntries } from '../map/tree-queries';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import { membersOfStandardOrder } from '../standard-orders/standard-orders';
import { type CategoryStripEntry, listCategories } from './category-strip';

const findCategory = (root: BoardDocument, id: string): CategoryStripEntry | undefined =>
  listCategories(root, true).find((category) => category.id === id);

/** The elements of a category: those on its board, and those that were added to it. */
export function categoryMembers(root: BoardDocument, categoryId: string): readonly BoardTreeEntry[] {
  const category = findCategory(root, categoryId);
  if (!category) return [];
  if (category.standardKey) return membersOfStandardOrder(root, category.standardKey);
  const chosen = category.kind === 'home' ? selectedElementEntries(root) : [];
  // Entries are cached per root, so equal elements are the same object in all of these lists.
  return [...new Set([...entriesOnBoard(root, category), ...priorityScopeEntries(root, categoryId), ...chosen])];
}

function entriesOnBoard(root: BoardDocument, { kind, boardId }: CategoryStripEntry): readonly BoardTreeEntry[] {
  const board = boardId === undefined ? undefined : findBoard(root, boardId);
  const entries = kind === 'home' ? rootEntries(root) : flattenBoardTree(root).filter((entry) => entry.board === board);
  return entries.filter(({ node }) => node.id !== board?.mainmap?.profileElementId);
}

/** Ids of the items that were added to a category. */
export function categoryItemIds(root: BoardDocument, categoryId: string): readonly string[] {
  return ownValue(root.mainmap?.priorityScopes ?? {}, categoryId)?.ids ?? [];
}

/** Adds elements and items to a category. Archived elements are restored. */
export function putIntoCategory(
  draft: Draft,
  categoryId: string,
  refs: readonly ElementRef[],
  itemIds: readonly string[] = [],
): void {
  if (!findCategory(draft.root, categoryId)) refuse('category-destination');
  addToScope(draft, categoryId, refs, itemIds);
  for (const ref of refs) if (draft.find(ref)) archive(draft, ref, false);
}

export const addToCategory = onRoot(putIntoCategory);

/** Removes an element or item from a category or selection. */
export function takeFromScope(draft: Draft, key: string, member: ElementRef | string): void {
  const scopes = draft.tree.mainmap?.priorityScopes ?? {};
  const scope = ownValue(scopes, key);
  if (!scope) return;
  const refs = scope.refs.filter((ref) => typeof member === 'string' || !sameElementRef(ref, member));
  const ids = scope.ids.filter((id) => id !== member);
  if (refs.length + ids.length < scope.refs.length + scope.ids.length) {
    draft.changeMainmap({ priorityScopes: { ...scopes, [key]: { refs, ids } } });
  }
}

export const removeFromPriorityScope = onRoot(takeFromScope);
