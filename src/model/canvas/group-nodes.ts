import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import { CARD_FORMATS, kindCardStyle } from '../../content/looks/card-palettes';
import { countBoards, findBoard } from '../board/board-path';
import { createBoard, createNode } from '../board/create';
import { type Box, boxAround, overlaps } from '../board/geometry';
import { cardsOfOrder } from '../board/order-cards';
import type { BoardDocument, BoardNode } from '../board/types';
import { type Draft, editRoot } from '../edit/edit-root';
import { moveKeepingAge, withPlaces } from '../edit/move-elements';
import { putOnBoard } from '../edit/placing/place-node';
import { isStorageFrame } from '../edit/storage-boards';
import { BOARD_LIMITS, BOARD_TREE_LIMITS } from '../records/limits';

interface GroupedNodes {
  root: BoardDocument;
  /** The new sub-board, and the node that opens it. */
  mapId: string;
  portalId: string;
}

/**
 * Moves elements of a board into a new sub-board, whose portal takes their place. Refuses with "invalid" if there are
 * none or one of them can't be moved.
 */
export function groupIntoSubMap(
  root: BoardDocument,
  boardId: string,
  nodeIds: readonly string[],
  title: string,
): GroupedNodes {
  const { root: next, value } = editRoot(root, (draft) => {
    const board = findBoard(draft.tree, boardId) ?? refuse('invalid');
    const grouped = movableNodes(board, nodeIds);
    if (board.nodes.length - grouped.length + 1 > BOARD_LIMITS.nodes) refuse('limit');
    if (countBoards(draft.tree) >= BOARD_TREE_LIMITS.maps) refuse('limit');
    const map = createBoard(cutText(title, 120));
    const { x, y, ...size } = portalBox(board, grouped);
    const portal = createNode('map', x, y, {
      ...kindCardStyle('frame'),
      ...size,
      text: map.title,
      submapId: map.id,
      tileFormat: 'square',
    });
    // A full board has space for the portal only when the others have left. It lies at the depth of the first one.
    draft.changeBoard(boardId, (before) => ({ ...before, maps: [...(before.maps ?? []), map] }));
    bringInto(draft, boardId, grouped, map.id);
    putOnBoard(draft, boardId, portal, { depth: board.nodes.indexOf(grouped[0]!) });
    return { mapId: map.id, portalId: portal.id };
  });
  return { root: next, ...value };
}

/**
 * The card of a new order is a square at the corner of the elements that it takes in, or where the first of them lay if it would
 * cover others at the corner. When it would do so in both places, it gets no larger than the first one.
 */
function portalBox({ nodes }: BoardDocument, grouped: readonly BoardNode[]): Box {
  // What overlaps one of them did so before, such as a frame around them.
  const others = nodes.filter((node) => !grouped.some((one) => one === node || overlaps(one, node)));
  const { w, h } = CARD_FORMATS.square;
  const first = grouped[0]!;
  const squares = [boxAround(grouped), first].map(({ x, y }) => ({ x, y, w, h }));
  const free = squares.find((square) => !others.some((node) => overlaps(square, node)));
  return free ?? { x: first.x, y: first.y, w: Math.min(w, first.w), h: Math.min(h, first.h) };
}

/** Moves elements of a board into one of its sub-boards. */
export function moveIntoSubMap(
  root: BoardDocument,
  boardId: string,
  nodeIds: readonly string[],
  mapId: string,
): BoardDocument {
  return editRoot(root, (draft) => {
    const board = findBoard(draft.tree, boardId) ?? refuse('invalid');
    const target = board.maps?.find(({ id }) => id === mapId) ?? refuse('invalid');
    const portals = board.nodes.filter(({ submapId }) => submapId === mapId);
    const moved = movableNodes(board, nodeIds);
    if (portals.length === 0 || portals.some((portal) => moved.includes(portal) || isStorageFrame(portal)))
      refuse('invalid');
    if (target.nodes.length + moved.length > BOARD_LIMITS.nodes) refuse('limit');
    bringInto(draft, boardId, moved, mapId);
  }).root;
}

/** In the board's order, with all cards of an order. Portals of storage boards stay: the root's elements are in them. */
function movableNodes({ id: boardId, nodes }: BoardDocument, ids: readonly string[]): BoardNode[] {
  const chosen = nodes.filter(({ id }) => ids.includes(id));
  const moving = new Set(chosen.flatMap((node) => [node, ...cardsOfOrder(nodes, node)]));
  const selected = nodes.filter((node) => moving.has(node));
  const locked = selected.find((node) => node.locked || isStorageFrame(node));
  if (locked) refuse('invalid', { boardId, nodeId: locked.id });
  if (selected.length === 0) refuse('invalid');
  return selected;
}

/**
 * The newcomers lie above what is already there. On the map they get cells next to it: from their place on the board that
 * they leave, the map would have to reach as far as that.
 */
function bringInto(draft: Draft, boardId: string, nodes: readonly BoardNode[], mapId: string): void {
  const refs = nodes.map(({ id }) => ({ boardId, nodeId: id }));
  const arrived = new Set(moveKeepingAge(draft, refs, mapId).map(({ nodeId }) => nodeId));
  draft.changeBoard(mapId, (map) => withPlaces(map, arrived));
}
