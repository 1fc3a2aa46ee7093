import { ModelError } from '../../base/refuse';
import { findElement } from '../../model/edit/element-index';
import type { ElementRef } from '../../model/records/element-ref';
import { showRefusal } from '../notices/refusal';
import { tellLocked } from '../notices/tell-locked';
import type { ProjectAccess } from '../project-access';

/** Says why an element can't be removed: it is locked, or there is a thought about it. */
export const tellKept = (project: ProjectAccess, ref: ElementRef): Promise<void> =>
  findElement(project.getRoot(), ref)?.node.locked
    ? tellLocked(project, ref)
    : showRefusal(new ModelError('has-thought'));
