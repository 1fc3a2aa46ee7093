import type { BoardDocument } from '../board/types';
import { editRoot } from '../edit/edit-root';
import { parseElementKey } from '../records/element-ref';
import { buildOrderBoard } from './order-board';
import { type OrderTableWork, writeTablePlacement } from './table-placement';

/**
 * Completes a change of a table: tiles without a stored place would move into other free slots, so their last visible
 * places are stored.
 */
export function keepTilesInPlace(
  before: BoardDocument,
  after: BoardDocument,
  work: OrderTableWork = null,
): BoardDocument {
  const { waiting, nodes } = buildOrderBoard(before, null, work);
  if (after === before || waiting.size === 0) return after;
  const left = [...buildOrderBoard(after, null, work).waiting].filter((key) => waiting.has(key));
  return editRoot(after, (draft) => {
    for (const key of left) {
      const { point, level } = nodes.get(key)!;
      writeTablePlacement(draft, parseElementKey(key), work, { ...point, level });
    }
  }).root;
}
