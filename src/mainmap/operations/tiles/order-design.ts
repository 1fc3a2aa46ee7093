import { DESIGN_LABELS } from '../../../content/texts/design-labels';
import { findBoard } from '../../../model/board/board-path';
import { onRoot } from '../../../model/edit/edit-root';
import { patchMainmap } from '../../../model/records/map/mainmap-document';
import type { OrderDesign, OrderSurface } from '../../../model/records/map/order-design';
import { changeProject } from '../../../ui/change-project';
import type { MediaRequest } from '../../../ui/tiles-view-props';
import type { MapHandle } from '../../state/map-handle';
import { pushMapHistory } from '../map-history';
import { say } from '../say';
import { planeTop } from '../view-steps';

/** Asks for a picture: for an element, for a new one or for the ground of the order on show. */
export function requestImage({ host, store }: MapHandle, request: MediaRequest): void {
  if (host().practice) return;
  const isNew = request.kind === 'element';
  host().onImageRequest({ ...request, ...(isNew && { surface: 'inner', catalogue: store.getState().level === 2 }) });
}

/** Gives an order another look on one of its planes. */
export function applyOrderDesign({ host }: MapHandle, boardId: string, view: OrderSurface, design: OrderDesign): void {
  if (changeProject(host(), (root) => designOrder(root, boardId, view, design))) say(DESIGN_LABELS.applied);
}

const designOrder = onRoot((draft, boardId: string, view: OrderSurface, design: OrderDesign) => {
  if (!findBoard(draft.tree, boardId)) return;
  draft.changeBoard(boardId, (board) => {
    const appearance = { ...board.mainmap?.appearance, [view]: design };
    return { ...board, mainmap: patchMainmap(board.mainmap, { appearance }) };
  });
});

/** Shows the groups of function blocks. */
export function openToolbox(map: MapHandle): void {
  map.store.setState({ ...planeTop(2), folderPath: ['functions'] });
  pushMapHistory(map);
}
