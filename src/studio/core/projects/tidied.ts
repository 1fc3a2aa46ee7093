import { strandedBoards, tidyProject } from '../../../model/board/tidy-project';
import type { BoardDocument } from '../../../model/board/types';
import { worksAsNotes } from '../../../model/collection/works-as-notes';
import { withoutDistantCards } from '../../../model/edit/placing/distant-cards';

/**
 * A project as it opens. What lay in removed orders comes back first; only old projects have that, so its code loads on
 * demand. In a project without any room left it stays where it is.
 */
export async function tidied(project: BoardDocument): Promise<BoardDocument> {
  const arranged = withoutDistantCards(worksAsNotes(project));
  if (strandedBoards(arranged).size === 0) return tidyProject(arranged);
  try {
    const { gatherLostContents } = await import('../../../model/removing/removed-orders');
    return tidyProject(gatherLostContents(arranged));
  } catch {
    return tidyProject(arranged);
  }
}
