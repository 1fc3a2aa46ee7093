import { useEffect } from 'react';
import { builtInSiteItems } from '../../model/public-map/site-items';
import { websiteCatalogueEntry } from '../../model/public-map/websites';
import { fetchSiteLine } from '../../shell/catalogue/site-line';
import { publicEntryOf } from '../items/system-items';
import { useMap, useMapState } from '../state/map-context';

/** Loads what is new on the web site whose line is open. Until it has arrived, the packaged sections show. */
export function useSiteLine(): void {
  const map = useMap();
  const openItemId = useMapState((state) => state.openItemId);
  useEffect(() => {
    const entry = publicEntryOf(openItemId ?? '');
    const site = entry && websiteCatalogueEntry(entry);
    if (!site) {
      // A new list would render the whole map again.
      if (map.store.getState().siteStatus !== 'idle') map.store.setState({ siteItems: [], siteStatus: 'idle' });
      return undefined;
    }
    const packaged = builtInSiteItems(site);
    map.store.setState({ siteItems: packaged, siteStatus: packaged.length > 0 ? 'ready' : 'loading' });
    const request = new AbortController();
    fetchSiteLine(site, request.signal).then(
      (siteItems) => !request.signal.aborted && map.store.setState({ siteItems, siteStatus: 'ready' }),
      () => !request.signal.aborted && map.store.setState({ siteStatus: 'unavailable' }),
    );
    return () => request.abort();
  }, [map, openItemId]);
}
