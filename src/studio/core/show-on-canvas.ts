import type { CardsOnBoard } from '../../model/canvas/new-cards';
import type { StudioStore } from './store';

/** Opens a board as a free canvas with these cards selected and in sight. */
export function showOnCanvas({ openBoard, setState }: StudioStore, { boardId, ids }: CardsOnBoard): void {
  openBoard(boardId);
  setState({ viewMode: 'canvas', selection: ids, soughtIds: ids });
}
