import type { Point } from '../../base/geometry';
import type { GridCell, TileSpan } from '../board/types';
import { MIDDLE_CELL, ONE_CELL } from '../records/grid-cell';
import {
  type CellBounds,
  fitBoundsCamera,
  MAP_HEADER,
  movedCell,
  pageItemKey,
  unionOf,
  type ZoomedCamera,
} from './map-grid';

// The main map is divided into pages that fit the screen. Cells may be negative, since there are pages on all sides of
// the first one.

/** The fields of a tile that are needed for paging. */
interface PagedItem {
  id: string;
  cell?: GridCell;
  span?: TileSpan;
  /** The top left cell of a tile with a span, if `cell` is its middle. */
  slot?: GridCell;
  frameId?: string;
}

/** Items that are paged together, relative to their own origin. */
export interface PageFrame<Item extends PagedItem = PagedItem> {
  id: string;
  title: string;
  origin: GridCell;
  items: readonly Item[];
}

interface PageBlock<Item extends PagedItem> extends CellBounds {
  id: string;
  /** The centre cell. */
  origin: GridCell;
  items: readonly Item[];
}

export interface MapPage extends CellBounds {
  id: string;
  title: string;
  frameId?: string;
  origin: GridCell;
  /** Page item keys. */
  keys: readonly string[];
}

/** Divides items into pages, in the order of their first items. */
export function paginateCells<Item extends PagedItem>(
  items: readonly Item[],
  columns: number,
  rows: number,
): PageBlock<Item>[] {
  const pageColumns = Math.max(1, columns);
  const pageRows = Math.max(1, rows - 1);
  const pages = new Map<string, PageBlock<Item>>();
  for (const item of items) {
    const { col, row } = item.cell ?? MIDDLE_CELL;
    const across = Math.floor((col + Math.floor(pageColumns / 2)) / pageColumns);
    const down = Math.floor((row + 1) / pageRows);
    const id = `page:${across}:${down}`;
    const bounds = tileBounds(item);
    const page = pages.get(id);
    pages.set(id, {
      id,
      origin: { col: across * pageColumns, row: down * pageRows + (pageRows - 1) / 2 - 1 },
      ...(page ? unionOf(page, bounds) : bounds),
      items: [...(page?.items ?? []), item],
    });
  }
  return [...pages.values()];
}

/** The area of a tile including its name. */
function tileBounds({ cell = MIDDLE_CELL, slot = cell, span = ONE_CELL }: PagedItem): CellBounds {
  return {
    left: slot.col - 0.55,
    right: slot.col + span.cols - 0.45,
    top: slot.row - 0.75,
    bottom: slot.row + span.rows - 0.15,
  };
}

/** The pages of the map. With frames, `items` isn't used: each frame has its own. */
export function paginateItems<Item extends PagedItem>(
  items: readonly Item[],
  columns: number,
  rows: number,
  frames?: readonly PageFrame<Item>[],
  defaultTitle = 'Elements',
): MapPage[] {
  if (frames) return frames.flatMap((frame) => pagesOf(frame, columns, rows, true));
  return pagesOf({ id: 'catalogue', title: defaultTitle, origin: MIDDLE_CELL, items }, columns, rows, false);
}

function pagesOf<Item extends PagedItem>(
  { id: frameId, title, origin, items }: PageFrame<Item>,
  columns: number,
  rows: number,
  given: boolean,
): MapPage[] {
  const shifted = items.map((item) => ({
    ...item,
    cell: movedCell(item.cell ?? MIDDLE_CELL, origin, -1),
    ...(item.slot && { slot: movedCell(item.slot, origin, -1) }),
  }));
  const blocks = paginateCells(shifted, columns, Math.max(3, rows));
  if (blocks.length === 0) blocks.push(EMPTY_PAGE);
  return blocks.map((block, i) => ({
    id: given && i === 0 ? frameId : `${frameId}|${block.id}`,
    title: numbered(title, i, blocks.length),
    ...(given && { frameId }),
    origin: movedCell(block.origin, origin),
    left: block.left + origin.col,
    right: block.right + origin.col,
    top: block.top + origin.row,
    bottom: block.bottom + origin.row,
    keys: block.items.map(pageItemKey),
  }));
}

