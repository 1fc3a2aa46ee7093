import { studioLabel } from '../../content/texts/studio-labels';
import type { BoardNode } from '../../model/board/types';
import { addSubBoard } from '../../model/canvas/add-sub-board';
import { pageLocale } from '../../shell/language/page-locale';
import { changeProject, noStep } from '../../ui/change-project';
import type { Studio } from './studio';

/** Opens the sub-board of an element, and creates it if there is none. Without `boardId`, it lies on the open board. */
export function openSubBoard(
  { store, host }: Studio,
  { id, submapId }: BoardNode,
  boardId = store.getBoard().id,
): void {
  const ref = { boardId, nodeId: id };
  const untitled = studioLabel('untitled', pageLocale());
  const create = () => changeProject(host, (root) => addSubBoard(root, ref, untitled), { undoKey: noStep() })?.boardId;
  const wanted = submapId ?? create();
  if (wanted) store.openBoard(wanted);
}
