/** A place on an order table, as shares of a page's width and height. */
export interface SlotPoint {
  x: number;
  y: number;
  page: number;
}

const COLUMNS = [0.18, 0.5, 0.82];
const ROWS = [0.18, 0.47, 0.76];
const SLOTS_ON_PAGE = COLUMNS.length * ROWS.length;

/** Tiles that are closer than this overlap. */
const TILE_WIDTH = 0.18;
const TILE_HEIGHT = 0.16;

export function slotPoint(index: number): SlotPoint {
  return {
    x: COLUMNS[index % COLUMNS.length]!,
    y: ROWS[Math.floor(index / COLUMNS.length) % ROWS.length]!,
    page: Math.floor(index / SLOTS_ON_PAGE),
  };
}

/** Whether tiles at two places would overlap. */
export const touches = (one: SlotPoint, other: SlotPoint): boolean =>
  one.page === other.page && Math.abs(one.x - other.x) < TILE_WIDTH && Math.abs(one.y - other.y) < TILE_HEIGHT;

/** Returns one free slot after the other, from the first page on. */
export function freeSlotCursor(used: readonly SlotPoint[]): () => SlotPoint {
  const taken = new Set(used.flatMap(slotsBelow));
  let next = 0;
  return () => {
    while (taken.has(next)) next++;
    return slotPoint(next++);
  };
}

/** The slots that a tile covers: up to four. */
function slotsBelow(point: SlotPoint): number[] {
  const first = point.page * SLOTS_ON_PAGE;
  return Array.from({ length: SLOTS_ON_PAGE }, (_, at) => first + at).filter((at) => touches(slotPoint(at), point));
}
