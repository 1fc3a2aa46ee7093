import { MAP_LABELS } from '../../content/texts/map-labels';
import { useLocale } from '../../shell/language/locale';
import { isOnHomePages, isPaired } from '../camera/current-view';
import { gridOf, tileCentre } from '../camera/map-metrics';
import { levelItems } from '../items/level-items';
import { useMapState } from '../state/map-context';
import { mapFrames } from './map-frames';

const GAP = 16;

/** Explains below an empty frame how to add elements. */
export function EmptyNote() {
  const { p } = useLocale();
  const facet = useMapState((state) => state.facet);
  const isShown = useMapState(
    (state, host) =>
      state.openItemId === null &&
      !isPaired(state, host) &&
      !isOnHomePages(state, host) &&
      levelItems(state, host).length === 0,
  );
  const top = useMapState((state, host) => {
    const [frame] = mapFrames(state, host);
    const step = gridOf(state, host).pitch * state.zoom;
    return frame && GAP + tileCentre({ cell: { col: 0, row: frame.bottom } }, step, state.camera, state.viewport).y;
  });
  const text = { '-1': MAP_LABELS.emptyReminders, 0: MAP_LABELS.empty, 1: MAP_LABELS.emptyPlans }[facet];
  if (!isShown) return null;
  return (
    <p className="vx-mm-empty" style={{ top }}>
      {p(text)}
    </p>
  );
}
