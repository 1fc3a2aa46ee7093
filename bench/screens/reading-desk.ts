/*
 * Measures the reading desk: opening it, panning, pinching, carrying a book, letting it go and
 * turning a page. All runs pass through doorToDesk, which stores a project and stops at the button
 * that leads to the desk. The opening is timed from that button, and the other runs press it first
 * and wait until the desk has settled.
 */
import type { Locator, Page } from 'playwright';
import { frameTimes } from '../frame-times';
import { FRAME, type Measurement, type NewPage } from '../measurement';
import { plainMouse } from '../mouse';
import { timeUntil } from './reading';

const STEPS = 60;
const GROUND = { x: 350, y: 700 };
const FIRST_BOOK = { x: 80, y: 200 };

/** Opens the level overview, and returns the button that leads to the desk. */
async function doorToDesk(newPage: NewPage): Promise<Locator> {
  const page = await newPage();
  await page.goto('/bench/project.html');
  await page.evaluate(() => window.projectPage.storeDesk());
  await page.goto('/?map=home');
  await page.getByRole('button', { name: 'Ebenen', exact: true }).click();
  const door = page.getByRole('button', { name: 'Lesetisch' });
  await door.waitFor();
  return door;
}

async function openDesk(newPage: NewPage): Promise<Page> {
  const door = await doorToDesk(newPage);
  await door.click();
  const page = door.page();
  // Index 3 is the fourth canvas, so several book pages must exist before the desk counts as open.
  await page.locator('.desk-book canvas').nth(3).waitFor();
  // Waits until the visible pages are drawn, as a person would.
  await page.waitForTimeout(1500);
  return page;
}

/**
 * Makes a run out of one action: the desk is opened first, and only the frames during the action
 * are returned.
 */
const onDesk =
  (act: (page: Page) => Promise<unknown>): Measurement['run'] =>
  async (newPage) => {
    const page = await openDesk(newPage);
    return frameTimes(page, () => act(page));
  };

export const DESK_MEASUREMENTS: readonly Measurement[] = [
  {
    name: 'reading desk: opening',
    target: 500,
    // The door is awaited before timeUntil starts, so storing the project and opening the overview
    // cost no measured time. The click must be left to timeUntil, which starts its clock just
    // before it.
    run: async (newPage) => timeUntil(await doorToDesk(newPage), '.desk-book'),
  },
  {
    name: 'reading desk: panning, each frame',
    target: FRAME,
    run: onDesk(async (page) => {
      const mouse = await plainMouse(page);
      await mouse.move(GROUND.x, GROUND.y);
      await mouse.down();
      await mouse.move(20, 100, STEPS);
      await mouse.move(GROUND.x, 400, STEPS);
    }),
  },
  {
    name: 'reading desk: pinching, each frame',
    target: FRAME,
    run: onDesk(async (page) => {
      const session = await page.context().newCDPSession(page);
      // The fingers lie on either side of x = 206, so an offset of 80 puts them at 126 and 286.
      const send = (type: 'touchStart' | 'touchMove', apart: number) =>
        session.send('Input.dispatchTouchEvent', {
          type,
          touchPoints: [-1, 1].map((side, id) => ({ id, x: 206 + side * apart, y: 400 })),
        });
      await send('touchStart', 80);
      for (let step = 0; step < STEPS; step++) {
        // The offset grows from 80 to 110 at step 30, and is back at 81 in the last step, 59.
        await send('touchMove', 80 + Math.min(step, STEPS - step));
        await page.waitForTimeout(16);
      }
    }),
  },
  {
    name: 'reading desk: carrying a book, each frame',
    target: FRAME,
    run: onDesk(async (page) => {
      const mouse = await plainMouse(page);
      await mouse.move(FIRST_BOOK.x, FIRST_BOOK.y);
      await mouse.down();
      await mouse.move(300, 500, STEPS);
      await mouse.move(200, 300, STEPS);
    }),
  },
  {
    name: 'reading desk: letting a book go',
    target: 200,
    run: async (newPage) => {
      const page = await openDesk(newPage);
      const mouse = await plainMouse(page);
      await mouse.move(FIRST_BOOK.x, FIRST_BOOK.y);
      await mouse.down();
      await mouse.move(200, 500, STEPS);
      // Keeps the timing running for 400 ms after the release, so that the work it sets off is
      // included.
      const letGo = async () => {
        await mouse.up();
        await page.waitForTimeout(400);
      };
      return Math.max(...(await frameTimes(page, letGo)));
    },
  },
  {
    name: 'reading desk: turning a page',
    target: 150,
    run: async (newPage) => {
      const page = await openDesk(newPage);
      await page
        .getByRole('button', { name: /^Lesen · / })
        .first()
        .click();
      await page.locator('.desk-reader canvas').nth(1).waitFor();
      await page.waitForTimeout(500);
      const next = page.getByRole('button', { name: 'Nächste Buchseite' });
      // A canvas of page 2 may already exist under an element marked as ahead. The selector
      // matches only when the div around the leaf lacks that mark, so a page drawn in advance does
      // not end the timing.
      return timeUntil(next, '.desk-reader div:not([data-ahead]) > .vx-pdf-leaf canvas[aria-label="Seite 2"]');
    },
  },
];
