import { useRef, useState } from 'react';
import { localizedText } from '../../../base/languages';
import { SEARCH_PANEL_TEXTS } from '../../../content/texts/search-panel-texts';
import { useLocale } from '../../../shell/language/locale';
import { IconButton } from '../../../ui/icons/icon';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { isOnHomePages } from '../../camera/current-view';
import { CONTROL_TEXTS } from '../../controls/control-texts';
import { openItem } from '../../items/find-item';
import { openPanel, openPanelAboveLine } from '../../operations/places/panels';
import { leaveMap } from '../../operations/places/planes';
import { isOnKorvoHome, takeOffHome } from '../../operations/tiles/collect';
import { isPriority, togglePriority } from '../../operations/tiles/priorities';
import { useMap, useMapState } from '../../state/map-context';
import { MapSearch } from '../search/map-search';
import { OpenToolPanel } from '../tool-panel';
import { ContextTools } from './context-tools';
import { HomePages } from './home-pages';
import './home-menu.css';

const SEARCH = localizedText(
  'Suche öffnen',
  'Open search',
  'Ouvrir la recherche',
  'فتح البحث',
  'Aramayı aç',
  'Abrir la búsqueda',
);

/** The controls that lie over the map, the pages of its home, and the panel that is open. */
export function HomeMenu() {
  const isHome = useMapState(isOnHomePages);
  const isFree = useMapState(
    ({ openItemId, projectSlug, timeOpen }) => openItemId === null && projectSlug === null && !timeOpen,
  );
  const hasLine = useMapState(({ openItemId }) => openItemId !== null);
  return (
    <>
      {isFree && <WayOut />}
      {isFree && (isHome ? <HomePages /> : <SearchTool />)}
      {isFree && <ContextTools />}
      {hasLine && <LineTools />}
      <OpenToolPanel />
    </>
  );
}

/** Leads out of the map, also from its home pages, where nothing else does. */
function WayOut() {
  const map = useMap();
  const isPractice = useMapState((_state, { practice }) => !!practice);
  if (isPractice) return null;
  return (
    <button
      type="button"
      className="vx-home-raster k-tool"
      aria-label="Home"
      data-vx-control
      onClick={() => leaveMap(map)}
      onContextMenu={(event) => {
        event.preventDefault();
        openPanel(map, 'more');
      }}
    >
      <MotifIcon name="home" />
    </button>
  );
}

function SearchTool() {
  const map = useMap();
  const { p } = useLocale();
  const isPractice = useMapState((_state, { practice }) => !!practice);
  const isTravelling = useMapState(({ travelSearch }) => travelSearch);
  const toggle = useRef<HTMLButtonElement>(null);
  // Whoever comes back from what was found wants to see the results, not the keyboard.
  const [isPressed, setPressed] = useState(false);
  if (isPractice) return null;
  return (
    <>
      <IconButton
        ref={toggle}
        name="search"
        className="vx-travel-search"
        label={p(SEARCH)}
        aria-expanded={isTravelling}
        data-vx-control
        onClick={() => {
          setPressed(true);
          map.store.setState({ travelSearch: !isTravelling });
        }}
      />
      {isTravelling && <MapSearch isTravelling takesFocus={isPressed} onClosed={() => toggle.current?.focus()} />}
    </>
  );
}

/** What one does with the open element, beside the way back out of its line. */
function LineTools() {
  const map = useMap();
  const { p } = useLocale();
  const item = useMapState(openItem);
  const isChosen = useMapState(() => item !== undefined && isPriority(map, item.id));
  const isOnHome = useMapState((_state, { rootBoard }) => !!item && isOnKorvoHome(item, rootBoard));
  const shownId = useMapState((_state, { board }) => board.id);
  const canEdit = item?.node && !item.node.locked && item.board?.id === shownId;
  return (
    <div className="vx-line-tools" data-vx-control>
      {item?.publicElement && (
        <IconButton
          name="pin"
          label={isChosen ? 'Priorisierung entfernen' : 'In Elements priorisieren'}
          active={isChosen}
          onClick={() => togglePriority(map, item.id)}
        />
      )}
      {item && isOnHome && (
        <IconButton name="pin" label={p(CONTROL_TEXTS.offHome)} active onClick={() => takeOffHome(map, item)} />
      )}
      {canEdit && (
        <IconButton name="more" label={p(SEARCH_PANEL_TEXTS.editor)} onClick={() => openPanelAboveLine(map, 'edit')} />
      )}
    </div>
  );
}
