import { memoizeWeak } from '../../../base/memoize';
import type { BoardDocument } from '../types';

/**
 * The boards that a person can reach from a board: itself, and those that elements open. A removed order still has its
 * board, but nothing opens that any more.
 */
export const openBoards = memoizeWeak((board: BoardDocument): ReadonlySet<BoardDocument> => {
  const opened = new Set(board.nodes.map(({ submapId }) => submapId));
  const inside = (board.maps ?? []).filter(({ id }) => opened.has(id)).map(openBoards);
  return new Set([board, ...inside.flatMap((boards) => [...boards])]);
});
