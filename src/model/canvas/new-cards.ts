import { findBoard, listBoards, nodesById } from '../board/board-path';
import type { BoardDocument } from '../board/types';

/** Cards of one board. */
export interface CardsOnBoard {
  boardId: string;
  ids: readonly string[];
}

/** What a change has added to the boards: the cards of the board that got most of them. */
export function newCards(before: BoardDocument, after: BoardDocument): CardsOnBoard | undefined {
  const added = listBoards(after).map(({ id: boardId, nodes }) => {
    const known = nodesById(findBoard(before, boardId)?.nodes ?? []);
    return { boardId, ids: nodes.flatMap(({ id }) => (known.has(id) ? [] : id)) };
  });
  const [most] = added.sort((one, other) => other.ids.length - one.ids.length);
  return most && most.ids.length > 0 ? most : undefined;
}
