import type { BoardDocument, BoardNode } from '../../../model/board/types';
import { completeStandardElement, editStandardElement } from '../../../model/standard-orders/standard-elements';
import { changeProject } from '../../../ui/change-project';
import type { MapItem } from '../../items/map-item';
import type { MapHandle } from '../../state/map-handle';

/** Changes an element's fields by hand. A task that is ticked off may come back on its next date. */
export function patchItem({ host }: MapHandle, { node, board }: MapItem, patch: Partial<BoardNode>): void {
  if (!node || !board || node.locked) return;
  const ref = { boardId: board.id, nodeId: node.id };
  const change = (root: BoardDocument) => {
    const edited = editStandardElement(root, ref, patch);
    return node.kind === 'task' && patch.status === 'done' ? completeStandardElement(edited, ref) : edited;
  };
  changeProject(host(), change, { undoKey: `${node.id}:${Object.keys(patch).join(',')}` });
}
