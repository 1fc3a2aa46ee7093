import { refuse } from '../../base/refuse';
import { onRoot } from '../edit/edit-root';
import { cleanLabel, elementDisplayName } from '../edit/naming';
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
