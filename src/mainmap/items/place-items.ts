import { packWhatFits, spanCells } from '../../model/board/tile-grid';
import type { GridCell } from '../../model/board/types';
import type { MapItem } from './map-item';

/** A tile to be placed. */
export interface Candidate {
  item: MapItem;
  /** The preferred top left cell. */
  slot?: GridCell;
  /** Placed by the person: it takes precedence, and may cover reserved cells. */
  isPlaced?: boolean;
}

/** Places tiles so that they don't overlap. A tile whose cell is taken gets the nearest free one. */
export function placeItems(candidates: readonly Candidate[], reserved: readonly GridCell[] = []): readonly MapItem[] {
  const entries = candidates.map(({ item, slot, isPlaced }, order) => ({
    id: item.id,
    span: item.span,
    slot,
    order,
    item,
    isPlaced,
  }));
  const placed = packWhatFits(entries.filter(({ isPlaced }) => isPlaced));
  const taken = placed.flatMap(({ slot, span }) => spanCells(slot, span));
  const others = packWhatFits(
    entries.filter(({ isPlaced }) => !isPlaced),
    [...reserved, ...taken],
  );
  return [...placed, ...others]
    .sort((one, other) => one.order - other.order)
    .map(({ item, slot, span, cell }) => ({ ...item, slot, span, cell }));
}

/** Rows of three below the middle of a page. */
export const cellInRows = (index: number, firstRow: number): GridCell => ({
  col: (index % 3) - 1,
  row: firstRow + Math.floor(index / 3),
});
