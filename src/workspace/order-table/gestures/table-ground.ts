import { clamp } from '../../../base/clamp';
import type { SlotPoint } from '../../../model/order-table/slots';
import type { ElementKey } from '../../../model/records/element-ref';
import type { Place } from './table-gesture';

/** Where the table lies on the screen at the moment, in pixels. */
export interface TableGround {
  /** The corner of its first page. */
  left: number;
  top: number;
  /** Of one page, as large as it's zoomed. */
  width: number;
  height: number;
  pages: number;
}

/** Tiles stay this far inside their page, so that one can always take hold of them. */
const NEAREST = 0.07;
const FARTHEST = 0.93;

/** A pixel is more than a thousandth of a page. */
const inside = (share: number): number => clamp(Math.round(share * 1000) / 1000, NEAREST, FARTHEST);

/** The point of the table that lies at a place of the screen. */
export function pointAt({ left, top, width, height, pages }: TableGround, { x, y }: Place): SlotPoint {
  const across = (x - left) / Math.max(1, width);
  const page = clamp(Math.floor(across), 0, pages - 1);
  return { x: inside(across - page), y: inside((y - top) / Math.max(1, height)), page };
}

/** Where a point of the table is on the screen. */
export const placeOf = ({ left, top, width, height }: TableGround, { x, y, page }: SlotPoint): Place => ({
  x: left + (page + x) * width,
  y: top + y * height,
});

/** How far an arrow key moves a tile, in pages. */
const KEY_STEP = 0.025;

const KEY_WAYS: Readonly<Record<string, readonly [number, number]>> = {
  ArrowLeft: [-KEY_STEP, 0],
  ArrowRight: [KEY_STEP, 0],
  ArrowUp: [0, -KEY_STEP],
  ArrowDown: [0, KEY_STEP],
};

export function pointAfterKey(point: SlotPoint, key: string): SlotPoint | undefined {
  const way = Object.hasOwn(KEY_WAYS, key) ? KEY_WAYS[key]! : undefined;
  return way && { ...point, x: inside(point.x + way[0]), y: inside(point.y + way[1]) };
}

/** The tile whose picture lies under the finger; of several the nearest. */
export function tileAt(
  ground: TableGround,
  tiles: Iterable<readonly [ElementKey, { point: SlotPoint }]>,
  size: number,
  finger: Place,
  dragged: ElementKey,
): ElementKey | undefined {
  let nearest: ElementKey | undefined;
  let shortest = size / 2;
  for (const [key, { point }] of tiles) {
    if (key === dragged) continue;
    const { x, y } = placeOf(ground, point);
    const away = Math.max(Math.abs(finger.x - x), Math.abs(finger.y - y));
    if (away > shortest) continue;
    shortest = away;
    nearest = key;
  }
  return nearest;
}

/** Pixels from the left or right edge within which a dragged tile pulls the table along. */
const EDGE = 22;

/** Which way the table scrolls below a finger that rests at its edge. */
export function pullAtEdge(left: number, right: number, x: number): -1 | 0 | 1 {
  if (x >= right - EDGE) return 1;
  return x <= left + EDGE ? -1 : 0;
}
