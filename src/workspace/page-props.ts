import type { BoardDocument } from '../model/board/types';
import type { ViewKey } from '../model/pages/view-keys';
import type { ElementKey, ElementRef } from '../model/records/element-ref';
import type { BackActionSlot } from '../ui/overlay/back-action';
import type { TilesViewProps } from '../ui/tiles-view-props';
import type { FileIntake } from './intake/use-file-intake';

/** What every page of the workspace is given. Pages change the project with `changeProject(props, operation)`. */
export interface WorkspacePageProps
  extends Pick<TilesViewProps, 'getRoot' | 'onDocumentChange' | 'onUndo' | 'onOpenMap'> {
  /** The project as it is shown; a change starts from `getRoot()`. */
  root: BoardDocument;
  /** Shows what an element holds, wherever that is. */
  onOpen(ref: ElementRef): void;
  /** Drawn beside the page that is being swiped away: no history, no announcements, no gestures, no requests. */
  preview: boolean;
  /** Where the page leaves its back action. Previews have no slot. */
  backActionRef?: BackActionSlot;
}

/** What lies above the pages until it is closed. */
export type WorkspaceLayer =
  | { kind: 'levels' | 'colors' | 'magazine' }
  | { kind: 'element'; ref: ElementRef }
  | { kind: 'packet'; ref: ElementRef };

export interface WorkspaceState {
  view: ViewKey;
  /** The element that the page opens first. */
  entry: ElementRef | null;
  /** The work that is shown, or was shown last, on the pages of one work. */
  work: ElementKey | undefined;
  /** What was searched for last. */
  query: string;
  /** Goes up whenever the search field is asked to take the focus; 0 when nobody asks. */
  searchRequest: number;
}

/** The ways from a page to the others. They stay the same functions as long as the project is open. */
export interface WorkspaceActions {
  goToView(view: ViewKey, entry?: ElementRef | null): void;
  /** One page on: +1 is to the right, or up towards the atlas. */
  stepView(axis: 'X' | 'Y', step: 1 | -1): void;
  /** Shows what the search finds. */
  searchAtlas(text: string): void;
  openLayer(layer: WorkspaceLayer): void;
  closeLayer(): void;
}

/** What a row of the page table hands on to its page. */
export type Workspace = WorkspaceState & WorkspaceActions & FileIntake;
