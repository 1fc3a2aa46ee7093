import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { boardPath } from '../board/board-path';
import { type Draft, onRoot } from '../edit/edit-root';
import { cleanLabel, elementDisplayName, portalNodeOfPath } from '../edit/naming';
import type { ElementRef } from '../records/element-ref';
import { editElement } from './edit-element';

/** Gives an element, and the board that it opens, the typed name. A blank one leaves everything unchanged. */
export const renameNode = onRoot((draft, ref: ElementRef, typed: string) => {
  const { node, board } = draft.find(ref) ?? refuse('standard-reference-missing');
  const former = elementDisplayName(node, board);
  // A card of the free canvas may have several lines and more letters, which stay when one of them is corrected.
  const name = cleanLabel(former) === former.trim() ? cleanLabel(typed) : typed.trim();
  if (name) editElement(draft, ref, { text: name });
});

/** Gives a board another title. An order is called as its card, which may be locked. */
export function retitleBoard(draft: Draft, boardId: string, title: string): void {
  const path = boardPath(draft.tree, boardId) ?? refuse('invalid');
  const card = portalNodeOfPath(draft.tree, path);
  if (card) editElement(draft, { boardId: path.at(-2) ?? draft.tree.id, nodeId: card.id }, { text: title });
  else draft.changeBoard(boardId, (board) => patched(board, { title }));
}

/** The same for screens. */
export const renameBoard = onRoot(retitleBoard);
