import { expect, test } from 'vitest';
import { makePdf } from '../../testing/make-pdf';
import { pageFile } from './page-file';

test('what is cut out of a page is what was marked there', async () => {
  const picture = '\xff\0\0'.repeat(50) + '\0\0\xff'.repeat(50);
  const pdf = makePdf([{ text: '', width: 580, height: 580 }], { picture });
  const src = `data:application/pdf;base64,${btoa(pdf)}`;
  // In the lower half of the page, which is blue.
  const area = { x: 0.2, y: 0.6, w: 0.6, h: 0.2 };
  const bitmap = await createImageBitmap(await pageFile({ src, page: 1, area, width: 60, type: 'image/webp' }));
  const context = new OffscreenCanvas(bitmap.width, bitmap.height).getContext('2d')!;
  context.drawImage(bitmap, 0, 0);
  const colours = [0.1, 0.9].map((share) => {
    const [x, y] = [bitmap.width, bitmap.height].map((side) => Math.floor(side * share)) as [number, number];
    const [red, , blue] = context.getImageData(x, y, 1, 1).data;
    return red! < 60 && blue! > 200 ? 'blue' : 'another one';
  });
  expect(colours).toEqual(['blue', 'blue']);
});
