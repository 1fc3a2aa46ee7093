/*
 * Measures how fast the line of an order opens and how evenly it scrolls. Each run starts on a
 * newly opened main map and focuses the tile of the order first, because the line is then opened
 * by pressing Enter on whatever has the focus.
 */
import type { Page } from 'playwright';
import { frameTimes } from '../frame-times';
import { FRAME, type Measurement } from '../measurement';
import { openMap } from './main-map';

/** Turns to the tile of an order with 200 photos. */
async function showOrder(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Reihe', exact: true }).focus();
  await page.waitForTimeout(400);
}

/** Opens its line, and waits for the first photo. */
async function openLine(page: Page): Promise<void> {
  await page.keyboard.press('Enter');
  await page.waitForFunction(() => {
    // An image that failed to load is also `complete`, so its width must be above zero too.
    const picture = document.querySelector<HTMLImageElement>('[data-line-unit="card0"] img');
    return picture?.complete && picture.naturalWidth > 0;
  });
}

export const LINE_MEASUREMENTS: readonly Measurement[] = [
  {
    name: 'line: from the tap to the first picture',
    target: 150,
    run: async (newPage) => {
      const page = await openMap(newPage);
      await showOrder(page);
      const frames = await frameTimes(page, () => openLine(page));
      // Adds up the frames for one total: 20, 30 and 40 give 90.
      return frames.reduce((sum, frame) => sum + frame, 0);
    },
  },
  {
    name: 'line: scrolling through 200 cards, each frame',
    target: FRAME,
    run: async (newPage) => {
      const page = await openMap(newPage);
      await showOrder(page);
      await openLine(page);
      await page.getByRole('button', { name: 'Leseansicht vergrößern' }).click();
      await page.waitForTimeout(400);
      return frameTimes(page, async () => {
        for (let card = 0; card < 8; card += 1) {
          await page.keyboard.press('ArrowDown');
          await page.waitForTimeout(500);
        }
      });
    },
  },
];
