import { refuse } from '../../base/refuse';
import { elementPresentationOf } from '../records/element-presentation';
import { cellKey, GRID_REACH, isGridCell, isTileSpan, MIDDLE_CELL, ONE_CELL } from '../records/grid-cell';
import { wantedCell } from './cell-point';
import type { BoardDocument, BoardNode, GridCell, TileSpan } from './types';

/** A tile to place. It keeps the slot it has if that is free. */
interface GridEntry {
  id: string;
  slot?: GridCell;
  span?: TileSpan;
}

export type GridSlot<Entry extends GridEntry = GridEntry> = Omit<Entry, 'slot' | 'span'> & {
  /** The top left cell. */
  slot: GridCell;
  span: TileSpan;
  /** The centre of the covered cells, which may lie between two of them. */
  cell: GridCell;
};

/** Where the picture of a board lies, and below it its name. */
export const COVER_CELLS: readonly GridCell[] = [MIDDLE_CELL, { col: 0, row: 1 }];
const MOST_RINGS = 600;

export function nodeSpan(node: BoardNode, useSpans = true): TileSpan {
  const span = node.elementPresentation?.span;
  return useSpans && isTileSpan(span) ? span : ONE_CELL;
}

export function spanCells({ col, row }: GridCell, { cols, rows }: TileSpan): GridCell[] {
  return Array.from({ length: cols * rows }, (_, i) => ({ col: col + (i % cols), row: row + Math.floor(i / cols) }));
}

export function spanCentreCell({ col, row }: GridCell, { cols, rows }: TileSpan): GridCell {
  return { col: col + (cols - 1) / 2, row: row + (rows - 1) / 2 };
}

/** The size of a tile, given the size of a single cell and the distance between cells. */
export function spanPixelSize({ cols, rows }: TileSpan, base: number, step: number): { w: number; h: number } {
  return { w: base + (cols - 1) * step, h: base + (rows - 1) * step };
}

/** The valid cells around a place in rings, the nearest ring first; each ring row by row from its top left corner. */
function* cellsAround(centre: GridCell): Generator<GridCell> {
  for (let radius = 1; radius <= MOST_RINGS; radius += 1) {
    for (let down = -radius; down <= radius; down += 1) {
      const step = Math.abs(down) === radius ? 1 : 2 * radius;
      for (let across = -radius; across <= radius; across += step) {
        const cell = { col: centre.col + across, row: centre.row + down };
        if (isGridCell(cell)) yield cell;
      }
    }
  }
}

export function nearestFreeCell(occupiedKeys: ReadonlySet<string>, wanted: GridCell = MIDDLE_CELL): GridCell {
  if (!occupiedKeys.has(cellKey(wanted))) return { col: wanted.col, row: wanted.row };
  for (const cell of cellsAround(wanted)) if (!occupiedKeys.has(cellKey(cell))) return cell;
  return refuse('limit');
}

/** Assigns a cell to every node. Nodes on a free cell keep it; the others get the nearest free one. */
export function assignGridCells(
  nodes: readonly BoardNode[],
  reserved: readonly GridCell[] = [],
): { node: BoardNode; cell: GridCell }[] {
  const occupied = new Set(reserved.map(cellKey));
  const cells = new Map<BoardNode, GridCell>();
  const settle = (node: BoardNode, cell: GridCell) => {
    occupied.add(cellKey(cell));
    cells.set(node, cell);
  };
  for (const node of nodes) {
    const cell = node.reactiveCell;
    if (isGridCell(cell) && !occupied.has(cellKey(cell))) settle(node, cell);
  }
  for (const node of nodes) if (!cells.has(node)) settle(node, nearestFreeCell(occupied, wantedCell(node)));
  return nodes.map((node) => ({ node, cell: cells.get(node)! }));
}

/** Places tiles of different sizes so that none overlap. */
export function packGridSlots<Entry extends GridEntry>(
  entries: readonly Entry[],
  reserved: readonly GridCell[] = [],
): GridSlot<Entry>[] {
  const slots = packWhatFits(entries, reserved);
  return slots.length < entries.length ? refuse('layout-limit') : slots;
}

