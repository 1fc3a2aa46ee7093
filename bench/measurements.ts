import type { Page } from 'playwright';
import { frameTimes } from './frame-times';
import { RECORD_MEASUREMENTS } from './records';

export interface Measurement {
  name: string;
  /**
   * One run: how many milliseconds it took, or a list with one figure for each frame. `newPage` belongs to somebody who
   * has never opened the app; what runs in Node does without.
   */
  run(newPage: () => Promise<Page>): Promise<number | number[]>;
}

export const MEASUREMENTS: readonly Measurement[] = [
  {
    name: 'start until the first screen answers',
    run: async (newPage) => {
      const page = await newPage();
      await page.addInitScript(noteFirstAnswer);
      await page.goto('/');
      return page.evaluate(() => window.firstAnswer!);
    },
  },
  {
    name: 'drag over 200 tiles, each frame',
    run: async (newPage) => {
      const page = await newPage();
      await page.goto('/pieces.html');
      const tile = page.locator('#tiles .k-tile').nth(100);
      await tile.scrollIntoViewIfNeeded();
      const { x, y } = (await tile.boundingBox())!;
      return frameTimes(page, async () => {
        await page.mouse.move(x + 20, y + 20);
        await page.mouse.down();
        await page.mouse.move(390, 880, { steps: 40 });
        await page.mouse.move(20, 20, { steps: 40 });
        await page.mouse.up();
      });
    },
  },
  ...RECORD_MEASUREMENTS,
];

declare global {
  interface Window {
    /** Milliseconds from asking for the page until it has a control and is free for a tap on it. */
    firstAnswer?: Promise<number>;
  }
}

function noteFirstAnswer(): void {
  window.firstAnswer = new Promise((resolve) => {
    new MutationObserver((_, observer) => {
      if (!document.querySelector('#root :is(button, select, input, a)')) return;
      observer.disconnect();
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now())));
    }).observe(document, { childList: true, subtree: true });
  });
}
