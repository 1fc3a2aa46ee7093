import { PUBLIC_MAP_LABELS } from '../../content/texts/map-labels';
import { isCatalogueFilterActive } from '../../model/public-map/catalogue-filter';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { keepClearOfNotices } from '../../ui/notices/notice-place';
import { isIdle, isOnElements, isOnHomePages } from '../camera/current-view';
import { openPanel } from '../operations/places/panels';
import { goHome } from '../operations/places/planes';
import { useMap, useMapState } from '../state/map-context';

/** Below the collected elements: the way to the home pages, and the filter of the public ones. */
export function HomeMark() {
  const map = useMap();
  const { p } = useLocale();
  const isShown = useMapState((state, host) => {
    // The focus returns to the button when the filter closes.
    const isBelowFilter = state.toolPanel === 'filter' && state.searchCollapsed;
    return (isBelowFilter || isIdle(state, host)) && isOnElements(state, host) && !isOnHomePages(state, host);
  });
  const isPractice = useMapState((_state, { practice }) => practice);
  const isFiltered = useMapState(
    ({ publicFilter, discoveryKinds }) => discoveryKinds.length > 0 || isCatalogueFilterActive(publicFilter),
  );
  if (!isShown) return null;
  return (
    <div ref={keepClearOfNotices} className="vx-home-mark" data-vx-control>
      <button type="button" className="k-button" onClick={() => goHome(map)}>
        <MotifIcon name="elements" />
        Korvo Home
      </button>
      {!isPractice && (
        <IconButton
          name="filter"
          label={p(PUBLIC_MAP_LABELS.filter)}
          active={isFiltered}
          onClick={() => openPanel(map, 'filter')}
        />
      )}
    </div>
  );
}
