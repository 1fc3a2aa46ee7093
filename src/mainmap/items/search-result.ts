import type { CatalogueEntry } from '../../model/public-map/catalogue-entry';

/** A search result. The first field that is set determines its kind. */
export interface MapSearchResult {
  systemId?: string;
  nodeId?: string;
  boardId?: string;
  element?: CatalogueEntry;
  pdf?: string;
  url?: string;
  title: string;
  body?: string;
}
