import type { Point } from '../../base/geometry';
import type { DiscoveryKind } from '../../content/catalogue/discovery';
import type { GridCell } from '../../model/board/types';
import type { DeviceApp } from '../../model/map/device-app';
import type { HomePage } from '../../model/pages/map-home';
import type { PageLayout } from '../../model/pages/page-layout';
import type { CatalogueEntry } from '../../model/public-map/catalogue-entry';
import type { CatalogueFilter } from '../../model/public-map/catalogue-filter';
import type { SiteLineItem } from '../../model/public-map/site-line';
import type { ElementPresentation } from '../../model/records/element-presentation';
import type { ElementRef } from '../../model/records/element-ref';
import type { UsualDesigns } from '../camera/map-metrics';
import type { MapItem } from '../items/map-item';
import type { MapSearchResult } from '../items/search-result';
import type { QuickAddDraft } from '../panels/create/quick-add-draft';
import type { ToolPanelId } from '../panels/panel-ids';
import type { GlobalView } from '../standard/list-filters';
import type { ListPlace } from '../standard/list-place';

/** Everything that one mounted map shows, besides the project itself. Flat, and replaced, never changed in place. */
export type MapState = PlaceState & LineState & OpenState & WorkState & MapSettings;

/** The plane on show: 0 orders, 2 the collected elements. */
export type MapLevel = 0 | 2;

/** The current place and view. */
interface PlaceState {
  level: MapLevel;
  /** 0 the map itself, 1 what is planned, -1 what has to be remembered. */
  facet: -1 | 0 | 1;
  categoryId: string;
  /** Ids of the built-in folders that are open, from the outermost. */
  folderPath: readonly string[];
  /** The same for public entries. */
  publicPath: readonly string[];
  projectSlug: string | null;
  dockedPageId: string;
  /** Where the middle of the plane lies, in pixels from the middle of the map. */
  camera: Point;
  zoom: number;
  viewport: { w: number; h: number };
  homePage: HomePage;
  /** The tiles show in place of the home pages. */
  searchCollapsed: boolean;
  usualDesigns: UsualDesigns;
  /** The search was opened above the tiles, and gets the focus. */
  travelSearch: boolean;
}

/** The line: the cards of the open item. */
export interface LineState {
  openItemId: string | null;
  /** The frame in which the open item's tile lies: ids repeat in copied boards. */
  openFrameId: string | undefined;
  /** The element that this item stands for, as `keepRefs` notes it before the project changes. */
  openElement: { id: string; ref: ElementRef } | undefined;
  /** From 0, the tile, to the last of its steps, the whole screen. */
  lineSize: number;
  /** The card in view. */
  lineCard: number;
  /** The person has returned to the line: it keeps its card when it is enlarged. */
  lineRestored: boolean;
  readRestore: { id: string; value: ReadPosition } | null;
  /** The standard order from which the open line was opened: closing the line returns there. */
  lineBehind: string | null;
  /** How the list of that order was left. */
  listPlace: ListPlace | null;
  /** What the standard order "inbox" lists. */
  inboxView: GlobalView;
  /** What is new on the web site whose line is open. */
  siteItems: readonly SiteLineItem[];
  siteStatus: 'idle' | 'loading' | 'ready' | 'unavailable';
  /** What was chosen in the form for a new element. Its texts are in `quickAdd`. */
  createKind: CreateKind;
  createFill: string;
  createMotif: string;
  createAxis: ElementPresentation['axis'];
  createSteps: ElementPresentation['steps'];
  connectTarget: string;
  connectLabel: string;
}

/** What the form in the line can create. */
export type CreateKind = 'note' | 'task' | 'list' | 'map' | 'table' | 'quote' | 'link';

/** Where a line was left. */
export interface ReadPosition {
  outer: number;
  card: number;
  /** The offsets of what scrolls inside the cards, in document order. */
  inner: readonly number[];
}

/** What lies above the map. */
interface OpenState {
  toolPanel: ToolPanelId | null;
  /** The element that the open panel is about. */
  panelNodeId: string | null;
  websiteDraft: string;
  /** What was typed for a new element, in the panel or in the line. It outlasts both. */
  quickAdd: QuickAddDraft | null;
  searchPdf: { url: string; title: string; body: string } | null;
  timeOpen: boolean;
  /** The time panel is being dragged. Its visible height is the style variable `--time-height` of the map. */
  timePulled: boolean;
  /** The next tap chooses the element to design. */
  designPicking: boolean;
  /** The portal of the frame that gets a name, and the name so far. */
  frameRename: { id: string; name: string } | null;
  /** A search result that waits for the order into which it goes. */
  pinCandidate: MapSearchResult | null;
  /** The tile that was dropped on the time, until it has one. */
  reminderItem: MapItem | null;
  /** The person is choosing the order for the selected tiles. */
  choosingOrder: boolean;
  magazineReaderOpen: boolean;
}

/** What is selected, held or under way. Tiles are named by their `pageItemKey`. */
interface WorkState {
  selection: readonly string[];
  liftedId: string | null;
  pressedId: string | null;
  collecting: boolean;
  packLoading: boolean;
  /** What was loaded of an entry's web site, by the entry's id. */
  publicChildren: ReadonlyMap<string, readonly CatalogueEntry[]>;
  deviceApps: readonly DeviceApp[];
  /** A change of the settings can be taken back. */
  undoAvailable: boolean;
}

/** What the device remembers of each project's map. */
export interface MapSettings {
  pageLayouts: Readonly<Record<string, PageLayout>>;
  elementLayout: Readonly<Record<string, GridCell>>;
  appsLayout: Readonly<Record<string, GridCell>>;
  /** Ids of the chosen items. */
  priorities: readonly string[];
  /** A page key, "|" and a `pageItemKey` each. */
  hiddenMenuItems: readonly string[];
  discoveryKinds: readonly DiscoveryKind[];
  publicFilter: CatalogueFilter;
  /** Hints that are no longer needed. */
  learned: Readonly<Partial<Record<'line' | 'map' | 'tap', boolean>>>;
}
