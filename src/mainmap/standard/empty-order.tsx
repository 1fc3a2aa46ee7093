import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { standardOrderDefinition } from '../../content/categories/standard-orders';
import { STANDARD_ORDER_LABELS, type StandardOrderLabel } from '../../content/texts/standard-order-labels';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { Empty } from '../../ui/pieces/empty';
import type { OrderActions } from './order-actions';

interface EmptyOrderProps extends Pick<OrderActions, 'onApps' | 'onImport'> {
  categoryKey: StandardOrderKey;
  text: StandardOrderLabel;
  /** Missing in orders that take no written elements. */
  onCapture?: () => void;
}

/** Stands in place of the list when it's empty, and offers to add something. */
export function EmptyOrder({ categoryKey, text, onCapture, onApps, onImport }: EmptyOrderProps) {
  const { p, locale } = useLocale();
  const label = (name: StandardOrderLabel) => p(STANDARD_ORDER_LABELS[name]);
  return (
    <div className="nothing">
      <Empty motif={standardOrderDefinition(categoryKey, locale)!.motif}>{label(text)}</Empty>
      {onCapture && (
        <button type="button" className="k-button quiet" onClick={onCapture}>
          <Icon name="plus" />
          {label('add')}
        </button>
      )}
      {categoryKey === 'apps' && onApps && (
        <button type="button" className="k-button quiet" onClick={onApps}>
          <MotifIcon name="apps" />
          {label('apps')}
        </button>
      )}
      {(categoryKey === 'files' || categoryKey === 'media') && (
        <button
          type="button"
          className="k-button quiet"
          onClick={() => onImport(categoryKey === 'media' ? 'image' : 'file')}
        >
          <Icon name="plus" />
          {label('import')}
        </button>
      )}
    </div>
  );
}
