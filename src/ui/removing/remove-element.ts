import { studioLabel } from '../../content/texts/studio-labels';
import { findElement } from '../../model/edit/element-index';
import { shownName } from '../../model/edit/naming';
import { removableElements } from '../../model/edit/removing/remove-nodes';
import { removeElements } from '../../model/edit/removing/removed-orders';
import { withParts } from '../../model/editor/work-parts';
import { type ElementRef, sameElementRef } from '../../model/records/element-ref';
import { pageLocale } from '../../shell/language/page-locale';
import { changeProject } from '../change-project';
import { offerUndo } from '../notices/offer-undo';
import type { ProjectAccessWithUndo } from '../project-access';
import { askAboutContents } from './ask-about-contents';

/**
 * Deletes an element, a work with its parts, and offers to undo that. For an order it first asks what becomes of its
 * contents. What can't be deleted stays.
 */
export function removeElement(project: ProjectAccessWithUndo, ref: ElementRef, onRemoved?: () => void): void {
  const root = project.getRoot();
  const refs = removableElements(root, withParts(root, ref));
  if (!refs.some((other) => sameElementRef(other, ref))) return;
  const { node, board } = findElement(root, ref)!;
  const name = shownName(node, board, pageLocale());
  askAboutContents(root, refs, (contents) => {
    if (!changeProject(project, (newest) => removeElements(newest, refs, contents))) return;
    onRemoved?.();
    offerUndo(studioLabel('removed', pageLocale(), { name }), project.onUndo);
  });
}
