import type { SearchEntry } from '../../../model/map/search-index';
import { currentCategory, isPaired } from '../../camera/view-keys';
import { openPanel } from '../../operations/places/panels';
import { chooseCollectDestination, collectResult, openSearchResult } from '../../operations/places/search-results';
import { useMap, useMapState } from '../../state/map-context';
import type { MapHandle } from '../../state/map-handle';
import { select } from '../../state/selector';

/** Opens the form that makes an element of a web site. */
export function importAddress(map: MapHandle, websiteDraft: string): void {
  map.store.setState({ websiteDraft, travelSearch: false });
  openPanel(map, 'import');
}

/** What every search on the map does with a query and with what it finds. */
export function useMapSearch() {
  const map = useMap();
  const root = useMapState((_state, { rootBoard }) => rootBoard);
  const query = useMapState((_state, { capture }) => capture);
  const priorities = useMapState((state) => state.priorities);
  return {
    root,
    query,
    onQuery: (text: string) => map.host().setCapture(text),
    onOpen: (entry: SearchEntry) => openSearchResult(map, entry),
    onPin: (entry: SearchEntry) => {
      if (select(map, isPaired)) collectResult(map, entry, select(map, currentCategory).id);
      else chooseCollectDestination(map, entry);
    },
    isPinned: ({ systemId, element }: SearchEntry) => priorities.includes(systemId ?? `@public:${element?.id}`),
    onImport: (address: string) => importAddress(map, address),
  };
}
