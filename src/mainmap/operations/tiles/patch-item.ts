import type { BoardNode } from '../../../model/board/types';
import { editRoot } from '../../../model/edit/edit-root';
import { changeStatus } from '../../../model/element/done';
import { editElement } from '../../../model/element/edit-element';
import { changeProject } from '../../../ui/change-project';
import type { MapItem } from '../../items/map-item';
import type { MapHandle } from '../../state/map-handle';

/** Changes an element's fields by hand, on whichever board it lies. A notice says why a locked one stays as it is. */
export function patchItem({ host }: MapHandle, { node, board }: MapItem, patch: Partial<BoardNode>): void {
  if (!node || !board) return;
  const ref = { boardId: board.id, nodeId: node.id };
  const { status, ...fields } = patch;
  changeProject(
    host(),
    (root) =>
      editRoot(root, (draft) => {
        editElement(draft, ref, fields);
        if (status) changeStatus(draft, ref, status);
      }),
    { undoKey: `${node.id}:${Object.keys(patch).join(',')}` },
  );
}
