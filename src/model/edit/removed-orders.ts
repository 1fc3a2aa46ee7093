import { findBoard, listBoards, nodesById } from '../board/board-path';
import { boardsWithoutPortal, withoutLostBoards } from '../board/tidy-project';
import type { BoardDocument } from '../board/types';
import { type ElementRef, elementKey, uniqueRefs } from '../records/element-ref';
import { type Draft, editRoot } from './edit-root';
import { bringTo } from './move-elements';
import { boardWithRoom, roomOn } from './place-node';
import { removeNodesEverywhere } from './remove-nodes';

// An order consists of a board and the element that opens it. When that element is removed, nobody can reach the board
// any more, so what lies on it has to go too, or to move to the board around it.

/** What becomes of the elements in a removed order. */
export type OrderContents = 'remove' | 'keep';

/** The other elements in the orders that these ones open, at any depth. */
export function contentsOfOrders(root: BoardDocument, refs: readonly ElementRef[]): readonly ElementRef[] {
  const inside = refs.flatMap(({ boardId, nodeId }) => {
    const board = findBoard(root, boardId);
    const opened = nodesById(board?.nodes ?? []).get(nodeId)?.submapId;
    const map = board?.maps?.find(({ id }) => id === opened);
    return map ? listBoards(map).flatMap((one) => refsOn(one)) : [];
  });
  const own = new Set(refs.map(elementKey));
  return uniqueRefs(inside).filter((ref) => !own.has(elementKey(ref)));
}

const refsOn = ({ id, nodes }: BoardDocument): ElementRef[] => nodes.map((node) => ({ boardId: id, nodeId: node.id }));

/** Removes elements, and what lies in them if they are orders. What can't be removed is kept. */
export function removeElements(
  root: BoardDocument,
  refs: readonly ElementRef[],
  contents: OrderContents,
): BoardDocument {
  const all = contents === 'remove' ? uniqueRefs([...refs, ...contentsOfOrders(root, refs)]) : refs;
  return gatherLostElements(removeNodesEverywhere(root, all));
}

/** Moves the elements of orders that were removed to the board around each, or where there is room. */
export function gatherLostElements(root: BoardDocument): BoardDocument {
  const lost = lostElements(root);
  if (lost.size === 0) return root;
  return editRoot(root, (draft) => {
    for (const [boardId, refs] of lost) bringInto(draft, refs, boardId);
  }).root;
}

/** By the board on which they will lie. */
function lostElements(root: BoardDocument): ReadonlyMap<string, readonly ElementRef[]> {
  const inUse = boardsWithoutPortal(root);
  const lost = new Map<string, ElementRef[]>();
  const visit = (board: BoardDocument, hostId: string): void => {
    const opened = new Set(board.nodes.map(({ submapId }) => submapId));
    for (const map of board.maps ?? []) {
      const isLost = !opened.has(map.id) && !inUse.has(map.id);
      if (isLost && map.nodes.length > 0) lost.set(hostId, [...(lost.get(hostId) ?? []), ...refsOn(map)]);
      visit(map, isLost ? hostId : map.id);
    }
  };
  visit(root, root.id);
  return lost;
}

function bringInto(draft: Draft, refs: readonly ElementRef[], boardId: string): void {
  let waiting = refs;
  let target = boardId;
  while (waiting.length > 0) {
    const room = roomOn(draft.tree, findBoard(draft.tree, target)!);
    if (room > 0) bringTo(draft, waiting.slice(0, room), target);
    waiting = waiting.slice(room);
    if (waiting.length === 0) return;
    // The boards that are empty now make room for another one.
    draft.replaceRoot(withoutLostBoards(draft.root));
    target = boardWithRoom(draft);
  }
}
