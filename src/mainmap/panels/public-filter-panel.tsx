import type { DiscoveryKind } from '../../content/catalogue/discovery';
import { type CatalogueFilter, matchesCatalogueFilterInput } from '../../model/public-map/catalogue-filter';
import { publicRoots } from '../../model/public-map/public-tree';
import { PublicFilterDialog } from '../../online';
import { changeSettings } from '../operations/settings';
import { saveFilterAsElement } from '../operations/tiles/save-filter';
import { useMap, useMapState } from '../state/map-context';

/** Chooses which public elements the map shows. */
export function PublicFilterPanel() {
  const map = useMap();
  const filter = useMapState(({ publicFilter }) => publicFilter);
  const kinds = useMapState(({ discoveryKinds }) => discoveryKinds);
  const shown = publicRoots(kinds, filter).flatMap((root) => root.children ?? []);
  const changeKinds = (discoveryKinds: readonly DiscoveryKind[]) => {
    changeSettings(map, { discoveryKinds });
    map.store.setState({ publicPath: [], searchCollapsed: true, camera: { x: 0, y: 0 }, zoom: 1 });
  };
  return (
    <PublicFilterDialog
      value={filter}
      kinds={kinds}
      count={shown.filter((entry) => matchesCatalogueFilterInput(entry, filter)).length}
      onChange={(publicFilter: CatalogueFilter) => changeSettings(map, { publicFilter })}
      onKindsChange={changeKinds}
      onSave={(name, saved) => saveFilterAsElement(map, name, saved)}
      onClose={() => map.store.setState({ toolPanel: null })}
    />
  );
}
