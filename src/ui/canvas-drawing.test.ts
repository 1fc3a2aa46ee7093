import { expect, test, vi } from 'vitest';
import { imageFilterCss, roundRectPath } from './canvas-drawing';

test('a radius is limited to half a side, and each adjustment sets its own filter', () => {
  const context = { beginPath: vi.fn(), roundRect: vi.fn() };
  roundRectPath(context as unknown as CanvasRenderingContext2D, 1, 2, 100, 30, 20);
  expect(context.roundRect).toHaveBeenCalledWith(1, 2, 100, 30, 15);
  expect(imageFilterCss({ brightness: 100, saturation: 120, contrast: 90, blur: 0 })).toBe(
    'brightness(100%) saturate(120%) contrast(90%) blur(0px)',
  );
});
