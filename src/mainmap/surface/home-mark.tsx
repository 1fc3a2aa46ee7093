import { HOME_ICON } from '../../model/pictures/system-tiles';
import { keepClearOfNotices } from '../../ui/notice-place';
import { ElementImage } from '../../ui/tiles/element-image';
import { isIdle, isOnElements, isOnHomePages } from '../camera/view-keys';
import { goHome } from '../operations/places/planes';
import { useMap, useMapState } from '../state/map-context';

/** The way from the collected elements to the home pages. */
export function HomeMark() {
  const map = useMap();
  const isShown = useMapState(
    (state, host) => isIdle(state, host) && isOnElements(state, host) && !isOnHomePages(state, host),
  );
  if (!isShown) return null;
  return (
    <button
      ref={keepClearOfNotices}
      type="button"
      className="vx-home-mark k-button"
      data-vx-control
      onClick={() => goHome(map)}
    >
      <ElementImage source={HOME_ICON} />
      Korvo Home
    </button>
  );
}
