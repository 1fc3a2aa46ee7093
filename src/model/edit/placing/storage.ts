import { refuse } from '../../../base/refuse';
import { findBoard, listBoards } from '../../board/board-path';
import { createBoard } from '../../board/create';
import type { BoardDocument } from '../../board/types';
import type { ElementRef } from '../../records/element-ref';
import { BOARD_LIMITS } from '../../records/limits';
import { type Draft, editRoot } from '../edit-root';
import { moveKeepingAge } from '../move-elements';
import { rootBoards, STORAGE_FRAME_SOURCE, storageBoardIds, strayStorage } from '../storage-boards';
import { createAtEnd, liesWherePut, placeAtEnd } from './place-at-end';
import { checkCapacity, fitsBelow, roomOn } from './room';

/** Adds a storage board that can take a sub-board. None of the needed elements moves for that. */
export function addStorageBoard(draft: Draft, subBoard?: BoardDocument, needed: readonly ElementRef[] = []): string {
  const added = createBoard('Sammlung');
  const filled = subBoard ? { ...added, maps: [subBoard] } : added;
  // The portal and the element for which there is no room elsewhere.
  checkCapacity(draft.tree, 2, filled);
  const hostId = hostOf(draft.tree, filled);
  draft.changeBoard(hostId, (board) => ({ ...board, maps: [...(board.maps ?? []), added] }));
  makeWay(draft, hostId, added.id, needed);
  const portal = { text: added.title, submapId: added.id, source: STORAGE_FRAME_SOURCE, locked: true };
  draft.changeBoard(hostId, (board) => ({ ...board, nodes: [...board.nodes, createAtEnd(board, 'frame', portal)] }));
  return added.id;
}

/** Moves elements of the first board to storage boards, which all lists show like it. */
export function moveToStorage(draft: Draft, refs: readonly ElementRef[]): void {
  const storage = () => rootBoards(draft.tree).slice(1);
  const room = () => storage().reduce((places, board) => places + roomOn(draft.tree, board), 0);
  // Before anything leaves the first board: the portals would take the places that are to become free.
  while (room() < refs.length) addStorageBoard(draft, undefined, refs);
  let left = refs;
  for (const board of storage()) {
    const leaving = left.slice(0, roomOn(draft.tree, board));
    left = left.slice(leaving.length);
    if (leaving.length > 0) moveKeepingAge(draft, leaving, board.id);
  }
}

/**
 * Brings storage boards to the first board, or to one that continues it. Earlier versions have put some into orders and on the
 * public page: private things were published with these, or removed with them.
 */
export function bringStorageHome(root: BoardDocument): BoardDocument {
  if (!strayStorage(root)) return root;
  return editRoot(root, (draft) => {
    for (let stray = strayStorage(draft.tree); stray; stray = strayStorage(draft.tree)) {
      const storage = findBoard(draft.tree, draft.find(stray)!.node.submapId!)!;
      const hostId = hostOf(draft.tree, storage);
      const ids = storageBoardIds(draft.tree);
      const withRoom = listBoards(storage).find(({ id, nodes }) => ids.has(id) && nodes.length < BOARD_LIMITS.nodes);
      makeWay(draft, hostId, withRoom?.id ?? storage.id);
      const givenPlace = placeAtEnd(findBoard(draft.tree, hostId)!);
      const [portal] = moveKeepingAge(draft, [stray], hostId);
      draft.adjustNode(portal!, { ...givenPlace, givenPlace });
    }
  }).root;
}

/** The board for the portal of a storage board: one with room, otherwise the first board, where something has to make way. */
function hostOf(root: BoardDocument, storage: BoardDocument): string {
  const hasRoom = (board: BoardDocument) => board.nodes.length < BOARD_LIMITS.nodes && fitsBelow(root, board, storage);
  return (rootBoards(root).find(hasRoom) ?? root).id;
}

/**
 * Moves an element of a full first board to a storage board, preferably one that nobody has placed there. What is locked can
 * be filed elsewhere, too, but only when nothing else is left.
 */
function makeWay(draft: Draft, hostId: string, storageId: string, needed: readonly ElementRef[] = []): void {
  const { id, nodes, mainmap } = draft.tree;
  if (hostId !== id || nodes.length < BOARD_LIMITS.nodes) return;
  const staying = new Set([mainmap?.centerId, mainmap?.profileElementId, ...needed.map(({ nodeId }) => nodeId)]);
  const movable = nodes.filter((node) => !node.submapId && !staying.has(node.id));
  const free = movable.filter(({ locked }) => !locked);
  const leaving = free.find(liesWherePut) ?? free[0] ?? movable[0] ?? refuse('element-capacity');
  moveKeepingAge(draft, [{ boardId: id, nodeId: leaving.id }], storageId);
}
