import { localDateOf, utcText } from '../../base/dates';
import { refuse } from '../../base/refuse';
import { MAGAZINE_PDF_PATH, MAGAZINE_SOURCE } from '../../content/library/magazine';
import { SITE_ORIGIN } from '../../content/settings';
import { chosenItemIds, itemIdOf } from '../board/item-ids';
import type { BoardDocument } from '../board/types';
import { putIntoCategory } from '../categories/category-members';
import { findMagazineElement } from '../collection/magazine-element';
import { type Draft, onRoot } from '../edit/edit-root';
import { entryRef } from '../edit/element-index';
import { createAtEnd } from '../edit/placing/place-at-end';
import { placeNode } from '../edit/placing/place-node';
import { editElement } from '../element/edit-element';
import { archive } from '../element/marks';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';
import type { ElementRef } from '../records/element-ref';

/** Item id of the magazine on the home page. */
export const MAGAZINE_ITEM = '@public:sittra';

/** Finds or creates the element of the magazine and files it as requested. */
export function keepMagazine(draft: Draft, addToHome = false, categoryId?: string): ElementRef {
  const known = findMagazineElement(draft.tree);
  const ref = known ? entryRef(known) : placeNode(draft, magazineNode);
  archive(draft, ref, false);
  if (categoryId !== undefined) putIntoCategory(draft, categoryId, [ref]);
  const homeItems = chosenItemIds(draft.tree, 'homeItems') ?? [];
  if (addToHome && !homeItems.includes(itemIdOf(ref)) && !homeItems.includes(MAGAZINE_ITEM)) {
    draft.changeMainmap({ homeItems: [...homeItems, itemIdOf(ref)] });
  }
  return ref;
}

export const ensureMagazineElement = onRoot(keepMagazine);

const magazineNode = (board: BoardDocument) =>
  createAtEnd(board, 'link', {
    text: 'Sittra',
    body: 'Serie 01 · Ausgabe 01 · Original Deutsch',
    source: MAGAZINE_SOURCE,
    url: SITE_ORIGIN + MAGAZINE_PDF_PATH,
    reminderEnabled: false,
    customElement: true,
    elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, motif: 'book' },
  });

/** Adds a date for reading the magazine. */
export const scheduleMagazine = onRoot((draft: Draft, moment: string, categoryId: string) => {
  const time = Date.parse(moment);
  if (Number.isNaN(time)) refuse('Invalid date');
  const ref = keepMagazine(draft, false, categoryId);
  editElement(draft, ref, { moment: utcText(time), start: localDateOf(time) });
});
