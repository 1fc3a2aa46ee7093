import { spanCells } from '../../../model/board/tile-grid';
import type { GridCell } from '../../../model/board/types';
import { type CellBounds, type Direction, stepCell } from '../../../model/map/map-grid';
import { cellKey, ONE_CELL } from '../../../model/records/grid-cell';
import type { MapItem } from '../../items/map-item';
import type { MapHandle } from '../../state/map-handle';
import { select } from '../../state/selector';
import { mapFrames } from '../../surface/map-frames';
import { cellsOfOthers, hasOwnPlace, placeItemInCell, tellIfLocked } from './move-tiles';

/** Moves a tile to the next free cell in a direction. It stays in its order, so it stops before the frame of another. */
export function stepTile(map: MapHandle, item: MapItem, direction: Direction): void {
  const { slot, span = ONE_CELL, frameId = map.host().board.id } = item;
  if (!slot || !hasOwnPlace(map, item) || tellIfLocked(map, item)) return;
  const taken = new Set(cellsOfOthers(map, [item]).map(cellKey));
  const others = select(map, mapFrames).filter((frame) => frame.id !== frameId && !surrounds(frame, slot));
  let cell = slot;
  do {
    cell = stepCell(cell, direction);
    if (others.some((frame) => surrounds(frame, cell))) return;
  } while (spanCells(cell, span).some((covered) => taken.has(cellKey(covered))));
  // Otherwise all selected tiles would move.
  map.store.setState({ selection: [] });
  placeItemInCell(map, item, cell, frameId);
}

const surrounds = ({ left, right, top, bottom }: CellBounds, { col, row }: GridCell): boolean =>
  col >= left && col <= right && row >= top && row <= bottom;
