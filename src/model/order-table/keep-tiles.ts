import type { BoardDocument } from '../board/types';
import { editRoot } from '../edit/edit-root';
import { type ElementKey, parseElementKey } from '../records/element-ref';
import { buildOrderBoard } from './order-board';
import { type OrderTableWork, writeTablePlacement } from './table-placement';

/**
 * Completes a change of a table: when tiles without a stored place would move into other free slots, the last visible
 * places of all are stored.
 */
export function keepTilesInPlace(
  before: BoardDocument,
  after: BoardDocument,
  work: OrderTableWork = null,
): BoardDocument {
  const { waiting, nodes } = buildOrderBoard(before, null, work);
  if (after === before || waiting.size === 0) return after;
  const next = buildOrderBoard(after, null, work);
  const left = [...next.waiting].filter((key) => waiting.has(key));
  const stays = (key: ElementKey) => {
    const [{ point: last }, { point }] = [nodes.get(key)!, next.nodes.get(key)!];
    return point.x === last.x && point.y === last.y && point.page === last.page;
  };
  if (left.every(stays)) return after;
  return editRoot(after, (draft) => {
    for (const key of left) {
      const { point, level } = nodes.get(key)!;
      writeTablePlacement(draft, parseElementKey(key), work, { ...point, level });
    }
  }).root;
}
