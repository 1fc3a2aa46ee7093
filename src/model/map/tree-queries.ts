import { addDays, localDateOf } from '../../base/dates';
import { ownValue } from '../../base/lookup';
import { type BoardTreeEntry, flattenBoardTree } from '../board/tree';
import type { BoardDocument } from '../board/types';
import { elementEntries } from '../edit/element-index';
import { isPendingIn } from '../element/archived-orders';
import { type DatedEntry, elementBeginsAt, elementDueAt, entryOn } from '../element/due';
import type { ElementRef } from '../records/element-ref';

/** What is still to come, the next one first. A day ends at midnight. */
export function upcomingDatedEntries(root: BoardDocument, now = Date.now()): DatedEntry[] {
  const today = localDateOf(now);
  const isComing = (entry: DatedEntry) => elementDueAt(entry.node) >= now;
  return elementEntries(root)
    .filter((entry) => isPendingIn(root, entry))
    .map((entry) => {
      const current = entryOn(today, entry);
      // In the evening, what repeats may be over for today.
      return isComing(current) ? current : entryOn(addDays(today, 1), entry);
    })
    .filter(isComing)
    .sort((one, other) => elementBeginsAt(one.node) - elementBeginsAt(other.node));
}

/** All elements selected for the map. */
export function selectedElementEntries(root: BoardDocument): BoardTreeEntry[] {
  const { elementIds = [], elementRefs = [] } = root.mainmap ?? {};
  const isChosen = isAmong([...elementIds.map((nodeId) => ({ boardId: root.id, nodeId })), ...elementRefs]);
  return flattenBoardTree(root).filter((entry) => {
    const { devicePackage, nativeFunction } = entry.node.elementPresentation ?? {};
    return !devicePackage && !nativeFunction && isChosen(entry);
  });
}

/** The members of a category or selection in tree order. */
export function priorityScopeEntries(root: BoardDocument, scopeKey: string): BoardTreeEntry[] {
  const refs = ownValue(root.mainmap?.priorityScopes ?? {}, scopeKey)?.refs;
  return refs ? flattenBoardTree(root).filter(isAmong(refs)) : [];
}

function isAmong(refs: readonly ElementRef[]): (entry: BoardTreeEntry) => boolean {
  const boards = new Map<string, Set<string>>();
  for (const { boardId, nodeId } of refs) boards.set(boardId, (boards.get(boardId) ?? new Set()).add(nodeId));
  return ({ node, board }) => boards.get(board.id)?.has(node.id) ?? false;
}
