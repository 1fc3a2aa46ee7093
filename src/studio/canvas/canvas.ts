import { createStore, type StoreApi } from 'zustand/vanilla';
import { memoizeWeak } from '../../base/memoize';
import type { StudioTool } from '../../content/vocabulary/canvas-tools';
import { mapBoards } from '../../model/board/all-boards/map-boards';
import { findBoard } from '../../model/board/board-path';
import { carryInk } from '../../model/board/ink-on-cards';
import type { BoardDocument, Day, EdgeStyle, StrokeBrush } from '../../model/board/types';
import type { LinkSuggestion } from '../../model/canvas/suggest-links';
import type { ElementRef } from '../../model/records/element-ref';
import { type CanvasTutorial, runningTutorial } from '../core/running-tutorial';
import type { Studio } from '../core/studio';
import { type Camera, createCamera } from './camera';
import { followBoard } from './follow-board';

export type CanvasPanel = 'add' | 'design' | 'layers' | 'templates' | 'boards' | 'search' | 'time' | 'help' | 'tools';

/** What the canvas shows besides the board and the selection, which belong to the studio. */
export interface CanvasState {
  tool: StudioTool;
  /** Taps add to the selection. */
  multiSelect: boolean;
  /** The node at which the next connection begins. */
  connectionStart?: string | undefined;
  edgeStyle: EdgeStyle;
  edgeColor: string;
  brush: StrokeBrush;
  brushColor: string;
  brushWidth: number;
  /** Two cards that were brought together, and may be connected. */
  nearOffer?: { from: string; to: string } | undefined;
  suggestionsOn: boolean;
  suggestions: readonly LinkSuggestion[];
  openPanel?: CanvasPanel | undefined;
  /** The design panel opens with the title selected. */
  asksForTitle: boolean;
  search: string;
  dateFilter: Day;
  datePlayback: boolean;
  /** The element that was opened from its card, and those that were opened from there. */
  opened: readonly ElementRef[];
  presenting: boolean;
  presentationIndex: number;
  minimap: boolean;
  timerMinutes: number;
  timerSeconds: number;
  timerRunning: boolean;
  /** The zoom at which the camera has come to rest. */
  zoom: number;
  /** Runs while it is there. */
  tutorial?: CanvasTutorial | undefined;
  tutorialOffered: boolean;
}

const START: CanvasState = {
  tool: 'select',
  multiSelect: false,
  edgeStyle: 'curve',
  edgeColor: '#52796a',
  brush: 'pen',
  brushColor: '#203f35',
  brushWidth: 4,
  suggestionsOn: true,
  suggestions: [],
  asksForTitle: false,
  search: '',
  dateFilter: '',
  datePlayback: false,
  opened: [],
  presenting: false,
  presentationIndex: 0,
  minimap: true,
  timerMinutes: 15,
  timerSeconds: 900,
  timerRunning: false,
  zoom: 1,
  tutorialOffered: false,
};

/** The elements on the page that gestures move or hide, by the ids of their records. */
interface CanvasParts {
  cards: Map<string, HTMLElement>;
  edges: Map<string, SVGElement>;
  strokes: Map<string, SVGElement>;
  viewport?: HTMLElement | undefined;
  /** The card to which the person has moved with the Tab key since cards were selected last. */
  reached?: string | undefined;
  /** The card of the tutorial or of its offer, which lies above the board. */
  tutorial?: HTMLElement | undefined;
  panel?: HTMLElement | undefined;
  /** Shows new connections and strokes that are in sight. */
  look?: (() => void) | undefined;
}

export interface Canvas {
  studio: Studio;
  store: Studio['store'];
  state: StoreApi<CanvasState>;
  camera: Camera;
  parts: CanvasParts;
  /**
   * Commits a new version of the open board, on which drawings have followed their cards. Changes with the same undo key
   * are one step.
   */
  changeBoard(change: (board: BoardDocument) => BoardDocument, undoKey?: string): boolean;
  /** Gives back `after`, which is a board, with the drawings where their cards are by then. */
  followInk(before: BoardDocument, after: BoardDocument): BoardDocument;
  /** The same for a project in which the open board has changed. */
  withInk(before: BoardDocument, after: BoardDocument): BoardDocument;
}

/** The width of a card's picture or film divided by its height. Only the browser knows how large these are. */
function pictureRatio(card: HTMLElement | undefined): number | undefined {
  const media = card?.querySelector<HTMLImageElement | HTMLVideoElement>('.vx-media');
  if (!media) return undefined;
  const [w, h] =
    media instanceof HTMLVideoElement
      ? [media.videoWidth, media.videoHeight]
      : [media.naturalWidth, media.naturalHeight];
  return w / h || undefined;
}

/** The canvas of a studio. It stays while the tiles show, since its timer and its tutorial go on. */
export const canvasOf = memoizeWeak((studio: Studio): Canvas => {
  const { store } = studio;
  const state = createStore<CanvasState>(() => ({ ...START, tutorial: runningTutorial(store.getRoot().id) }));
  const camera = createCamera((view) => {
    // The tiles may show another board by now.
    if (store.getState().viewMode !== 'canvas') return;
    state.setState({ zoom: view.zoom });
    store.moveView(store.getBoard().id, view);
  });
  const parts: CanvasParts = { cards: new Map(), edges: new Map(), strokes: new Map() };
  const followInk = (before: BoardDocument, after: BoardDocument) =>
    carryInk(before, after, ({ id }) => pictureRatio(parts.cards.get(id)));
  const canvas: Canvas = {
    studio,
    store,
    state,
    camera,
    parts,
    changeBoard(change, undoKey) {
      const board = store.getBoard();
      return store.changeBoard(followInk(board, change(board)), undoKey) !== false;
    },
    followInk,
    withInk(before, after) {
      const board = findBoard(before, store.getBoard().id);
      return board ? mapBoards(after, (next) => (next.id === board.id ? followInk(board, next) : next)) : after;
    },
  };
  followBoard(canvas);
  return canvas;
});
