import type { SearchEntry } from '../../../model/map/search-index';
import { openPanel } from '../../operations/places/panels';
import { chooseCollectDestination, itemOfResult, openSearchResult } from '../../operations/places/search-results';
import { collectIntoCategory } from '../../operations/tiles/collect';
import { isPriority } from '../../operations/tiles/priorities';
import { useMap, useMapState } from '../../state/map-context';
import type { MapHandle } from '../../state/map-handle';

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
  const isPractice = useMapState((_state, { practice }) => practice);
  return {
    root,
    query,
    onQuery: (text: string) => map.host().setCapture(text),
    onOpen: (entry: SearchEntry) => openSearchResult(map, entry),
    onPin: (entry: SearchEntry) => {
      const item = itemOfResult(map, entry);
      if (!isPractice) chooseCollectDestination(map, entry);
      else if (item) collectIntoCategory(map, [item]);
    },
    isPinned: ({ systemId, element }: SearchEntry) => isPriority(map, systemId ?? `@public:${element?.id}`),
    // In the tutorial no panel may cover the card that says what comes next.
    onImport: isPractice ? undefined : (address: string) => importAddress(map, address),
  };
}
