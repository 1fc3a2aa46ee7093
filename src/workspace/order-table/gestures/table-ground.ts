import { clamp } from '../../../base/clamp';
import type { SlotPoint } from '../../../model/order-table/slots';
import type { ElementKey } from '../../../model/records/element-ref';
import type { Place } from './table-gesture';

/** The current position of the table on the screen, in pixels. */
export interface TableGround {
  /** The top left corner of the first page. */
  left: number;
  top: number;
  /** The size of one page including the zoom. */
  width: number;
  height: number;
  pages: number;
}

/** The minimum distance of a tile from the edge of its page, so that it can always be grabbed. */
const NEAREST = 0.07;
const FARTHEST = 0.93;

/** Rounded, since a thousandth of a page is less than a pixel. */
const inside = (share: number): number => clamp(Math.round(share * 1000) / 1000, NEAREST, FARTHEST);

/** Converts a position on the screen to one on the table. */
export function pointAt({ left, top, width, height, pages }: TableGround, { x, y }: Place): SlotPoint {
  const across = (x - left) / Math.max(1, width);
  const page = clamp(Math.floor(across), 0, pages - 1);
  return { x: inside(across - page), y: inside((y - top) / Math.max(1, height)), page };
}

/** Converts a position on the table to one on the screen. */
export const placeOf = ({ left, top, width, height }: TableGround, { x, y, page }: SlotPoint): Place => ({
  x: left + (page + x) * width,
  y: top + y * height,
});

/** The distance that an arrow key moves a tile, in pages. */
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

/** The tile whose picture is under the finger; the nearest of several. */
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

/** The distance in pixels from the left or right edge at which a dragged tile scrolls the table. */
const EDGE = 22;

/** The scroll direction while a dragged tile is at the edge. */
export function pullAtEdge(left: number, right: number, x: number): -1 | 0 | 1 {
  if (x >= right - EDGE) return 1;
  return x <= left + EDGE ? -1 : 0;
}
