import { findBoard, nodesById } from '../../../model/board/board-path';
import type { BoardDocument } from '../../../model/board/types';
import { editRoot } from '../../../model/edit/edit-root';
import { hideOnMap } from '../../../model/edit/hidden-on-map';
import { changeProject, noStep } from '../../../ui/change-project';
import type { MapHandle } from '../../state/map-handle';
import { changeSettings } from '../settings';

/**
 * What couldn't be deleted was formerly only hidden on this device, when the person removed it from a map: others still saw
 * it. Moves that into the project, which everything asks that is passed on.
 */
export function storeHiddenElements(map: MapHandle): void {
  const { hiddenMenuItems } = map.store.getState();
  const found = hiddenElements(map.host().getRoot(), hiddenMenuItems);
  if (found.length === 0 || map.host().practice) return;
  const hide = (root: BoardDocument) =>
    editRoot(root, (draft) => {
      for (const { boardId, id } of found) hideOnMap(draft, boardId, [id]);
    });
  const forget = () => {
    const keys = new Set(found.map(({ key }) => key));
    changeSettings(map, { hiddenMenuItems: map.store.getState().hiddenMenuItems.filter((key) => !keys.has(key)) });
  };
  // When another window has saved meanwhile, the next map tries again.
  changeProject(map.host(), hide, { undoKey: noStep(), onSaving: (stored) => void stored.then(forget, () => {}) });
}

/** The elements among the hidden tiles: those that lie on the board of a map, or in a frame on it. */
const hiddenElements = (root: BoardDocument, hiddenKeys: readonly string[]) =>
  hiddenKeys.flatMap((key) => {
    // `pageKey` of the order plane, and `pageItemKey`.
    const [, shownId = '', frameId = '', id = ''] = /^0:(.+)::\|([^:]+):(.+)$/.exec(key) ?? [];
    const boardId = frameId === 'root' ? shownId : frameId;
    return nodesById(findBoard(root, boardId)?.nodes ?? []).has(id) ? { key, boardId, id } : [];
  });
