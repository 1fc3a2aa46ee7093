import type { Point } from '../../base/geometry';

/** Bands along the edges, in pixels. At the top and at the bottom lie the header and the bar of the selection. */
const BANDS = { side: 48, top: 110, bottom: 125 };
/** Pixels a second for each pixel inside a band, and at most. */
const SPEED = { gain: 7, most: 260 };

const speedIn = (depth: number): number => Math.min(SPEED.most, SPEED.gain * Math.max(0, depth));

/** How fast the map comes in while a tile is held near an edge. The finger counts from the map's corner. */
export function edgeScrollSpeed({ x, y }: Point, width: number, height: number): Point {
  return {
    x: speedIn(BANDS.side - x) - speedIn(x - (width - BANDS.side)),
    y: speedIn(BANDS.top - y) - speedIn(y - (height - BANDS.bottom)),
  };
}
