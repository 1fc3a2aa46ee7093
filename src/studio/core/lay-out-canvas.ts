import { layOutCards } from '../../model/edit/placing/lay-out-cards';
import type { StudioStore } from './store';

/** Lays out new cards before the free canvas shows their board, and after each change there, such as undo. */
export function layOutCanvas(store: StudioStore): () => void {
  return store.subscribe((now, before) => {
    const isSame = now.root === before.root && now.trail === before.trail && now.viewMode === before.viewMode;
    if (isSame || store.getState().viewMode !== 'canvas') return;
    const board = store.getBoard();
    const { nodes } = layOutCards(board);
    if (nodes !== board.nodes) store.noteBoard(board.id, { nodes });
  });
}
