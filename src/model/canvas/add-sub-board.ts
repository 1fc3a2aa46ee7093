import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import { countBoards } from '../board/board-path';
import { createBoard } from '../board/create';
import type { BoardDocument } from '../board/types';
import { type Draft, editRoot } from '../edit/edit-root';
import { refuseLocked } from '../edit/locked';
import type { ElementRef } from '../records/element-ref';
import { BOARD_TREE_LIMITS } from '../records/limits';

/** Creates a sub-board for an element, with the same title. Returns its id. */
export function createSubBoard(draft: Draft, ref: ElementRef, untitled: string): string {
  const { node, path } = draft.find(ref) ?? refuse('element-reference');
  refuseLocked(draft, ref);
  if (path.length >= BOARD_TREE_LIMITS.depth || countBoards(draft.tree) >= BOARD_TREE_LIMITS.maps) refuse('limit');
  const map = createBoard(cutText(node.text.trim(), 120) || untitled);
  draft.changeBoard(ref.boardId, (board) => ({ ...board, maps: [...(board.maps ?? []), map] }));
  draft.adjustNode(ref, { submapId: map.id });
  return map.id;
}

/** The same for screens. */
export function addSubBoard(
  root: BoardDocument,
  ref: ElementRef,
  untitled: string,
): { root: BoardDocument; boardId: string } {
  const { root: next, value } = editRoot(root, (draft) => createSubBoard(draft, ref, untitled));
  return { root: next, boardId: value };
}
