import { sameJson } from '../../../base/reuse-if-equal';
import type { BoardDocument } from '../types';
import { mapBoards } from './map-boards';

/** Without the stored graph, which belongs to the version that was saved. */
export const boardsOf = ({ ruvCore: _, ...boards }: BoardDocument): Omit<BoardDocument, 'ruvCore'> => boards;

/** Programs lie on no board, but are changed and undone like elements. What one has written elsewhere is known by its run. */
const programsOf = ({ ruvCore }: BoardDocument) => [ruvCore?.project?.programs ?? [], ruvCore?.project?.runs ?? []];

/** Whether a person has changed nothing between two versions of a project: they differ at most in when it was. */
export function hasSameBoards(one: BoardDocument, other: BoardDocument): boolean {
  const undated = (root: BoardDocument) => mapBoards(boardsOf(root), (board) => ({ ...board, updatedAt: '' }));
  return one === other || (sameJson(undated(one), undated(other)) && sameJson(programsOf(one), programsOf(other)));
}
