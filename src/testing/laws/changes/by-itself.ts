import { addSubBoard } from '../../../model/canvas/add-sub-board';
import { ensureHomepageElement } from '../../../model/catalogue-import/homepage-element';
import { propagateLegalIntakeOrders } from '../../../model/catalogue-import/legal-catalogue';
import { expandPacket } from '../../../model/catalogue-import/packets';
import { ensureOwnMap, ensurePublicDesign } from '../../../model/categories/own-map';
import { categoryListItems } from '../../../model/collection/category-items';
import { changeCard } from '../../../model/desk/desk-drop';
import { deskStateOrEmpty, saveDeskState } from '../../../model/desk/desk-store';
import { editRoot } from '../../../model/edit/edit-root';
import { hideOnMap } from '../../../model/edit/hidden-on-map';
import { editStandardElement } from '../../../model/element/edit-element';
import { buildReferenceFolders } from '../../../model/order-table/reference-folders';
import { isLegalModule } from '../../../model/records/legal-module';
import { placeNewBooks } from '../../../readers/desk/first-places';
import type { Changes } from '../hand';

/** What the app does without being asked, so that it is no step for undo. */
export const CHANGES_BY_ITSELF = {
  openBoard: (root, hand) => addSubBoard(root, hand.ref(), 'Ohne Namen'),
  ownMap: (root) => ensureOwnMap(root, 'Meine Karte'),
  publicDesign: (root) => ensurePublicDesign(root),
  homepage: (root) => ensureHomepageElement(root),
  hideOnMap(root, hand) {
    const { boardId, nodeId } = hand.ref();
    return editRoot(root, (draft) => hideOnMap(draft, boardId, [nodeId]));
  },
  reminderFails: (root, hand) =>
    editStandardElement(
      root,
      hand.one(({ node }) => !!node.reminderEnabled),
      { reminderEnabled: false },
    ),

  // The reading desk
  placeBooks: (root) => placeNewBooks(root, categoryListItems(root, 'bib'), undefined),
  turnPage(root, hand) {
    const desk = deskStateOrEmpty(root);
    const id = hand.pick('?', ...Object.keys(desk.books));
    return saveDeskState(root, changeCard(desk, id, { page: 1 + hand.below(9), open: true }));
  },
  moveDesk: (root, hand) =>
    saveDeskState(root, { ...deskStateOrEmpty(root), camera: { x: hand.below(99), y: 0, scale: 1 } }),

  // When an element is opened for the first time
  fillPacket(root, hand) {
    const madeFor = hand.packet();
    return { root: expandPacket(root, madeFor, 'de'), madeFor };
  },
  referenceFolders(root, hand) {
    const madeFor = hand.packet();
    return { root: buildReferenceFolders(root, madeFor, 'de'), madeFor };
  },
  fillLegalModule(root, hand) {
    const madeFor = hand.one(({ ref }) => isLegalModule(root, ref));
    return { root: propagateLegalIntakeOrders(root, madeFor, 'de'), madeFor };
  },
} satisfies Changes;
