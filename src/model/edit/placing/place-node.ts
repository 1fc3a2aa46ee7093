import { refuse } from '../../../base/refuse';
import { findBoard } from '../../board/board-path';
import type { BoardDocument, BoardNode } from '../../board/types';
import type { ElementRef } from '../../records/element-ref';
import { insertNodeByRole } from '../definition-nodes';
import type { Draft } from '../edit-root';
import { rootBoards, storageBoardIds } from '../storage-boards';
import { checkCapacity, fitsBelow, roomOn } from './room';
import { addStorageBoard } from './storage';

type NewNode = BoardNode | ((board: BoardDocument) => BoardNode);

interface BoardPlace {
  /** How many cards of the board lie below it. Otherwise it lies on top. */
  depth?: number;
  /** The board that it opens. */
  subBoard?: BoardDocument;
}

interface NewPlace extends BoardPlace {
  /** The board that the person sees or has chosen. */
  boardId?: string;
  /** The free canvas shows no other board: without room there it refuses with "limit". */
  inSight?: boolean;
  /** Elements that may not move to make room. */
  needed?: readonly ElementRef[];
}

/**
 * The only function that says where something new lies: on the board that the person sees or has chosen, otherwise on the
 * first board. When that is full, it lies on a storage board, which is created when needed, never in an order: others would
 * see it when the order is published, and it would be deleted with the order.
 *
 * `node` may be a function that creates the node for that board. Without space it fails before anything changes: with
 * "element-capacity", or with "board-capacity" when the number of boards leaves none. Only when the first board and its
 * storage boards are full may another element be moved.
 */
export function placeNode(draft: Draft, node: NewNode, place: NewPlace = {}): ElementRef {
  const { boardId = draft.tree.id, inSight, subBoard, needed } = place;
  if (boardId !== draft.tree.id) return putOnBoard(draft, boardId, node, place);
  const target = findRoom(draft.tree, subBoard) ?? addStorageBoard(draft, subBoard, needed);
  if (inSight && target !== boardId) refuse('limit');
  const ref = putOnBoard(draft, target, node, place);
  // With several boards it may lie before older ones, so its place doesn't tell its age.
  if (storageBoardIds(draft.tree).size > 0 && !draft.standardRecords.get(ref)) {
    const now = new Date().toISOString();
    draft.standardRecords.set(ref, { createdAt: now, updatedAt: now });
  }
  return ref;
}

/**
 * Adds the card that opens an order which lies on a board already. When the first board has no room for the card, the order
 * goes with it to a storage board.
 */
export function placePortal(draft: Draft, boardId: string, orderId: string, portal: NewNode): ElementRef {
  const subBoard = findBoard(draft.tree, orderId)!;
  draft.changeBoard(boardId, (board) => ({ ...board, maps: board.maps!.filter((map) => map !== subBoard) }));
  return placeNode(draft, portal, { boardId, subBoard });
}

/** The first board if it can take one more element, else a storage board, which is created when needed. */
export const boardWithRoom = (draft: Draft): string => findRoom(draft.tree) ?? addStorageBoard(draft);

/** Adds a node to a board. Only what takes the place of other cards or lies around them has to be there: others ask `placeNode`. */
export function putOnBoard(draft: Draft, boardId: string, node: NewNode, place: BoardPlace): ElementRef {
  const { subBoard, depth } = place;
  let nodeId = '';
  draft.changeBoard(boardId, (board) => {
    const placed = typeof node === 'function' ? node(board) : node;
    nodeId = placed.id;
    const { nodes, maps = [] } = board;
    return {
      ...board,
      nodes: depth === undefined ? insertNodeByRole(nodes, placed) : nodes.toSpliced(depth, 0, placed),
      ...(subBoard && { maps: [...maps, subBoard] }),
    };
  });
  return { boardId, nodeId };
}

/** The board with space for the node, or undefined if a new one is needed. Refuses when the project is full. */
function findRoom(root: BoardDocument, subBoard?: BoardDocument): string | undefined {
  checkCapacity(root, 1, subBoard);
  return rootBoards(root).find((board) => roomOn(root, board) > 0 && fitsBelow(root, board, subBoard))?.id;
}
