import type { ReactNode } from 'react';
import type { StandardOrderKey } from '../content/categories/standard-order-keys';
import type { CatalogueHit } from '../model/catalogue/catalogue-hit';
import type { AtlasView } from '../model/pages/view-keys';

export type AtlasLayout = 'grid' | 'list';

export interface AtlasScreenProps {
  page: Exclude<AtlasView, 'atlas'>;
  /** The id of the project, for which the chosen categories are stored. */
  scope: string;
  layout: AtlasLayout;
  /** Rendered as a neighbour during a swipe: without history, announcements and redirects. */
  preview: boolean;
  query: string;
  onSearch(text: string): void;
  /** Focuses the search field whenever the number changes. */
  searchRequest?: number;
  onNavigate(page: AtlasView): void;
  /** The page's word is no category. */
  onInvalidPage(): void;
  /** Adds a hit to the person's elements and shows it there. */
  onCollect(hit: CatalogueHit): void;
  /** Opens the built-in list that does what one of the maker's tools promises. */
  onOrder(order: StandardOrderKey): void;
  /** Unfolds the maker's web site out of its tile, instead of showing a detail. */
  onOpenHomepage?(): void;
  /** The person has come from the web site, whose tile is marked. */
  websiteArrival?: boolean;
  /** Only for the search results. */
  results?: SearchExtras;
}

/** What the workspace adds to the search results. */
export interface SearchExtras {
  /** The group with the person's own elements, or nothing when none was found. */
  own: ReactNode;
  ownCount: number;
  /** Opens the element that was made from a hit; nothing when there is none. */
  ownElementOf(hit: CatalogueHit): (() => void) | undefined;
  /** Opens a hit that has a reader of its own. */
  readerOf(hit: CatalogueHit): (() => void) | undefined;
  /** Adds a hit and stays on the page. */
  onTake(hit: CatalogueHit): void;
}
