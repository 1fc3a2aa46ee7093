import type { BoardDocument } from '../../model/board/types';
import { findLibraryPacket, packetShortLabel } from '../../model/catalogue/library';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { folderMembers, isFolder } from '../../model/order-table/folders';
import { buildOrderBoard, type OrderBoardView } from '../../model/order-table/order-board';
import { type ElementKey, type ElementRef, elementKey } from '../../model/records/element-ref';
import type { DropTarget } from './gestures/table-drag';

export interface TableView {
  board: OrderBoardView;
  /** The contents of folders on the table. */
  folders: ReadonlyMap<ElementKey, readonly ElementTreeItem[]>;
  /** These folders themselves. */
  folderItems(): ElementTreeItem[];
  /** The work of the table, and the title of its own tile. */
  work: ElementTreeItem | undefined;
  workName: string | undefined;
  /** The table of a library packet: its own tile can't be moved, and elements open with a single tap. */
  isPacket: boolean;
  /** Also for elements in folders. */
  isFolder(key: ElementKey): boolean;
  isFixed(key: ElementKey): boolean;
  targets(): ReadonlyMap<ElementKey, DropTarget>;
  /** The elements shown by a tap on a tile: related ones, or its contents. */
  peekOf(key: ElementKey): readonly ElementTreeItem[];
}

const MOST_RELATED = 3;
const MOST_HELD = 2;

const known = new WeakMap<OrderBoardView, TableView>();

/** Cached until something on the table changes, for the page and for its preview during swipes. */
export function tableViewOf(root: BoardDocument, focus: ElementRef | null, work: ElementRef | null): TableView {
  const board = buildOrderBoard(root, focus, work);
  const view = known.get(board) ?? makeView(root, board, work);
  known.set(board, view);
  return view;
}

function makeView(root: BoardDocument, board: OrderBoardView, ref: ElementRef | null): TableView {
  const key = ref && elementKey(ref);
  const { nodes, links, table } = board;
  const folders = new Map<ElementKey, readonly ElementTreeItem[]>();
  for (const [key, { item }] of nodes) {
    if (isFolder(root, item)) folders.set(key, folderMembers(root, ref, item.ref, table));
  }
  const work = key === null ? undefined : table.rows.get(key)?.item;
  const isPacket = !!findLibraryPacket(work?.sourceId ?? '');
  return {
    board,
    folders,
    folderItems: () => [...folders.keys()].map((folder) => nodes.get(folder)!.item),
    work,
    workName: isPacket ? packetShortLabel(work!.sourceId!, work!.title) : undefined,
    isPacket,
    isFolder(wanted) {
      const item = table.rows.get(wanted)?.item;
      return !!item && isFolder(root, item);
    },
    isFixed: (tile) => isPacket && tile === key,
    targets: () =>
      new Map([...nodes].map(([at, { point }]) => [at, { point, isFolder: folders.has(at), isWork: at === key }])),
    peekOf(tile) {
      if (isPacket && folders.has(tile)) return folders.get(tile)!.slice(0, MOST_HELD);
      return links
        .filter(({ from, to, member }) => !member && (from === tile || to === tile))
        .slice(0, MOST_RELATED)
        .map(({ from, to }) => nodes.get(from === tile ? to : from)!.item);
    },
  };
}
