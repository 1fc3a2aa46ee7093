import { PUBLIC_MAP_LABELS } from '../../content/texts/map-labels';
import { useLocale } from '../../shell/language/locale';
import { useDocumentTitle } from '../../ui/document-title';
import { Icon } from '../../ui/icons/icon';
import { isOnHomePages, isPaired } from '../camera/current-view';
import { dockedPage } from '../camera/map-pages';
import { openItem } from '../items/find-item';
import { leaveFolder, leavePublicEntry } from '../operations/places/folders';
import { closeLine } from '../operations/places/open-line';
import { leaveOrder } from '../operations/places/orders';
import { goHome } from '../operations/places/planes';
import { useMap, useMapState } from '../state/map-context';
import type { MapHandle } from '../state/map-handle';
import type { Selector } from '../state/selector';
import { mapFrames } from '../surface/map-frames';
import { facetTitle, pathTitle, viewTitle } from '../surface/map-titles';
import { CONTROL_TEXTS } from './control-texts';

/**
 * The name of the current place and the button to leave it. While a tile is dragged, a drop target for reminders
 * instead.
 */
export function PlaceBar() {
  const isHome = useMapState(isOnHomePages);
  const isLifting = useMapState(({ liftedId }) => liftedId !== null);
  const isHidden = useMapState(({ timeOpen, toolPanel, projectSlug }) => timeOpen || !!toolPanel || !!projectSlug);
  const hasOwnBar = useMapState((state, host) => openItem(state, host)?.standardOrderKey !== undefined);
  if (isHome || isHidden || hasOwnBar) return null;
  return (
    <div className="vx-map-navigation">
      <WindowTitle />
      <BackButton />
      {isLifting ? <TimeCue /> : <PlaceName />}
      <SearchReturn />
    </div>
  );
}

function BackButton() {
  const map = useMap();
  const { p } = useLocale();
  const hasLine = useMapState(({ openItemId }) => openItemId !== null);
  const isInside = useMapState(
    ({ publicPath, folderPath }, { trail }) => publicPath.length > 0 || folderPath.length > 0 || trail.length > 1,
  );
  if (!hasLine && !isInside) return null;
  return (
    <button
      type="button"
      className="k-button"
      // The visible word belongs to the name, for people who speak their commands.
      aria-label={`${p(CONTROL_TEXTS.back)} · ${p(hasLine ? CONTROL_TEXTS.closeLine : CONTROL_TEXTS.parentOrder)}`}
      data-vx-control
      onClick={() => (hasLine ? closeLine(map) : leavePlace(map))}
    >
      <Icon name="return" />
      {p(CONTROL_TEXTS.back)}
    </button>
  );
}

/** Returns to the search while its field still has a text. */
function SearchReturn() {
  const map = useMap();
  // The tutorial shows the search on a page of its own.
  const isShown = useMapState((_state, { capture, practice }) => !practice && capture.trim() !== '');
  // The line of a tool has another button at this place.
  const isTool = useMapState((state, host) => openItem(state, host)?.publicElement?.catalogAction !== undefined);
  if (!isShown || isTool) return null;
  return (
    <button type="button" className="k-button vx-search-return" lang="de" data-vx-control onClick={() => goHome(map)}>
      <Icon name="return" />
      Suche
    </button>
  );
}

/** Leaves the public entry, folder or order that was entered last. */
function leavePlace(map: MapHandle): void {
  const { publicPath, folderPath } = map.store.getState();
  if (publicPath.length > 0) leavePublicEntry(map);
  else if (folderPath.length > 0) leaveFolder(map);
  else leaveOrder(map);
}

const placeName: Selector<string> = (state, host) =>
  isPaired(state, host) ? viewTitle(state, host) : dockedPage(state, host).title || pathTitle(state, host);

/** Stays while a tile is dragged: browsers take long to change a title. */
function WindowTitle() {
  useDocumentTitle(useMapState(placeName));
  return null;
}

function PlaceName() {
  const { p } = useLocale();
  const path = useMapState(pathTitle);
  const name = useMapState(placeName);
  const facet = useMapState((state, host) => (state.facet === 0 ? undefined : facetTitle(state, host)));
  const isDraft = useMapState((_state, { board, rootBoard }) => board.id === rootBoard.mainmap?.publicMapId);
  const hasLine = useMapState(({ openItemId }) => openItemId !== null);
  const isOnFrame = useMapState((state, host) => mapFrames(state, host).some(({ title }) => title === name));
  if (hasLine) return null;
  return (
    <p className="vx-map-context" title={path} aria-live="polite">
      <b className={isOnFrame ? 'k-hidden' : undefined} dir="auto">
        {name}
      </b>
      {facet && <small>{facet}</small>}
      {isDraft && <small>{p(PUBLIC_MAP_LABELS.draft)}</small>}
    </p>
  );
}

function TimeCue() {
  const { p } = useLocale();
  return (
    <div className="vx-time-cue" data-drop-target="timeline">
      <span aria-hidden="true">↑</span> {p(CONTROL_TEXTS.toTime)}
    </div>
  );
}
