import type { TilesViewProps } from '../../ui/tiles-view-props';
import type { Studio } from '../core/studio';

/** The callbacks for all screens. They are created once, so their identity is stable. */
export function tilesActions(studio: Studio) {
  const { store, host } = studio;
  const { getRoot, getBoard, setState, openBoard } = store;

  return {
    getRoot,
    getBoard,
    onDocumentChange: host.onDocumentChange,
    onUndo: store.undo,
    onRedo: store.redo,
    onOpenOrder: (boardId) => openBoard(boardId || getRoot().id),
    onCanvas: () => setState({ selection: [], viewMode: 'canvas' }),
    onOpenMap: (boardId) => void import('../core/open-map').then((module) => module.openMap(studio, boardId)),
    onRevealed: () => setState({ revealId: '', revealBoardId: '', opensRevealed: false }),
  } satisfies Partial<TilesViewProps>;
}
