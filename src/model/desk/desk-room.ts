import type { Point } from '../../base/geometry';

/** What lies on a desk, in desk units. */
export interface DeskRect extends Point {
  width: number;
  height: number;
}

/** Spots lie on this grid. */
const GRID = 12;
/** The least gap between a new card and everything else. */
const CLEARANCE = 8;

const snapUp = (value: number): number => Math.max(0, Math.ceil(value / GRID) * GRID);

export const overlap = (one: DeskRect, other: DeskRect, gap = 0): boolean =>
  one.x < other.x + other.width + gap &&
  other.x < one.x + one.width + gap &&
  one.y < other.y + other.height + gap &&
  other.y < one.y + one.height + gap;

/** Knows what lies on a desk, and finds room beside it. */
export interface DeskRoom {
  findSpot(wish: Point, width: number, height: number): Point;
  take(rect: DeskRect): void;
}

/** Desks hold thousands of cards, and each may be compared with all: only those on the same tiles are. */
const TILE = 480;
const TILES_DOWN = 100_000;

export function createDeskRoom(occupied: readonly DeskRect[]): DeskRoom {
  const tiles = new Map<number, DeskRect[]>();
  /** The first spots to the right of and below everything. */
  const beside: { right: number; below: number; top: number }[] = [];
  let bottom = 0;

  /** Answers whether the visit of a tile under the area ended the walk. */
  const someTile = ({ x, y, width, height }: DeskRect, visit: (tile: number) => boolean): boolean => {
    for (let column = Math.floor((x - CLEARANCE) / TILE); column * TILE <= x + width + CLEARANCE; column += 1) {
      for (let row = Math.floor((y - CLEARANCE) / TILE); row * TILE <= y + height + CLEARANCE; row += 1) {
        if (visit(column * TILES_DOWN + row)) return true;
      }
    }
    return false;
  };

  const take = (rect: DeskRect): void => {
    const { x, y, width, height } = rect;
    beside.push({ right: snapUp(x + width + GRID), below: snapUp(y + height + GRID), top: snapUp(y) });
    bottom = Math.max(bottom, y + height);
    someTile(rect, (tile) => {
      const known = tiles.get(tile);
      if (known) known.push(rect);
      else tiles.set(tile, [rect]);
      return false;
    });
  };

  const isFree = (spot: DeskRect): boolean =>
    !someTile(spot, (tile) => tiles.get(tile)?.some((rect) => overlap(spot, rect, CLEARANCE)) ?? false);

  const findSpot = (wish: Point, width: number, height: number): Point => {
    const wanted = { x: snapUp(wish.x), y: snapUp(wish.y) };
    let nearest: Point | undefined;
    let shortest = Number.POSITIVE_INFINITY;
    const consider = (x: number, y: number): void => {
      const distance = Math.abs(x - wanted.x) + Math.abs(y - wanted.y);
      if (distance >= shortest || !isFree({ x, y, width, height })) return;
      nearest = { x, y };
      shortest = distance;
    };
    consider(wanted.x, wanted.y);
    for (const { right, below, top } of beside) {
      consider(right, wanted.y);
      consider(wanted.x, below);
      consider(right, top);
    }
    return nearest ?? { x: wanted.x, y: snapUp(Math.max(wanted.y, bottom) + GRID) };
  };

  for (const rect of occupied) take(rect);
  return { findSpot, take };
}

/** The nearest free spot to a wished one for something of the given size. */
export const findFreeDeskSpot = (wish: Point, width: number, height: number, occupied: readonly DeskRect[]): Point =>
  createDeskRoom(occupied).findSpot(wish, width, height);
