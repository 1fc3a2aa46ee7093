/*
 * Takes a member out of a folder and can put it back later. Detaching returns the changed project
 * with a record of the state before and after the step. The undo first compares the "after" part
 * with the present project and applies the "before" part only if they agree. Since the record
 * holds references and single values instead of a whole project, edits made elsewhere in the
 * meantime survive the undo.
 */
import { sameJson } from '../../base/reuse-if-equal';
import type { BoardDocument } from '../board/types';
import { editRoot } from '../edit/edit-root';
import { type ElementRef, elementKey, sameElementRef } from '../records/element-ref';
import { functionalRecordOf } from '../records/functional-workspace';
import type { OrderPlacement } from '../records/map/order-placement';
import type { FolderPoint } from './fill-folders';
import { writeFolderView } from './folder-views';
import { folderMemberKeys, folderReaches, folderViewOf } from './folders';
import { buildOrderBoard } from './order-board';
import { buildOrderRows } from './order-rows';
import { freePointFor, layOnTable, tablePlacementOf, takeOffTable } from './placements';
import { type OrderTableWork, replaceTablePlacement } from './table-placement';

/** The former place of a member that was removed from its folder. */
export interface FolderUndoRecord {
  /** The project's id. */
  board: string;
  work: OrderTableWork;
  folder: ElementRef;
  member: ElementRef;
  /** Its index among added members; -1 when it is a member by rule. */
  index: number;
  /**
   * Whether the folder already excluded the member before it was removed.
   */
  excluded: boolean;
  /**
   * The same after the removal. The undo requires this state.
   */
  afterExcluded: boolean;
  /**
   * The placement on the table, before and after the removal. Undefined if there was none.
   */
  before?: OrderPlacement;
  after?: OrderPlacement;
  /**
   * The position inside the folder, if the member had one.
   */
  point?: FolderPoint;
}

/** Removes a member from a folder, either onto the table or off it. */
export function detachFromOrderFolder(
  root: BoardDocument,
  work: OrderTableWork,
  folder: ElementRef,
  member: ElementRef,
  mode: 'detach' | 'delete',
): { root: BoardDocument; undo: FolderUndoRecord | null } {
  const key = elementKey(member);
  const row = buildOrderRows(root, folder).rows.get(elementKey(folder));
  // These keys also contain members by rule, which aren't in the stored list.
  if (!row || !folderMemberKeys(row, work).includes(key)) return { root, undo: null };

  const isMember = (ref: ElementRef) => sameElementRef(ref, member);
  const view = folderViewOf(row.record, work);
  const excluded = view.excluded.some(isMember);
  // A child of the folder would still be shown after leaving the stored members, so it has to be
  // excluded as well. For a seed that is only a child of the garden, this gives index -1, excluded
  // false and afterExcluded true.
  const afterExcluded = excluded || row.item.children.some((child) => child.key === key);
  const board = buildOrderBoard(root, null, work);
  const { root: detached } = editRoot(root, (draft) => {
    // The old points can be passed on, because writeFolderView drops those of elements that are no
    // longer members.
    writeFolderView(draft, folder, {
      ...view,
      members: view.members.filter((ref) => !isMember(ref)),
      excluded: afterExcluded && !excluded ? [...view.excluded, member] : view.excluded,
    });
    if (mode === 'detach') layOnTable(draft, board, work, [member], freePointFor(root, member, work));
    else takeOffTable(draft, board, work, member);
  });
  // Read from the view before the edit, since the detached folder no longer has this point.
  const point = view.points?.find((other) => isMember(other.member));
  return {
    root: detached,
    undo: {
      board: root.id,
      work,
      folder,
      member,
      index: view.members.findIndex(isMember),
      excluded,
      afterExcluded,
      before: tablePlacementOf(root, work, member),
      after: tablePlacementOf(detached, work, member),
      ...(point && { point: { x: point.x, y: point.y } }),
    },
  };
}

/** Puts the member back. Returns the same project if the member or the folder has changed since. */
export function undoFolderDetach(root: BoardDocument, undo: FolderUndoRecord): BoardDocument {
  // Returning the same object lets callers see that nothing was undone.
  if (!isAsDetached(root, undo)) return root;
  const { work, folder, member, index, excluded, before, after, point } = undo;
  const view = folderViewOf(functionalRecordOf(root, folder), work);
  return editRoot(root, (draft) => {
    // The member returns to its old index: apple at 0 in [pear] gives [apple, pear]. If the list
    // has become shorter than the index, toSpliced adds it at the end. An exclusion is lifted only
    // if the removal had caused it.
    writeFolderView(draft, folder, {
      work,
      members: index < 0 ? view.members : view.members.toSpliced(index, 0, member),
      excluded: excluded ? view.excluded : view.excluded.filter((ref) => !sameElementRef(ref, member)),
      points: point ? [...(view.points ?? []), { member, ...point }] : view.points,
    });
    // The placement is left alone if the removal didn't change it.
    if (!sameJson(before, after)) replaceTablePlacement(draft, member, work, before);
  }).root;
}

/**
 * Everything the undo would overwrite must be as the removal left it: the member lies in no
 * folder's stored list on this table, and its exclusion and placement are unchanged. The folder
 * must not have been put into the member meanwhile, as restoring would then close a circle.
 */
function isAsDetached(root: BoardDocument, { board, work, folder, member, after, afterExcluded }: FolderUndoRecord) {
  const table = buildOrderRows(root, folder);
  const row = table.rows.get(elementKey(folder));
  if (board !== root.id || !row || !table.rows.has(elementKey(member))) return false;
  const isMember = (ref: ElementRef) => sameElementRef(ref, member);
  return (
    !folderReaches(table, work, member, folder) &&
    ![...table.rows.values()].some(({ record }) => folderViewOf(record, work).members.some(isMember)) &&
    folderViewOf(row.record, work).excluded.some(isMember) === afterExcluded &&
    sameJson(tablePlacementOf(root, work, member), after)
  );
}
