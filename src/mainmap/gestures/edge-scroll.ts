import type { Point } from '../../base/geometry';

/** The distances from the edges at which the map scrolls, in pixels. The header and the selection bar are included. */
const BANDS = { side: 48, top: 110, bottom: 125 };
/** Pixels a second for each pixel inside a band, and at most. */
const SPEED = { gain: 7, most: 260 };

const speedIn = (depth: number): number => Math.min(SPEED.most, SPEED.gain * Math.max(0, depth));

/** The scroll speed while a tile is dragged near an edge. The position is relative to the map's corner. */
export function edgeScrollSpeed({ x, y }: Point, width: number, height: number): Point {
  return {
    x: speedIn(BANDS.side - x) - speedIn(x - (width - BANDS.side)),
    y: speedIn(BANDS.top - y) - speedIn(y - (height - BANDS.bottom)),
  };
}
