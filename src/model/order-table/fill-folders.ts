/*
 * Creates, fills and renames the folders of an order table. Public functions check everything
 * against the rows of the current project and refuse with a code before they start an edit. Both
 * ways of filling end in gather, which takes the elements off the table and out of other folders
 * before it adds them, so that an element isn't shown in two places. The view passed along
 * describes the table before the edit, while records are read from the draft.
 */
import { refuse } from '../../base/refuse';
import type { BoardDocument } from '../board/types';
import { type Draft, editRoot } from '../edit/edit-root';
import { findElement } from '../edit/element-index';
import { createAtEnd } from '../edit/placing/place-at-end';
import { placeNode } from '../edit/placing/place-node';
import { updateRecord } from '../edit/update-record';
import { editElement } from '../element/edit-element';
import { type ElementRef, elementKey, sameElementRef, uniqueRefs } from '../records/element-ref';
import type { OrderFolderView } from '../records/map/order-folder';
import { takeFromFolders, writeFolderView } from './folder-views';
import { folderReaches, folderViewOf, isFolder, isOfOtherTable } from './folders';
import { buildOrderBoard, type OrderBoardView } from './order-board';
import { buildOrderRows } from './order-rows';
import { layOnTable } from './placements';
import type { SlotPoint } from './slots';
import type { OrderTableWork } from './table-placement';

/** A position in the open folder, as shares of its width and height. */
export interface FolderPoint {
  /**
   * For example, x 0.25 and y 0.5 lie a quarter from the left and halfway down.
   */
  x: number;
  y: number;
}

/** Adds an element of the table to a folder, optionally at a position. */
export function addToOrderFolder(
  root: BoardDocument,
  work: OrderTableWork,
  folder: ElementRef,
  member: ElementRef,
  point?: FolderPoint,
): BoardDocument {
  const table = buildOrderRows(root, folder);
  const row = table.rows.get(elementKey(folder));
  const memberRow = table.rows.get(elementKey(member));
  // The `return` lets TypeScript know that both rows exist from here on.
  if (!row || !memberRow || !isFolder(root, row.item)) return refuse('order-folder-missing');
  if ([row, memberRow].some(({ record }) => isOfOtherTable(record, work))) refuse('order-folder-scope');
  // If the folder can already be reached from the member, each would contain the other. With Obst
  // inside the garden, the garden can't be added to Obst.
  if (folderReaches(table, work, member, folder)) refuse('order-folder-cycle');

  const view = folderViewOf(row.record, work);
  // Stays undefined without a point, and the positions are then left as they are. With a point, an
  // earlier position of the same member is replaced, not doubled.
  const points = point && [
    ...(view.points ?? []).filter((other) => !sameElementRef(other.member, member)),
    { member, x: point.x, y: point.y },
  ];
  const isMember = view.members.some((other) => sameElementRef(other, member));
  if (isMember && !points) return root;
  return editRoot(root, (draft) => {
    // A present member only gets its new position; its placement on the table isn't touched.
    if (isMember) writeFolderView(draft, folder, { ...view, points });
    else gather(draft, buildOrderBoard(root, null, work), work, folder, [member], points);
  }).root;
}

/** Creates a folder on a table, with the given elements. */
export function createOrderFolder(
  root: BoardDocument,
  work: OrderTableWork,
  members: readonly ElementRef[],
  title = 'Ordner',
  point?: SlotPoint,
): { root: BoardDocument; ref: ElementRef } {
  // The main table is null and has no element to look up. Any other table must exist.
  if (work && !findElement(root, work)) refuse('order-folder-scope');
  const view = buildOrderBoard(root, null, work);
  for (const member of members) {
    const row = view.table.rows.get(elementKey(member)) ?? refuse('order-folder-missing');
    if (isOfOtherTable(row.record, work)) refuse('order-folder-scope');
  }
  const { root: filled, value: ref } = editRoot(root, (draft) => makeFolder(draft, view, work, members, title, point));
  return { root: filled, ref };
}

/** The same within a larger edit. `view` is the table before the edit. */
export function makeFolder(
  draft: Draft,
  view: OrderBoardView,
  work: OrderTableWork,
  members: readonly ElementRef[],
  title: string,
  point?: SlotPoint,
): ElementRef {
  // A blank title becomes 'Ordner'. The new node can end up on a board other than the root board,
  // so callers must use the returned ref.
  const folder = placeNode(draft, (board) => createAtEnd(board, 'frame', { text: title.trim() || 'Ordner' }), {
    needed: work ? [work, ...members] : members,
  });
  // Ties the folder to this one table, or to the main table if `work` is null.
  updateRecord(draft, folder, { orderFolder: { work } });
  layOnTable(draft, view, work, [folder], point);
  gather(draft, view, work, folder, uniqueRefs(members));
  return folder;
}

/** Removes elements from their places on the table and adds them to one folder. */
function gather(
  draft: Draft,
  view: OrderBoardView,
  work: OrderTableWork,
  folder: ElementRef,
  members: readonly ElementRef[],
  points?: OrderFolderView['points'],
): void {
  // These rows were built before the edit, so a folder made in the same edit has none and counts
  // as having no children.
  const { rows } = view.table;
  layOnTable(draft, view, work, members);
  takeFromFolders(draft, work, members, (other, key) => {
    return !!rows.get(elementKey(other))?.item.children.some((child) => child.key === key);
  });
  // An element that was excluded and is now added by hand must leave the excluded list, or the
  // folder would state both.
  const keys = new Set(members.map(elementKey));
  const before = folderViewOf(draft.record(folder), work);
  writeFolderView(draft, folder, {
    work,
    members: [...before.members, ...members],
    excluded: before.excluded.filter((ref) => !keys.has(elementKey(ref))),
    points: points ?? before.points,
  });
}

export function renameOrderFolder(
  root: BoardDocument,
  work: OrderTableWork,
  folder: ElementRef,
  title: string,
): BoardDocument {
  const text = title.trim();
  const row = buildOrderRows(root, folder).rows.get(elementKey(folder));
  const isOfThisTable = row && isFolder(root, row.item) && !isOfOtherTable(row.record, work);
  // The length is checked after trimming: 120 characters pass, 121 don't. Elements that aren't
  // folders and folders of another table are refused with the same code.
  if (!text || text.length > 120 || !isOfThisTable) refuse('order-folder-name');
  return editRoot(root, (draft) => editElement(draft, folder, { text })).root;
}
