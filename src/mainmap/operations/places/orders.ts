import { isPlainObject } from '../../../base/json';
import { portalNodeOfPath } from '../../../model/edit/naming';
import { storageBoardIds } from '../../../model/edit/storage-boards';
import { flyOut } from '../../flights/fly';
import { flyIntoOrder } from '../../flights/fly-into';
import { lastingItemId, type MapItem } from '../../items/map-item';
import { nodeItem } from '../../items/node-item';
import { mapLevel } from '../../state/initial-state';
import type { MapHandle } from '../../state/map-handle';
import type { MapLevel } from '../../state/map-state';
import type { Selector } from '../../state/selector';
import { select } from '../../state/selector';
import { storeLevel } from './planes';

/** The element that opens the board on show. */
export const ownerNode: Selector<MapItem['node']> = (_state, { trail }) =>
  portalNodeOfPath(
    trail[0]!,
    trail.slice(1).map(({ id }) => id),
  );

/** The key of the plane from which an element's board was entered. */
const returnKey = (map: MapHandle, owner: MapItem): string => `:return:${lastingItemId(map.host().rootBoard, owner)}`;

/** Shows the board behind an element; an element without one gets it. */
export function enterOrder(map: MapHandle, item: MapItem): void {
  const { node, board, id } = item;
  if (!node || node === select(map, ownerNode)) return;
  const { host, records, store } = map;
  host().onInteraction?.({ type: 'enter', id });
  flyIntoOrder(map, item);
  records.write(returnKey(map, item), { level: store.getState().level });
  storeLevel(map, 0);
  if (board) host().onEnterReference(board.id, node.id);
  else host().onOpen(node);
}

/** The element whose board was left last. The next map focuses it. */
let leftOrder: string | undefined;

export function takeLeftOrder(): string | undefined {
  const nodeId = leftOrder;
  leftOrder = undefined;
  return nodeId;
}

/** Shows the board above, on the plane from which this one was entered. Skips boards that only store elements. */
export function leaveOrder(map: MapHandle): void {
  const { host, records } = map;
  const { trail, rootBoard, onNavigate, onInteraction } = host();
  if (trail.length < 2) return;
  onInteraction?.({ type: 'leave' });
  flyOut(map);
  const owner = select(map, ownerNode);
  leftOrder = owner?.id;
  const level: MapLevel = owner
    ? records.read(returnKey(map, nodeItem(owner, trail.at(-2)!)), (value) =>
        isPlainObject(value) ? mapLevel(value.level) : 0,
      )
    : 0;
  storeLevel(map, level);
  const storage = storageBoardIds(rootBoard);
  const above = trail.slice(0, -1).findLastIndex(({ id }) => !storage.has(id));
  onNavigate(Math.max(0, above));
}
