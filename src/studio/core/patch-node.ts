import type { BoardNode } from '../../model/board/types';
import { editRoot } from '../../model/edit/edit-root';
import { tick } from '../../model/element/done';
import { changeElement } from '../../model/element/edit-element';
import { changeProject } from '../../ui/change-project';
import type { Studio } from './studio';

/** Changes an element of the open board by hand. Successive changes of the same fields are one step for undo. */
export function patchNodeById({ store, host }: Pick<Studio, 'store' | 'host'>, id: string, patch: Partial<BoardNode>) {
  const { status, ...fields } = patch;
  const ref = { boardId: store.getBoard().id, nodeId: id };
  changeProject(
    host,
    (root) =>
      editRoot(root, (draft) => {
        changeElement(draft, ref, fields);
        if (status) tick(draft, ref, status);
      }),
    { undoKey: status ? undefined : `${id}:${Object.keys(fields).join(',')}` },
  );
}
