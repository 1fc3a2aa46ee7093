import { pageItemKey } from '../../model/map/map-grid';
import { findTile } from '../items/find-item';
import type { MapItem } from '../items/map-item';
import { HOME_ITEM_ID, publicElementItem, publicEntryOf } from '../items/system-items';
import type { MapHandle } from '../state/map-handle';
import { clearPendingTap } from './pending-tap';

const FIXED_SYSTEMS: readonly (string | undefined)[] = ['profile', 'me', 'contribute', 'order-home'];

/** The person, the home and the middle of a board stay where they are. */
export const isSelectable = ({ id, system, node, board }: MapItem): boolean =>
  id !== HOME_ITEM_ID && !FIXED_SYSTEMS.includes(system) && !(node && node.id === board?.mainmap?.centerId);

export function toggleSelection(map: MapHandle, item: MapItem): void {
  if (!isSelectable(item)) return;
  const key = pageItemKey(item);
  const before = map.store.getState().selection;
  const selection = before.includes(key) ? before.filter((other) => other !== key) : [...before, key];
  map.store.setState({ selection });
  map.host().onInteraction?.({ type: 'selection', value: selection.length });
  clearPendingTap(map);
}

/** What a tile does that is held or right-clicked. */
export function addToSelection(map: MapHandle, item: MapItem): void {
  if (!map.store.getState().selection.includes(pageItemKey(item))) toggleSelection(map, item);
}

/** A public entry may be selected in its line without having a tile here. */
function findPublicItem(key: string): MapItem | undefined {
  const entry = publicEntryOf(key.replace(/^root:/, ''));
  return entry && publicElementItem(entry);
}

/** What an operation works on: the selection, else the given item. */
export function targetItems({ store, host }: MapHandle, item?: MapItem): MapItem[] {
  const state = store.getState();
  if (state.selection.length === 0) return item ? [item] : [];
  return state.selection.flatMap((key) => findTile(state, host(), key) ?? findPublicItem(key) ?? []);
}
