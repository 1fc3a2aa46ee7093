import { strandedBoards, tidyProject } from '../../../model/board/all-boards/tidy-project';
import type { BoardDocument } from '../../../model/board/types';
import { worksAsNotes } from '../../../model/collection/works-as-notes';
import { withoutDistantCards } from '../../../model/edit/placing/distant-cards';
import { strayStorage } from '../../../model/edit/storage-boards';

/**
 * A project as it opens, and as another window has saved it: that may run an earlier version. What that has put into orders
 * comes back, and what lay in removed ones. In a project without any room left it stays where it is.
 */
export async function tidied(project: BoardDocument): Promise<BoardDocument> {
  // Only old projects have something to bring back, so the code for it loads on demand.
  const works = worksAsNotes(project);
  const storage = strayStorage(works) && (await import('../../../model/edit/placing/storage').catch(() => undefined));
  const arranged = withoutDistantCards(storage ? ifPossible(storage.bringStorageHome, works) : works);
  if (strandedBoards(arranged).size === 0) return tidyProject(arranged);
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
