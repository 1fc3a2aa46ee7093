import { refuse } from '../../base/refuse';
import { boardPath, countBoards, countNodes, listBoards } from '../board/board-path';
import { createBoard, createNode } from '../board/create';
import type { BoardDocument, BoardNode } from '../board/types';
import { moveNodes } from '../convert/move-nodes';
import type { ElementRef } from '../records/element-ref';
import { BOARD_LIMITS, BOARD_TREE_LIMITS } from '../records/limits';
import { insertNodeByRole } from './definition-nodes';
import type { Draft } from './edit-root';
import { STORAGE_FRAME_SOURCE, storageBoardIds } from './storage-boards';

/** The last place of the root is kept for the frame of its storage board, the last two of a storage board as well. */
const ROOT_ROOM = BOARD_LIMITS.nodes - 1;
const STORAGE_ROOM = BOARD_LIMITS.nodes - 2;

/** Nodes without a place of their own stand below each other. */
export const placeAtEnd = ({ nodes }: BoardDocument): { x: number; y: number } => ({ x: 0, y: 210 * nodes.length });

/**
 * Finds the room for a new node, with the board that it opens: on the root board, else on a storage board, which is
 * made when there is none with room. A function makes the node for the board on which it will lie. Without room it
 * fails with "element-capacity" before anything changes. Only in a project that is full to the last place of every
 * board may another element have to move, but none of those that the edit still needs.
 */
export function placeNode(
  draft: Draft,
  node: NewNode,
  subBoard?: BoardDocument,
  needed: readonly ElementRef[] = [],
): ElementRef {
  return putOnBoard(draft, findRoom(draft.tree, subBoard) ?? addStorageBoard(draft, subBoard, needed), node, subBoard);
}

type NewNode = BoardNode | ((board: BoardDocument) => BoardNode);

/** Puts a new node where a person wants it: on the board that they see. Only the root board passes on what it can't hold. */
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

/** The board that takes the node, or nothing when it needs a new one. Refuses when the project itself is full. */
function findRoom(root: BoardDocument, subBoard?: BoardDocument): string | undefined {
  const newNodes = 1 + (subBoard ? countNodes(subBoard) : 0);
  const newBoards = subBoard ? countBoards(subBoard) : 0;
  if (countNodes(root) + newNodes > BOARD_TREE_LIMITS.nodes) refuse('element-capacity');
  if (countBoards(root) + newBoards > BOARD_TREE_LIMITS.maps) refuse('element-capacity');
  if (root.nodes.length < ROOT_ROOM) return root.id;
  const storage = storageBoardIds(root);
  return listBoards(root).find(
    (board) => storage.has(board.id) && board.nodes.length < STORAGE_ROOM && fitsBelow(root, board, subBoard),
  )?.id;
}

function addStorageBoard(draft: Draft, subBoard: BoardDocument | undefined, needed: readonly ElementRef[]): string {
  const root = draft.tree;
  const newNodes = 2 + (subBoard ? countNodes(subBoard) : 0);
  const newBoards = 1 + (subBoard ? countBoards(subBoard) : 0);
  if (countNodes(root) + newNodes > BOARD_TREE_LIMITS.nodes) refuse('element-capacity');
  if (countBoards(root) + newBoards > BOARD_TREE_LIMITS.maps) refuse('element-capacity');

  const storage = storageBoardIds(root);
  const added = createBoard('Sammlung');
  const hosts = listBoards(root).filter(
    (board) =>
      board.nodes.length < BOARD_LIMITS.nodes && fitsBelow(root, board, { ...added, maps: subBoard && [subBoard] }),
  );
  const host = hosts.find((board) => board === root || storage.has(board.id)) ?? hosts[0] ?? root;
  draft.changeBoard(host.id, (board) => ({ ...board, maps: [...(board.maps ?? []), added] }));
  if (hosts.length === 0) makeWay(draft, added.id, needed);

  const { x, y } = placeAtEnd(host);
  const frame = createNode('frame', x, y, {
    text: added.title,
    submapId: added.id,
    source: STORAGE_FRAME_SOURCE,
    locked: true,
  });
  draft.changeBoard(host.id, (board) => ({ ...board, nodes: [...board.nodes, frame] }));
  return added.id;
}

/** An element of the root gives its place to the frame, at best one about which nothing is known. */
function makeWay(draft: Draft, boardId: string, needed: readonly ElementRef[]): void {
  const { id, nodes, mainmap } = draft.tree;
  const staying = new Set([mainmap?.centerId, mainmap?.profileElementId, ...needed.map(({ nodeId }) => nodeId)]);
  const free = nodes
    .filter((node) => !node.locked && !node.submapId && !staying.has(node.id))
    .map((node) => ({ boardId: id, nodeId: node.id }));
  const leaving = free.find((ref) => !draft.records.get(ref)) ?? free[0] ?? refuse('element-capacity');
  draft.replaceRoot(moveNodes(draft.root, [leaving], boardId).root);
}

/** Whether the boards that come with a node stay within the depth of the tree. */
function fitsBelow(root: BoardDocument, host: BoardDocument, subBoard: BoardDocument | undefined): boolean {
  const levels = (board: BoardDocument): number => 1 + Math.max(0, ...(board.maps ?? []).map(levels));
  return (boardPath(root, host.id)?.length ?? 0) + (subBoard ? levels(subBoard) : 0) <= BOARD_TREE_LIMITS.depth;
}
