import { readFileSync } from 'node:fs';
import type { Page } from 'playwright';
import { frameTimes } from '../frame-times';
import { FRAME, type Measurement, type NewPage } from '../measurement';

/** A list of 200 tiles with twenty photos of 12 megapixels. */
async function pageWithPhotos(newPage: NewPage): Promise<Page> {
  const page = await newPage();
  await page.goto('/pieces.html?part=elements');
  await page.locator('#photos button').first().click();
  await page.locator('.photos').waitFor({ timeout: 120_000 });
  // Removes everything else, as lists in the app have a page of their own.
  await page.evaluate(() => {
    for (const other of document.querySelectorAll<HTMLElement>('section:not(#photos)')) other.hidden = true;
  });
  return page;
}

/** Down to the last tile and back up. */
async function scrollThrough(page: Page): Promise<void> {
  await page.locator('.photos').hover();
  for (const step of [160, -160]) {
    for (let count = 0; count < 40; count++) {
      await page.mouse.wheel(0, step);
      await page.waitForTimeout(16);
    }
  }
}

/** The memory of the page alone in megabytes, without the browser and shared code. */
async function memoryOf(page: Page): Promise<number> {
  const session = await page.context().browser()!.newBrowserCDPSession();
  const { processInfo } = await session.send('SystemInfo.getProcessInfo');
  const pages = processInfo.filter(({ type }) => type === 'renderer');
  const sizes = pages.map(({ id }) => /RssAnon:\s*(\d+)/.exec(readFileSync(`/proc/${id}/status`, 'utf8'))?.[1]);
  return Math.max(...sizes.map(Number)) / 1024;
}

export const PHOTO_MEASUREMENTS: readonly Measurement[] = [
  {
    name: 'scroll over 20 large photos, each frame',
    target: FRAME,
    run: async (newPage) => {
      const page = await pageWithPhotos(newPage);
      return frameTimes(page, () => scrollThrough(page));
    },
  },
  {
    name: 'memory of a page with 20 large photos',
    target: 300,
    unit: 'MB',
    run: async (newPage) => {
      const page = await pageWithPhotos(newPage);
      await scrollThrough(page);
      await page.waitForFunction(() => {
        const photos = [...document.querySelectorAll('.photos img')].slice(0, 20);
        return photos.every((photo) => photo.hasAttribute('src'));
      });
      return memoryOf(page);
    },
  },
];
