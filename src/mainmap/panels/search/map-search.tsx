import { ownValue } from '../../../base/lookup';
import type { StandardOrderKey } from '../../../content/categories/standard-order-keys';
import type { StandardOrderDefinition } from '../../../content/categories/standard-orders';
import type { SearchEntry } from '../../../model/map/search-index';
import { findStandardOrders } from '../../../model/standard-orders/find-standard-orders';
import { useLocale } from '../../../shell/language/locale';
import { useOverlay } from '../../../ui/overlay/use-overlay';
import { StandardOrderRow } from '../../../ui/records/standard-order-row';
import { openStandardOrder } from '../../operations/places/open-standard-order';
import { useMap } from '../../state/map-context';
import { InlineSearch } from './inline-search';
import { useMapSearch } from './use-map-search';

/** Places of the map that have the name of a built-in list, and lead to the same things. */
const LIST_OF_PLACE: Readonly<Record<string, StandardOrderKey>> = {
  '@contacts': 'contacts',
  '@folder:notes': 'notes',
  '@folder:media': 'files',
};

interface MapSearchProps {
  isTravelling?: boolean;
  takesFocus?: boolean;
  onClosed?(): void;
}

/** The search over the map: on the home page for good, elsewhere until it closes. */
export function MapSearch({ isTravelling = false, takesFocus, onClosed }: MapSearchProps) {
  const map = useMap();
  const search = useMapSearch();
  const { locale } = useLocale();
  const { named, meant } = findStandardOrders(search.query, locale);
  const rowOf = (order: StandardOrderDefinition) => (
    <StandardOrderRow
      key={order.key}
      order={order}
      className="what vx-inline-result-open"
      onOpen={() => openStandardOrder(map, order.key)}
    />
  );
  const isListed = ({ systemId }: SearchEntry) =>
    systemId !== undefined && [...named, ...meant].some(({ key }) => key === ownValue(LIST_OF_PLACE, systemId));
  const close = () => {
    search.onQuery('');
    map.store.setState({ travelSearch: false });
    onClosed?.();
  };
  const isOpen = isTravelling || search.query !== '';
  useOverlay({ open: isOpen, onClose: close, source: 'korvo:map-search', inPage: true });
  return (
    <div className="vx-order-search vx-inline-search-host" data-travel={isTravelling}>
      <InlineSearch
        {...search}
        offers={named.map(rowOf)}
        lastOffers={meant.map(rowOf)}
        isOffered={isListed}
        takesFocus={takesFocus}
        onClose={isTravelling ? close : undefined}
      />
    </div>
  );
}
