/*
 * Relates the orders of a project to the nodes that open them. The lookup from node to order goes
 * through the canvas and the links of the project section. One function works on graphs and lets
 * an order follow a portal that a program has moved, and the other works on boards and creates
 * portals that are missing.
 */
import { ownValue } from '../../base/lookup';
import { memoizeWeak } from '../../base/memoize';
import { patched } from '../../base/patched';
import { createPortalNode } from '../board/add-sub-map';
import { findBoard, listBoards, nodesById } from '../board/board-path';
import type { BoardDocument } from '../board/types';
import { editRoot } from '../edit/edit-root';
import { placePortal } from '../edit/placing/place-node';
import { structureOf } from '../graph/structure';
import type { ProjectGraph } from '../graph/types';
import { mapEntries } from '../records/map/map-references';
import { orderOf } from './graph-edits';

// People open an order through its portal. Graphs don't contain portals, so these functions keep them in step.

/** Maps node ids to the ids of the orders that they open. */
export const portalsOf = memoizeWeak(({ nodes, project }: ProjectGraph): ReadonlyMap<string, string> => {
  const portals = new Map<string, string>();
  const { canvas, links = {} } = project ?? {};
  // Without a canvas there are no boards to look in, so no node counts as a portal.
  if (!canvas) return portals;
  for (const { id } of nodes) {
    const link = ownValue(links, id);
    const board = link && findBoard(canvas, link.board);
    // Stays undefined if the link, its board or the node on it is missing, or if the node opens
    // nothing. Such nodes are left out.
    const order = board && nodesById(board.nodes).get(link.local)?.submapId;
    if (order !== undefined) portals.set(id, order);
  }
  return portals;
});

/** Moves orders whose portals were moved to another order, with all their portals. */
export function followPortals(before: ProjectGraph, after: ProjectGraph): ProjectGraph {
  // Portals are looked up in the earlier graph, as the moves are measured against it.
  const portals = portalsOf(before);
  const parents = new Map<string, string>();
  for (const { id } of after.nodes) {
    const [order, parent] = [portals.get(id), orderOf(after, id)];
    // If several portals of an order were moved, the last one in the order of the nodes decides.
    if (order !== undefined && parent !== orderOf(before, id)) parents.set(order, parent);
  }
  const structure = structureOf(after);
  const orders = mapEntries(structure.orders, (order) =>
    patched(order, { parent: parents.get(order.id) ?? order.parent }),
  );
  if (orders === structure.orders) return after;
  // Includes portals that weren't moved themselves. If `p` and `q` both open order `o` and only
  // `p` was moved to `b`, then `o` gets the parent `b` and both portals become members of `b`.
  const moved = after.nodes.flatMap(({ id }) => {
    const parent = parents.get(portals.get(id) ?? '');
    return parent === undefined ? [] : [[id, parent] as const];
  });
  const memberships = { ...structure.memberships, ...Object.fromEntries(moved) };
  return { ...after, structure: { ...structure, orders, memberships } };
}

/** Adds portals for new orders, and for those that have lost theirs. */
export function addPortals(root: BoardDocument, before: BoardDocument): BoardDocument {
  const wasOpen = new Set(listBoards(before).flatMap(({ nodes }) => nodes.map(({ submapId }) => submapId)));
  const places = new Map(structureOf(root.ruvCore ?? {}).orders.map((order) => [order.id, order]));
  return editRoot(root, (draft) => {
    // Walks the boards as they were passed in, so portals added to the draft don't affect the
    // loop.
    for (const { id: boardId, nodes, maps = [] } of listBoards(root)) {
      const isOpen = new Set(nodes.map(({ submapId }) => submapId));
      for (const map of maps) {
        // Skips a map that already has a portal on this board, and one that existed before without
        // any portal, which stays that way.
        if (isOpen.has(map.id) || (findBoard(before, map.id) && !wasOpen.has(map.id))) continue;
        // An order at 3, 4 gets its portal at 30, 40, and one without a record gets it at 0, 0.
        const { x = 0, y = 0 } = places.get(map.id) ?? {};
        placePortal(draft, boardId, map.id, createPortalNode(map, { x: x * 10, y: y * 10 }));
      }
    }
  }).root;
}
