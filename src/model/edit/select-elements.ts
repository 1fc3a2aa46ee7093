import { ownValue } from '../../base/lookup';
import { refuse } from '../../base/refuse';
import { reuseIfEqual, sameJson } from '../../base/reuse-if-equal';
import { type BoardTreeEntry, flattenBoardTree } from '../board/tree';
import type { BoardDocument, BoardNode } from '../board/types';
import { type ElementRef, sameElementRef, uniqueRefs, validateElementRef } from '../records/element-ref';
import { isScopeKey, type PriorityScope, SCOPE_LIMIT, SELECTION_LIMIT } from '../records/map/mainmap-document';
import { type Draft, onRoot } from './edit-root';
import type { Elements } from './element-index';
import { showOnMap } from './hidden-on-map';

const SYSTEM_ITEMS = [
  '@native:messenger',
  '@library',
  '@learning-animals',
  '@profile',
  '@design',
  '@dictra',
  '@korvo-messenger',
  '@settings',
  '@contacts',
];

/** The apps folder can be a member of a category, but can't be selected for the map. */
const APPS_FOLDER = '@folder:apps';

function isSelectableItem(id: string): boolean {
  if (id === APPS_FOLDER || id.length > 150) return false;
  return SYSTEM_ITEMS.includes(id) || id.startsWith('@public:') || /^@(folder|module|ruv):[a-z\d-]+$/.test(id);
}

/** Apps and functions of the device aren't part of the project. */
function isSelectableElement(elements: Elements, ref: ElementRef): boolean {
  const entry = elements.find(ref);
  const presentation = entry?.node.elementPresentation;
  return !!entry && !presentation?.devicePackage && !presentation?.nativeFunction;
}

function extended(
  elements: Elements,
  { refs, ids }: PriorityScope,
  newRefs: readonly ElementRef[],
  newIds: readonly string[],
): PriorityScope {
  const chosen = newRefs.filter((ref) => isSelectableElement(elements, ref)).map(validateElementRef);
  return {
    refs: reuseIfEqual(refs, uniqueRefs([...refs, ...chosen]).slice(0, SELECTION_LIMIT)),
    ids: reuseIfEqual(ids, [...new Set([...ids, ...newIds.filter(isSelectableItem)])].slice(0, SELECTION_LIMIT)),
  };
}

/** Adds elements and items to the map's selection. */
export function chooseForMap(draft: Draft, refs: readonly ElementRef[], ids: readonly string[]): void {
  const { elementRefs = [], elementIds = [] } = draft.tree.mainmap ?? {};
  const chosen = extended(draft, { refs: elementRefs, ids: elementIds }, refs, ids);
  draft.changeMainmap({ elementRefs: chosen.refs, elementIds: chosen.ids });
}

export const selectElements = onRoot(chooseForMap);

/** Removes elements and items from the map's selection. Elements of the root may be selected by id alone. */
export function unchooseForMap(draft: Draft, refs: readonly ElementRef[], ids: readonly string[]): void {
  const { elementRefs, elementIds } = draft.tree.mainmap ?? {};
  const gone = new Set([
    ...ids,
    ...refs.filter(({ boardId }) => boardId === draft.tree.id).map(({ nodeId }) => nodeId),
  ]);
  draft.changeMainmap({
    elementRefs:
      elementRefs &&
      reuseIfEqual(
        elementRefs,
        elementRefs.filter((ref) => !refs.some((other) => sameElementRef(ref, other))),
      ),
    elementIds:
      elementIds &&
      reuseIfEqual(
        elementIds,
        elementIds.filter((id) => !gone.has(id)),
      ),
  });
}

/** Adds elements and items to the sorted members of a category or selection. On the map of a board they show again. */
export function addToScope(draft: Draft, key: string, refs: readonly ElementRef[], ids: readonly string[] = []): void {
  const scopes = draft.tree.mainmap?.priorityScopes ?? {};
  const current = ownValue(scopes, key);
  if (!isScopeKey(key) || (!current && Object.keys(scopes).length >= SCOPE_LIMIT)) refuse('priority-scope');
  const scope = extended(draft, current ?? { refs: [], ids: [] }, refs, ids);
  const takesApps = ids.includes(APPS_FOLDER) && !scope.ids.includes(APPS_FOLDER) && scope.ids.length < SELECTION_LIMIT;
  const members = takesApps ? { ...scope, ids: [...scope.ids, APPS_FOLDER] } : scope;
  if (!sameJson(current, members)) draft.changeMainmap({ priorityScopes: { ...scopes, [key]: members } });
  showOnMap(draft, key, [...ids, ...refs.flatMap(({ boardId, nodeId }) => (boardId === key ? nodeId : []))]);
}

export const addToPriorityScope = onRoot(addToScope);

/** Elements listed among the map's reminders: those with a reminder or goal, and plain notes. */
export function noteLikeElements(root: BoardDocument): BoardTreeEntry[] {
  return flattenBoardTree(root).filter(({ node, board }) => node.id !== board.mainmap?.centerId && isNoteLike(node));
}

function isNoteLike(node: BoardNode): boolean {
  if (node.reminderEnabled || node.operation?.type === 'reminder' || node.operation?.type === 'goal') return true;
  const isBound = node.operation || node.officialDefinitionId || node.functionModelId || node.dictra;
  return !isBound && (['note', 'task', 'list'].includes(node.kind) || ['thought', 'goal'].includes(node.ruvKind));
}
