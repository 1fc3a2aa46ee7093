import { onRoot } from '../edit/edit-root';
import { refuseLocked } from '../edit/locked';
import { editElement } from '../element/edit-element';
import type { ElementRef } from '../records/element-ref';
import { emptyOrder } from './removed-orders';

/** Lets an element lead to a web site in place of an order of its own. What only this element opened is deleted with it. */
export const leadToWebsite = onRoot((draft, ref: ElementRef, url: string) => {
  refuseLocked(draft, ref);
  const isMap = draft.find(ref)?.node.kind === 'map';
  editElement(draft, ref, { url, ...(isMap && { kind: 'link' }) });
  draft.replaceRoot(emptyOrder(draft.root, ref));
  draft.adjustNode(ref, { submapId: undefined });
});
