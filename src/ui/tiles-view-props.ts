import type { BoardDocument, BoardEdge, BoardNode, GridCell, NodeKind } from '../model/board/types';
import type { ProjectGraph } from '../model/graph/types';
import type { CatalogueEntry } from '../model/public-map/catalogue-entry';
import type { ElementPresentation } from '../model/records/element-presentation';
import type { ElementRef } from '../model/records/element-ref';
import type { OrderSurface } from '../model/records/map/order-design';
import type { ProjectAccess, Step } from './project-access';

type Surface = ElementPresentation['surface'];

/** What the studio passes to the workspace and the main map. */
export interface TilesViewProps extends ProjectAccess {
  /** The open board. */
  board: BoardDocument;
  /** The open board at the time of the call: newer than `board` after a change in the same event. */
  getBoard(): BoardDocument;
  rootBoard: BoardDocument;
  /** The last stored project graph, without the boards. */
  shared?: ProjectGraph;
  /** The boards from the root to the open one. */
  trail: readonly BoardDocument[];

  /** The project is being loaded, and `rootBoard` is an empty one. Only the page with the search field is shown then. */
  isLoading: boolean;
  /** False while the whole view is covered. */
  interactive: boolean;
  /** A long operation is running. */
  busy: boolean;
  motion: boolean;
  onMotion(motion: boolean): void;
  /** What is typed into the search of the main map. */
  capture: string;
  setCapture(text: string): void;

  /** Successive changes with the same key are one undo step. Returns false when the change was refused. */
  onChange(board: BoardDocument, undoKey?: string): Step | false | undefined;
  onUndo(): void;
  onRedo(): void;
  canUndo: boolean;
  canRedo: boolean;

  /** Returns the id of the new element, or undefined when a note editor opens instead (`noteRequest`). */
  onAdd(kind: NodeKind, fields?: Partial<BoardNode>): string | undefined;
  onPatch(nodeId: string, changes: Partial<BoardNode>): Step | undefined;
  onPatchEdge(edgeId: string, changes: Partial<BoardEdge>): void;
  onConnect(from: string, to: string, label: string, effect?: string): void;
  /** First asks what becomes of the contents of an order. What can't be deleted stays, and a notice says why. */
  onDelete(nodeId: string, onRemoved?: () => void): void;
  /** Throws "move-target", "limit" or "move-identity". */
  onTransfer(nodeId: string, boardId: string, surface?: Surface): Step | undefined;

  onNavigate(index: number): void;
  /** Opens the node's sub-board, and creates it if there is none. */
  onOpen(node: BoardNode): void;
  /** Opens a board anywhere in the project; the root for an empty id. */
  onOpenOrder(boardId: string): void;
  onEnterReference(boardId: string, nodeId: string, mode?: 'design'): void;
  /** Shows the open board as a free canvas. */
  onCanvas(): void;
  /** Opens a board as a map; without an id the person's own map, which is created if there is none. */
  onOpenMap(boardId?: string): void;
  /** Opens the map for designing the person's public profile. */
  onPublicDesign(): void;
  /** Copies a public entry with its pictures into the project. Rejects with an error code. */
  onPinPublic(entry: CatalogueEntry): Promise<void>;
  /** Starts the tutorial of the main map, if there is one. */
  onStartTutorial?(): void;
  onSelection(nodeIds: readonly string[]): void;

  /** The open project first, then all others except templates. */
  worlds: readonly World[];
  onSwitchWorld(projectId: string): void;
  onNewWorld(): void;
  /** Toggles the panel "Projekte". */
  onWorlds(): void;
  onImport(): void;
  onExport(): Promise<ExportOutcome>;
  onShare(): Promise<ShareOutcome>;
  onShareProfile(): Promise<void>;

  /** Opens a file picker for "image", "video", "audio" or documents, and creates elements from the cell on. */
  onFiles(
    kind: string,
    cell?: GridCell,
    surface?: Surface,
    catalogue?: boolean,
    categoryId?: string,
  ): Promise<readonly ElementRef[] | undefined>;
  onImageRequest(request: MediaRequest): void;
  onCapture(device: 'camera' | 'microphone'): Promise<CaptureOutcome>;

  /** A request to open the note editor; each request has a new token. */
  noteRequest?: { token: number; target?: string; text: string };
  onNoteRequestHandled(): void;
  /** A node to focus, or "@design:" and a node whose design panel opens; empty for none. */
  focusId: string;
  onFocused(): void;
  revealId: string;
  revealBoardId: string;
  /** It also opens, above the order that holds it. */
  opensRevealed?: boolean;
  onRevealed(): void;
  /** The public entry to open after the start. */
  initialElement?: string;
  onInitialElementOpened(): void;
  homeEntry: boolean;
}

export interface World {
  id: string;
  title: string;
}

/** The use of the next picked files. */
export interface MediaRequest {
  /** New elements, the cover of a node, or a background of the board. */
  kind: 'element' | 'cover' | 'background';
  /** For covers. */
  nodeId?: string;
  /** For backgrounds; defaults to "inner". */
  view?: OrderSurface;
  /** For new elements: the surface that shows them, and whether they are also selected for the board's map. */
  surface?: Surface;
  catalogue?: boolean;
  categoryId?: string;
}

export interface ExportOutcome {
  action: 'export';
  format: 'ruv-project';
  status: 'saved' | 'download-requested';
}

export type ShareOutcome =
  { action: 'share'; method: 'system-chooser'; status: 'opened' } | { action: 'share'; method: 'system' | 'clipboard' };

export interface CaptureOutcome {
  action: 'camera' | 'microphone';
  /** Id of the new node. */
  element: string;
  mime: string;
}
