import type { BoardDocument } from '../../model/board/types';
import { listPersonalMaplines } from '../../model/collection/personal-maps';
import type { ViewKey } from '../../model/pages/view-keys';
import { isBookPacket } from '../../model/records/book-packet';
import { type ElementRef, parseElementKey } from '../../model/records/element-ref';
import { isLegalModule } from '../../model/records/legal-module';
import type { WorkspaceState } from '../page-props';

/** The last three are names from earlier versions that addresses may contain. */
export const MAIN_TABLE_VIEWS: readonly ViewKey[] = ['order', 'desk', 'contacts', 'media-view'];

interface ShownTable {
  /** The work whose table is shown; undefined for the main table. */
  workRef: ElementRef | undefined;
  /** The element that the table opens first. */
  initialRef: ElementRef | null;
}

/** The table on a page, or nothing if it has none. */
export function shownTable(
  root: BoardDocument,
  view: ViewKey,
  { work, entry }: Pick<WorkspaceState, 'work' | 'entry'>,
): ShownTable | undefined {
  if (MAIN_TABLE_VIEWS.includes(view)) return { workRef: undefined, initialRef: entry };
  if (view === 'work-table') return work ? { workRef: parseElementKey(work), initialRef: entry } : undefined;
  if (!view.startsWith('ordered:')) return undefined;
  const order = listPersonalMaplines(root).find(({ key }) => view === `ordered:${key}`);
  return { workRef: order?.ref, initialRef: entry };
}

/** The element of the legal module, if its map replaces the table. */
export const shownLegalModule = (root: BoardDocument, table: ShownTable | undefined): ElementRef | undefined =>
  [table?.workRef, table?.initialRef].find((ref) => ref && isLegalModule(root, ref)) ?? undefined;

/** The element of a book packet, when the page is its table. */
export function shownPacket(
  root: BoardDocument,
  view: ViewKey,
  state: Pick<WorkspaceState, 'work' | 'entry'>,
): ElementRef | undefined {
  const work = view === 'work-table' ? shownTable(root, view, state)?.workRef : undefined;
  return work && isBookPacket(root, work) ? work : undefined;
}
