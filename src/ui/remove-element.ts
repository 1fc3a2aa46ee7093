import { studioLabel } from '../content/texts/studio-labels';
import { findElement } from '../model/edit/element-index';
import { removableElements, removeNodesEverywhere } from '../model/edit/remove-nodes';
import { withParts } from '../model/editor/work-parts';
import { type ElementRef, sameElementRef } from '../model/records/element-ref';
import { pageLocale } from '../shell/language/page-locale';
import { changeProject } from './change-project';
import { offerUndo } from './offer-undo';
import type { ProjectAccessWithUndo } from './tiles-view-props';

/** Deletes an element, a work with its parts, and offers to undo that. Returns false when it can't be deleted. */
export function removeElement(project: ProjectAccessWithUndo, ref: ElementRef): boolean {
  const root = project.getRoot();
  const refs = removableElements(root, withParts(root, ref));
  if (!refs.some((other) => sameElementRef(other, ref))) return false;
  if (!changeProject(project, (newest) => removeNodesEverywhere(newest, refs))) return false;
  const name = findElement(root, ref)!.node.text || studioLabel('untitled', pageLocale());
  offerUndo(studioLabel('removed', pageLocale(), { name }), project.onUndo);
  return true;
}
