import { refuse } from '../../base/refuse';
import { isDefinitionBound } from '../board/node-definition';
import { onRoot } from '../edit/edit-root';
import { cleanLabel, elementDisplayName, withOwner } from '../edit/naming';
import { elementPresentationOf } from '../records/element-presentation';
import type { ElementRef } from '../records/element-ref';
import { mapEntries } from '../records/map/map-references';
import { editElement } from './edit-element';

/** Gives an element, and the board that it opens, the typed name. A blank one leaves everything unchanged. */
export const renameNode = onRoot((draft, ref: ElementRef, typed: string) => {
  const { node, board } = draft.find(ref) ?? refuse('standard-reference-missing');
  const former = elementDisplayName(node, board);
  // A card of the free canvas may have several lines and more letters, which stay when one of them is corrected.
  const isLabel = isDefinitionBound(node) || cleanLabel(former) === former.trim();
  const name = isLabel ? cleanLabel(typed) : typed.trim();
  if (!name) return;
  // A second name beside the text would hide what the element is called elsewhere later.
  const elementPresentation = { ...elementPresentationOf(node), name };
  editElement(draft, ref, isDefinitionBound(node) ? { elementPresentation } : { text: name });
  if (!isDefinitionBound(node)) return;
  draft.changeBoard(ref.boardId, (now) => ({
    ...now,
    maps: now.maps && mapEntries(now.maps, (map) => (map.id === node.submapId ? withOwner(map, node, name) : map)),
  }));
});
