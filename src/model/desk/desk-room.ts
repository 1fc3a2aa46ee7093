import type { Point } from '../../base/geometry';

/** An area on a desk, in desk units. */
export interface DeskRect extends Point {
  width: number;
  height: number;
}

/** Free places are searched on this grid. */
const GRID = 12;
/** The minimum gap between a new card and others. */
const CLEARANCE = 8;

const snapUp = (value: number): number => Math.max(0, Math.ceil(value / GRID) * GRID);

export const overlap = (one: DeskRect, other: DeskRect, gap = 0): boolean =>
  one.x < other.x + other.width + gap &&
  other.x < one.x + one.width + gap &&
  one.y < other.y + other.height + gap &&
  other.y < one.y + one.height + gap;

/** An index of the occupied areas on a desk, to find free places. */
export interface DeskRoom {
  findSpot(wish: Point, width: number, height: number): Point;
  take(rect: DeskRect): void;
}

/**
 * Desks hold thousands of cards, so the index is divided into squares of this size, and only cards in the same squares
 * are compared.
 */
const TILE = 480;
const TILES_DOWN = 100_000;

export function createDeskRoom(occupied: readonly DeskRect[]): DeskRoom {
  const tiles = new Map<number, DeskRect[]>();
  /** The first free places to the right of and below everything. */
  const beside: { right: number; below: number; top: number }[] = [];
  let bottom = 0;

  /** Visits the squares under an area until a visit returns true, and returns whether one did. */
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

/** Finds the free place nearest to the wanted one for a card of the given size. */
export const findFreeDeskSpot = (wish: Point, width: number, height: number, occupied: readonly DeskRect[]): Point =>
  createDeskRoom(occupied).findSpot(wish, width, height);
