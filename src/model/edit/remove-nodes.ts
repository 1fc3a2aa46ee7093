import { patched } from '../../base/patched';
import { findBoard, nodesById } from '../board/board-path';
import { mapBoards } from '../board/map-boards';
import { mapElementRefs } from '../board/map-element-refs';
import { resolveNoteAnchor } from '../board/note-anchor';
import { flattenBoardTree } from '../board/tree';
import type { BoardDocument, BoardNode } from '../board/types';
import type { ElementRef } from '../records/element-ref';
import { mapEntries } from '../records/map-references';
import { withdrawItems } from './withdraw-items';

/** Board id to ids of nodes on it. */
type Chosen = ReadonlyMap<string, Set<string>>;

/**
 * The one way to delete elements: afterwards nothing names them. Elements that `removableElements` leaves out stay, and
 * so do the boards that removed ones opened, until the project is tidied.
 */
export function removeNodesEverywhere(root: BoardDocument, refs: readonly ElementRef[]): BoardDocument {
  const removed = chosenNodes(root, refs);
  const isGone = ({ boardId, nodeId }: ElementRef) => removed.get(boardId)?.has(nodeId) ?? false;
  const gone = refs.filter(isGone);
  if (gone.length === 0) return root;
  const followed = mapElementRefs(withdrawItems(root, gone), (ref) => (isGone(ref) ? null : ref));
  return mapBoards(followed, (board) => {
    const ids = removed.get(board.id);
    return ids?.size ? withoutNodes(board, ids) : board;
  });
}

/** Those of the elements that may go: locked ones stay, and so do those that a remaining thought is about. */
export function removableElements(root: BoardDocument, refs: readonly ElementRef[]): ElementRef[] {
  const chosen = chosenNodes(root, refs);
  return refs.filter(({ boardId, nodeId }) => chosen.get(boardId)?.has(nodeId));
}

function chosenNodes(root: BoardDocument, refs: readonly ElementRef[]): Chosen {
  const chosen = new Map<string, Set<string>>();
  for (const { boardId, nodeId } of refs) {
    const node = nodesById(findBoard(root, boardId)?.nodes ?? []).get(nodeId);
    if (!node || node.locked) continue;
    const ids = chosen.get(boardId) ?? new Set();
    chosen.set(boardId, ids.add(nodeId));
  }
  keepWhatThoughtsAreAbout(root, chosen);
  return chosen;
}

/** A thought that stays may itself be what another thought is about, so this ends when nothing more is kept. */
function keepWhatThoughtsAreAbout(root: BoardDocument, chosen: Chosen): void {
  const notes = flattenBoardTree(root).filter(({ node }) => node.noteFor?.element !== undefined);
  let isSettled = false;
  while (!isSettled) {
    isSettled = true;
    for (const { node, board } of notes) {
      if (chosen.get(board.id)?.has(node.id)) continue;
      const anchor = resolveNoteAnchor(root, node.noteFor!);
      if (anchor?.node && chosen.get(anchor.board.id)?.delete(anchor.node.id)) isSettled = false;
    }
  }
}

/** Members of a frame that goes stay where they are. */
function withoutNodes(board: BoardDocument, ids: ReadonlySet<string>): BoardDocument {
  const ungrouped = (node: BoardNode) => (ids.has(node.group) ? { ...node, group: '' } : node);
  return patched(board, {
    nodes: mapEntries(board.nodes, (node) => (ids.has(node.id) ? null : ungrouped(node))),
    edges: mapEntries(board.edges, (edge) => (ids.has(edge.from) || ids.has(edge.to) ? null : edge)),
  });
}
