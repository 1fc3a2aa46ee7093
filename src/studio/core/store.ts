import { createStore } from 'zustand/vanilla';
import { clamp } from '../../base/clamp';
import { utcText } from '../../base/dates';
import { errorCode, refuse } from '../../base/refuse';
import { mapBoards } from '../../model/board/all-boards/map-boards';
import { replaceSubBoard } from '../../model/board/all-boards/replace-sub-board';
import { hasSameBoards } from '../../model/board/all-boards/same-boards';
import { type BoardPath, boardAtPath, boardPath } from '../../model/board/board-path';
import type { BoardDocument, BoardView } from '../../model/board/types';
import { validateBoardTree } from '../../model/board/validate-tree';
import type { ProjectRow } from '../../model/store/types';
import { draftStore } from '../../shell/drafts';
import { readStoredText, removeStored, writeStoredText } from '../../shell/stored';
import { expectNotice, STEP_NOTICE } from '../../ui/notices/notices';
import { showRefusal } from '../../ui/notices/refusal';
import { noteStep } from '../../ui/notices/undone-changes';
import type { Step } from '../../ui/project-access';
import type { TilesViewProps } from '../../ui/tiles-view-props';
import {
  afterChange,
  afterOther,
  JOIN,
  NO_HISTORY,
  type StudioHistory,
  type TakeBack,
  takeStep,
  withOwnStep,
} from './undo/history';
import { withViewsOf } from './with-views';

export interface StudioState {
  /** There is no project until it is "ready". */
  phase: 'loading' | 'failed' | 'ready';
  saveState: 'saving' | 'saved' | 'unsaved';
  /** The whole project, always valid. */
  root: BoardDocument;
  /** The path to the open board. */
  trail: BoardPath;
  history: StudioHistory;
  /** All projects on the device as last listed, newest first. */
  projects: readonly ProjectRow[];
  /** The number of running long operations. */
  tasks: number;
  /** How the open board is shown: as a page or map of tiles, or as a free canvas. */
  viewMode: 'tiles' | 'canvas';
  /** The tutorial of the canvas runs. Its card also stands above the tiles. */
  hasCanvasTutorial: boolean;
  /** Ids on the open board. */
  selection: readonly string[];
  /** The selected connection; then no element is selected. */
  selectedEdge?: string | undefined;
  /** What is typed into the search of the main map, which can also make elements of it. */
  capture: string;
  /** Requests for the view, passed on as its properties. */
  focusId: string;
  revealId: string;
  revealBoardId: string;
  opensRevealed: boolean;
  /** Cards that the free canvas brings into sight. */
  soughtIds?: readonly string[] | undefined;
  noteRequest?: TilesViewProps['noteRequest'];
}

const NOTHING_SELECTED = { selection: [], selectedEdge: undefined };
const NOTHING_ASKED = {
  ...NOTHING_SELECTED,
  focusId: '',
  revealId: '',
  revealBoardId: '',
  opensRevealed: false,
  soughtIds: undefined,
  noteRequest: undefined,
};

/** Storage key of that text, in case the page is reloaded or ended by the phone. */
const CAPTURE_KEY = 'korvo_form:capture';

/** Loaded ahead: without a connection, nobody would learn what undo has changed. */
export const loadTellStep = () => import('./undo/tell-step');

const REVERSE = { undo: 'redo', redo: 'undo' } as const;

/** How far a camera can be moved, in pixels. */
const CAMERA_REACH = 400_000;

export type StudioStore = ReturnType<typeof createStudioStore>;

