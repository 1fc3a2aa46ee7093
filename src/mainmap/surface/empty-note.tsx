import { MAP_LABELS } from '../../content/texts/map-labels';
import { useLocale } from '../../shell/locale';
import { isOnHomePages, isPaired } from '../camera/view-keys';
import { levelItems } from '../items/level-items';
import { useMapState } from '../state/map-context';

/** Says how things get onto a board that has none. */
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
  const text = { '-1': MAP_LABELS.emptyReminders, 0: MAP_LABELS.empty, 1: MAP_LABELS.emptyPlans }[facet];
  return isShown ? <p className="vx-mm-empty">{p(text)}</p> : null;
}
