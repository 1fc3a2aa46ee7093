import { refuse } from '../../base/refuse';
import { findBoard } from '../board/board-path';
import type { BoardTreeEntry } from '../board/tree';
import type { BoardDocument } from '../board/types';
import { onRoot } from '../edit/edit-root';
import { boardEntries, type ElementEntry, entriesByKey, findElement } from '../edit/element-index';
import { addToScope } from '../edit/select-elements';
import { isArchived } from '../element/marks';
import { priorityScopeEntries } from '../map/tree-queries';
import { type ElementRef, elementKey, sameElementRef } from '../records/element-ref';
import { createInOrder } from '../standard-orders/standard-elements';
import { takeFromScope } from './category-members';

// A project is an element with a sub-board. What belongs to it lies on that board, or was linked to it: the links are
// the priority scope with the board's id.

/** A project with the board that it opens. */
export function projectOrderOf(
  root: BoardDocument,
  project: ElementRef,
): { entry: BoardTreeEntry; child: BoardDocument } {
  const entry = findElement(root, project);
  const child = entry?.board.maps?.find(({ id }) => id === entry.node.submapId);
  return entry && child ? { entry, child } : refuse('project-order-missing');
}

/** Everything that belongs to a project: first what lies on its board, then what was linked. */
export function projectMemberEntries(root: BoardDocument, project: ElementRef): readonly ElementEntry[] {
  const { child } = projectOrderOf(root, project);
  const own = boardEntries(root, findBoard(root, child.id)!);
  const known = entriesByKey(root);
  const linked = priorityScopeEntries(root, child.id).map(
    ({ node, board }) => known.get(elementKey({ boardId: board.id, nodeId: node.id }))!,
  );
  return [...new Set([...own, ...linked])].filter((entry) => !isArchived(entry));
}

export const addToProjectOrder = onRoot((draft, project: ElementRef, element: ElementRef) => {
  const { child } = projectOrderOf(draft.tree, project);
  if (sameElementRef(project, element)) refuse('project-self-reference');
  if (!draft.find(element)) refuse('project-element-missing');
  addToScope(draft, child.id, [element]);
});

/** Creates a task, which is also a member of the project. */
export const addProjectTask = onRoot((draft, project: ElementRef, title: string) => {
  const { child } = projectOrderOf(draft.tree, project);
  addToScope(draft, child.id, [createInOrder(draft, 'tasks', { text: title })]);
});

/** Removes a link. What lies on the project's own board stays there. */
export const removeFromProjectOrder = onRoot((draft, project: ElementRef, member: ElementRef) => {
  const { child } = projectOrderOf(draft.tree, project);
  if (member.boardId !== child.id) takeFromScope(draft, child.id, member);
});
