import type { BoardNode } from '../../../model/board/types';
import { editOrTick } from '../../../model/element/done';
import { renameNode } from '../../../model/element/rename-node';
import { elementKey } from '../../../model/records/element-ref';
import { changeProject } from '../../../ui/change-project';
import type { MapItem } from '../../items/map-item';
import type { MapHandle } from '../../state/map-handle';

type ElementItem = Pick<MapItem, 'node' | 'board'>;

/**
 * Changes an element's fields by hand, on whichever board it lies. A notice says why a locked one stays as it is. Fields
 * name their element, since they may report what was typed only when another one is open.
 */
export function patchItem({ host }: MapHandle, { node, board }: ElementItem, patch: Partial<BoardNode>): void {
  if (!node || !board) return;
  const ref = { boardId: board.id, nodeId: node.id };
  const undoKey = `${elementKey(ref)}:${Object.keys(patch).join(',')}`;
  changeProject(host(), (root) => editOrTick(root, ref, patch), { undoKey });
}

/** Gives an element of the open board the typed name. */
export function renameItem({ host }: MapHandle, { id }: BoardNode, typed: string): void {
  const ref = { boardId: host().getBoard().id, nodeId: id };
  changeProject(host(), (root) => renameNode(root, ref, typed), { undoKey: `${elementKey(ref)}:text` });
}

/** Sets an element's day and moment, each of which may be empty. */
export const setItemMoment = (map: MapHandle, item: ElementItem, start: string, moment: string): void =>
  patchItem(map, item, { moment, start });
