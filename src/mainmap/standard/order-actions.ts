import type { ElementRef } from '../../model/records/element-ref';
import type { ListPlace } from './list-place';
import type { OrderTarget } from './use-order-swipe';

export type ImportKind = 'file' | 'image' | 'video' | 'audio';

/** What the screen of a standard order leaves to whatever shows it. Without an optional callback, its control is missing. */
export interface OrderActions {
  onOpen(ref: ElementRef, place: ListPlace): void;
  onImport(kind: ImportKind): void;
  /** The panel in which one finds and adds elements. */
  onSearch?(): void;
  onPublicCatalogue?(): void;
  onApps?(): void;
  onMessenger?(): void;
  onArrange?(): void;
  onNavigate?(target: OrderTarget): void;
  /** The magazine: to read, and to collect. */
  onSittra?(): void;
  onCollectSittra?(): void;
}
