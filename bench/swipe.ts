import type { Page } from 'playwright';
import { frameTimes } from './frame-times';
import type { Measurement, NewPage } from './measurements';

/** Holds the title of a page beside another one with 200 tiles. */
async function holdTitle(newPage: NewPage): Promise<Page> {
  const page = await newPage();
  await page.goto('/pieces.html?part=pages');
  const title = page.locator('.pages .pull');
  await title.hover();
  await page.mouse.down();
  return page;
}

/** To the left, as far as a thumb reaches. */
async function pull(page: Page, steps: number): Promise<void> {
  const { x, y, width, height } = (await page.locator('.pages .pull').boundingBox())!;
  const [from, to] = [x + width / 2, x + width / 2 - 10 * steps];
  for (let at = from - 10; at >= to; at -= 10) await page.mouse.move(at, y + height / 2);
}

export const SWIPE_MEASUREMENTS: readonly Measurement[] = [
  {
    name: 'swipe to 200 tiles, first frame',
    run: async (newPage) => {
      const page = await holdTitle(newPage);
      return Math.max(...(await frameTimes(page, () => pull(page, 1))));
    },
  },
  {
    name: 'swipe to 200 tiles, each further frame',
    run: async (newPage) => {
      const page = await holdTitle(newPage);
      await pull(page, 1);
      return frameTimes(page, () => pull(page, 16));
    },
  },
  {
    name: 'swipe to 200 tiles, letting go',
    run: async (newPage) => {
      const page = await holdTitle(newPage);
      await pull(page, 16);
      return Math.max(...(await frameTimes(page, () => page.mouse.up())));
    },
  },
];
