import { MAP_LABELS } from '../../content/texts/map-labels';
import { useLocale } from '../../shell/language/locale';
import { isOnHomePages } from '../camera/current-view';
import { useMapState } from '../state/map-context';
import { viewTitle } from './map-titles';
import { centreTile } from './visible-tiles';

/** Tells those who can't see the map where the camera has come to rest. */
export function ZoomStatus() {
  const zoom = useMapState((state) => Math.round(state.zoom * 100));
  const title = useMapState((state, host) =>
    isOnHomePages(state, host) ? 'Korvo Home' : (centreTile(state, host)?.title ?? viewTitle(state, host)),
  );
  const isShown = useMapState(({ openItemId }) => openItemId === null);
  return (
    <p className="k-hidden" role="status">
      {isShown && `Zoom ${zoom}% · ${title}`}
    </p>
  );
}

export function GestureHelp() {
  const { p } = useLocale();
  return <p className="k-hidden">{p(MAP_LABELS.gestureHelp)}</p>;
}
