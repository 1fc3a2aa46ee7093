import { joinParts } from '../../base/text';
import { studioLabel } from '../../content/texts/studio-labels';
import { withAllCards } from '../../model/board/order-cards';
import { findElement } from '../../model/edit/element-index';
import { shownName } from '../../model/edit/naming';
import { removableWithParts } from '../../model/edit/work-parts';
import type { ElementRef } from '../../model/records/element-ref';
import { removeElements } from '../../model/removing/removed-orders';
import { pageLocale } from '../../shell/language/page-locale';
import { changeProject } from '../change-project';
import { offerUndo } from '../notices/offer-undo';
import type { ProjectAccess } from '../project-access';
import { recognizedDetail } from '../records/element-detail';
import { askAboutContents } from './ask-about-contents';
import { tellKept } from './tell-kept';

/**
 * Deletes an element, a work with its parts, and offers to undo that. For an order it first asks what becomes of its
 * contents. What can't be deleted stays, and a notice says why. `whole` is what the screen shows as this one element.
 */
export function removeElement(
  project: ProjectAccess,
  ref: ElementRef,
  onRemoved?: () => void,
  whole: readonly ElementRef[] = [ref],
): void {
  const root = project.getRoot();
  // Lists name an order once, however many cards it has.
  const refs = removableWithParts(root, withAllCards(root, whole));
  if (refs.length === 0) return void tellKept(project, ref);
  const item = findElement(root, ref)!;
  const locale = pageLocale();
  const name = joinParts(shownName(item.node, item.board, locale), recognizedDetail(root, item, locale));
  askAboutContents(root, refs, (contents) => {
    const removed = changeProject(project, (newest) => removeElements(newest, refs, contents));
    if (!removed) return;
    onRemoved?.();
    offerUndo(studioLabel('removed', locale, { name }), removed.step);
  });
}
