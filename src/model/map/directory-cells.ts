import { integerIn } from '../../base/checks';
import { isPlainObject } from '../../base/json';
import { ownValue } from '../../base/lookup';
import { refuse } from '../../base/refuse';
import { nearestFreeCell } from '../board/tile-grid';
import type { GridCell } from '../board/types';
import { cellKey } from '../records/grid-cell';

/** Positions of the entries in the apps folder. Stored by the page, so each cell is validated when it is read. */
type DirectoryLayout = Readonly<Record<string, GridCell>>;

const isCoordinate = integerIn(-100, 100);

function isDirectoryCell(value: unknown): value is GridCell {
  return isPlainObject(value) && isCoordinate(value.col) && isCoordinate(value.row);
}

export function defaultDirectoryCells(ids: readonly string[]): Map<string, GridCell> {
  const cells = new Map<string, GridCell>();
  const occupied = new Set<string>();
  for (const id of ids) {
    if (cells.has(id)) refuse('duplicate-directory-id');
    const cell = nearestFreeCell(occupied);
    occupied.add(cellKey(cell));
    cells.set(id, cell);
  }
  return cells;
}

/** Places entries at their stored cells; new ones get their default cell or the next free one below it. */
export function placeDirectoryEntries(ids: readonly string[], layout: DirectoryLayout = {}): Map<string, GridCell> {
  const cells = defaultDirectoryCells(ids);
  const occupied = new Set<string>();
  const waiting: string[] = [];
  for (const id of ids) {
    const cell = ownValue(layout, id);
    if (isDirectoryCell(cell) && !occupied.has(cellKey(cell))) {
      occupied.add(cellKey(cell));
      cells.set(id, { col: cell.col, row: cell.row });
    } else waiting.push(id);
  }
  for (const id of waiting) {
    let cell = cells.get(id)!;
    while (occupied.has(cellKey(cell))) cell = { col: cell.col, row: cell.row + 1 };
    occupied.add(cellKey(cell));
    cells.set(id, cell);
  }
  return cells;
}

/** Moves an entry; an entry in that cell gets the former place. */
export function moveDirectoryEntry(
  ids: readonly string[],
  layout: DirectoryLayout,
  id: string,
  target: GridCell,
): DirectoryLayout {
  if (!ids.includes(id) || !isDirectoryCell(target)) return layout;
  const cells = placeDirectoryEntries(ids, layout);
  const before = cells.get(id)!;
  const entries = [...cells].map(([other, cell]): [string, GridCell] => {
    if (other === id) return [id, { col: target.col, row: target.row }];
    return [other, cellKey(cell) === cellKey(target) ? before : cell];
  });
  return Object.fromEntries(entries);
}
