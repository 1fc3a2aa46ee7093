import type { BoardDocument } from '../../model/board/types';
import type { ProjectAccess } from '../project-access';

/**
 * Says why a change was refused, with the button that helps. The sentences for it load with the first one, if they haven't
 * before. Only with the `project` can a locked element be unlocked.
 */
export async function showRefusal(refusal: unknown, refused?: BoardDocument, project?: ProjectAccess): Promise<void> {
  const { tellRefusal } = await import('./refusal-text');
  tellRefusal(refusal, refused, project);
}
