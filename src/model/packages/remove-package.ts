import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { withAllCards } from '../board/order-cards';
import type { BoardDocument } from '../board/types';
import { collectionRemovalMode } from '../edit/collection-state';
import { editRoot } from '../edit/edit-root';
import { elementEntries } from '../edit/element-index';
import { removableElements, removeNodesEverywhere } from '../edit/removing/remove-nodes';
import { updateRecord } from '../edit/update-record';
import { type ElementKey, type ElementRef, elementKey, parseElementKey } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import { type FunctionalWorkspace, functionalRecordOf } from '../records/functional-workspace';
import { mapEntries, mapTable } from '../records/map/map-references';
import { planUninstall, type UninstallPlan } from './uninstall-plan';

export type RemovalMode = ReturnType<typeof collectionRemovalMode>;

/** Removes an element from the collection in the given way, if that still applies to it; an order with all its cards. */
export function changeCollection(
  root: BoardDocument,
  ref: ElementRef,
  mode: RemovalMode,
  keep: readonly ElementKey[] = [],
): BoardDocument {
  if (mode !== collectionRemovalMode(functionalRecordOf(root, ref))) refuse('collection-changed');
  if (mode === 'uninstall') return removePackage(root, ref, keep);
  return editRoot(root, (draft) => {
    for (const card of withAllCards(draft.tree, [ref]))
      updateRecord(draft, card, { collectionState: 'personal-hidden' });
  }).root;
}

/** Deletes the elements of a package, except for those still needed and PDFs that the person keeps. */
export function removePackage(root: BoardDocument, ref: ElementRef, keep: readonly ElementKey[] = []): BoardDocument {
  const plan = planUninstall(root, ref);
  const permitted = new Set(plan.permitted.map(({ key }) => key));
  const kept = new Set(keep);
  if (keep.some((key) => !permitted.has(key))) refuse('pdf-retention');

  const removed = new Set([...plan.exclusive].filter((key) => !kept.has(key)));
  const refs = removableElements(root, [...[...removed].map(parseElementKey), ...foldersOfTables(root, removed)]);
  return editRoot(root, (draft) => {
    draft.replaceRoot(removeNodesEverywhere(root, refs));
    const workspace = draft.tree.mainmap?.functionalWorkspace;
    if (!workspace) return;
    const { records } = detachWorkspaceRecords(workspace, lostConcepts(plan, removed), plan.key, kept);
    for (const [key, record] of Object.entries(records)) draft.records.set(parseElementKey(key), record);
  }).root;
}

/** Folders on the table of a removed work are removed too. Their contents stay. */
function foldersOfTables(root: BoardDocument, works: ReadonlySet<ElementKey>): ElementRef[] {
  return elementEntries(root).flatMap(({ ref, record: { orderFolder } }) =>
    orderFolder?.work && works.has(elementKey(orderFolder.work)) ? ref : [],
  );
}

/** Catalogue entries without any remaining element. */
function lostConcepts({ members }: UninstallPlan, removed: ReadonlySet<ElementKey>): ReadonlySet<string> {
  const idsOf = (isMeant: (key: ElementKey) => boolean) =>
    [...members.values()].flatMap(({ key, sourceId }) => (sourceId && isMeant(key) ? sourceId : []));
  const left = new Set(idsOf((key) => !removed.has(key)));
  return new Set(idsOf((key) => removed.has(key)).filter((id) => !left.has(id)));
}

/**
 * Updates remaining records: the package itself if it had to stay, kept files, and relations to catalogue entries
 * without an element. References to removed elements are gone already.
 */
export function detachWorkspaceRecords(
  workspace: FunctionalWorkspace,
  lostConcepts: ReadonlySet<string>,
  packageKey: ElementKey,
  kept: ReadonlySet<ElementKey>,
): FunctionalWorkspace {
  const stateOf = (key: ElementKey): Partial<FunctionalRecord> => {
    if (kept.has(key)) return { collectionState: 'installed', packageParent: null };
    return key === packageKey ? { collectionState: 'detached' } : {};
  };
  const records = mapTable(workspace.records, (key, record) => {
    const { element } = record;
    const relations =
      element?.relations &&
      mapEntries(element.relations, (relation) =>
        relation.conceptId !== undefined && lostConcepts.has(relation.conceptId) ? null : relation,
      );
    return [key, patched(record, { ...stateOf(key), element: element && patched(element, { relations }) })];
  });
  return patched(workspace, { records });
}
