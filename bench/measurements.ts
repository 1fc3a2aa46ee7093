import type { Page } from 'playwright';
import type { BoardDocument } from '../src/model/board/types';
import { CHECKING_MEASUREMENTS } from './checking';
import { CONVERTING_MEASUREMENTS } from './converting';
import { frameTimes } from './frame-times';
import { plainMouse } from './mouse';
import { OPERATION_MEASUREMENTS } from './operations';
import { ORDER_MEASUREMENTS } from './order';
import { TABLE_MEASUREMENTS } from './order-table';
import { PHOTO_MEASUREMENTS } from './photos';
import { PROGRAM_MEASUREMENTS } from './programs';
import { STORE_MEASUREMENTS } from './store';
import { STUDIO_MEASUREMENTS } from './studio';
import { SWIPE_MEASUREMENTS } from './swipe';
import { TIMELINE_MEASUREMENTS } from './timeline';

/** How many milliseconds one run took, or a list with one figure for each frame or edit. */
type Times = Promise<number | number[]>;

/** Gives a page to somebody who has never opened the app; what runs in Node does without. */
export type NewPage = () => Promise<Page>;

export interface Measurement {
  name: string;
  /** Where it isn't milliseconds. */
  unit?: string;
  run(newPage: NewPage): Times;
}

/**
 * Runs on a project of full size and on a tenth of it, so that it shows what grows with the project. Pages make it
 * themselves by its share, since it's too large to be handed to them.
 */
export interface ProjectMeasurement {
  name: string;
  runOn(project: BoardDocument, newPage: NewPage, share: number): Times;
}

export const MEASUREMENTS: readonly (Measurement | ProjectMeasurement)[] = [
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
  ...CHECKING_MEASUREMENTS,
  ...CONVERTING_MEASUREMENTS,
  ...OPERATION_MEASUREMENTS,
  ...ORDER_MEASUREMENTS,
  ...PHOTO_MEASUREMENTS,
  ...PROGRAM_MEASUREMENTS,
  ...STORE_MEASUREMENTS,
  ...STUDIO_MEASUREMENTS,
  ...TIMELINE_MEASUREMENTS,
  ...SWIPE_MEASUREMENTS,
  ...TABLE_MEASUREMENTS,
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
