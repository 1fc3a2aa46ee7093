import { ownValue } from '../../base/lookup';
import { refuse } from '../../base/refuse';
import { type BoardTreeEntry, flattenBoardTree } from '../board/tree';
import type { BoardDocument, BoardNode } from '../board/types';
import { type ElementRef, uniqueRefs, validateElementRef } from '../records/element-ref';
import {
  isScopeKey,
  type PriorityScope,
  patchMainmap,
  SCOPE_LIMIT,
  SELECTION_LIMIT,
} from '../records/mainmap-document';
import { findElement } from './element-index';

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

/** The folder of apps can be a member of a category, but not chosen for the map. */
const APPS_FOLDER = '@folder:apps';

function isSelectableItem(id: string): boolean {
  if (id === APPS_FOLDER || id.length > 150) return false;
  return SYSTEM_ITEMS.includes(id) || id.startsWith('@public:') || /^@(folder|module|ruv):[a-z\d-]+$/.test(id);
}

/** Apps and functions of the device belong to it, not to the project. */
function isSelectableElement(root: BoardDocument, ref: ElementRef): boolean {
  const entry = findElement(root, ref);
  const presentation = entry?.node.elementPresentation;
  return !!entry && !presentation?.devicePackage && !presentation?.nativeFunction;
}

function extend(
  { refs, ids }: PriorityScope,
  root: BoardDocument,
  newRefs: readonly ElementRef[],
  newIds: readonly string[],
): PriorityScope {
  const chosen = newRefs.filter((ref) => isSelectableElement(root, ref)).map(validateElementRef);
  return {
    refs: uniqueRefs([...refs, ...chosen]).slice(0, SELECTION_LIMIT),
    ids: [...new Set([...ids, ...newIds.filter(isSelectableItem)])].slice(0, SELECTION_LIMIT),
  };
}

/** Adds elements and items to what is chosen for the map. */
export function selectElements(
  root: BoardDocument,
  refs: readonly ElementRef[],
  ids: readonly string[],
): BoardDocument {
  const { elementRefs = [], elementIds = [] } = root.mainmap ?? {};
  const selection = extend({ refs: elementRefs, ids: elementIds }, root, refs, ids);
  return { ...root, mainmap: patchMainmap(root.mainmap, { elementRefs: selection.refs, elementIds: selection.ids }) };
}

/** Adds elements and items to the ordered members of one category or selection. */
export function addToPriorityScope(
  root: BoardDocument,
  key: string,
  refs: readonly ElementRef[],
  ids: readonly string[] = [],
): BoardDocument {
  const scopes = root.mainmap?.priorityScopes ?? {};
  const current = ownValue(scopes, key);
  if (!isScopeKey(key) || (!current && Object.keys(scopes).length >= SCOPE_LIMIT)) refuse('priority-scope');
  const scope = extend(current ?? { refs: [], ids: [] }, root, refs, ids);
  const takesApps = ids.includes(APPS_FOLDER) && !scope.ids.includes(APPS_FOLDER) && scope.ids.length < SELECTION_LIMIT;
  const members = takesApps ? { ...scope, ids: [...scope.ids, APPS_FOLDER] } : scope;
  return { ...root, mainmap: patchMainmap(root.mainmap, { priorityScopes: { ...scopes, [key]: members } }) };
}

/** What the map shows among the reminders: whatever reminds, aims at something or was simply written down. */
export function noteLikeElements(root: BoardDocument): BoardTreeEntry[] {
  return flattenBoardTree(root).filter(({ node, board }) => node.id !== board.mainmap?.centerId && isNoteLike(node));
}

function isNoteLike(node: BoardNode): boolean {
  if (node.reminderEnabled || node.operation?.type === 'reminder' || node.operation?.type === 'goal') return true;
  const isBound = node.operation || node.officialDefinitionId || node.functionModelId || node.dictra;
  return !isBound && (['note', 'task', 'list'].includes(node.kind) || ['thought', 'goal'].includes(node.ruvKind));
}
