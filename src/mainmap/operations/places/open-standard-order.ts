import type { StandardOrderKey } from '../../../content/categories/standard-order-keys';
import { listCategories } from '../../../model/categories/category-strip';
import { findElement } from '../../../model/edit/element-index';
import type { ElementRef } from '../../../model/records/element-ref';
import { pageLocale } from '../../../shell/language/page-locale';
import { openItem } from '../../items/find-item';
import { nodeItem } from '../../items/node-item';
import { standardTool, standardToolItem } from '../../items/standard-tools';
import type { ListPlace } from '../../standard/list-place';
import type { OrderTarget } from '../../standard/use-order-swipe';
import type { MapHandle } from '../../state/map-handle';
import { select } from '../../state/selector';
import { rewriteMapHistory } from '../map-history';
import { planeTop } from '../view-steps';
import { openItemLine } from './open-line';
import { storeLevel } from './planes';

/** Opens the line of a standard order. Closing it returns to the line that was open, if there was one. */
export function openStandardOrder(map: MapHandle, key: StandardOrderKey): void {
  openItemLine(map, standardTool(key, pageLocale()), true, map.store.getState().openItemId);
}

/** Shows the other plane of the open standard order, or the visible order beside it, in the same step of the history. */
export function navigateStandardOrder(map: MapHandle, target: OrderTarget): void {
  const key = select(map, openItem)?.standardOrderKey;
  if (!key) return;
  const { store, host } = map;
  if (target === 'order' || target === 'elements') {
    const level = target === 'order' ? 0 : 2;
    const { openItemId } = store.getState();
    store.setState({ ...planeTop(level), openItemId, listPlace: null });
    storeLevel(map, level);
  } else {
    const orders = listCategories(host().rootBoard).flatMap(({ standardKey, id, title, motif }) =>
      standardKey ? [{ key: standardKey, id, title, motif }] : [],
    );
    const next = orders[orders.findIndex((order) => order.key === key) + (target === 'next' ? 1 : -1)];
    if (!next) return;
    store.setState({ openItemId: standardToolItem(next).id, categoryId: next.id, listPlace: null });
  }
  rewriteMapHistory(map);
}

/** Opens the line of an element above the open one. Closing it returns there, in a standard order at the same place. */
export function openElementRef(map: MapHandle, ref: ElementRef, place: ListPlace | null = null): void {
  const { store, host } = map;
  const entry = findElement(host().getRoot(), ref);
  if (!entry) return;
  openItemLine(map, nodeItem(entry.node, entry.board, host().board.id), true, store.getState().openItemId);
  store.setState({ listPlace: place });
}
