import { ModelError } from '../../base/refuse';
import type { BoardDocument } from '../../model/board/types';
import { findElement } from '../../model/edit/element-index';
import type { ElementRef } from '../../model/records/element-ref';
import { pageLocale } from '../../shell/language/page-locale';
import { showRefusal } from '../notices/refusal';
import { tellLocked } from '../notices/tell-locked';
import type { ProjectAccess } from '../project-access';

/** Says why an element can't be removed: it is locked, or there is a thought about it. */
export const tellKept = (project: ProjectAccess, ref: ElementRef): Promise<void> =>
  findElement(project.getRoot(), ref)?.node.locked
    ? tellLocked(project, ref)
    : showRefusal(new ModelError('has-thought'));

/** The same as a sentence with the name of the element, for the notice that says what was removed beside it. */
export async function whyKept(root: BoardDocument, ref: ElementRef): Promise<string> {
  const { refusalText } = await import('../notices/refusal-text');
  const code = findElement(root, ref)?.node.locked ? 'standard-locked' : 'has-thought';
  return refusalText(Object.assign(new ModelError(code), ref), root, pageLocale());
}
