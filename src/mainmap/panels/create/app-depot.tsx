import { useState } from 'react';
import { readQuery, searchForm } from '../../../base/text';
import { MAP_LABELS } from '../../../content/texts/map-labels';
import { onRoot } from '../../../model/edit/edit-root';
import { type DeviceApp, holdsDeviceApp, placeDeviceApp } from '../../../model/map/device-app';
import { useLocale } from '../../../shell/language/locale';
import { changeProject } from '../../../ui/change-project';
import { Icon } from '../../../ui/icons/icon';
import { openMe } from '../../operations/places/planes';
import { say } from '../../operations/say';
import { useMap, useMapState } from '../../state/map-context';
import { DeviceIcon } from '../../surface/device-icon';
import { PanelFooter } from '../panel-footer';
import { APP_DEPOT_TEXTS } from './app-depot-texts';

const placeOn = onRoot((draft, boardId: string, app: DeviceApp) =>
  draft.changeBoard(boardId, (board) => placeDeviceApp(board, app)),
);

/** The apps of the device, to be placed on the board. */
export function AppDepot() {
  const map = useMap();
  const { p } = useLocale();
  const apps = useMapState(({ deviceApps }) => deviceApps);
  const board = useMapState((_state, host) => host.board);
  const [query, setQuery] = useState('');
  const isFound = readQuery(query);
  const shown = apps.filter(({ name }) => isFound(searchForm(name)));
  const place = (app: DeviceApp) => {
    changeProject(map.host(), (root) => placeOn(root, board.id, app), { onRefused: () => say(MAP_LABELS.error) });
  };
  return (
    <>
      <p>{p(APP_DEPOT_TEXTS.body)}</p>
      <input
        className="k-input"
        type="search"
        aria-label={p(APP_DEPOT_TEXTS.search)}
        placeholder={p(APP_DEPOT_TEXTS.search)}
        value={query}
        onChange={(event) => setQuery(event.target.value)}
      />
      {shown.length === 0 && <p role="status">{p(APP_DEPOT_TEXTS.empty)}</p>}
      <ul className="k-list">
        {shown.map((app) => (
          <AppRow
            key={app.package}
            app={app}
            isPlaced={holdsDeviceApp(board, app.package)}
            onPlace={() => place(app)}
          />
        ))}
      </ul>
      <PanelFooter>
        <button type="button" className="k-button main" onClick={() => openMe(map)}>
          {p(APP_DEPOT_TEXTS.done)}
        </button>
      </PanelFooter>
    </>
  );
}

function AppRow({ app, isPlaced, onPlace }: { app: DeviceApp; isPlaced: boolean; onPlace(): void }) {
  const { p } = useLocale();
  return (
    <li className="k-row">
      <button
        type="button"
        className="what"
        aria-label={p(isPlaced ? APP_DEPOT_TEXTS.placed : APP_DEPOT_TEXTS.place) + app.name}
        disabled={isPlaced}
        onClick={onPlace}
      >
        <span className="k-art" data-tile-art="system">
          <DeviceIcon src={app.icon} />
        </span>
        <span className="words">
          <b dir="auto">{app.name}</b>
        </span>
        <Icon name={isPlaced ? 'check' : 'plus'} size={20} />
      </button>
    </li>
  );
}
