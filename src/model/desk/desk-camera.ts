import { clamp } from '../../base/clamp';
import type { Point } from '../../base/geometry';
import { DESK_REACH, type DeskCamera } from '../records/desk-state';

export const DEFAULT_DESK_CAMERA: DeskCamera = { x: 0, y: 0, scale: 1 };

const within = (value: number, min: number, max: number, fallback: number): number =>
  Number.isFinite(value) ? clamp(value, min, max) : fallback;

/** Limits a view to the visible range; older desks may be stored with a wider one. */
export function clampDeskCamera({ x, y, scale }: DeskCamera): DeskCamera {
  return { x: within(x, 0, DESK_REACH, 0), y: within(y, 0, DESK_REACH, 0), scale: within(scale, 0.35, 3, 1) };
}

/** Zooms while keeping a desk point under the pointer, or moves it to another screen point. */
export function zoomDeskCamera(camera: DeskCamera, scale: number, anchor: Point, after: Point = anchor): DeskCamera {
  const from = clampDeskCamera(camera);
  const to = clampDeskCamera({ ...from, scale });
  return clampDeskCamera({
    x: from.x + anchor.x / from.scale - after.x / to.scale,
    y: from.y + anchor.y / from.scale - after.y / to.scale,
    scale: to.scale,
  });
}

/** Moves the view by a screen distance. */
export function panDeskCamera(camera: DeskCamera, delta: Point): DeskCamera {
  const { x, y, scale } = clampDeskCamera(camera);
  return clampDeskCamera({ x: x - delta.x / scale, y: y - delta.y / scale, scale });
}
