import { isPlainObject } from '../../base/json';
import { isLibraryMaterial, type LibraryMaterial } from '../../content/vocabulary/element-vocabulary';
import type { BoardDocument } from '../../model/board/types';
import { lastingKey } from '../../model/element/kept-refs';
import type { OrderBoardView } from '../../model/order-table/order-board';
import { type ElementKey, type ElementRef, elementKey, validateElementRef } from '../../model/records/element-ref';

/** A position in the visible table, as shares. */
interface TablePoint {
  x: number;
  y: number;
}

/** Overlays of the table. Only the last one is visible. */
export type TableOverlay =
  | { kind: 'menu' | 'folder-draft' | 'connect' }
  | { kind: 'inlet'; inlet: LibraryMaterial }
  /** `unfold`: members are arranged in rows instead of around the opening position. */
  | { kind: 'folder'; ref: ElementRef; origin?: TablePoint; unfold?: boolean }
  /** A place on the table for opening a folder. */
  | { kind: 'zone' | 'zone-picker'; point: TablePoint }
  /** The menu of a tile, and the lists of folders to put it into and of tiles that are connected with it. */
  | { kind: 'placement' | 'folder-picker' | 'connections'; ref: ElementRef };

/** The history key for the overlays of a table. */
export const tableStackKey = (root: BoardDocument, work?: ElementRef | null): string =>
  `table:${root.id}:${work ? lastingKey(root, work) : ''}`;

/** Validates an overlay from the history: its element may be gone, or the value may be invalid. */
export function readTableOverlay(
  value: unknown,
  { nodes, table }: OrderBoardView,
  isFolder: (key: ElementKey) => boolean,
): TableOverlay | undefined {
  if (!isPlainObject(value)) return undefined;
  const { kind, inlet, ref, origin, unfold, point } = value;
  switch (kind) {
    case 'menu':
    case 'folder-draft':
    case 'connect':
      return { kind };
    case 'inlet':
      return isLibraryMaterial(inlet) ? { kind, inlet } : undefined;
    case 'zone':
    case 'zone-picker':
      return isPoint(point) ? { kind, point } : undefined;
    case 'placement':
    case 'folder-picker':
    case 'connections': {
      const tile = readRef(ref);
      return tile && nodes.has(elementKey(tile)) ? { kind, ref: tile } : undefined;
    }
    case 'folder': {
      const folder = readRef(ref);
      const key = folder && elementKey(folder);
      if (!key || !table.rows.has(key) || !isFolder(key)) return undefined;
      return { kind, ref: folder, unfold: unfold === true, ...(isPoint(origin) && { origin }) };
    }
    default:
      return undefined;
  }
}

const isShare = (value: unknown): value is number => typeof value === 'number' && value >= 0 && value <= 1;

const isPoint = (value: unknown): value is TablePoint => isPlainObject(value) && isShare(value.x) && isShare(value.y);

function readRef(value: unknown): ElementRef | undefined {
  try {
    return validateElementRef(value);
  } catch {
    return undefined;
  }
}