/** Like `packGridSlots`, but leaves out tiles that don't fit. */
export function packWhatFits<Entry extends GridEntry>(
  entries: readonly Entry[],
  reserved: readonly GridCell[] = [],
): GridSlot<Entry>[] {
  const occupied = new Set(reserved.map(cellKey));
  const slots = new Map<Entry, GridCell>();
  const spanOf = ({ span }: Entry): TileSpan => (isTileSpan(span) ? span : ONE_CELL);

  const place = (entry: Entry, slot: GridCell): boolean => {
    const span = spanOf(entry);
    const insideGrid =
      isGridCell(slot) && slot.col + span.cols - 1 <= GRID_REACH && slot.row + span.rows - 1 <= GRID_REACH;
    const keys = insideGrid ? spanCells(slot, span).map(cellKey) : [];
    if (!insideGrid || keys.some((key) => occupied.has(key))) return false;
    for (const key of keys) occupied.add(key);
    slots.set(entry, slot);
    return true;
  };

  const placeNear = (entry: Entry): void => {
    const start = isGridCell(entry.slot) ? entry.slot : MIDDLE_CELL;
    if (place(entry, start)) return;
    for (const cell of cellsAround(start)) if (place(entry, cell)) return;
  };

  for (const entry of entries) if (entry.slot) place(entry, entry.slot);
  for (const entry of entries) if (!slots.has(entry)) placeNear(entry);
  return entries.flatMap((entry) => {
    const slot = slots.get(entry);
    const span = spanOf(entry);
    return slot ? [{ ...entry, slot, span, cell: spanCentreCell(slot, span) }] : [];
  });
}

/** Places the tiles of a board around its centre element, whose cell is reserved. Callers leave that element out. */
export function layoutReactiveGrid(
  nodes: readonly BoardNode[],
  reserved: readonly GridCell[] = [MIDDLE_CELL],
  useSpans = true,
): GridSlot<{ id: string; node: BoardNode }>[] {
  const entries = nodes.map((node) => ({
    id: node.id,
    node,
    span: nodeSpan(node, useSpans),
    slot: wantedCell(node),
  }));
  return packGridSlots(entries, reserved);
}

/** The keys of all cells on which no new tile should lie. */
export function takenCells(nodes: readonly BoardNode[]): Set<string> {
  const tiles = layoutReactiveGrid(nodes, COVER_CELLS).flatMap(({ slot, span }) => spanCells(slot, span));
  return new Set([...COVER_CELLS, ...tiles].map(cellKey));
}

/** Resizes a tile and moves its neighbours aside. Does nothing if a locked tile is in the way. */
export function resizeNodeSpan(board: BoardDocument, nodeId: string, span: TileSpan): BoardDocument {
  const node = board.nodes.find(({ id }) => id === nodeId);
  if (!node || node.locked || !isTileSpan(span)) return board;
  const isAround = ({ id }: BoardNode) => id !== board.mainmap?.centerId;
  const before = layoutReactiveGrid(board.nodes.filter(isAround));
  const place = before.find(({ id }) => id === nodeId);
  if (place) {
    const wanted = new Set(spanCells(place.slot, span).map(cellKey));
    const locked = before.filter((slot) => slot.node.locked);
    if (locked.some((slot) => spanCells(slot.slot, slot.span).some((cell) => wanted.has(cellKey(cell))))) return board;
  }
  const resized: BoardNode = {
    ...node,
    elementPresentation: { ...elementPresentationOf(node), span: { cols: span.cols, rows: span.rows } },
  };
  const others = board.nodes.filter((other) => other !== node);
  // Tiles that come first keep their places.
  const inOrder = [...others.filter(({ locked }) => locked), resized, ...others.filter(({ locked }) => !locked)];
  const cells = new Map(layoutReactiveGrid(inOrder.filter(isAround)).map(({ id, slot }) => [id, slot]));
  return {
    ...board,
    nodes: board.nodes.map((old) => inCell(old === node ? resized : old, cells.get(old.id))),
  };
}

function inCell(node: BoardNode, cell: GridCell | undefined): BoardNode {
  const stays = !cell || (node.reactiveCell && cellKey(node.reactiveCell) === cellKey(cell));
  return stays ? node : { ...node, reactiveCell: cell };
}
