import { editRoot } from '../../../model/edit/edit-root';
import { moveTo } from '../../../model/edit/move-elements';
import { addToScope } from '../../../model/edit/select-elements';
import type { ElementRef } from '../../../model/records/element-ref';
import { changeProject } from '../../../ui/change-project';
import { dockedPage } from '../../camera/map-pages';
import type { MapHandle } from '../../state/map-handle';
import type { Selector } from '../../state/selector';

/** Where the person is on the board on show: in one of its folders, or on the page of an order that lies on it. */
export interface MapPlace {
  folder?: string;
  orderId?: string;
}

export const currentPlace: Selector<MapPlace> = (state, host) => {
  const folder = state.folderPath.at(-1);
  if (folder !== undefined) return { folder };
  const { frameId } = dockedPage(state, host);
  const isOrder = state.level === 0 && frameId !== undefined && frameId !== host.board.id;
  return isOrder ? { orderId: frameId } : {};
};

/** Puts elements that were just added to the board on show where the person is. Both together are one step. */
export function placeNew({ host }: MapHandle, refs: readonly ElementRef[], { folder, orderId }: MapPlace): void {
  const boardId = host().getBoard().id;
  const added = refs.filter((ref) => ref.boardId === boardId);
  if (added.length === 0 || (folder === undefined && orderId === undefined)) return;
  changeProject(
    host(),
    (root) =>
      editRoot(root, (draft) => {
        if (folder !== undefined) addToScope(draft, `${boardId}/${folder}`, added);
        else if (orderId !== undefined) moveTo(draft, added, orderId);
      }),
    { undoKey: 'join' },
  );
}
