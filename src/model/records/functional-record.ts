import type { CollectionState, HistoryRole, IntakeOrder, LibraryMaterial } from '../../content/element-vocabulary';
import type { FunctionalCategory } from '../../content/functional-categories';
import type { Instant } from '../board/types';
import type { ElementRef } from './element-ref';
import type { ElementStandard } from './element-standard';
import type { FunctionalMap } from './functional-map';
import type { MaplineData } from './mapline';
import type { OrderFolder, OrderFolderView } from './order-folder';
import type { OrderPlacement } from './order-placement';
import type { ProductLine } from './product-line';
import type { SourceOrder } from './source-order';

/** What the workspace knows about one element beyond its node. */
export interface FunctionalRecord {
  collectionState?: CollectionState;
  orderFolder?: OrderFolder;
  orderFolderViews?: readonly OrderFolderView[];
  orderMaterial?: LibraryMaterial;
  orderPlacements?: readonly OrderPlacement[];
  orderTable?: OrderTableEntry;
  atlasOrders?: readonly IntakeOrder[];
  /** Seven slugs. */
  atlasSyntaxTags?: readonly string[];
  /** Parent in the element tree; null at the top, absent when not placed. */
  packageParent?: ElementRef | null;
  personalMapline?: boolean;
  personalCategory?: boolean;
  completedAt?: Instant;
  functionalMap?: FunctionalMap;
  element?: ElementStandard;
  sourceOrder?: SourceOrder;
  mapline?: MaplineData;
  productLine?: ProductLine;
  historyRole?: HistoryRole;
  historyLinks?: readonly HistoryLink[];
  group?: string;
  person?: string;
  place?: string;
  label?: string;
  unit?: string;
  sourceDate?: string;
  favorite?: boolean;
  paid?: boolean;
  uncertain?: boolean;
  position?: number;
  amount?: number;
  quantity?: number;
  count?: number;
  width?: number;
  value?: number;
  x?: number;
  y?: number;
  /** Three capital letters. */
  currency?: string;
  direction?: 'income' | 'expense';
  repeat?: 'none' | 'daily' | 'weekly' | 'monthly';
  views?: Readonly<Partial<Record<FunctionalCategory, CategoryView>>>;
}

/** An element's place on the order table. */
export interface OrderTableEntry {
  /** YYYY-MM-DD */
  day?: string;
  at?: Instant;
}

export interface HistoryLink {
  target: ElementRef;
  passage?: string;
}

/** An element's place in one category. */
export interface CategoryView {
  hidden?: true;
  group?: string;
  position?: number;
  x?: number;
  y?: number;
  width?: number;
}
