import { findBoard } from '../board/board-path';
import { freePlace } from '../board/free-place';
import { boxAround, withinReach } from '../board/geometry';
import type { Draft } from '../edit/edit-root';
import type { ElementRef } from '../records/element-ref';

/**
 * Moves new cards of one board to the nearest place where they cover no others. They stay as they lie to each other.
 * For `flatness` see `freePlace`.
 */
export function placeBeside(draft: Draft, refs: readonly ElementRef[], flatness: number): void {
  const [first] = refs;
  if (!first) return;
  const { nodes } = findBoard(draft.tree, first.boardId)!;
  const ids = new Set(refs.map(({ nodeId }) => nodeId));
  const newcomers = nodes.filter(({ id }) => ids.has(id));
  // Frames have cards on them.
  const others = nodes.filter(({ id, kind }) => !ids.has(id) && kind !== 'frame');
  const box = boxAround(newcomers);
  const place = freePlace(box, others, flatness);
  for (const { id, x, y } of newcomers) {
    const moved = withinReach({ x: x + place.x - box.x, y: y + place.y - box.y });
    draft.adjustNode({ boardId: first.boardId, nodeId: id }, moved);
  }
}
