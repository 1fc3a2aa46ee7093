import { useState } from 'react';
import { readQuery, searchForm } from '../../../base/search-text';
import type { BoardDocument } from '../../../model/board/types';
import { onRoot } from '../../../model/edit/edit-root';
import { type DeviceApp, holdsDeviceApp, placeDeviceApp } from '../../../model/map/device-app';
import { useLocale } from '../../../shell/language/locale';
import { changeProject } from '../../../ui/change-project';
import { SearchInput } from '../../../ui/fields/search-input';
import { Icon } from '../../../ui/icons/icon';
import type { ProjectAccess } from '../../../ui/project-access';
import { DeviceIcon } from '../../surface/device-icon';
import { APP_DEPOT_TEXTS } from './app-depot-texts';

const placeOn = onRoot((draft, boardId: string, app: DeviceApp) =>
  draft.changeBoard(boardId, (board) => placeDeviceApp(board, app)),
);

interface AppDepotProps {
  apps: readonly DeviceApp[];
  /** Where the chosen apps get their tiles. */
  board: BoardDocument;
  project: ProjectAccess;
}

/** The apps of the device, to be placed on a board. */
export function AppDepot({ apps, board, project }: AppDepotProps) {
  const { p } = useLocale();
  const [query, setQuery] = useState('');
  const isFound = readQuery(query);
  const shown = apps.filter(({ name }) => isFound(searchForm(name)));
  return (
    <>
      <p>{p(APP_DEPOT_TEXTS.body)}</p>
      <SearchInput className="k-input" label={p(APP_DEPOT_TEXTS.search)} query={query} onQuery={setQuery} />
      {shown.length === 0 && <p role="status">{p(APP_DEPOT_TEXTS.empty)}</p>}
      <ul className="k-list">
        {shown.map((app) => (
          <AppRow
            key={app.package}
            app={app}
            isPlaced={holdsDeviceApp(board, app.package)}
            onPlace={() => changeProject(project, (root) => placeOn(root, board.id, app))}
          />
        ))}
      </ul>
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
