import { localizedText } from '../../base/languages';
import { type StandardOrderKey, standardScopeKey } from '../../content/categories/standard-order-keys';
import { ensureMagazineElement } from '../../model/catalogue-import/keep-magazine';
import { changeProject } from '../../ui/change-project';
import { navigateStandardOrder, openElementRef } from '../operations/places/open-standard-order';
import { openArrange, openPanelAboveLine } from '../operations/places/panels';
import { showElementsPlane } from '../operations/places/planes';
import { say } from '../operations/say';
import { useMap, useMapState } from '../state/map-context';
import { StandardOrderScreen } from './standard-order-screen';

const COLLECTED = localizedText('Gesammelt', 'Collected', 'Collecté', 'تم الجمع', 'Toplandı', 'Reunido');

/** The line of a standard order: its screen, with the ways that the map knows. */
export function StandardOrderCard({ category }: { category: StandardOrderKey }) {
  const map = useMap();
  const { store, host } = map;
  const root = useMapState((_state, { rootBoard }) => rootBoard);
  const level = useMapState((state) => state.level);
  const inboxView = useMapState((state) => state.inboxView);
  const place = useMapState((state) => state.listPlace);
  const scope = standardScopeKey(category);
  const collectMagazine = () => {
    if (!changeProject(host(), (newest) => ensureMagazineElement(newest, false, scope))) return;
    host().onInteraction?.({ type: 'assignment', value: 0 });
    say(COLLECTED);
  };
  return (
    <StandardOrderScreen
      key={`${category} ${level}`}
      root={root}
      project={host()}
      categoryKey={category}
      plane={level === 0 ? 'order' : 'elements'}
      globalView={inboxView}
      onGlobalViewChange={(view) => store.setState({ inboxView: view })}
      place={place}
      onOpen={(ref, left) => openElementRef(map, ref, left)}
      onImport={(kind) => host().onFiles(kind, undefined, 'inner', false, scope)}
      onSearch={() => {
        host().setCapture('');
        openPanelAboveLine(map, 'add');
      }}
      onPublicCatalogue={() => showElementsPlane(map)}
      onApps={() => openPanelAboveLine(map, 'apps')}
      onMessenger={() => openPanelAboveLine(map, 'messenger')}
      onArrange={() => openArrange(map)}
      onNavigate={(target) => navigateStandardOrder(map, target)}
      onSittra={() => store.setState({ magazineReaderOpen: true })}
      onCollectSittra={collectMagazine}
    />
  );
}
