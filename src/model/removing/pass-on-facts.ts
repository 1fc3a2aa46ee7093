import { saysNothing, withAllCards } from '../board/order-cards';
import { storedDates } from '../board/stored-dates';
import { storedTexts } from '../board/stored-texts';
import { onRoot } from '../edit/edit-root';
import { removableElements } from '../edit/removing/remove-nodes';
import { changeStandardRecord, chosenOrders } from '../element/standard-record';
import { type ElementRef, elementKey } from '../records/element-ref';
import { EMPTY_STANDARD_RECORD } from '../records/standard-record';

/**
 * An order can have several cards on the free canvas, and what people have noted about it, such as its steps, stands with one
 * of them. Before that card is removed, another one that says nothing yet takes it over. Locked cards stay, and keep it.
 */
export const passOnFacts = onRoot((draft, refs: readonly ElementRef[]) => {
  const going = removableElements(draft.tree, refs);
  const gone = new Set(going.map(elementKey));
  const isSilent = (ref: ElementRef) =>
    saysNothing({ node: draft.find(ref)!.node, standard: draft.standardRecords.get(ref) ?? EMPTY_STANDARD_RECORD });
  for (const card of going) {
    const other = withAllCards(draft.tree, [card]).find((ref) => !gone.has(elementKey(ref)) && isSilent(ref));
    if (!other || isSilent(card)) continue;
    const { node } = draft.find(card)!;
    const { body } = storedTexts(node);
    const { start, end, moment } = storedDates(node);
    const { url, tags, status, reminderEnabled } = node;
    draft.adjustNode(other, { body, start, end, moment, url, tags, status, reminderEnabled });
    const orders = chosenOrders(draft, card);
    const known = draft.standardRecords.get(card);
    if (known) draft.standardRecords.set(other, known);
    changeStandardRecord(draft, other, { categories: orders });
  }
});
