/*
 * Measures the order table: carrying a tile and letting it go, panning, pinching, and the swipe
 * that leads to the table from the timeline. Each run opens a stored project first, and its
 * loading stays outside the timing. Mouse gestures go through plainMouse, while finger gestures
 * are sent as touch events over a DevTools session.
 */
import type { Page } from 'playwright';
import { frameTimes } from '../frame-times';
import { FRAME, LONGEST_STALL, type Measurement, type NewPage } from '../measurement';
import { type PlainMouse, plainMouse } from '../mouse';

const FIRST_TILE = { x: 206, y: 170 };
const GROUND = { x: 206, y: 300 };
const STEPS = 60;

/** A table with 23 pages and photos on its tiles. */
async function openTable(newPage: NewPage, view = 'order'): Promise<Page> {
  const page = await newPage();
  await page.goto('/bench/project.html');
  await page.evaluate(() => window.projectPage.storeTable());
  await page.goto(`/?map=${view}`);
  // Index 199 is the 200th position, so the table counts as open only when that many are there.
  // The other view waits for the handle where the swipe starts.
  await (view === 'order' ? page.locator('[data-order-position]').nth(199) : page.locator('.pull')).waitFor();
  // Waits until the photos are loaded and the new project has its first element, as a person would.
  await page.waitForTimeout(2500);
  return page;
}

/** Drags a tile along the first page and beyond its edge, where the table begins to scroll. */
async function carryTile(page: Page): Promise<PlainMouse> {
  const mouse = await plainMouse(page);
  await mouse.move(FIRST_TILE.x, FIRST_TILE.y);
  await mouse.down();
  await mouse.move(90, 700, STEPS);
  await mouse.move(405, 330, STEPS);
  await page.waitForTimeout(300);
  // Leaves the edge again with the button still down, so the caller decides when the tile is let
  // go.
  await mouse.move(206, 310, STEPS / 2);
  return mouse;
}

/**
 * Plays a gesture in which each inner list holds the fingers at one moment. A finger's index
 * becomes its id, so it must keep the same index throughout. The first list also gives the
 * starting points, so there must be at least one.
 */
const touch = async (page: Page, moves: readonly (readonly { x: number; y: number }[])[]): Promise<void> => {
  const session = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', fingers: readonly { x: number; y: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: fingers.map((finger, id) => ({ ...finger, id })) });
  await send('touchStart', moves[0]!);
  for (const fingers of moves) {
    await send('touchMove', fingers);
    await page.waitForTimeout(16);
  }
  // The protocol expects no touch points when the touch ends.
  await send('touchEnd', []);
};

const along = (steps: number, place: (step: number) => readonly { x: number; y: number }[]) =>
  Array.from({ length: steps }, (_, step) => place(step));

const onTable =
  (act: (page: Page) => Promise<unknown>): Measurement['run'] =>
  async (newPage) => {
    const page = await openTable(newPage);
    return frameTimes(page, () => act(page));
  };

export const TABLE_MEASUREMENTS: readonly Measurement[] = [
  { name: 'order table: carrying a tile, each frame', target: FRAME, run: onTable(carryTile) },
  {
    name: 'order table: panning, each frame',
    target: FRAME,
    run: onTable(async (page) => {
      // Each swipe goes from x = 400 to 58, as the last step is 19 and 18 × 19 = 342.
      for (let swipe = 0; swipe < 3; swipe++) {
        await touch(
          page,
          along(20, (step) => [{ x: 400 - 18 * step, y: GROUND.y }]),
        );
        await page.waitForTimeout(300);
      }
    }),
  },
  {
    name: 'order table: pinching, each frame',
    target: FRAME,
    run: onTable(async (page) => {
      // An offset of 40 puts the fingers at x = 166 and 246. Below, the offset grows to 100 at
      // step 30 and shrinks to 42 at step 59.
      const fingers = (apart: number) => [-1, 1].map((side) => ({ x: GROUND.x + side * apart, y: GROUND.y }));
      await touch(
        page,
        along(STEPS, (step) => fingers(40 + 2 * Math.min(step, STEPS - step))),
      );
    }),
  },
  {
    name: 'order table: letting a tile go',
    target: 200,
    run: async (newPage) => {
      const page = await openTable(newPage);
      // Carrying is done before the timing, so only the release and the 400 ms after it count.
      const mouse = await carryTile(page);
      const letGo = async () => {
        await mouse.up();
        await page.waitForTimeout(400);
      };
      return Math.max(...(await frameTimes(page, letGo)));
    },
  },
  {
    name: 'swipe to the order table, worst frame',
    target: LONGEST_STALL,
    run: async (newPage) => {
      const page = await openTable(newPage, 'timeline');
      const { x, y, width, height } = (await page.locator('.pull').boundingBox())!;
      const mouse = await plainMouse(page);
      await mouse.move(x + width / 2, y + height / 2);
      // Moves without pausing, since holding the title opens the list of planes.
      const pull = async () => {
        await mouse.down();
        await mouse.move(x - 60, y + height / 2, 20);
      };
      return Math.max(...(await frameTimes(page, pull)));
    },
  },
];