/** Makes one page of those of a frame that fit into the view together: turning between them would change little. */
export function joinPages(pages: readonly MapPage[], title: string, fits: (both: CellBounds) => boolean): MapPage[] {
  const joined: MapPage[] = [];
  for (const page of pages) {
    const at = joined.findIndex((other) => fits(unionOf(other, page)));
    const other = joined[at];
    if (other) joined[at] = { ...other, ...unionOf(other, page), keys: [...other.keys, ...page.keys] };
    else joined.push(page);
  }
  return joined.map((page, at) => ({ ...page, title: numbered(title, at, joined.length) }));
}

const numbered = (title: string, at: number, count: number): string =>
  count > 1 ? `${title} · ${at + 1}/${count}` : title;

const EMPTY_PAGE: PageBlock<never> = {
  id: 'page:0:0',
  origin: MIDDLE_CELL,
  left: -1.5,
  right: 1.5,
  top: -1.5,
  bottom: 1.5,
  items: [],
};

export function fitPageCamera(page: CellBounds, pitch: number, width: number, height: number): ZoomedCamera {
  return fitBoundsCamera(page, pitch, width, height);
}

const MOST_SLOTS = 160;

/** Visible cells into which a dragged tile can be dropped. */
export function findFreeSlots(
  width: number,
  height: number,
  camera: Point,
  zoom: number,
  pitch: number,
  tile: number,
  occupied: readonly { cell: GridCell; span?: TileSpan }[],
  span: TileSpan = ONE_CELL,
): GridCell[] {
  // A hidden map has no size and therefore no cells.
  if (!(pitch > 0 && zoom > 0)) return [];
  const step = pitch * zoom;
  const lengthOf = (cells: number): number => tile + (cells - 1) * pitch;
  const w = lengthOf(span.cols);
  const h = lengthOf(span.rows);
  const centreX = width / 2 + camera.x;
  const centreY = (height + MAP_HEADER) / 2 + camera.y;
  const firstCol = Math.ceil((16 - centreX + (w * zoom) / 2) / step);
  const lastCol = Math.floor((width - 16 - centreX - (w * zoom) / 2) / step);
  const firstRow = Math.ceil((100 - centreY + (h * zoom) / 2) / step);
  const lastRow = Math.floor((height - 164 - centreY - (h * zoom) / 2) / step);

  const isTaken = (col: number, row: number): boolean =>
    occupied.some(
      ({ cell, span: { cols, rows } = ONE_CELL }) =>
        Math.abs(cell.col - col) * pitch < (w + lengthOf(cols)) / 2 - 1 &&
        Math.abs(cell.row - row) * pitch < (h + lengthOf(rows)) / 2 - 1,
    );

  const free: GridCell[] = [];
  for (let row = firstRow; row <= lastRow; row += 1) {
    for (let col = firstCol; col <= lastCol; col += 1) {
      if (isTaken(col, row)) continue;
      free.push({ col, row });
      if (free.length === MOST_SLOTS) return free;
    }
  }
  return free;
}

/** The nth cell of a clockwise spiral around the centre; each ring starts at its top left corner. */
export function spiralCell(index: number): GridCell {
  for (let ring = 1, start = 0; ring < 40; start += 8 * ring, ring += 1) {
    const side = 2 * ring;
    const at = index - start;
    if (at <= side) return { col: at - ring, row: -ring };
    if (at <= 2 * side) return { col: ring, row: at - side - ring };
    if (at <= 3 * side) return { col: ring - (at - 2 * side), row: ring };
    if (at < 4 * side) return { col: -ring, row: ring - (at - 3 * side) };
  }
  return MIDDLE_CELL;
}

/** Reads a stored level, which may be any number. */
export function normalizeMapLevel(level: unknown): 0 | 2 | 3 {
  if (level === 3) return 3;
  return level === -1 || level === 1 || level === 2 ? 2 : 0;
}
