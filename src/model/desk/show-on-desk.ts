import type { Size } from '../../base/geometry';
import type { BoardDocument } from '../board/types';
import { editRoot } from '../edit/edit-root';
import { emptyDeskState } from '../records/desk-state';
import { type ElementRef, elementKey } from '../records/element-ref';
import { DESK_LAYOUT, placeDeskBooks } from './desk-layout';
import { restoreOn } from './desk-moves';
import { readDesk, storeDesk } from './desk-store';
import { firstDeskCamera, revealOnDesk } from './desk-view';
import { layBooksEvenly } from './even-columns';

/** Places an element on the project's own desk, or shows it there again, and moves the view to its card. */
export function showOnDesk(root: BoardDocument, ref: ElementRef, page: number, view: Size): BoardDocument {
  return editRoot(root, (draft) => {
    restoreOn(draft, [ref]);
    const before = readDesk(draft, undefined) ?? emptyDeskState();
    const desk = layBooksEvenly(
      placeDeskBooks(before, [{ ref }], () => page),
      view.width,
    );
    const { x, y, size } = desk.books[elementKey(ref)]!;
    const card = { x, y, width: size, height: DESK_LAYOUT.book.height };
    storeDesk(draft, { ...desk, camera: revealOnDesk(desk.camera ?? firstDeskCamera(view.width), card, view) });
  }).root;
}
