import { expect, test } from 'vitest';
import { DARK_INK } from '../../base/colours';
import { frameInk, type MapFrame } from './map-frames';

const frame = (id: string, background?: string) => ({ id, background }) as MapFrame;
const ink = (frames: readonly MapFrame[], id: string, tileFill = '#ffffff') =>
  frameInk(frames, id, { foreground: '#fffaf3', tileFill }).color;

test('what is written on a frame is readable on its colour, or on what shows through it', () => {
  expect(ink([frame('map')], 'map')).toBe(DARK_INK);
  expect(ink([frame('map')], 'map', '#102030')).toBe('#fffaf3');
  expect(ink([frame('map', '#102030'), frame('order')], 'order')).toBe('#fffaf3');
  expect(ink([frame('map', '#102030'), frame('order', '#ffee00')], 'order')).toBe(DARK_INK);
  expect(ink([], 'map')).toBeUndefined();
});
