import type { Point } from '../../../base/geometry';
import { refuse } from '../../../base/refuse';
import { findBoard, listBoards } from '../../board/board-path';
import { createBoard, createNode } from '../../board/create';
import type { BoardDocument, BoardNode } from '../../board/types';
import type { ElementRef } from '../../records/element-ref';
import { BOARD_LIMITS } from '../../records/limits';
import { type Draft, editRoot } from '../edit-root';
import { moveKeepingAge } from '../move-elements';
import { rootBoards, STORAGE_FRAME_SOURCE, storageBoardIds, strayStorage } from '../storage-boards';
import { liesWherePut, placeAtEnd } from './place-at-end';
import { checkCapacity, fitsBelow, roomOn } from './room';

/** Adds a storage board that can take a sub-board. None of the needed elements moves for that. */
export function addStorageBoard(draft: Draft, subBoard?: BoardDocument, needed: readonly ElementRef[] = []): string {
  const added = createBoard('Sammlung');
  const filled = subBoard ? { ...added, maps: [subBoard] } : added;
  // The portal and the element for which there is no room elsewhere.
  checkCapacity(draft.tree, 2, filled);
  const hostId = hostOf(draft.tree, filled);
  draft.changeBoard(hostId, (board) => ({ ...board, maps: [...(board.maps ?? []), added] }));
  const place = placeForPortal(draft, hostId, added.id, needed);
  const fields = { ...place, text: added.title, submapId: added.id, source: STORAGE_FRAME_SOURCE, locked: true };
  const portal = createNode('frame', place.x, place.y, fields);
  draft.changeBoard(hostId, (board) => ({ ...board, nodes: [...board.nodes, portal] }));
  return added.id;
}

/**
 * Moves elements of the first board or of a storage board to other storage boards, which all lists show like it. None goes
 * to a board on which needed elements lie.
 */
export function moveToStorage(draft: Draft, refs: readonly ElementRef[], needed: readonly ElementRef[]): void {
  const others = new Set([...refs, ...needed].map(({ boardId }) => boardId));
  const storage = () => rootBoards(draft.tree).filter(({ id }) => id !== draft.tree.id && !others.has(id));
  const room = () => storage().reduce((places, board) => places + roomOn(draft.tree, board), 0);
  // Before anything leaves the first board: the portals would take the places that are to become free.
  while (room() < refs.length) addStorageBoard(draft, undefined, [...refs, ...needed]);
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
      const place = placeForPortal(draft, hostId, withRoom?.id ?? storage.id);
      const [portal] = moveKeepingAge(draft, [stray], hostId);
      draft.adjustNode(portal!, place);
    }
  }).root;
}

/** The board for the portal of a storage board: another one, which keeps places for that, otherwise the first board. */
function hostOf(root: BoardDocument, storage: BoardDocument): string {
  const hasRoom = (board: BoardDocument) => board.nodes.length < BOARD_LIMITS.nodes && fitsBelow(root, board, storage);
  return (rootBoards(root).slice(1).find(hasRoom) ?? root).id;
}

/**
 * Where the portal of a storage board lies on its host: below the other cards. On a full first board it takes the place of a
 * card, which moves to the storage board. Whoever misses that card opens what lies there now, and finds it.
 */
function placeForPortal(
  draft: Draft,
  hostId: string,
  storageId: string,
  needed: readonly ElementRef[] = [],
): Point & Partial<Pick<BoardNode, 'w' | 'h' | 'givenPlace'>> {
  const host = findBoard(draft.tree, hostId)!;
  if (host !== draft.tree || host.nodes.length < BOARD_LIMITS.nodes) {
    const givenPlace = placeAtEnd(host);
    return { ...givenPlace, givenPlace };
  }
  const leaving = leastTied(host, needed) ?? refuse('element-capacity');
  moveKeepingAge(draft, [{ boardId: hostId, nodeId: leaving.id }], storageId);
  const { x, y, w, h } = leaving;
  return { x, y, w, h, givenPlace: undefined };
}

/**
 * The card of the first board that a person would miss least: preferably one that nobody has placed there, and that is in no
 * frame and without connections. What is locked can be filed elsewhere, too, but only when nothing else is left.
 */
function leastTied({ nodes, edges, mainmap }: BoardDocument, needed: readonly ElementRef[]): BoardNode | undefined {
  const staying = new Set([mainmap?.centerId, mainmap?.profileElementId, ...needed.map(({ nodeId }) => nodeId)]);
  const connected = new Set(edges.flatMap(({ from, to }) => [from, to]));
  const ties = (card: BoardNode) =>
    (card.locked ? 4 : 0) +
    (liesWherePut(card) ? 0 : 2) +
    (card.kind === 'frame' || card.group || connected.has(card.id) ? 1 : 0);
  const movable = nodes.filter((node) => !node.submapId && !staying.has(node.id));
  return movable.toSorted((one, other) => ties(one) - ties(other))[0];
}
