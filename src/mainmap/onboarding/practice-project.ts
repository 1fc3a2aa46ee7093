import { createStore, type StoreApi } from 'zustand/vanilla';
import type { Locale } from '../../base/languages';
import { refuse } from '../../base/refuse';
import { replaceSubBoard } from '../../model/board/all-boards/replace-sub-board';
import { boardAtPath, boardPath, boardTrail } from '../../model/board/board-path';
import { createNode } from '../../model/board/create';
import type { BoardDocument } from '../../model/board/types';
import { editOrTick } from '../../model/element/done';
import type { DocumentChangeMode, Step } from '../../ui/project-access';
import type { MapHost } from '../state/map-host';
import { createPracticeBoard } from './practice-board';

interface PracticeState {
  root: BoardDocument;
  /** What can be taken back, the last step at the end. */
  past: readonly BoardDocument[];
  /** Ids of the boards that were entered. */
  path: readonly string[];
  capture: string;
}

/** A project that lives as long as the tutorial, and changes nothing outside of it. */
export type PracticeProject = StoreApi<PracticeState> & { actions: PracticeActions };
type PracticeActions = Omit<
  MapHost,
  'board' | 'rootBoard' | 'trail' | 'capture' | 'canUndo' | 'motion' | 'interactive' | 'practiceStep' | 'onInteraction'
>;

export function createPracticeProject(locale: Locale): PracticeProject {
  const store = createStore<PracticeState>(() => ({
    root: createPracticeBoard(locale),
    past: [],
    path: [],
    capture: '',
  }));
  return { ...store, actions: actionsFor(store) };
}

const nothing = () => {};
const practiceOnly = async () => refuse('practice-only');

function actionsFor({ getState, setState }: StoreApi<PracticeState>): PracticeActions {
  const getRoot = () => getState().root;
  const getBoard = () => boardAtPath(getRoot(), getState().path);
  const undo = () => setState(({ root, past }) => ({ root: past.at(-1) ?? root, past: past.slice(0, -1) }));
  const changeRoot = (root: BoardDocument): Step | undefined => {
    if (root === getRoot()) return undefined;
    setState(({ root: before, past }) => ({ root, past: [...past, before] }));
    const isLast = () => getRoot() === root;
    return { isLast, undo: () => isLast() && undo() };
  };
  const changeBoard = (board: BoardDocument) => changeRoot(replaceSubBoard(getRoot(), getState().path, board));
  const showBoard = (boardId: string) => {
    const path = boardPath(getRoot(), boardId);
    if (path) setState({ path });
  };
  return {
    practice: true,
    busy: false,
    isLoading: false,
    getRoot,
    getBoard,
    onChange: changeBoard,
    onDocumentChange: ((root: BoardDocument, mode?: DocumentChangeMode) => {
      const step = changeRoot(root);
      return mode === 'immediate' ? Promise.resolve() : step;
    }) as MapHost['onDocumentChange'],
    onUndo: undo,
    onRedo: nothing,
    canRedo: false,
    setCapture: (capture) => setState({ capture }),
    onAdd(kind, fields) {
      const node = createNode(kind, 360, 280, fields);
      const board = getBoard();
      changeBoard({ ...board, nodes: [...board.nodes, node] });
      return node.id;
    },
    onPatch(nodeId, changes) {
      return changeRoot(editOrTick(getRoot(), { boardId: getBoard().id, nodeId }, changes));
    },
    onOpen: ({ submapId }) => submapId !== undefined && showBoard(submapId),
    onOpenOrder: showBoard,
    onEnterReference(boardId, nodeId) {
      const node = boardAtPath(getRoot(), boardPath(getRoot(), boardId) ?? []).nodes.find(({ id }) => id === nodeId);
      if (node?.submapId !== undefined) showBoard(node.submapId);
    },
    onNavigate: (depth) => setState(({ path }) => ({ path: path.slice(0, depth) })),
    onExport: practiceOnly,
    onShare: practiceOnly,
    onShareProfile: practiceOnly,
    onCapture: practiceOnly,
    worlds: [],
    focusId: '',
    revealId: '',
    revealBoardId: '',
    homeEntry: false,
    onConnect: nothing,
    onDelete: nothing,
    onFiles: async () => undefined,
    onFocused: nothing,
    onImageRequest: nothing,
    onImport: nothing,
    onInitialElementOpened: nothing,
    onMotion: nothing,
    onNewWorld: nothing,
    onNoteRequestHandled: nothing,
    onOpenMap: nothing,
    onPatchEdge: nothing,
    onPublicDesign: nothing,
    onPinPublic: async () => {},
    onRevealed: nothing,
    onSelection: nothing,
    onCanvas: nothing,
    onSwitchWorld: nothing,
    onTransfer: () => undefined,
    onWorlds: nothing,
  };
}

/** What the practice map shows of the project. */
export const practiceView = ({ root, past, path, capture }: PracticeState) => ({
  board: boardAtPath(root, path),
  rootBoard: root,
  trail: boardTrail(root, path),
  canUndo: past.length > 0,
  capture,
});
