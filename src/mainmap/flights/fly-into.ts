import { pageItemKey } from '../../model/map/map-grid';
import type { FlightRectangle } from '../../ui/motion/zoom-flight';
import { pageBackground } from '../camera/map-pages';
import { centreTileRect } from '../camera/move-camera';
import { itemSource } from '../items/item-source';
import { levelItems } from '../items/level-items';
import type { MapItem } from '../items/map-item';
import { orderItems } from '../items/order-items';
import type { MapHandle } from '../state/map-handle';
import { select } from '../state/selector';
import { flyIn, isStill } from './fly';

const rectOf = (element: Element): FlightRectangle => {
  const { x, y, width: w, height: h } = element.getBoundingClientRect();
  return { x, y, w, h };
};

/** Where an item lies on the screen: its tile, the frame that it opens, or the middle of the map. */
export function itemRect(map: MapHandle, item: MapItem): FlightRectangle {
  const { tiles, plane } = map.elements;
  const frame = plane?.querySelector(`.vx-mm-frame[data-frame-owner="${CSS.escape(item.id)}"]`);
  const element = tiles.get(pageItemKey(item)) ?? frame;
  return element ? rectOf(element) : centreTileRect(map);
}

/** Flies into the board behind an element, before it is on show. */
export function flyIntoOrder(map: MapHandle, item: MapItem): void {
  const board = item.board?.maps?.find(({ id }) => id === item.node?.submapId);
  if (isStill(map)) return;
  const tiles = board ? orderItems({ ...select(map, itemSource), board }) : [];
  const background = board?.mainmap?.spatial?.background ?? select(map, pageBackground);
  flyIn(map, itemRect(map, item), tiles, background);
}

/** Flies into what the map shows by now. */
export function flyIntoView(map: MapHandle, from: FlightRectangle): void {
  flyIn(map, from, select(map, levelItems), select(map, pageBackground));
}
