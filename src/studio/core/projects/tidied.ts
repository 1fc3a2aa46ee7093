import { strandedBoards, tidyProject } from '../../../model/board/tidy-project';
import type { BoardDocument } from '../../../model/board/types';
import { worksAsNotes } from '../../../model/collection/works-as-notes';
import { withoutDistantCards } from '../../../model/edit/placing/distant-cards';
import { bringStorageHome } from '../../../model/edit/placing/storage';

/**
 * A project as it opens, and as another window has saved it: that may run an earlier version. What lay in removed orders comes
 * back; only old projects have that, so its code loads on demand. In a project without any room left it stays where it is.
 */
export async function tidied(project: BoardDocument): Promise<BoardDocument> {
  const arranged = withoutDistantCards(bringStorageHome(worksAsNotes(project)));
  if (strandedBoards(arranged).size === 0) return tidyProject(arranged);
  try {
    const { gatherFormerContents } = await import('../../../model/removing/removed-orders');
    return tidyProject(gatherFormerContents(arranged));
  } catch {
    return tidyProject(arranged);
  }
}
