import { clamp } from '../../../base/clamp';
import type { Size } from '../../../base/geometry';

/** A position on the map of an open folder, in percent. */
export interface MapPoint {
  x: number;
  y: number;
}

const OUTER_RADIUS = 40;

/** Positions on rings around the centre: eight on the first, sixteen on the second, and so on. */
export function ringLayout(count: number): { points: readonly MapPoint[]; levels: number } {
  const levels = Math.ceil((Math.sqrt(count + 1) - 1) / 2);
  const points: MapPoint[] = [];
  for (let level = 1; level <= levels; level += 1) {
    const onRing = Math.min(8 * level, count - points.length);
    const radius = (OUTER_RADIUS * level) / levels;
    // Starts at the top; every second ring is rotated by half a step.
    const start = (level % 2 === 0 ? Math.PI / onRing : 0) - Math.PI / 2;
    for (let step = 0; step < onRing; step += 1) {
      const angle = start + (2 * Math.PI * step) / onRing;
      points.push({ x: 50 + radius * Math.cos(angle), y: 50 + radius * Math.sin(angle) });
    }
  }
  return { points, levels };
}

/** The same positions around another centre, scaled so that the outer ring stays within the nearest edge. */
export function ringsAround(points: readonly MapPoint[], { x, y }: MapPoint): readonly MapPoint[] {
  const share = Math.min(x, 100 - x, y, 100 - y) / 50;
  return points.map((point) => ({ x: x + (point.x - 50) * share, y: y + (point.y - 50) * share }));
}

/** The size of the map and its tiles in pixels. */
interface RingMap extends Size {
  /** The side length of a picture. */
  tile: number;
  /** The space that tiles need beyond their positions: top, right, bottom, left. */
  margin: readonly [number, number, number, number];
}

const LEAST_TILE = 44;
/** A name is slightly wider than its picture, and has up to three lines below it. */
const NAME = { wider: 10, least: 64, line: 20, below: 56 };

/**
 * Makes all members fit: tiles get smaller where rings are compressed, and below the minimum size the map grows beyond
 * the visible area.
 */
export function fitRings(points: readonly MapPoint[], centre: MapPoint, seen: Size): RingMap {
  const largest = clamp(seen.width * 0.184, 62, 76);
  const [across, along] = [[centre, ...points].map(({ x }) => x), [centre, ...points].map(({ y }) => y)];
  const beyond = (need: number, share: number, length: number) => Math.max(0, need - (share * length) / 100);
  const margin = [
    beyond(largest / 2, Math.min(...along), seen.height),
    beyond((largest + NAME.wider) / 2, 100 - Math.max(...across), seen.width),
    beyond(largest / 2 + NAME.below, 100 - Math.max(...along), seen.height),
    beyond((largest + NAME.wider) / 2, Math.min(...across), seen.width),
  ] as const;

  const { levels } = ringLayout(points.length);
  const least = levels > 1 ? levels * 145 + 84 : 0;
  const width = Math.max(least, seen.width - margin[1] - margin[3]);
  const height = Math.max(least, seen.height - margin[0] - margin[2]);
  let growth = 1;
  let tile = largest;
  // Outer rings have the same distances as the inner ones.
  const inner = points.slice(0, 120);
  const eachGap = (see: (across: number, along: number) => void) => {
    for (const [index, one] of inner.entries()) {
      for (let at = -1; at < index; at += 1) {
        const other = inner[at] ?? centre;
        see((Math.abs(one.x - other.x) * width) / 100, (Math.abs(one.y - other.y) * height) / 100);
      }
    }
  };
  eachGap((across, along) => {
    growth = Math.max(growth, Math.min(NAME.least / across, (LEAST_TILE + NAME.below) / along));
  });
  eachGap((across, along) => {
    tile = Math.min(tile, Math.max(across * growth - NAME.wider, along * growth - NAME.below));
  });
  return { tile: Math.max(LEAST_TILE, Math.floor(tile)), width: width * growth, height: height * growth, margin };
}

/**
 * The positions of all members: the chosen ones, unless they cover one another, and for the other members those on the
 * rings that remain free.
 */
export function memberPlaces(
  chosen: readonly (MapPoint | undefined)[],
  rings: readonly MapPoint[],
  { width, height, tile }: RingMap,
): readonly MapPoint[] {
  const isNear = (one: MapPoint, other: MapPoint, across: number, along: number) =>
    (Math.abs(one.x - other.x) * width) / 100 < across && (Math.abs(one.y - other.y) * height) / 100 < along;
  const kept: (MapPoint | undefined)[] = [];
  for (const point of chosen) {
    const isCovered = point && kept.some((other) => other && isNear(point, other, tile / 2, tile / 2));
    kept.push(isCovered ? undefined : point);
  }
  const taken = kept.filter((point) => point !== undefined);
  const isFree = rings.map((ring) => !taken.some((point) => isNear(ring, point, tile + NAME.wider, tile + NAME.line)));
  const spare = rings.filter((_, index) => kept[index] && isFree[index]);
  return kept.map((point, index) => point ?? (isFree[index] ? undefined : spare.shift()) ?? rings[index]!);
}
