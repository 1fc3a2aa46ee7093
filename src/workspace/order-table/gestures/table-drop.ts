import type { SlotPoint } from '../../../model/order-table/slots';
import type { ElementKey } from '../../../model/records/element-ref';
import type { Place } from './table-gesture';
import { tablePointFromClient } from './table-point';

/** The effect of a drop on the table. */
export type TableDrop =
  | { type: 'nothing' }
  | { type: 'move'; point: SlotPoint }
  | { type: 'file'; folder: ElementKey; point?: { x: number; y: number } }
  /** Creates a folder with both at the target's place. */
  | { type: 'combine'; target: ElementKey };

interface DropPlace {
  at: Place;
  /** The position on the table under the finger. */
  point: SlotPoint;
  /** The tile under the finger. */
  over: { key: ElementKey; isFolder: boolean; isWork: boolean } | undefined;
  /** The folder that has opened under the finger, the box of its map, and whether the finger has moved since. */
  unfolded: { key: ElementKey; map: DOMRect; isAimed: boolean } | undefined;
  /** The finger is outside the table, or over the library. */
  isOutside: boolean;
}

export function dropAt({ at, point, over, unfolded, isOutside }: DropPlace): TableDrop {
  if (unfolded) {
    const { key: folder, map, isAimed } = unfolded;
    if (isAimed && !holds(map, at)) return { type: 'nothing' };
    return { type: 'file', folder, point: isAimed ? tablePointFromClient(map, at.x, at.y) : undefined };
  }
  if (isOutside) return { type: 'nothing' };
  if (over?.isFolder) return { type: 'file', folder: over.key };
  // A folder must not contain the work that owns the table.
  if (over && !over.isWork) return { type: 'combine', target: over.key };
  return { type: 'move', point };
}

export const holds = ({ left, right, top, bottom }: DOMRect, { x, y }: Place): boolean =>
  x >= left && x <= right && y >= top && y <= bottom;
