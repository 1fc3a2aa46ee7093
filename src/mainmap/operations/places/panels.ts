import type { ToolPanelId } from '../../panels/panel-ids';
import type { MapHandle } from '../../state/map-handle';
import type { MapState } from '../../state/map-state';
import { clearPendingTap } from '../pending-tap';
import { hush } from '../say';
import { closedLine } from '../view-steps';

/** Opens a panel in place of the line. */
export function openPanel(map: MapHandle, id: ToolPanelId): void {
  map.store.setState(closedLine);
  openPanelAboveLine(map, id);
}

/** The same for panels about the open element: closing them leads back to its line. */
export function openPanelAboveLine(map: MapHandle, id: ToolPanelId): void {
  clearPendingTap(map);
  // What a notice tells of lies below the panel.
  hush();
  // In the tutorial, panels would cover the card that says what comes next. Its last step is about one of them.
  if (!map.host().practice || id === 'map') map.store.setState({ designPicking: false, toolPanel: id });
}

/** Reads a PDF above the map. */
export function openPdf(map: MapHandle, searchPdf: MapState['searchPdf']): void {
  map.store.setState({ searchPdf });
  openPanel(map, 'pdf');
}

/** "Gestalten": the arrangement of the pages. */
export function openArrange(map: MapHandle): void {
  openPanel(map, 'map');
  map.host().onInteraction?.({ type: 'frame', id: '@arrange' });
}
