import { useLocale } from '../../../shell/language/locale';
import { openMe } from '../../operations/places/planes';
import { useMap, useMapState } from '../../state/map-context';
import { PanelFooter } from '../panel-footer';
import { AppDepot } from './app-depot';
import { APP_DEPOT_TEXTS } from './app-depot-texts';

/** Places apps of the device on the board that the map shows. */
export function AppsPanel() {
  const map = useMap();
  const { p } = useLocale();
  const apps = useMapState(({ deviceApps }) => deviceApps);
  const board = useMapState((_state, host) => host.board);
  return (
    <>
      <AppDepot apps={apps} board={board} project={map.host()} />
      <PanelFooter>
        <button type="button" className="k-button main" onClick={() => openMe(map)}>
          {p(APP_DEPOT_TEXTS.done)}
        </button>
      </PanelFooter>
    </>
  );
}
