import { OWN_MAP_SOURCE } from '../../content/vocabulary/element-provenance';
import { boardPath, findBoard } from '../board/board-path';
import { createBoard } from '../board/create';
import { freePlace } from '../board/free-place';
import { flattenBoardTree } from '../board/tree';
import type { BoardDocument } from '../board/types';
import { editRoot, onRoot } from '../edit/edit-root';
import { placeNode } from '../edit/placing/place-node';
import { addToScope } from '../edit/select-elements';
import { MIDDLE_CELL } from '../records/grid-cell';
import { patchMainmap } from '../records/map/mainmap-document';
import { framePortal } from './create-order-frame';

/** Initial tiles of a new map, below its picture. */
const FIRST_TILES = {
  '@folder:planner': { col: -1, row: 1 },
  '@folder:folders': { col: 0, row: 1 },
  '@design': { col: 1, row: 1 },
};

export interface OpenedMap {
  root: BoardDocument;
  boardId: string;
}

/** Finds or creates the person's own map. */
export function ensureOwnMap(root: BoardDocument, title: string): OpenedMap {
  const portals = flattenBoardTree(root).filter(({ node }) => node.source === OWN_MAP_SOURCE);
  const known = portals.find(({ node }) => node.submapId && boardPath(root, node.submapId))?.node.submapId;
  if (known) return { root, boardId: known };
  const { root: next, value: boardId } = editRoot(root, (draft) => {
    const board = createBoard(title);
    const mainmap = patchMainmap(board.mainmap, { spatial: { positions: FIRST_TILES } });
    const portal = framePortal(board, MIDDLE_CELL, 'order', '#fffaf3', { source: OWN_MAP_SOURCE });
    // On the canvas its card covers none of those that a template or the person has laid there.
    const placePortal = ({ nodes }: BoardDocument) => ({ ...portal, ...freePlace(portal, nodes) });
    placeNode(draft, placePortal, { subBoard: { ...board, mainmap } });
    addToScope(draft, board.id, [], Object.keys(FIRST_TILES));
    return board.id;
  });
  return { root: next, boardId };
}

/** The public page of somebody who hasn't given a name yet. */
export const UNTITLED_MAP = 'My Order';

/** Gives the person's profile another name. The public page goes with it, until it has a title of its own. */
export const renameProfile = onRoot((draft, profileName: string) => {
  const { profileName: former, publicMapId = '' } = draft.tree.mainmap ?? {};
  draft.changeMainmap({ profileName });
  if (findBoard(draft.tree, publicMapId)?.title !== (former || UNTITLED_MAP)) return;
  draft.changeBoard(publicMapId, (board) => ({ ...board, title: profileName || UNTITLED_MAP }));
});

/** Finds or creates the board with the design of the person's public profile. */
export function ensurePublicDesign(root: BoardDocument): OpenedMap {
  const known = root.maps?.find(({ id }) => id === root.mainmap?.publicMapId);
  if (known) return { root, boardId: known.id };
  const board = createBoard(root.mainmap?.profileName || UNTITLED_MAP);
  const mainmap = patchMainmap(root.mainmap, { publicMapId: board.id });
  return { root: { ...root, maps: [...(root.maps ?? []), board], mainmap }, boardId: board.id };
}
