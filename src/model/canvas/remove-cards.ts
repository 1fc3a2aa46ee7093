import { onRoot } from '../edit/edit-root';
import type { ElementRef } from '../records/element-ref';
import { contentsToKeep, type OrderContents, removeElements } from '../removing/removed-orders';
import { makeWayForCards } from './make-way';

/** Removes cards of a free canvas. What is kept of their orders takes their place, and others make way for it. */
export const removeCards = onRoot((draft, refs: readonly ElementRef[], contents: OrderContents) => {
  const coming = contents === 'keep' ? contentsToKeep(draft.tree, refs).length : 0;
  makeWayForCards(draft, refs[0]!.boardId, coming - refs.length, refs);
  draft.replaceRoot(removeElements(draft.root, refs, contents));
});
