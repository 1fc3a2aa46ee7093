import type { StandardOrderDefinition } from '../../../content/categories/standard-orders';
import { findStandardOrders } from '../../../model/standard-orders/find-standard-orders';
import { useLocale } from '../../../shell/language/locale';
import { useOverlay } from '../../../ui/overlay/use-overlay';
import { StandardOrderRow } from '../../../ui/records/standard-order-row';
import { standardToolItem } from '../../items/standard-tools';
import { openItemLine } from '../../operations/places/open-line';
import { useMap } from '../../state/map-context';
import { InlineSearch } from './inline-search';
import { useMapSearch } from './use-map-search';

/** The search over the map: on the home page for good, elsewhere until it closes. */
export function MapSearch({ isTravelling = false, onClosed }: { isTravelling?: boolean; onClosed?(): void }) {
  const map = useMap();
  const search = useMapSearch();
  const { p } = useLocale();
  const openList = ({ key, title, motif }: StandardOrderDefinition) => {
    map.store.setState({ travelSearch: false, searchCollapsed: true });
    openItemLine(map, standardToolItem({ key, title: p(title), motif }), true);
  };
  const lists = findStandardOrders(search.query).map((order) => (
    <StandardOrderRow
      key={order.key}
      order={order}
      className="what vx-inline-result-open"
      onOpen={() => openList(order)}
    />
  ));
  const close = () => {
    search.onQuery('');
    map.store.setState({ travelSearch: false });
    onClosed?.();
  };
  const isOpen = isTravelling || search.query !== '';
  useOverlay({ open: isOpen, onClose: close, source: 'korvo:map-search', inPage: true });
  return (
    <div className="vx-order-search vx-inline-search-host" data-travel={isTravelling}>
      <InlineSearch {...search} offers={lists} takesFocus={isTravelling} onClose={isTravelling ? close : undefined} />
    </div>
  );
}
