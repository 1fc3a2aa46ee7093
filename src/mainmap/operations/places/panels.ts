import { isPanel } from '../../panels/panel-ids';
import type { MapHandle } from '../../state/map-handle';
import { clearPendingTap } from '../pending-tap';
import { closedLine } from '../view-steps';

/** Opens a panel in place of the line. One that the map doesn't have opens nothing. */
export function openPanel(map: MapHandle, id: string): void {
  clearPendingTap(map);
  if (isPanel(id)) map.store.setState({ ...closedLine, designPicking: false, toolPanel: id });
}

/** "Gestalten": the arrangement of the pages. */
export function openArrange(map: MapHandle): void {
  openPanel(map, 'map');
  map.host().onInteraction?.({ type: 'frame', id: '@arrange' });
}
