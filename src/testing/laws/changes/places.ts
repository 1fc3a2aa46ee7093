import { generateId } from '../../../base/ids';
import { addToCategory, removeFromPriorityScope } from '../../../model/categories/category-members';
import {
  renameCategory,
  renameSubMap,
  reorderCategory,
  setCategoryHidden,
  styleCategory,
} from '../../../model/categories/change-categories';
import { renameProfile } from '../../../model/categories/own-map';
import {
  addProjectTask,
  addToProjectOrder,
  projectMemberEntries,
  removeFromProjectOrder,
} from '../../../model/categories/project-orders';
import { createDeskFolder } from '../../../model/desk/create-desk-folder';
import { addDeskFrame, dropOnDesk, removeDeskFrame } from '../../../model/desk/desk-drop';
import { listDeskFolders } from '../../../model/desk/desk-folders';
import { defaultBookSlot } from '../../../model/desk/desk-layout';
import { hideOnDesk, moveDeskItemsToCategory, moveToDeskFolder, restoreOnDesk } from '../../../model/desk/desk-moves';
import { deskStateOrEmpty, saveDeskState } from '../../../model/desk/desk-store';
import { savePdfPageElement } from '../../../model/desk/pdf-pages';
import { showOnDesk } from '../../../model/desk/show-on-desk';
import { addToPriorityScope, selectElements } from '../../../model/edit/select-elements';
import { renameBoard } from '../../../model/element/rename-node';
import { isPdfElement } from '../../../model/files/pdf-element';
import { showOnProfile } from '../../../model/map/profile-items';
import { connectOnOrderTable, disconnectOnOrderTable } from '../../../model/order-table/connections';
import { addToOrderFolder, createOrderFolder, renameOrderFolder } from '../../../model/order-table/fill-folders';
import { detachFromOrderFolder } from '../../../model/order-table/folder-undo';
import { folderMembers } from '../../../model/order-table/folders';
import { hideFromOrderTable, placeOnOrderTable } from '../../../model/order-table/placements';
import type { DeskNote } from '../../../model/records/desk-state';
import { type ElementRef, sameElementRef } from '../../../model/records/element-ref';
import type { Changes } from '../hand';

const VIEW = { width: 400, height: 800 };

/** What people do on the main map, the order table and the reading desk. */
export const PLACE_CHANGES = {
  select: (root, hand) => selectElements(root, hand.refs(), []),
  scope: (root, hand) => addToPriorityScope(root, hand.board().id, hand.refs()),
  unscope: (root, hand) => removeFromPriorityScope(root, hand.board().id, hand.ref()),
  intoCategory: (root, hand) => addToCategory(root, hand.strip(), hand.refs()),
  renameCategory: (root, hand) => renameCategory(root, hand.strip(), hand.text()),
  hideCategory: (root, hand) => setCategoryHidden(root, hand.strip(), hand.yes()),
  styleCategory: (root, hand) => styleCategory(root, hand.strip(), { color: '#aabbcc' }),
  reorderCategory: (root, hand) => reorderCategory(root, hand.strip(), hand.strip()),
  renameBoard(root, hand) {
    const { boardId, nodeId } = hand.ref();
    return renameSubMap(root, boardId, nodeId, hand.text());
  },
  titleBoard: (root, hand) => renameBoard(root, hand.titled(), hand.text()),
  profile: (root, hand) => showOnProfile(root, hand.ref(), hand.yes()),
  profileName: (root) => renameProfile(root, 'Ada'),
  projectTask: (root, hand) => addProjectTask(root, hand.project(), hand.text()),
  intoProject: (root, hand) => addToProjectOrder(root, hand.project(), hand.ref()),
  outOfProject(root, hand) {
    const project = hand.project();
    const member = hand.pick(undefined, ...projectMemberEntries(root, project));
    return member ? removeFromProjectOrder(root, project, member.ref) : root;
  },

  // The order table
  onTable: (root, hand) => placeOnOrderTable(root, hand.ref(), undefined, undefined, hand.pick(null, null, hand.ref())),
  offTable: (root, hand) => hideFromOrderTable(root, hand.ref(), hand.pick(null, null, hand.ref())),
  joinOnTable: (root, hand) => connectOnOrderTable(root, hand.ref(), hand.ref()),
  partOnTable: (root, hand) => disconnectOnOrderTable(root, hand.ref(), hand.ref()),
  folder: (root, hand) => createOrderFolder(root, null, [hand.collected(), hand.collected()], hand.text()),
  intoFolder: (root, hand) => addToOrderFolder(root, null, hand.folder(), hand.collected()),
  renameFolder: (root, hand) => renameOrderFolder(root, null, hand.folder(), hand.text()),
  outOfFolder(root, hand) {
    const folder = hand.folder();
    const member = hand.pick(undefined, ...folderMembers(root, null, folder));
    return member ? detachFromOrderFolder(root, null, folder, member.ref, hand.pick('detach', 'delete')) : root;
  },

  // The reading desk
  toDesk: (root, hand) =>
    showOnDesk(
      root,
      hand.one(({ categories }) => categories.includes('bib')),
      1,
      VIEW,
    ),
  dropOnDesk(root, hand) {
    const desk = deskStateOrEmpty(root);
    const id = hand.pick(...Object.keys(desk.books), ...desk.frames.map((frame) => frame.id), '?');
    return saveDeskState(root, dropOnDesk(desk, id, { x: hand.below(900), y: hand.below(900) }));
  },
  deskFrame(root, hand) {
    const desk = deskStateOrEmpty(root);
    const [frame] = desk.frames;
    return saveDeskState(
      root,
      frame && hand.yes()
        ? removeDeskFrame(desk, frame.id)
        : addDeskFrame(desk, hand.text(), hand.text(), { camera: { x: 0, y: 0, scale: 1 }, size: VIEW }),
    );
  },
  newThought(root, hand) {
    const desk = deskStateOrEmpty(root);
    const note = { ...defaultBookSlot(9), id: generateId(), text: hand.text() };
    return saveDeskState(root, { ...desk, notes: [...desk.notes, note] });
  },
  thoughtOnDesk(root, hand) {
    const desk = deskStateOrEmpty(root);
    const isNoteOf = (ref: ElementRef) => (note: DeskNote) => sameElementRef(note.ref, ref);
    const ref = hand.one((entry) => desk.notes.some(isNoteOf(entry.ref)));
    const text = hand.text();
    return saveDeskState(root, {
      ...desk,
      notes: desk.notes.map((note) => (isNoteOf(ref)(note) ? { ...note, text } : note)),
    });
  },
  deskFolder: (root, hand) => createDeskFolder(root, hand.refs(), hand.text()),
  intoDeskFolder(root, hand) {
    const folder = hand.pick(undefined, ...listDeskFolders(root).filter(({ mapRef }) => hand.reaches(mapRef)));
    return folder ? moveToDeskFolder(root, hand.refs(), folder.mapRef) : root;
  },
  hideOnDesk: (root, hand) => hideOnDesk(root, hand.refs()),
  restoreOnDesk: (root, hand) => restoreOnDesk(root, hand.refs()),
  deskToCategory: (root, hand) => moveDeskItemsToCategory(root, hand.refs(), hand.category()),
  pdfPage: (root, hand) =>
    savePdfPageElement(root, hand.one(isPdfElement), 1, hand.text(), { category: hand.category() }),
} satisfies Changes;
