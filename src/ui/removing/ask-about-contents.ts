import type { BoardDocument } from '../../model/board/types';
import { findElement } from '../../model/edit/element-index';
import { shownName } from '../../model/edit/naming';
import { type ElementRef, elementKey } from '../../model/records/element-ref';
import { contentsLostWith, contentsOfOrders, type OrderContents } from '../../model/removing/removed-orders';
import { pageLocale } from '../../shell/language/page-locale';
import { contentsRequests } from './contents-requests';

/**
 * Before orders are removed, asks what becomes of the elements in them. If there are none, `remove` runs at once; if the
 * person cancels, it doesn't run.
 */
export function askAboutContents(
  root: BoardDocument,
  refs: readonly ElementRef[],
  remove: (contents: OrderContents) => void,
): void {
  const inside = new Set(contentsLostWith(root, refs).map(elementKey));
  const order = refs.find((ref) => contentsOfOrders(root, [ref]).some((other) => inside.has(elementKey(other))));
  const entry = order && findElement(root, order);
  if (!entry) {
    remove('remove');
    return;
  }
  const onClose = () => contentsRequests.setState({ open: undefined });
  const answer = (contents: OrderContents) => {
    onClose();
    remove(contents);
  };
  const name = shownName(entry.node, entry.board, pageLocale());
  contentsRequests.setState({ open: { name, count: inside.size, answer, onClose } });
}
