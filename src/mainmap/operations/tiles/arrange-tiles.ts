import { DESIGN_LABELS } from '../../../content/texts/design-labels';
import { spanCells } from '../../../model/board/tile-grid';
import type { GridCell } from '../../../model/board/types';
import { arrangedCells, arrangeStyledElements, type StyledLayout } from '../../../model/canvas/arrange-styled';
import { onRoot } from '../../../model/edit/edit-root';
import { MIDDLE_CELL, ONE_CELL } from '../../../model/records/grid-cell';
import { patchMainmap } from '../../../model/records/map/mainmap-document';
import { changeProject } from '../../../ui/change-project';
import { levelItems } from '../../items/level-items';
import type { MapHandle } from '../../state/map-handle';
import { select } from '../../state/selector';
import { mapFrames } from '../../surface/map-frames';
import { offerLocalUndo } from '../local-undo';
import { changeSettings } from '../settings';
import { cellKeyNow, keepPlaces, layoutNow, placesNow } from './keep-places';
import { cellsOfOthers, isMovable } from './move-tiles';

/** Puts the tiles of the view below each other, beside each other or into rows. Those of other orders stay in these. */
export function arrangeTiles(map: MapHandle, layout: StyledLayout): void {
  const { store, host } = map;
  const tiles = select(map, levelItems).filter((item) => !item.frameId && isMovable(map, item));
  if (tiles.length === 0) return;
  const { level, folderPath, elementLayout, appsLayout } = store.getState();
  const isOnBoard = level === 0 && folderPath.length === 0;
  const { id: boardId, mainmap } = host().getBoard();
  const { col, row } = (isOnBoard && mainmap?.spatial?.origin) || MIDDLE_CELL;
  const fromOrigin = (cell: GridCell) => ({ col: cell.col - col, row: cell.row - row });
  const cells = arrangedCells(
    tiles.map(({ id, span = ONE_CELL }) => ({ id, span })),
    layout,
    cellsOfOthers(map, tiles).map(fromOrigin),
    cellsOfFrames(map).map(fromOrigin),
  );

  if (isOnBoard) {
    const places = placesNow(map);
    const changed = changeProject(host(), (root) => placeOn(keepPlaces(root, places), boardId, layout, cells));
    if (changed) offerLocalUndo(map, DESIGN_LABELS.moved, {}, changed.step);
    return;
  }
  if (folderPath.at(-1) === 'apps') changeSettings(map, { appsLayout: Object.fromEntries(cells) });
  else {
    const keyOf = cellKeyNow(map);
    const arranged = tiles.map((item) => [keyOf(item), cells.get(item.id)!]);
    changeSettings(map, { elementLayout: { ...layoutNow(map), ...Object.fromEntries(arranged) } });
  }
  offerLocalUndo(map, DESIGN_LABELS.moved, { elementLayout, appsLayout });
}

/** The map remembers places of its own, also for tiles that are no elements of its board. */
const placeOn = onRoot((draft, boardId: string, layout: StyledLayout, cells: ReadonlyMap<string, GridCell>) =>
  draft.changeBoard(boardId, (before) => {
    const board = arrangeStyledElements(before, layout);
    const { spatial } = board.mainmap ?? {};
    const positions = { ...spatial?.positions, ...Object.fromEntries(cells) };
    return { ...board, mainmap: patchMainmap(board.mainmap, { spatial: { ...spatial, positions } }) };
  }),
);

/** The cells inside the frames of other orders, and at their edge. */
const cellsOfFrames = (map: MapHandle): GridCell[] =>
  select(map, mapFrames)
    .slice(1)
    .flatMap(({ left, right, top, bottom }) => {
      const [col, row] = [Math.floor(left), Math.floor(top)];
      return spanCells({ col, row }, { cols: Math.ceil(right) - col + 1, rows: Math.ceil(bottom) - row + 1 });
    });
