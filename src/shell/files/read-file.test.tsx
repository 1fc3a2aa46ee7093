import { afterEach, expect, test, vi } from 'vitest';
import { readFile } from './read-file';

afterEach(() => vi.restoreAllMocks());

/** Small copies are also what is published. As PNG, a photo would be nine times as large. */
test.each([
  ['#2a6', 'image/jpeg'],
  ['transparent', 'image/png'],
])('a browser that can’t write WebP makes a small copy of a picture on %s as %s', async (ground, type) => {
  const write = OffscreenCanvas.prototype.convertToBlob;
  vi.spyOn(OffscreenCanvas.prototype, 'convertToBlob').mockImplementation(function (this: OffscreenCanvas, options) {
    return write.call(this, options?.type === 'image/webp' ? {} : options);
  });
  const canvas = document.createElement('canvas');
  const context = canvas.getContext('2d')!;
  context.fillStyle = ground;
  context.fillRect(0, 0, canvas.width, canvas.height);
  expect(await readFile({ source: canvas.toDataURL(), longestSide: 50 })).toMatchObject({ type });
});
