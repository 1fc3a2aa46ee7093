import { expect, test } from 'vitest';
import { clampDeskCamera, DEFAULT_DESK_CAMERA, panDeskCamera, zoomDeskCamera } from './desk-camera';

test('zooming keeps the point under the fingers, within the desk', () => {
  expect(clampDeskCamera({ x: -5, y: Number.NaN, scale: 0.25 })).toEqual({ x: 0, y: 0, scale: 0.35 });
  const near = zoomDeskCamera(DEFAULT_DESK_CAMERA, 2, { x: 100, y: 50 });
  expect(near).toEqual({ x: 50, y: 25, scale: 2 });
  expect(zoomDeskCamera(near, 9, { x: 0, y: 0 }, { x: 30, y: 0 })).toEqual({ x: 40, y: 25, scale: 3 });
  expect(panDeskCamera(near, { x: 20, y: 100 })).toEqual({ x: 40, y: 0, scale: 2 });
});
