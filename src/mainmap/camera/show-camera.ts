import { READABLE_ZOOM } from '../../model/map/map-grid';
import type { MapHandle } from '../state/map-handle';

/** Below this zoom the names of neighbouring tiles would overlap. */
const NAMES_FROM = 0.42;

/**
 * Moves the plane, and the layers with names in letters of one size, to where the live camera looks. A pan costs two or
 * three styles a frame: nothing below the layers is touched as long as the zoom stays.
 */
export function showCamera({ elements: { root, plane }, live: { camera, zoom } }: MapHandle): void {
  if (!root || !plane) return;
  plane.style.transform = `translate3d(${camera.x}px, ${camera.y}px, 0) scale(${zoom})`;
  for (const layer of root.querySelectorAll<HTMLElement>('[data-map-overlays]')) {
    layer.style.translate = `${camera.x}px ${camera.y}px`;
    mark(layer, 'labelsVisible', zoom >= NAMES_FROM);
    mark(layer, 'labelsShort', zoom < READABLE_ZOOM);
  }
  // This variable changes the style of every name, so it is only written when the camera rests.
  const scale = String(zoom);
  if (root.style.getPropertyValue('--map-scale') !== scale) root.style.setProperty('--map-scale', scale);
}

function mark({ dataset }: HTMLElement, name: string, isSet: boolean): void {
  if (dataset[name] !== String(isSet)) dataset[name] = String(isSet);
}
