import { sameJson } from '../../base/reuse-if-equal';
import { mapBoards } from './map-boards';
import type { BoardDocument } from './types';

/** Without the stored graph, which belongs to the version that was saved. */
export const boardsOf = ({ ruvCore: _, ...boards }: BoardDocument): Omit<BoardDocument, 'ruvCore'> => boards;

/** Whether two versions of a project differ at most in when their boards were changed. Programs count, too. */
export function hasSameBoards(one: BoardDocument, other: BoardDocument): boolean {
  const undated = (root: BoardDocument) => [
    mapBoards(boardsOf(root), (board) => ({ ...board, updatedAt: '' })),
    root.ruvCore?.project?.programs ?? [],
  ];
  return one === other || sameJson(undated(one), undated(other));
}
