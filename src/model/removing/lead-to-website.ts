import { refuse } from '../../base/refuse';
import { onRoot } from '../edit/edit-root';
import { forgetAddress } from '../edit/removing/former-address';
import type { ElementRef } from '../records/element-ref';
import { emptyOrder } from './removed-orders';

/** Lets an element lead to a web site in place of an order of its own. What only this element opened is deleted with it. */
export const leadToWebsite = onRoot((draft, ref: ElementRef, url: string) => {
  const { node } = draft.find(ref) ?? refuse('element-reference');
  if (node.locked) refuse('locked', ref);
  draft.replaceRoot(emptyOrder(draft.root, ref));
  forgetAddress(draft, ref, url);
  draft.changeNode(ref, { url, submapId: undefined, ...(node.kind === 'map' && { kind: 'link' }) });
});
