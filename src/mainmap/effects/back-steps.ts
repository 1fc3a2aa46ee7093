import { isPaired } from '../camera/current-view';
import { openItem } from '../items/find-item';
import { leaveFolder, leavePublicEntry } from '../operations/places/folders';
import { closeLine } from '../operations/places/open-line';
import { leaveOrder } from '../operations/places/orders';
import { setLevel } from '../operations/places/planes';
import { closeProject } from '../operations/places/projects';
import { closeTimePanel } from '../operations/places/time-panel';
import type { MapHandle } from '../state/map-handle';
import { type Selector, select } from '../state/selector';

type BackStep = readonly [applies: Selector<boolean>, close: (map: MapHandle) => void];

/** What a step back closes or leaves: the first that applies. Panels and dialogs above the map come before all of these. */
const BACK_STEPS: readonly BackStep[] = [
  [({ projectSlug }) => projectSlug !== null, closeProject],
  [({ timeOpen }) => timeOpen, closeTimePanel],
  [(state, host) => openItem(state, host) !== undefined, closeLine],
  [({ selection }) => selection.length > 0, ({ store }) => store.setState({ selection: [] })],
  [({ facet }) => facet !== 0, ({ store }) => store.setState({ facet: 0 })],
  [({ publicPath }) => publicPath.length > 0, leavePublicEntry],
  [({ folderPath }) => folderPath.length > 0, leaveFolder],
  [(_state, { trail }) => trail.length > 1, leaveOrder],
  [(state, host) => state.level !== 0 && !isPaired(state, host), (map) => setLevel(map, 0)],
];

/** One step back, for the device's button and for Escape. False: there is nothing to leave. */
export function stepBack(map: MapHandle): boolean {
  const step = BACK_STEPS.find(([applies]) => select(map, applies));
  step?.[1](map);
  return step !== undefined;
}
