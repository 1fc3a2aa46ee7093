import { openBoards } from '../../model/board/all-boards/open-boards';
import type { BoardDocument } from '../../model/board/types';
import { isTakenOff } from '../../model/edit/hidden-on-map';
import { storageBoardIds } from '../../model/edit/storage-boards';
import type { MapSearchResult } from '../items/search-result';

interface Destination {
  board: BoardDocument;
  /** The order around it. */
  around?: BoardDocument;
}

/**
 * The project itself, then the orders that one can reach. Boards that only store elements are left out. What was taken off
 * the public page, or off an order on it, can be put back there.
 */
export function destinations(root: BoardDocument, found: MapSearchResult | null): readonly Destination[] {
  const { boardId = '', nodeId = '' } = found ?? {};
  const former = isTakenOff(root, { boardId, nodeId }) ? boardId : undefined;
  const storage = storageBoardIds(root);
  const open = openBoards(root);
  const inside = (outer: BoardDocument, around: BoardDocument): Destination[] =>
    (outer.maps ?? []).flatMap((board) => {
      const isOpen = open.has(board) && !storage.has(board.id) && board.id !== root.mainmap?.publicMapId;
      return [
        ...(isOpen || board.id === former ? [{ board, around }] : []),
        ...inside(board, storage.has(board.id) ? around : board),
      ];
    });
  return [{ board: root }, ...inside(root, root)];
}
