/*
 * Measures the frames of a swipe between pages with many tiles, split into its first step, the
 * steps after it and the release. holdTitle leaves the mouse button pressed, so each measurement
 * can go on with pull and has to end with letGo only if the release itself is measured.
 */
import type { Page } from 'playwright';
import { frameTimes } from './frame-times';
import type { Measurement, NewPage } from './measurements';

const STEP = 10;

/** Holds the title of a page between two others, each with 200 tiles. */
async function holdTitle(newPage: NewPage): Promise<Page> {
  const page = await newPage();
  await page.goto('/pieces.html?part=pages');
  // The first swipe also compiles the code.
  for (const way of [-1, 1]) {
    await page.locator('.pages .pull').hover();
    await page.mouse.down();
    await pull(page, 4 * way);
    await letGo(page);
  }
  await page.locator('.pages .pull').hover();
  await page.mouse.down();
  return page;
}

/** To the right, or to the left. */
async function pull(page: Page, steps: number): Promise<void> {
  // Read anew for each pull, so that the steps count from the centre of the title where it is
  // then. From there, -16 steps go 10 pixels at a time to 160 pixels on the left.
  const { x, y, width, height } = (await page.locator('.pages .pull').boundingBox())!;
  for (let step = 1; step <= Math.abs(steps); step++) {
    await page.mouse.move(x + width / 2 + Math.sign(steps) * step * STEP, y + height / 2);
  }
}

/** Until the next page has arrived. */
async function letGo(page: Page): Promise<void> {
  await page.mouse.up();
  await page.locator('.pages:not([data-dock-dragging])').waitFor();
}

export const SWIPE_MEASUREMENTS: readonly Measurement[] = [
  {
    name: 'swipe to 200 tiles, first frame',
    run: async (newPage) => {
      const page = await holdTitle(newPage);
      return Math.max(...(await frameTimes(page, () => pull(page, -1))));
    },
  },
  {
    name: 'swipe to 200 tiles, each further frame',
    run: async (newPage) => {
      const page = await holdTitle(newPage);
      // The first step has a measurement of its own, so it is made before the frames are recorded.
      await pull(page, -1);
      return frameTimes(page, () => pull(page, -16));
    },
  },
  {
    name: 'swipe to 200 tiles, letting go',
    run: async (newPage) => {
      const page = await holdTitle(newPage);
      // The whole way of 160 pixels is done before recording, which leaves only the release and
      // the arrival of the next page.
      await pull(page, -16);
      return Math.max(...(await frameTimes(page, () => letGo(page))));
    },
  },
];
