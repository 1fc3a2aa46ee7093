import type { BoardDocument, BoardEdge, BoardNode, GridCell, NodeKind } from '../model/board/types';
import type { ProjectGraph } from '../model/graph/types';
import type { ElementPresentation } from '../model/records/element-presentation';
import type { OrderSurface } from '../model/records/order-design';

type Surface = ElementPresentation['surface'];

/** "immediate" saves at once, and the answer is that save; otherwise the change waits for the next one. */
export type DocumentChangeMode = 'immediate';

/**
 * What the studio gives to every screen, and the only way between them: the project to show, and the requests that hand
 * back a new one. Screens never keep a root of their own.
 */
export interface TilesViewProps {
  /** The board on show. */
  board: BoardDocument;
  /** The board on show at the moment of the call: newer than `board` after a change in the same event. */
  getBoard(): BoardDocument;
  rootBoard: BoardDocument;
  /** The newest root at the moment of the call. Every change starts from it. */
  getRoot(): BoardDocument;
  /** The project graph as last stored, without the boards. */
  shared?: ProjectGraph;
  /** The boards from the root to the one on show. */
  trail: readonly BoardDocument[];

  /** False while something lies above the whole view. */
  interactive: boolean;
  /** A long operation runs. */
  busy: boolean;
  motion: boolean;
  onMotion(motion: boolean): void;
  /** The text of the quick capture. */
  capture: string;
  setCapture(text: string): void;

  /** Changes with the same key that follow each other closely are one undo step. False: the project refused it. */
  onChange(board: BoardDocument, undoKey?: string): false | undefined;
  /**
   * Hands back a whole new root. "join" as undo key belongs to the step before. False: the project refused it, and a
   * notice has said why; with "immediate" the answer then rejects with the code.
   */
  onDocumentChange(root: BoardDocument, mode?: undefined, undoKey?: string): false | undefined;
  onDocumentChange(root: BoardDocument, mode: DocumentChangeMode, undoKey?: string): Promise<void>;
  onUndo(): void;
  onRedo(): void;
  canUndo: boolean;
  canRedo: boolean;

  /** Answers the id of the new element, or nothing when a note editor takes over (`noteRequest`). */
  onAdd(kind: NodeKind, fields?: Partial<BoardNode>): string | undefined;
  onPatch(nodeId: string, changes: Partial<BoardNode>): void;
  onPatchEdge(edgeId: string, changes: Partial<BoardEdge>): void;
  onConnect(from: string, to: string, label: string, effect?: string): void;
  onDelete(nodeId: string): void;
  /** Throws "move-target", "limit" or "move-identity". */
  onTransfer(nodeId: string, boardId: string, surface?: Surface): void;

  onNavigate(index: number): void;
  /** Opens the node's sub-board, and makes it when there is none. */
  onOpen(node: BoardNode): void;
  /** Opens the board wherever it lies; the root for an empty id. */
  onOpenOrder(boardId: string): void;
  onEnterReference(boardId: string, nodeId: string, mode?: 'design'): void;
  /** Shows a board as a map; without an id the person's own map, which is made when there is none. */
  onOpenMap(boardId?: string): void;
  /** The map on which the person designs what others see of them. */
  onPublicDesign(): void;
  /** The tour through the main map, where there is one. */
  onStartTutorial?(): void;
  onSelection(nodeIds: readonly string[]): void;

  /** The open project first, then every other one that is no template. */
  worlds: readonly World[];
  onSwitchWorld(projectId: string): void;
  onNewWorld(): void;
  /** Opens the panel "Projekte", or closes it. */
  onWorlds(): void;
  onImport(): void;
  onExport(): Promise<ExportOutcome>;
  onShare(): Promise<ShareOutcome>;
  onShareProfile(profile: BoardDocument): Promise<void>;

  /** Asks for files of a kind: "image", "video", "audio", else documents. They become elements, from the cell on. */
  onFiles(kind: string, cell?: GridCell, surface?: Surface, catalogue?: boolean, categoryId?: string): void;
  onImageRequest(request: MediaRequest): void;
  onCapture(device: 'camera' | 'microphone'): Promise<CaptureOutcome>;

  /** Asks the view to open its note editor; a new token is a new request. */
  noteRequest?: { token: number; target?: string; text: string };
  onNoteRequestHandled(): void;
  /** A node to bring into focus, or "@design:" and a node whose design opens; empty for none. */
  focusId: string;
  onFocused(): void;
  revealId: string;
  revealBoardId: string;
  onRevealed(): void;
  /** The public entry to open on arrival, until it was opened. */
  initialElement?: string;
  onInitialElementOpened(): void;
  homeEntry: boolean;
}

export interface World {
  id: string;
  title: string;
}

/** Where the next picked files go. */
export interface MediaRequest {
  /** New elements, the cover of one node, or a background of the board. */
  kind: 'element' | 'cover' | 'background';
  /** For a cover. */
  nodeId?: string;
  /** For a background; "inner" without. */
  view?: OrderSurface;
  /** The rest is for new elements: where they show, and whether they are also chosen for the board's map. */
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
