import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { STANDARD_ORDER_DEFINITIONS } from '../../content/categories/standard-orders';
import { STANDARD_ORDERS_LABEL } from '../../content/texts/standard-order-labels';
import { useLocale } from '../../shell/language/locale';
import { Sheet } from '../../ui/overlay/sheet';
import { StandardOrderRow } from '../../ui/records/standard-order-row';
import './lists.css';

interface StandardOrdersSheetProps {
  onOrder(order: StandardOrderKey): void;
  onClose(): void;
}

/** Leads to each of the built-in lists. */
export function StandardOrdersSheet({ onOrder, onClose }: StandardOrdersSheetProps) {
  const { p } = useLocale();
  return (
    <Sheet open onClose={onClose} history={false} long className="standard-orders" title={p(STANDARD_ORDERS_LABEL)}>
      <ul className="k-list full">
        {STANDARD_ORDER_DEFINITIONS.map((order) => (
          <StandardOrderRow key={order.key} order={order} onOpen={() => onOrder(order.key)} />
        ))}
      </ul>
    </Sheet>
  );
}
