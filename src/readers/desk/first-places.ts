import type { BoardDocument } from '../../model/board/types';
import type { CategoryItem } from '../../model/collection/category-items';
import { arrangeCollectionFrames } from '../../model/desk/desk-frames';
import { placeDeskBooks } from '../../model/desk/desk-layout';
import { type DeskScope, deskStateOf, saveDeskState } from '../../model/desk/desk-store';
import { bookSlotsWithin, layBooksEvenly } from '../../model/desk/even-columns';
import { editRoot } from '../../model/edit/edit-root';
import { buildOrderBoard } from '../../model/order-table/order-board';
import { writeTablePlacement } from '../../model/order-table/table-placement';
import { isMagazineSource } from '../../model/pictures/magazine';
import { type DeskState, emptyDeskState, importLegacyDeskState } from '../../model/records/desk-state';
import { elementKey } from '../../model/records/element-ref';
import { readMagazinePage } from '../../shell/magazine-page';
import { readStoredText } from '../../shell/stored';

/**
 * Places the books that are new on a desk, in as many columns as a window of this width shows. Returns the same root when
 * there is nothing to do.
 */
export function placeNewBooks(
  root: BoardDocument,
  items: readonly CategoryItem[],
  scope: DeskScope,
  width = 0,
): BoardDocument {
  const stored = deskStateOf(root, scope);
  const before = stored ?? firstDesk(root.id, scope);
  const visible = items.filter(({ ref }) => !before.books[elementKey(ref)]?.hidden);
  const pageOf = ({ node }: CategoryItem) => (isMagazineSource(node.source, node.url) ? readMagazinePage() : 1);
  const placed = placeDeskBooks(before, visible, pageOf, bookSlotsWithin(width, visible.length));
  const desk = layBooksEvenly(arrangeCollectionFrames(placed, visible), width);
  const isWhole = desk === before && desk.notes.every(({ ref }) => ref);
  const isEmpty = !stored && visible.length === 0 && desk.notes.length === 0 && desk.frames.length === 0;
  if ((stored && isWhole) || isEmpty) return root;
  const after = saveDeskState(root, desk, scope);
  return scope ? after : keepTableAsItIs(root, after);
}

/**
 * What a person lays on the project's own desk gets a tile on the order table. What comes there by itself doesn't: it can
 * be laid on the table from the library.
 */
function keepTableAsItIs(before: BoardDocument, after: BoardDocument): BoardDocument {
  const { nodes } = buildOrderBoard(before);
  const added = [...buildOrderBoard(after).nodes.values()].filter(({ item }) => !nodes.has(item.key));
  if (added.length === 0) return after;
  return editRoot(after, (draft) => {
    for (const { item, level } of added) writeTablePlacement(draft, item.ref, null, { level, hidden: true });
  }).root;
}

/** Earlier versions kept the desk outside the project. */
function firstDesk(rootId: string, scope: DeskScope): DeskState {
  const text = scope ? undefined : readStoredText(`korvo_bib_table:${rootId}`);
  return text === undefined ? { ...emptyDeskState(), legacyImported: true } : importLegacyDeskState(JSON.parse(text));
}
