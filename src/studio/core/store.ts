import { createStore } from 'zustand/vanilla';
import { utcText } from '../../base/dates';
import { refuse } from '../../base/refuse';
import { type BoardPath, boardAtPath, boardPath } from '../../model/board/board-path';
import { replaceSubBoard } from '../../model/board/replace-sub-board';
import type { BoardDocument } from '../../model/board/types';
import { validateBoardTree } from '../../model/board/validate-tree';
import type { ProjectRow } from '../../model/store/types';
import { showRefusal } from '../../ui/refusal';
import type { TilesViewProps } from '../../ui/tiles-view-props';
import { afterChange, NO_HISTORY, type StudioHistory, takeStep } from './history';

export interface StudioState {
  /** Until it's ready there is no project to show. */
  phase: 'loading' | 'failed' | 'ready';
  saveState: 'saving' | 'saved' | 'unsaved';
  /** The whole project. It can always be saved. */
  root: BoardDocument;
  /** Leads from the root to the board on show. */
  trail: BoardPath;
  history: StudioHistory;
  /** Every project on the device as last heard of, newest first. */
  projects: readonly ProjectRow[];
  /** How many long operations run. */
  tasks: number;
  /** Ids on the board on show. */
  selection: readonly string[];
  /** The text of the quick capture. */
  capture: string;
  /** What the view is asked to do next, as it reads it in its properties. */
  focusId: string;
  revealId: string;
  revealBoardId: string;
  noteRequest?: TilesViewProps['noteRequest'];
}

const NOTHING_ASKED = { selection: [], focusId: '', revealId: '', revealBoardId: '', noteRequest: undefined };

export type StudioStore = ReturnType<typeof createStudioStore>;

/** The one place that holds the project. React only watches it. */
export function createStudioStore(start: BoardDocument) {
  const store = createStore<StudioState>(() => ({
    ...NOTHING_ASKED,
    phase: 'loading',
    saveState: 'saving',
    root: start,
    trail: [],
    history: NO_HISTORY,
    projects: [],
    tasks: 0,
    capture: '',
  }));
  const { getState, setState } = store;
  const getRoot = () => getState().root;
  const getBoard = () => boardAtPath(getRoot(), getState().trail);

  /** The one way to change the project: what it doesn't accept is thrown back, and changes nothing. */
  const commit = (changed: BoardDocument, undoKey = ''): void => {
    const { root, trail, history } = getState();
    if (changed === root) return;
    // Somebody worked on a project that has been left since.
    if (changed.id !== root.id) refuse('document-changed');
    const next = validateBoardTree(changed);
    setState({
      root: next,
      trail: trailIn(next, trail),
      history: afterChange(history, root, undoKey, Date.now()),
    });
  };

  const step = (direction: 'undo' | 'redo'): void => {
    const { root, trail, history } = getState();
    const taken = takeStep(history, direction, root);
    if (!taken) return;
    const next = { ...taken.root, updatedAt: utcText(Date.now()) };
    setState({ root: next, trail: trailIn(next, trail), history: taken.history });
  };

  /** Takes over a whole new root. False: it was refused, and a notice says why. */
  const changeDocument = (changed: BoardDocument, undoKey?: string): false | undefined => {
    try {
      commit(changed, undoKey);
    } catch (refusal) {
      showRefusal(refusal, changed);
      return false;
    }
  };

  return {
    ...store,
    /** The newest root, also within the event that changed it. */
    getRoot,
    /** The board on show. */
    getBoard,
    commit,

    changeDocument,

    /** The same for a new version of one board, which normally is the one on show. */
    changeBoard(board: BoardDocument, undoKey?: string): false | undefined {
      const root = getRoot();
      const path = boardPath(root, board.id);
      // Whoever comes late may hand over a board that has been left, or has gone.
      if (!path) return changeDocument(board);
      if (board === boardAtPath(root, path)) return undefined;
      return changeDocument(replaceSubBoard(root, path, { ...board, updatedAt: utcText(Date.now()) }), undoKey);
    },

    undo: () => step('undo'),
    redo: () => step('redo'),

    /** Shows the board with the id, wherever it lies in the project. Nothing happens while a long operation runs. */
    openBoard(id: string): void {
      const trail = boardPath(getRoot(), id);
      if (!trail || getState().tasks > 0) return;
      setState(({ history }) => ({ ...NOTHING_ASKED, trail, history: { ...history, key: '' } }));
    },

    /** Opens a project in place of the present one. */
    setRoot(root: BoardDocument): void {
      setState({ ...NOTHING_ASKED, root, trail: [], history: NO_HISTORY });
    },

    /** Counts a long operation while it runs: until the last one has ended, the screens rest. */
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

/** The board on show, or the nearest one above it that is still there. */
function trailIn(root: BoardDocument, trail: BoardPath): BoardPath {
  const shown = trail.findLast((id) => boardPath(root, id));
  return shown === undefined ? [] : boardPath(root, shown)!;
}
