import { patched } from '../../base/patched';
import { mapBoards } from '../../model/board/all-boards/map-boards';
import { listBoards } from '../../model/board/board-path';
import type { BoardDocument } from '../../model/board/types';

/** A version of a project with the cameras of the one that is shown, so that the person stays where they are. */
export function withViewsOf(shown: BoardDocument, next: BoardDocument): BoardDocument {
  const views = new Map(listBoards(shown).map(({ id, view }) => [id, view]));
  return mapBoards(next, (board) => patched(board, { view: views.get(board.id) ?? board.view }));
}