/** The store that holds the project. React components subscribe to it. */
export function createStudioStore(start: BoardDocument) {
  const store = createStore<StudioState>(() => ({
    ...NOTHING_ASKED,
    phase: 'loading',
    saveState: 'saving',
    root: start,
    trail: [],
    viewMode: 'tiles',
    hasCanvasTutorial: false,
    history: NO_HISTORY,
    projects: [],
    tasks: 0,
    capture: readStoredText(CAPTURE_KEY, draftStore) ?? '',
  }));
  const { getState, setState } = store;
  store.subscribe(({ capture }, before) => {
    if (capture === before.capture) return;
    if (capture) writeStoredText(CAPTURE_KEY, capture, draftStore);
    else removeStored(CAPTURE_KEY, draftStore);
  });
  const getRoot = () => getState().root;
  const getBoard = () => boardAtPath(getRoot(), getState().trail);
  /** For roots that differ from an earlier one only in what the person hasn't changed: that earlier root. */
  const contents = new WeakMap<BoardDocument, BoardDocument>();
  const contentOf = (root: BoardDocument | undefined) => root && (contents.get(root) ?? root);
  /** Whether the person has changed nothing between two roots. */
  const hasSameContent = (one: BoardDocument | undefined, other: BoardDocument | undefined): boolean =>
    contentOf(one) === contentOf(other);

  /**
   * Shows another version of the open project as it is. Throws and changes nothing when it is invalid. When another window has
   * saved it, `takeBack` is what undo needs from then on.
   */
  const takeVersion = (version: BoardDocument, undoKey = '', takeBack?: TakeBack): void => {
    const { root, trail, history } = getState();
    if (version === root) return;
    // The change belongs to a project that was closed since.
    if (version.id !== root.id) refuse('document-changed');
    const next = validateBoardTree(version);
    setState({
      root: next,
      trail: trailIn(next, trail),
      history: takeBack ? afterOther(history, takeBack) : afterOwn(history, root, next, undoKey),
    });
  };

  /**
   * Whatever the person changes goes through here, where the time is noted. Throws and changes nothing when the new root is
   * invalid.
   */
  const commit = (changed: BoardDocument, undoKey?: string): Step | undefined => {
    const { root, history } = getState();
    // Most operations on elements leave the time to this function.
    const isUndated = changed !== root && changed.updatedAt === root.updatedAt;
    takeVersion(isUndated ? { ...changed, updatedAt: utcText(Date.now()) } : changed, undoKey);
    const { past } = getState().history;
    const last = past.at(-1);
    if (!last || past === history.past) return undefined;
    // The app may have added something by itself, so the root can be newer than the step.
    return stepBetween(undoKey === JOIN ? last.root : root, last.next);
  };

  const stepBetween = (before: BoardDocument, after: BoardDocument): Step => {
    const isLast = () => getState().history.past.at(-1)?.next === after;
    const undo = () => {
      if (!isLast()) return;
      setState(({ history }) => ({ history: withOwnStep(history, before) }));
      step('undo', true);
    };
    return { isLast, undo };
  };

  /** Without `isNamed`, it goes on to the next step when this one changes nothing any more. */
  const step = (direction: 'undo' | 'redo', isNamed = false): void => {
    const { root, trail, history, viewMode } = getState();
    const board = getBoard();
    let taken: ReturnType<typeof takeStep>;
    try {
      taken = takeStep(history, direction, root);
    } catch (refusal) {
      void showRefusal(refusal, root);
      // Somebody may still make room for it. Otherwise it's the turn of the next one.
      const steps = direction === 'undo' ? 'past' : 'future';
      if (errorCode(refusal) !== 'limit') setState({ history: { ...history, [steps]: history[steps].slice(0, -1) } });
    }
    if (!taken) return;
    const next = { ...withViewsOf(root, taken.root), updatedAt: utcText(Date.now()) };
    noteStep(direction, root, taken.former, next);
    setState({ ...NOTHING_SELECTED, root: next, trail: trailIn(next, trail), history: taken.history });
    // Another window has deleted what this step had changed.
    if (hasSameBoards(root, next)) {
      if (!isNamed) step(direction);
      return;
    }
    // Most screens show a part of the project only, so there it is always said what has changed.
    const now = getBoard();
    // A notice that offers to undo this step has named the change, and closes what would say it again by this id.
    const isExpected = expectNotice({ id: STEP_NOTICE, untilChange: true });
    void loadTellStep().then(({ isSeenOnCanvas, tellStep }) => {
      if (!isExpected() || !hasSameContent(getRoot(), next)) return;
      const isSeen = viewMode === 'canvas' && board.id === now.id && isSeenOnCanvas(board, now);
      tellStep({ direction, before: root, after: next, isSeen, reverse: () => step(REVERSE[direction], true) });
    });
  };

  /** Commits a new root and returns its step. Returns false when it was refused, and shows a notice. */
  const changeDocument = (changed: BoardDocument, undoKey?: string): Step | false | undefined => {
    try {
      return commit(changed, undoKey);
    } catch (refusal) {
      showRefusal(refusal, changed);
      return false;
    }
  };

  /**
   * Notes something about a board that the person hasn't changed. It is no step for undo, and is only saved
   * together with the next change. Two windows that show one board would otherwise save against each other.
   */
  const noteBoard = (boardId: string, noted: Partial<BoardDocument>): void => {
    const { root } = getState();
    const next = mapBoards(root, (board) => (board.id === boardId ? { ...board, ...noted } : board));
    contents.set(next, contentOf(root)!);
    setState({ root: next });
  };

  return {
    ...store,
    noteBoard,
    /** The newest root, even within the event that changed it. */
    getRoot,
    /** The open board. */
    getBoard,
    commit,
    takeVersion,

    changeDocument,

    /** Commits a new version of a single board, usually the open one. */
    changeBoard(board: BoardDocument, undoKey?: string): Step | false | undefined {
      const root = getRoot();
      const path = boardPath(root, board.id);
      // Asynchronous callers may pass a board that was removed since.
      if (!path) return changeDocument(board);
      if (board === boardAtPath(root, path)) return undefined;
      return changeDocument(replaceSubBoard(root, path, { ...board, updatedAt: utcText(Date.now()) }), undoKey);
    },

    /** Notes the camera of a board. */
    moveView(boardId: string, { x, y, zoom }: BoardView): void {
      const view = { x: clamp(x, -CAMERA_REACH, CAMERA_REACH), y: clamp(y, -CAMERA_REACH, CAMERA_REACH), zoom };
      noteBoard(boardId, { view });
    },

    hasSameContent,

    undo: () => step('undo'),
    redo: () => step('redo'),

    /** Opens a board anywhere in the project. Ignored while a long operation is running. */
    openBoard(id: string): void {
      const trail = boardPath(getRoot(), id);
      if (!trail || getState().tasks > 0) return;
      setState(({ history }) => ({ ...NOTHING_ASKED, trail, history: { ...history, key: '' } }));
    },

    /** Replaces the open project. */
    setRoot(root: BoardDocument): void {
      setState({ ...NOTHING_ASKED, root, trail: [], history: NO_HISTORY });
    },

    /** Resolves when a project is open. */
    whenReady(): Promise<void> {
      return new Promise((resolve) => {
        if (getState().phase === 'ready') {
          resolve();
          return;
        }
        const stop = store.subscribe(({ phase }) => {
          if (phase !== 'ready') return;
          stop();
          resolve();
        });
      });
    },

    /** Runs a long operation. The screens are inert until all of them have finished. */
    async whileBusy<T>(task: () => Promise<T>): Promise<T> {
      const count = (step: number) => setState(({ tasks }) => ({ tasks: tasks + step }));
      count(1);
      try {
        return await task();
      } finally {
        count(-1);
      }
    },
  };
}

/** An equal copy is no step, and leaves what can be done again. */
const afterOwn = (history: StudioHistory, before: BoardDocument, after: BoardDocument, undoKey: string) =>
  hasSameBoards(before, after) ? history : afterChange(history, [before, after], undoKey, Date.now());

/** The path to the open board, or to its nearest remaining ancestor. */
function trailIn(root: BoardDocument, trail: BoardPath): BoardPath {
  const shown = trail.findLast((id) => boardPath(root, id));
  return shown === undefined ? [] : boardPath(root, shown)!;
}
