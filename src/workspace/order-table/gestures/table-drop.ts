import type { SlotPoint } from '../../../model/order-table/slots';
import type { ElementKey } from '../../../model/records/element-ref';
import type { Place } from './table-gesture';
import { tablePointFromClient } from './table-point';

/** What letting go of something over the table will do. */
export type TableDrop =
  | { type: 'nothing' }
  | { type: 'move'; point: SlotPoint }
  | { type: 'file'; folder: ElementKey; point?: { x: number; y: number } }
  /** Both become a folder at the place of the target. */
  | { type: 'combine'; target: ElementKey };

interface DropPlace {
  at: Place;
  /** The point of the table below the finger. */
  point: SlotPoint;
  /** The tile below the finger. */
  over: { key: ElementKey; isFolder: boolean; isWork: boolean } | undefined;
  /** The folder that has unfolded below the finger, and the box of its map. */
  unfolded: { key: ElementKey; map: DOMRect } | undefined;
  /** The finger is beside the table, or over the library. */
  isOutside: boolean;
}

export function dropAt({ at, point, over, unfolded, isOutside }: DropPlace): TableDrop {
  if (unfolded) {
    const { key, map } = unfolded;
    return holds(map, at)
      ? { type: 'file', folder: key, point: tablePointFromClient(map, at.x, at.y) }
      : { type: 'nothing' };
  }
  if (isOutside) return { type: 'nothing' };
  if (over?.isFolder) return { type: 'file', folder: over.key };
  // A folder made of the work itself would swallow its own table.
  if (over && !over.isWork) return { type: 'combine', target: over.key };
  return { type: 'move', point };
}

export const holds = ({ left, right, top, bottom }: DOMRect, { x, y }: Place): boolean =>
  x >= left && x <= right && y >= top && y <= bottom;
