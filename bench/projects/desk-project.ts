import type { BoardDocument } from '../../src/model/board/types';
import { placeDeskBooks } from '../../src/model/desk/desk-layout';
import { storeDesk } from '../../src/model/desk/desk-store';
import { assignCategory } from '../../src/model/edit/assign-category';
import { editRoot } from '../../src/model/edit/edit-root';
import { elementEntries } from '../../src/model/edit/element-index';
import { withAsset } from '../../src/model/files/board-asset';
import { type DeskNote, emptyDeskState } from '../../src/model/records/desk-state';
import { pdfAddress } from '../../src/testing/make-pdf';
import { fullProject } from './full-project';

const BOOKS = 60;
const NOTES = 100;
const FRAMES = 8;

const PAGES = Array.from({ length: 12 }, (_, at) => ({ text: `Kapitel ${at + 1}` }));

/** A project of maximum size with a full reading desk. Half of the notes show an area of a page. */
export function deskProject(): BoardDocument {
  const project = fullProject(1);
  const elements = elementEntries(project).filter(({ node }) => !node.submapId);
  const books = elements.slice(0, BOOKS);
  const src = pdfAddress(PAGES);
  return editRoot(project, (draft) => {
    for (const [at, { ref }] of books.entries()) {
      const asset = { id: `buch-${at}`, name: `Buch ${at}.pdf`, mime: 'application/pdf', src };
      draft.changeBoard(ref.boardId, (board) => withAsset(board, asset));
      draft.adjustNode(ref, { text: `Buch ${at}`, assetId: asset.id });
      assignCategory(draft, ref, 'bib');
    }
    const notes = elements.slice(BOOKS, BOOKS + NOTES).map(
      ({ ref }, at): DeskNote => ({
        ...{ id: `note-${at}`, ref, text: `Gedanke ${at}`, size: 144, page: 1, open: false },
        ...{ x: 396 + (at % 10) * 156, y: 12 + Math.floor(at / 10) * 240 },
        ...{ book: books[at % BOOKS]!.key, sourcePage: 1 + (at % PAGES.length) },
        ...(at % 2 === 0 && { box: { x: 0.1, y: 0.1, w: 0.8, h: 0.3 } }),
      }),
    );
    const frames = Array.from({ length: FRAMES }, (_, at) => ({
      ...{ id: `frame-${at}`, name: `Rahmen ${at}` },
      ...{ x: 2000, y: 12 + at * 360 },
    }));
    storeDesk(draft, placeDeskBooks({ ...emptyDeskState(), legacyImported: true, notes, frames }, books));
  }).root;
}
