import { tidyProject } from '../../../model/board/tidy-project';
import type { BoardDocument } from '../../../model/board/types';
import { worksAsNotes } from '../../../model/collection/works-as-notes';
import { withoutDistantCards } from '../../../model/edit/placing/distant-cards';
import { gatherLostContents } from '../../../model/edit/removing/removed-orders';

/**
 * A project as it opens. What lay in removed orders comes back first. In a project without any room left it stays where
 * it is.
 */
export function tidied(project: BoardDocument): BoardDocument {
  const arranged = withoutDistantCards(worksAsNotes(project));
  try {
    return tidyProject(gatherLostContents(arranged));
  } catch {
    return tidyProject(arranged);
  }
}
