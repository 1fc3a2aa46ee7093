import { ownValue } from '../../../base/lookup';
import type { BoardDocument, GridCell } from '../../../model/board/types';
import { onRoot } from '../../../model/edit/edit-root';
import { listOrderFrames } from '../../../model/map/order-frames';
import { MIDDLE_CELL } from '../../../model/records/grid-cell';
import { patchMainmap } from '../../../model/records/map/mainmap-document';
import { currentCategory, isPaired, pageKey } from '../../camera/current-view';
import { levelItems } from '../../items/level-items';
import type { MapItem } from '../../items/map-item';
import { storedCellKey } from '../../items/stored-cells';
import type { MapHandle } from '../../state/map-handle';
import { select } from '../../state/selector';

// Tiles that nobody has placed lie one after the other. So that they don't close up or make way when one of them comes
// or goes, the first change stores where all of them lie.

interface Place {
  boardId: string;
  id: string;
  /** Counts from the origin of the board. */
  cell: GridCell;
}

/** Where the tiles of the order plane lie. Take it before a change, and hand it to `keepPlaces` in the same step. */
export function placesNow(map: MapHandle): readonly Place[] {
  const { level, folderPath } = map.store.getState();
  if (level !== 0 || folderPath.length > 0 || map.host().practice) return [];
  const { board } = map.host();
  const origins = new Map([
    [board.id, board.mainmap?.spatial?.origin ?? MIDDLE_CELL],
    ...listOrderFrames(board).map(({ id, origin }) => [id, origin] as const),
  ]);
  return select(map, levelItems).flatMap(({ id, frameId, slot }) => {
    const boardId = frameId ?? board.id;
    const { col, row } = origins.get(boardId) ?? MIDDLE_CELL;
    return slot ? { boardId, id, cell: { col: slot.col - col, row: slot.row - row } } : [];
  });
}

/** Stores the places of tiles that have none yet. */
export const keepPlaces: (root: BoardDocument, places: readonly Place[]) => BoardDocument = onRoot(
  (draft, places: readonly Place[]) => {
    for (const boardId of new Set(places.map((place) => place.boardId))) {
      draft.changeBoard(boardId, (board) => {
        const spatial = board.mainmap?.spatial ?? {};
        const unplaced = places.filter(
          ({ id, boardId: on }) => on === boardId && !ownValue(spatial.positions ?? {}, id),
        );
        if (unplaced.length === 0) return board;
        const positions = { ...spatial.positions, ...Object.fromEntries(unplaced.map(({ id, cell }) => [id, cell])) };
        return { ...board, mainmap: patchMainmap(board.mainmap, { spatial: { ...spatial, positions } }) };
      });
    }
  },
);

/** The key of a tile's cell in `elementLayout`, in the view on show. */
export function cellKeyNow(map: MapHandle): (item: MapItem) => string {
  const state = map.store.getState();
  const categoryId = select(map, isPaired) ? select(map, currentCategory).id : undefined;
  const view = { ...state, categoryId, pageKey: pageKey(state, map.host()) };
  return (item) => storedCellKey(item, view);
}

/** The same for views whose cells the device remembers: the settings with the places of all tiles on show. */
export function layoutNow(map: MapHandle) {
  const { elementLayout, level, folderPath } = map.store.getState();
  const isOnBoard = level === 0 && folderPath.length === 0;
  if (isOnBoard || folderPath.at(-1) === 'apps' || map.host().practice) return elementLayout;
  const keyOf = cellKeyNow(map);
  const cells = select(map, levelItems).flatMap((item) => (item.slot ? [[keyOf(item), item.slot]] : []));
  return { ...Object.fromEntries(cells), ...elementLayout } as typeof elementLayout;
}
