import type { BoardDocument, BoardNode } from '../../model/board/types';
import { editOrTick } from '../../model/element/done';
import { changeProject } from '../../ui/change-project';
import type { Step } from '../../ui/project-access';
import type { Studio } from './studio';

/**
 * Changes an element of the open board by hand. Successive changes of the same fields are one step for undo. `complete` adds
 * to the changed project what follows from that. Returns the step.
 */
export function patchNodeById(
  { store, host }: Pick<Studio, 'store' | 'host'>,
  id: string,
  patch: Partial<BoardNode>,
  complete = (_before: BoardDocument, after: BoardDocument) => after,
): Step | undefined {
  const ref = { boardId: store.getBoard().id, nodeId: id };
  const undoKey = patch.status ? undefined : `${id}:${Object.keys(patch).join(',')}`;
  return changeProject(host, (root) => complete(root, editOrTick(root, ref, patch)), { undoKey })?.step;
}
