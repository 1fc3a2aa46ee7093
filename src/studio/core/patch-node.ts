import type { BoardNode } from '../../model/board/types';
import { patchElement } from '../../model/edit/patch-element';
import { changeElementStatus } from '../../model/element/done';
import { changeProject } from '../../ui/change-project';
import type { Studio } from './studio';

/** Changes an element of the open board by hand. Successive changes of the same fields are one step for undo. */
export function patchNodeById({ store, host }: Pick<Studio, 'store' | 'host'>, id: string, patch: Partial<BoardNode>) {
  const { status, ...fields } = patch;
  const board = store.getBoard();
  if (status) changeProject(host, (root) => changeElementStatus(root, { boardId: board.id, nodeId: id }, status));
  else store.changeBoard(patchElement(board, id, fields), `${id}:${Object.keys(fields).join(',')}`);
}
