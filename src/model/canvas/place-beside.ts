import { findBoard } from '../board/board-path';
import { freePlace } from '../board/free-place';
import { boxAround, withinReach } from '../board/geometry';
import type { BoardDocument } from '../board/types';
import type { Draft } from '../edit/edit-root';
import type { ElementRef } from '../records/element-ref';
import type { NodeBoxes } from './canvas-changes';

/** Moves new cards of one board to the nearest place where they cover no others. For `flatness` see `freePlace`. */
export function placeBeside(draft: Draft, refs: readonly ElementRef[], flatness: number): void {
  const [first] = refs;
  if (!first) return;
  const { boardId } = first;
  const ids = refs.map(({ nodeId }) => nodeId);
  const places = placesBeside(findBoard(draft.tree, boardId)!, ids, flatness);
  for (const [nodeId, place] of Object.entries(places)) draft.adjustNode({ boardId, nodeId }, place);
}

/** That place for each of the cards. They stay as they lie to each other. */
export function placesBeside({ nodes }: BoardDocument, ids: readonly string[], flatness: number): NodeBoxes {
  const newcomers = nodes.filter(({ id }) => ids.includes(id));
  // Frames have cards on them.
  const others = nodes.filter(({ id, kind }) => !ids.includes(id) && kind !== 'frame');
  const box = boxAround(newcomers);
  const place = freePlace(box, others, flatness);
  return Object.fromEntries(
    newcomers.map(({ id, x, y }) => [id, withinReach({ x: x + place.x - box.x, y: y + place.y - box.y })]),
  );
}
