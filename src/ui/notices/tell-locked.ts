import { ModelError } from '../../base/refuse';
import type { ElementRef } from '../../model/records/element-ref';
import type { ProjectAccess } from '../project-access';
import { showRefusal } from './refusal';

/** Says that a locked element stays as it is, beside the button that unlocks it. */
export const tellLocked = (project: ProjectAccess, { boardId, nodeId }: ElementRef): Promise<void> =>
  showRefusal(Object.assign(new ModelError('standard-locked'), { boardId, nodeId }), project.getRoot(), project);
