import { LEVEL_KEY } from '../../../shell/main-map-records';
import { isPaired } from '../../camera/current-view';
import { centreTileRect } from '../../camera/move-camera';
import { flyOut } from '../../flights/fly';
import { flyIntoView } from '../../flights/fly-into';
import { saveReadPosition } from '../../line/read-position';
import { mapLevel } from '../../state/initial-state';
import type { MapHandle } from '../../state/map-handle';
import type { MapLevel } from '../../state/map-state';
import { select } from '../../state/selector';
import { rewriteMapHistory } from '../map-history';
import { clearPendingTap } from '../pending-tap';
import { markLearned } from '../settings';
import { clearTextSelection } from '../text-selection';
import { homePages, planeTop } from '../view-steps';

/** The plane on which the next map of the project opens. */
export const storeLevel = ({ records }: MapHandle, level: MapLevel): void => records.write(LEVEL_KEY, { level });

/** Shows the top of a plane in place of what is open. Older releases had more planes, which lead to those of today. */
export function setLevel(map: MapHandle, wanted: unknown): void {
  const level = mapLevel(wanted);
  const before = map.store.getState().level;
  clearPendingTap(map);
  // The planes of a category slide.
  const flies = !select(map, isPaired);
  if (flies && level > before) flyOut(map);
  map.store.setState(planeTop(level));
  if (flies && level < before) flyIntoView(map, centreTileRect(map));
  if (level === 2) markLearned(map, 'map');
  storeLevel(map, level);
  rewriteMapHistory(map);
  if (level !== before) map.host().onInteraction?.({ type: 'mainmap', level });
}

/** "Sammeln": the collected elements. */
export const showElementsPlane = (map: MapHandle): void => setLevel(map, 2);

/** "Ordnen": the board with its frames. */
export const openMe = (map: MapHandle): void => setLevel(map, 0);

/** "Korvo Home": the home pages, inside this map. */
export function goHome(map: MapHandle): void {
  saveReadPosition(map);
  clearTextSelection(map);
  clearPendingTap(map);
  map.store.setState(homePages);
  storeLevel(map, 2);
  rewriteMapHistory(map);
}

/** The Home button leads out of the map, to the page from which one came. */
export const leaveMap = ({ host }: MapHandle): void => host().onNavigate(0);
