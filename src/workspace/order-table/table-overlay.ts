import { isPlainObject } from '../../base/json';
import { isLibraryMaterial, type LibraryMaterial } from '../../content/vocabulary/element-vocabulary';
import type { OrderBoardView } from '../../model/order-table/order-board';
import { type ElementKey, type ElementRef, elementKey, validateElementRef } from '../../model/records/element-ref';

/** Shares of the visible table. */
export interface TablePoint {
  x: number;
  y: number;
}

/** What can be open on the table. The last one counts. */
export type TableOverlay =
  | { kind: 'menu' | 'folder-draft' | 'connect' }
  | { kind: 'inlet'; inlet: LibraryMaterial }
  /** `unfold`: its members stand in rows, and not around the place where it was opened. */
  | { kind: 'folder'; ref: ElementRef; origin?: TablePoint; unfold?: boolean }
  /** A spot on the table where a folder shall open. */
  | { kind: 'zone' | 'zone-picker'; point: TablePoint }
  | { kind: 'placement'; ref: ElementRef };

/** Where the history keeps what is open on a table. */
export const tableStackKey = (rootId: string, work: ElementKey = ''): string => `table:${rootId}:${work}`;

/** The history may know a folder or tile that has gone since, or hold something that isn't ours. */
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
    case 'placement': {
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
