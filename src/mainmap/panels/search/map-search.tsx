import { useOverlay } from '../../../ui/overlay/use-overlay';
import { useMap } from '../../state/map-context';
import { InlineSearch } from './inline-search';
import { useMapSearch } from './use-map-search';

/** The search over the map: on the home page for good, elsewhere until it closes. */
export function MapSearch({ isTravelling = false, onClosed }: { isTravelling?: boolean; onClosed?(): void }) {
  const map = useMap();
  const search = useMapSearch();
  const close = () => {
    search.onQuery('');
    map.store.setState({ travelSearch: false });
    onClosed?.();
  };
  const isOpen = isTravelling || search.query !== '';
  useOverlay({ open: isOpen, onClose: close, source: 'korvo:map-search', inPage: true });
  return (
    <div className="vx-order-search vx-inline-search-host" data-travel={isTravelling}>
      <InlineSearch {...search} takesFocus={isTravelling} onClose={isTravelling ? close : undefined} />
    </div>
  );
}
