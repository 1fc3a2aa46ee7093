import { strandedBoards, tidyProject } from '../../../model/board/tidy-project';
import type { BoardDocument } from '../../../model/board/types';
import { worksAsNotes } from '../../../model/collection/works-as-notes';
import { withoutDistantCards } from '../../../model/edit/placing/distant-cards';
import { bringStorageHome } from '../../../model/edit/placing/storage';

/**
 * A project as it opens, and as another window has saved it: that may run an earlier version. What that has put into orders
 * comes back, and what lay in removed ones. In a project without any room left it stays where it is.
 */
export async function tidied(project: BoardDocument): Promise<BoardDocument> {
  const arranged = withoutDistantCards(ifPossible(bringStorageHome, worksAsNotes(project)));
  if (strandedBoards(arranged).size === 0) return tidyProject(arranged);
  // Only old projects have that, so its code loads on demand.
  const removing = await import('../../../model/removing/removed-orders').catch(() => undefined);
  return tidyProject(removing ? ifPossible(removing.gatherFormerContents, arranged) : arranged);
}

function ifPossible(mend: (root: BoardDocument) => BoardDocument, root: BoardDocument): BoardDocument {
  try {
    return mend(root);
  } catch {
    return root;
  }
}
