import { withAllCards } from '../board/order-cards';
import { storedDates } from '../board/stored-dates';
import { storedTexts } from '../board/stored-texts';
import { type Draft, onRoot } from '../edit/edit-root';
import { changeStandardRecord, chosenOrders } from '../element/standard-record';
import { type ElementRef, elementKey } from '../records/element-ref';

/**
 * An order can have several cards on the free canvas, and what people have noted about it, such as its steps, stands with one
 * of them. Before that card is removed, another one that says nothing yet takes it over.
 */
export const passOnFacts = onRoot((draft, going: readonly ElementRef[]) => {
  const gone = new Set(going.map(elementKey));
  for (const card of going) {
    const other = withAllCards(draft.tree, [card]).find((ref) => !gone.has(elementKey(ref)) && saysNothing(draft, ref));
    if (!other || saysNothing(draft, card)) continue;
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

/** Whether nobody has noted anything with a card. Edited ones have a record that only says when. */
function saysNothing(draft: Draft, card: ElementRef): boolean {
  const { node } = draft.find(card)!;
  const { createdAt, updatedAt, ...facts } = draft.standardRecords.get(card) ?? {};
  return Object.keys(facts).length === 0 && !storedTexts(node).body && !storedDates(node).start && !node.url;
}
