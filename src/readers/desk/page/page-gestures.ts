import { clamp } from '../../../base/clamp';
import type { Point } from '../../../base/geometry';
import type { PageBox } from '../../../model/records/desk-state';

const STEP = 1.35;
export const MOST_ZOOM = 3;
export const LEAST_PINCH = 0.7;
/** A pinch to less than this closes the reader. */
const CLOSING = 0.84;

/** The zoom after a pinch; nothing when it closes the reader. */
export function zoomAfterPinch(start: number, ratio: number): number | undefined {
  const zoom = start * ratio;
  return zoom < CLOSING ? undefined : clamp(zoom, 1, MOST_ZOOM);
}

/** The zoom after the button with the minus; nothing when it closes the reader. */
export const zoomedOut = (zoom: number): number | undefined => (zoom <= 1.01 ? undefined : Math.max(1, zoom / STEP));

export const zoomedIn = (zoom: number): number => Math.min(MOST_ZOOM, zoom * STEP);

/** The area between two points, given as shares of the page; points beside the page count as on its edge. */
export function regionBetween(one: Point, other: Point): PageBox {
  const [left, right] = [one.x, other.x].map((x) => clamp(x, 0, 1)).sort((a, b) => a - b) as [number, number];
  const [top, bottom] = [one.y, other.y].map((y) => clamp(y, 0, 1)).sort((a, b) => a - b) as [number, number];
  return { x: left, y: top, w: right - left, h: bottom - top };
}

/** Smaller areas come from a finger that only touched the page. */
export const isRegion = ({ w, h }: PageBox): boolean => w > 0.01 && h > 0.003;

/** Where the area begins that is marked by keys. */
export const FIRST_REGION: PageBox = { x: 0.1, y: 0.1, w: 0.8, h: 0.2 };
const REGION_STEP = 0.02;
const ARROWS: Readonly<Record<string, readonly [x: number, y: number]>> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
};

/** Arrow keys move an area; with the shift key they move its lower right corner. */
export function regionByKey({ x, y, w, h }: PageBox, key: string, resizes: boolean): PageBox | undefined {
  if (!Object.hasOwn(ARROWS, key)) return undefined;
  const [dx, dy] = ARROWS[key]!.map((way) => way * REGION_STEP) as [number, number];
  if (resizes) return { x, y, w: clamp(w + dx, REGION_STEP, 1 - x), h: clamp(h + dy, REGION_STEP, 1 - y) };
  return { x: clamp(x + dx, 0, 1 - w), y: clamp(y + dy, 0, 1 - h), w, h };
}

const SWIPE = 29;
const STRAIGHTNESS = 1.2;

/** The page after a finger moved by this distance: +1 is the next one, which comes from the left in Arabic. */
export function turnOfSwipe(dx: number, dy: number, isRightToLeft: boolean): -1 | 0 | 1 {
  if (Math.abs(dx) <= SWIPE || Math.abs(dx) <= STRAIGHTNESS * Math.abs(dy)) return 0;
  return dx < 0 !== isRightToLeft ? 1 : -1;
}
