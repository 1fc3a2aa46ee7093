import { refuse } from '../../../base/refuse';
import { boardPath, countBoards, countNodes } from '../../board/board-path';
import { createBoard, createNode } from '../../board/create';
import type { BoardDocument, BoardNode, NodeKind } from '../../board/types';
import type { ElementRef } from '../../records/element-ref';
import { BOARD_LIMITS, BOARD_TREE_LIMITS } from '../../records/limits';
import { insertNodeByRole } from '../definition-nodes';
import type { Draft } from '../edit-root';
import { moveKeepingAge } from '../move-elements';
import { STORAGE_FRAME_SOURCE, storageBoardIds } from '../storage-boards';
import { liesWherePut, placeAtEnd } from './place-at-end';

/** The last place of the root is reserved for the portal of a storage board, as are the last two of a storage board. */
const ROOT_ROOM = BOARD_LIMITS.nodes - 1;
const STORAGE_ROOM = BOARD_LIMITS.nodes - 2;

/**
 * Finds a board with free space for a new node and its sub-board: the root board, else a storage board, which is
 * created when needed. `node` may be a function that creates the node for that board. Without space it fails before
 * anything changes: with "element-capacity", or with "board-capacity" when the number of boards leaves none. Only when the
 * root and its storage boards are full may another element be moved, but none of `needed`.
 */
export function placeNode(
  draft: Draft,
  node: NewNode,
  subBoard?: BoardDocument,
  needed: readonly ElementRef[] = [],
): ElementRef {
  const boardId = findRoom(draft.tree, subBoard) ?? addStorageBoard(draft, subBoard, needed);
  const ref = putOnBoard(draft, boardId, node, subBoard);
  // With several boards it may lie before older ones, so its place doesn't tell its age.
  if (storageBoardIds(draft.tree).size > 0 && !draft.standardRecords.get(ref)) {
    const now = new Date().toISOString();
    draft.standardRecords.set(ref, { createdAt: now, updatedAt: now });
  }
  return ref;
}

/** A new element that nobody has placed. The free canvas lays it beside the other cards when it shows them. */
export function createAtEnd(board: BoardDocument, kind: NodeKind, fields: Partial<BoardNode>): BoardNode {
  const givenPlace = placeAtEnd(board);
  return createNode(kind, givenPlace.x, givenPlace.y, { ...fields, givenPlace });
}

/** How many elements a board can still take. */
export function roomOn(root: BoardDocument, { id, nodes }: BoardDocument): number {
  const most = id === root.id ? ROOT_ROOM : storageBoardIds(root).has(id) ? STORAGE_ROOM : BOARD_LIMITS.nodes;
  return Math.max(0, most - nodes.length);
}

/** The root board if it can take one more element, else a storage board, which is created when needed. */
export const boardWithRoom = (draft: Draft): string => findRoom(draft.tree) ?? addStorageBoard(draft, undefined, []);

type NewNode = BoardNode | ((board: BoardDocument) => BoardNode);

/** Adds a node to the board that the person sees. Only nodes for the root board may go to a storage board instead. */
export function placeOnBoard(draft: Draft, boardId: string, node: NewNode, subBoard?: BoardDocument): ElementRef {
  return boardId === draft.tree.id ? placeNode(draft, node, subBoard) : putOnBoard(draft, boardId, node, subBoard);
}

function putOnBoard(draft: Draft, boardId: string, node: NewNode, subBoard: BoardDocument | undefined): ElementRef {
  let nodeId = '';
  draft.changeBoard(boardId, (board) => {
    const placed = typeof node === 'function' ? node(board) : node;
    nodeId = placed.id;
    return {
      ...board,
      nodes: insertNodeByRole(board.nodes, placed),
      ...(subBoard && { maps: [...(board.maps ?? []), subBoard] }),
    };
  });
  return { boardId, nodeId };
}

/** The board with space for the node, or undefined if a new one is needed. Refuses when the project is full. */
function findRoom(root: BoardDocument, subBoard?: BoardDocument): string | undefined {
  const newNodes = 1 + (subBoard ? countNodes(subBoard) : 0);
  const newBoards = subBoard ? countBoards(subBoard) : 0;
  if (countNodes(root) + newNodes > BOARD_TREE_LIMITS.nodes) refuse('element-capacity');
  if (countBoards(root) + newBoards > BOARD_TREE_LIMITS.maps) refuse('board-capacity');
  if (root.nodes.length < ROOT_ROOM) return root.id;
  return ownBoards(root).find(
    (board) => board !== root && board.nodes.length < STORAGE_ROOM && fitsBelow(root, board, subBoard),
  )?.id;
}

function addStorageBoard(draft: Draft, subBoard: BoardDocument | undefined, needed: readonly ElementRef[]): string {
  const root = draft.tree;
  const newNodes = 2 + (subBoard ? countNodes(subBoard) : 0);
  const newBoards = 1 + (subBoard ? countBoards(subBoard) : 0);
  if (countNodes(root) + newNodes > BOARD_TREE_LIMITS.nodes) refuse('element-capacity');
  if (countBoards(root) + newBoards > BOARD_TREE_LIMITS.maps) refuse('board-capacity');

  const added = createBoard('Sammlung');
  const free = ownBoards(root).find(
    (board) =>
      board.nodes.length < BOARD_LIMITS.nodes && fitsBelow(root, board, { ...added, maps: subBoard && [subBoard] }),
  );
  const host = free ?? root;
  draft.changeBoard(host.id, (board) => ({ ...board, maps: [...(board.maps ?? []), added] }));
  if (!free) makeWay(draft, added.id, needed);

  const frame = createAtEnd(host, 'frame', {
    text: added.title,
    submapId: added.id,
    source: STORAGE_FRAME_SOURCE,
    locked: true,
  });
  draft.changeBoard(host.id, (board) => ({ ...board, nodes: [...board.nodes, frame] }));
  return added.id;
}

/**
 * The root board and the storage boards that continue it, upper levels first: what is an order itself should still have
 * room for orders in it. Never a board that belongs to an order: others would see all that is new when the order is
 * published, and it would be deleted with the order.
 */
function ownBoards(root: BoardDocument): readonly BoardDocument[] {
  const storage = storageBoardIds(root);
  const boards = [root];
  // The loop also visits boards that are added during it.
  for (const { maps = [] } of boards) boards.push(...maps.filter(({ id }) => storage.has(id)));
  return boards;
}

/** Moves an element of the root to make room for the portal, preferably one that nobody has placed there. */
function makeWay(draft: Draft, boardId: string, needed: readonly ElementRef[]): void {
  const { id, nodes, mainmap } = draft.tree;
  const staying = new Set([mainmap?.centerId, mainmap?.profileElementId, ...needed.map(({ nodeId }) => nodeId)]);
  const free = nodes.filter((node) => !node.locked && !node.submapId && !staying.has(node.id));
  const leaving = free.find((node) => node.givenPlace && liesWherePut(node)) ?? free[0] ?? refuse('element-capacity');
  moveKeepingAge(draft, [{ boardId: id, nodeId: leaving.id }], boardId);
}

/** Whether the sub-boards of a node stay within the depth limit. */
function fitsBelow(root: BoardDocument, host: BoardDocument, subBoard: BoardDocument | undefined): boolean {
  const levels = (board: BoardDocument): number => 1 + Math.max(0, ...(board.maps ?? []).map(levels));
  return (boardPath(root, host.id)?.length ?? 0) + (subBoard ? levels(subBoard) : 0) <= BOARD_TREE_LIMITS.depth;
}
