import { findBoard } from '../../model/board/board-path';
import { mapBoards } from '../../model/board/map-boards';
import type { BoardDocument } from '../../model/board/types';
import { isStorageFrame } from '../../model/edit/storage-boards';
import { pageItemKey } from '../../model/map/map-grid';
import { PublicMapSection } from '../../online';
import { closedLine } from '../operations/view-steps';
import { useMap, useMapState } from '../state/map-context';
import { derived } from '../state/selector';

/**
 * The board that the person shows to others, without what they have removed from its map: an element about which there is a
 * thought, or that is locked, is only hidden there. Nor what lies on a storage board, which belongs to the first board:
 * earlier versions have put some into orders.
 */
const publicBoard = derived(
  ({ hiddenMenuItems }, { rootBoard }) => [findBoard(rootBoard, rootBoard.mainmap?.publicMapId ?? ''), hiddenMenuItems],
  (publicMap: BoardDocument | undefined, hiddenKeys: readonly string[]) =>
    publicMap &&
    mapBoards(publicMap, (board) => {
      const isHidden = (id: string) =>
        hiddenKeys.some(
          (key) =>
            key === `0:${board.id}::|${pageItemKey({ id })}` ||
            key.endsWith(`|${pageItemKey({ frameId: board.id, id })}`),
        );
      const hidden = new Set(board.nodes.flatMap((node) => (isHidden(node.id) || isStorageFrame(node) ? node.id : [])));
      if (hidden.size === 0) return board;
      const nodes = board.nodes.filter(({ id }) => !hidden.has(id));
      return { ...board, nodes, edges: board.edges.filter(({ from, to }) => !hidden.has(from) && !hidden.has(to)) };
    }),
);

export function PublicMapPanel() {
  const map = useMap();
  const board = useMapState(publicBoard);
  const openPage = () => {
    map.store.setState({ ...closedLine, toolPanel: null });
    map.host().onPublicDesign();
  };
  return <PublicMapSection board={board} onOpenPage={openPage} />;
}
