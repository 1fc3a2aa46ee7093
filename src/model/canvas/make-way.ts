import { localDateOf } from '../../base/dates';
import type { Draft } from '../edit/edit-root';
import { moveKeepingAge } from '../edit/move-elements';
import { boardWithRoom, roomOn } from '../edit/placing/place-node';
import { finishedElements } from '../element/finished';

/**
 * A full root board would take no more cards, though most of its places may be taken by tasks and appointments of the
 * first weeks, which were never written there. So as many as needed move to a storage board, the oldest that are over
 * first. All lists still show them. Cards that somebody has put or moved somewhere stay.
 */
export function makeWayForCards(draft: Draft, boardId: string, count: number): void {
  const { tree } = draft;
  if (boardId !== tree.id || roomOn(tree, tree) >= count) return;
  const { tasks, appointments, wholeDays } = finishedElements(draft.root, localDateOf(Date.now()));
  const finished = new Set(
    [...tasks, ...appointments, ...wholeDays].flatMap((ref) => (ref.boardId === boardId ? ref.nodeId : [])),
  );
  const leaving = tree.nodes.filter((node) => finished.has(node.id)).slice(0, count + PORTAL);
  if (leaving.length === 0) return;
  const refs = leaving.map(({ id }) => ({ boardId, nodeId: id }));
  moveKeepingAge(draft, refs, boardWithRoom(draft));
}

/** A full root board also has the portal of its storage board, for which one place is reserved. */
const PORTAL = 1;
