/*
 * Measures how long a start takes until the page can answer a tap, and how evenly a drag over many
 * tiles runs. For the start, a script inside the page leaves a promise on the window, and the run
 * waits for it after loading.
 */
import { frameTimes } from '../frame-times';
import { FRAME, type Measurement } from '../measurement';
import { plainMouse } from '../mouse';

export const PIECE_MEASUREMENTS: readonly Measurement[] = [
  {
    name: 'start until the first screen answers',
    target: 1000,
    run: async (newPage) => {
      const page = await newPage();
      // Must come before the navigation, since an init script affects only later ones. The
      // function is sent as text, so it can use nothing from this module.
      await page.addInitScript(noteFirstAnswer);
      await page.goto('/');
      return page.evaluate(() => window.firstAnswer!);
    },
  },
  {
    name: 'drag over 200 tiles, each frame',
    target: FRAME,
    run: async (newPage) => {
      const page = await newPage();
      await page.goto('/pieces.html');
      // The other pieces would be painted with it, and animations among them make the browser paint each tile as a layer.
      await page.evaluate(() => {
        for (const piece of document.querySelectorAll<HTMLElement>('.pieces section:not(#tiles)')) piece.hidden = true;
      });
      const tile = page.locator('#tiles .k-tile').nth(100);
      await tile.scrollIntoViewIfNeeded();
      // The box is relative to the viewport, so the tile is scrolled into view first.
      const { x, y } = (await tile.boundingBox())!;
      const mouse = await plainMouse(page);
      return frameTimes(page, async () => {
        await mouse.move(x + 20, y + 20);
        await mouse.down();
        await mouse.move(390, 880, 40);
        await mouse.move(20, 20, 40);
        await mouse.up();
      });
    },
  },
];

declare global {
  interface Window {
    /** Milliseconds from the request until the page has a control and handles a tap. */
    firstAnswer?: Promise<number>;
  }
}

function noteFirstAnswer(): void {
  window.firstAnswer = new Promise((resolve) => {
    new MutationObserver((_, observer) => {
      if (!document.querySelector('#root :is(button, select, input, a)')) return;
      observer.disconnect();
      // The frame callback runs before painting and the timeout after it, so the time includes
      // drawing the control.
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now())));
    }).observe(document, { childList: true, subtree: true });
  });
}
