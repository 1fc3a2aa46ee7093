import type { MapHandle } from '../../state/map-handle';
import { pushMapHistory, rewriteMapHistory } from '../map-history';
import { clearPendingTap } from '../pending-tap';

/** Shows what has a date and is still to come. */
export function openTimePanel(map: MapHandle): void {
  if (map.store.getState().timeOpen) return;
  clearPendingTap(map);
  map.store.setState({ timeOpen: true });
  pushMapHistory(map);
  map.host().onInteraction?.({ type: 'time' });
}

export function closeTimePanel(map: MapHandle): void {
  if (!map.store.getState().timeOpen) return;
  map.store.setState({ timeOpen: false });
  rewriteMapHistory(map);
}
