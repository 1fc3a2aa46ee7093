import type { ReactNode } from 'react';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { STANDARD_ORDER_LABELS, type StandardOrderLabel } from '../../content/texts/standard-order-labels';
import { useLocale } from '../../shell/language/locale';
import { Icon, IconButton } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { keepClearOfNotices } from '../../ui/notices/notice-place';
import type { ImportKind, OrderActions } from './order-actions';

interface OrderToolsProps extends OrderActions {
  categoryKey: StandardOrderKey;
  plane: 'elements' | 'order';
  isCapturing: boolean;
  /** Missing in orders that take no written elements. */
  onCapture?: () => void;
  /** The magazine has a card of its own. */
  offersMagazine: boolean;
}

const IMPORTS: Readonly<Partial<Record<StandardOrderKey, readonly ImportKind[]>>> = {
  files: ['file'],
  inbox: ['file'],
  media: ['image', 'video', 'audio'],
};

/** How things get into the order. */
export function OrderTools(props: OrderToolsProps) {
  const { categoryKey, plane, isCapturing, onCapture, offersMagazine } = props;
  const { onImport, onSearch, onPublicCatalogue, onApps, onMessenger, onSittra } = props;
  const { p } = useLocale();
  const tool = (name: StandardOrderLabel | 'Elements' | 'Sittra', icon: ReactNode, run: () => void) => {
    const text = name === 'Elements' || name === 'Sittra' ? name : p(STANDARD_ORDER_LABELS[name]);
    return (
      <button key={name} type="button" className="k-button" onClick={run}>
        {icon}
        {text}
      </button>
    );
  };
  return (
    <div ref={keepClearOfNotices} className="tools">
      {categoryKey === 'knowledge' &&
        plane === 'elements' &&
        onPublicCatalogue &&
        tool('Elements', <MotifIcon name="elements" />, onPublicCatalogue)}
      {onCapture && (
        <button
          type="button"
          className={isCapturing ? 'k-button' : 'k-button main'}
          aria-pressed={isCapturing}
          onClick={onCapture}
        >
          <Icon name="plus" />
          {p(STANDARD_ORDER_LABELS.add)}
        </button>
      )}
      {IMPORTS[categoryKey]?.map((kind) =>
        tool(kind, kind === 'file' ? <Icon name="upload" /> : <MotifIcon name={kind} />, () => onImport(kind)),
      )}
      {categoryKey === 'apps' && onApps && tool('apps', <MotifIcon name="apps" />, onApps)}
      {categoryKey === 'messages' && onMessenger && tool('messenger', <MotifIcon name="message" />, onMessenger)}
      {categoryKey === 'knowledge' &&
        onSittra &&
        !offersMagazine &&
        tool('Sittra', <MotifIcon name="book" />, onSittra)}
      {onSearch && <IconButton name="search" label={p(STANDARD_ORDER_LABELS.find)} onClick={onSearch} />}
    </div>
  );
}
