import type { CSSProperties } from 'react';
import type { TimelineView } from './time-scale';

/** After this many pixels a new ground begins: pictures can't be moved by millions. */
const WIDTH = 4096;

export interface Ground {
  /** Where the ground lies on the axis. */
  start: number;
  /** Where an instant lies on the ground. */
  placeOf(time: number): number;
}

/**
 * What stands on the line stands on a ground that is pushed as a whole. While the scale stays the same, places on it
 * don't change.
 */
export function layGround({ center, msPerPixel }: TimelineView, length: number): Ground {
  const middle = center / msPerPixel;
  const origin = Math.round(middle / WIDTH) * WIDTH;
  return { start: length / 2 - (middle - origin), placeOf: (time) => time / msPerPixel - origin };
}

/** On whole points of the screen, or texts would blur. */
export function placeAlong(pixels: number, vertical: boolean): CSSProperties {
  const place = Math.round(pixels * devicePixelRatio) / devicePixelRatio;
  return { translate: vertical ? `0 ${place}px` : `${place}px` };
}
