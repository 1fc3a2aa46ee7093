import { onRoot } from '../../../model/edit/edit-root';
import { moveToBoard } from '../../../model/edit/move-elements';
import { addToScope } from '../../../model/edit/select-elements';
import type { ElementRef } from '../../../model/records/element-ref';
import { changeProject } from '../../../ui/change-project';
import { dockedPage } from '../../camera/map-pages';
import { showElement } from '../../camera/move-camera';
import type { MapHandle } from '../../state/map-handle';
import { select } from '../../state/selector';
import { changeSettings } from '../settings';
import { keepPlaces, layoutNow, placesNow } from './keep-places';

/** Where new elements go, and where the tiles lie that are there already. Take it before adding them. */
interface PlaceForNew {
  /** The open folder. */
  folder?: string | undefined;
  /** The order whose page is on show, if it lies on the board on show. */
  orderId?: string | undefined;
  others: ReturnType<typeof placesNow>;
}

export function placeForNew(map: MapHandle): PlaceForNew {
  const { level, folderPath } = map.store.getState();
  const folder = folderPath.at(-1);
  const { frameId } = select(map, dockedPage);
  const isOrder = folder === undefined && level === 0 && frameId !== map.host().board.id;
  const elementLayout = layoutNow(map);
  if (elementLayout !== map.store.getState().elementLayout) changeSettings(map, { elementLayout });
  return { folder, orderId: isOrder ? frameId : undefined, others: placesNow(map) };
}

/** Puts elements that were just added to the board on show where the person is. Both together are one step. */
export function placeNew(map: MapHandle, refs: readonly ElementRef[], place: PlaceForNew): void {
  const { host } = map;
  const { folder, orderId, others } = place;
  const boardId = host().getBoard().id;
  const added = refs.filter((ref) => ref.boardId === boardId);
  if (added.length === 0) return;
  const put = onRoot((draft) => {
    if (folder !== undefined) addToScope(draft, `${boardId}/${folder}`, added);
    else if (orderId !== undefined) moveToBoard(draft, added, orderId);
  });
  changeProject(host(), (root) => put(keepPlaces(root, others)), { undoKey: 'join' });
  showElement(map, added[0]!.nodeId);
}
