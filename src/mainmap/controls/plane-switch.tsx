import { useLocale } from '../../shell/language/locale';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { keepClearOfNotices } from '../../ui/notices/notice-place';
import { Choice } from '../../ui/pieces/choice';
import { currentCategory, isIdle, isPaired } from '../camera/current-view';
import { levelItems } from '../items/level-items';
import { openMe, showElementsPlane } from '../operations/places/planes';
import { COLLECT, ORGANIZE } from '../panels/home/plane-words';
import { MapSearch } from '../panels/search/map-search';
import { useMap, useMapState } from '../state/map-context';
import { CONTROL_TEXTS } from './control-texts';

/** The two planes of a category, in the tutorial. */
export function PlaneSwitch() {
  const map = useMap();
  const { p } = useLocale();
  const isShown = useMapState((state, host) => isIdle(state, host) && isPaired(state, host));
  const level = useMapState((state) => state.level);
  if (!isShown) return null;
  return (
    <>
      <CategorySearch />
      <EmptyCategory />
      <div ref={keepClearOfNotices} className="vx-plane-switch" data-vx-control>
        <Choice
          label={p(CONTROL_TEXTS.changeLevel)}
          options={[
            { value: 'elements', label: p(COLLECT) },
            { value: 'order', label: p(ORGANIZE) },
          ]}
          value={level === 0 ? 'order' : 'elements'}
          onChange={(plane) => (plane === 'order' ? openMe(map) : showElementsPlane(map))}
        />
      </div>
    </>
  );
}

/** On the home category, searches for elements to collect. */
function CategorySearch() {
  const isShown = useMapState((state, host) => state.level === 2 && currentCategory(state, host).kind === 'home');
  return isShown ? <MapSearch /> : null;
}

/** Says how to fill an empty category of the person's own. */
function EmptyCategory() {
  const map = useMap();
  const { p } = useLocale();
  const category = useMapState(currentCategory);
  const isEmpty = useMapState((state, host) => state.level === 0 && levelItems(state, host).length === 0);
  if (!isEmpty || category.kind === 'standard' || category.kind === 'home') return null;
  return (
    <div className="vx-category-empty k-empty" data-vx-control>
      <MotifIcon name={category.motif} />
      <p>{p(CONTROL_TEXTS.nothingCollected)}</p>
      <button type="button" className="k-button quiet" onClick={() => showElementsPlane(map)}>
        {p(CONTROL_TEXTS.collectElements)} <span aria-hidden="true">↓</span>
      </button>
    </div>
  );
}
