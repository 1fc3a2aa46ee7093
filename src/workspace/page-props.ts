import type { AtlasLayout } from '../atlas';
import type { StandardOrderKey } from '../content/categories/standard-order-keys';
import type { GlobalView, ListPlace } from '../mainmap';
import type { BoardDocument } from '../model/board/types';
import type { ViewKey } from '../model/pages/view-keys';
import type { ElementKey, ElementRef } from '../model/records/element-ref';
import type { BackActionSlot } from '../ui/overlay/back-action';
import type { ProjectAccess } from '../ui/project-access';
import type { TilesViewProps } from '../ui/tiles-view-props';
import type { FileIntake } from './intake/use-file-intake';

/** The properties of every workspace page. Pages change the project with `changeProject(props, operation)`. */
export interface WorkspacePageProps extends ProjectAccess, Pick<TilesViewProps, 'onOpenMap'> {
  /** The project to render; changes start from `getRoot()`. */
  root: BoardDocument;
  /** Opens an element in the place that fits its content. */
  onOpen(ref: ElementRef): void;
  /** Rendered as a neighbour during a swipe: without history, announcements, gestures or requests. */
  preview: boolean;
  /** Receives the page's back action. Previews have none. */
  backActionRef?: BackActionSlot;
}

/** What somebody had chosen to see in a list, and where in it they were. */
export interface LeftList {
  plane: 'elements' | 'order';
  inboxView: GlobalView;
  place: ListPlace;
}

/** Overlays above the pages. */
export type WorkspaceLayer =
  | { kind: 'levels' | 'colors' | 'magazine' | 'lists' | 'tutorial' | 'archive' | 'files' | 'standard-orders' }
  /** One of the built-in lists, as it was left for one of its elements. */
  | { kind: 'standard-order'; order: StandardOrderKey; left?: LeftList }
  | { kind: 'element'; ref: ElementRef }
  /** The form for an element. */
  | { kind: 'edit'; ref: ElementRef }
  | { kind: 'packet'; ref: ElementRef }
  /** The reading desk of the project, or of a folder: then `scope` is the folder's map. */
  | { kind: 'desk'; scope?: ElementRef }
  /** The sources, at a topic, event or fact if there is one. */
  | { kind: 'tool'; name: 'sources'; source?: ElementRef | null };

export interface WorkspaceState {
  view: ViewKey;
  /** The element that the page opens first. */
  entry: ElementRef | null;
  /** The work on the pages for a single work, or the last one shown there. */
  work: ElementKey | undefined;
  /** The last search query. */
  query: string;
  /** How the atlas shows its packages. */
  atlasLayout: AtlasLayout;
  /** Counts up whenever the search field should be focused; 0 for never. */
  searchRequest: number;
}

/** Callbacks for pages to reach other pages. Their identity is stable while the project is open. */
export interface WorkspaceActions {
  goToView(view: ViewKey, entry?: ElementRef | null): void;
  /** Shows another page in place of the current one, so that a step back doesn't lead to it. */
  replaceView(view: ViewKey): void;
  /** To be called by a page that has shown its `entry`. */
  forgetEntry(): void;
  /** Moves by one page: +1 is right, or up towards the atlas. */
  stepView(axis: 'X' | 'Y', step: 1 | -1): void;
  /** Opens the search results. */
  searchAtlas(text: string): void;
  openWorkspaceLayer(layer: WorkspaceLayer): void;
  /** Shows the product's front page over the workspace. */
  openEntryGate(): void;
}

/** The second argument of `render` in the page table. */
export type Workspace = WorkspaceState & WorkspaceActions & FileIntake;
