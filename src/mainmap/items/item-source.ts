/*
 * Gathers what the tile builders need from the map state and its host into one object, so that
 * they depend on neither. `derived` takes a list of inputs and a function that builds the
 * `ItemSource` from them.
 */
import type { Locale } from '../../base/languages';
import type { DiscoveryKind } from '../../content/catalogue/discovery';
import type { BoardDocument } from '../../model/board/types';
import type { DeviceApp } from '../../model/map/device-app';
import type { CatalogueEntry } from '../../model/public-map/catalogue-entry';
import type { CatalogueFilter } from '../../model/public-map/catalogue-filter';
import type { SiteLineItem } from '../../model/public-map/site-line';
import { pageLocale } from '../../shell/language/page-locale';
import { derived } from '../state/selector';

/** Everything from which tiles are made. The same object as long as nothing of it has changed. */
export interface ItemSource {
  /** The board on show. */
  board: BoardDocument;
  root: BoardDocument;
  locale: Locale;
  practice: boolean;
  /**
   * The last id is the open folder; an empty path means that none is open.
   */
  folderPath: readonly string[];
  publicPath: readonly string[];
  discoveryKinds: readonly DiscoveryKind[];
  publicFilter: CatalogueFilter;
  /**
   * Keyed by entry id. For an entry that is not a category, these come before the children it
   * brings itself.
   */
  publicChildren: ReadonlyMap<string, readonly CatalogueEntry[]>;
  siteItems: readonly SiteLineItem[];
  deviceApps: readonly DeviceApp[];
}

/**
 * Inputs and parameters match by position. `board` and `rootBoard` have the same type, so swapping
 * them would not show as a type error.
 */
export const itemSource = derived(
  (state, { board, rootBoard, practice = false }) => [
    board,
    rootBoard,
    pageLocale(),
    practice,
    state.folderPath,
    state.publicPath,
    state.discoveryKinds,
    state.publicFilter,
    state.publicChildren,
    state.siteItems,
    state.deviceApps,
  ],
  (
    board: BoardDocument,
    root: BoardDocument,
    locale: Locale,
    practice: boolean,
    folderPath: readonly string[],
    publicPath: readonly string[],
    discoveryKinds: readonly DiscoveryKind[],
    publicFilter: CatalogueFilter,
    publicChildren: ItemSource['publicChildren'],
    siteItems: readonly SiteLineItem[],
    deviceApps: readonly DeviceApp[],
  ): ItemSource => ({
    board,
    root,
    locale,
    practice,
    folderPath,
    publicPath,
    discoveryKinds,
    publicFilter,
    publicChildren,
    siteItems,
    deviceApps,
  }),
);
