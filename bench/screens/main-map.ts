/*
 * Measures work on the main map: dragging, scrolling at the edge, turning pages, dropping a
 * selection, entering an order, and the listeners that remain after many visits. Each run begins
 * with openMap, which stores a project and loads the app on its board. Helpers then bring the page
 * into the needed state before the timing starts. Those that lift tiles return a mouse whose
 * button is still down, and the run must go on with that same mouse.
 */
import type { Page } from 'playwright';
import { frameTimes } from '../frame-times';
import { FRAME, type Measurement, type NewPage } from '../measurement';
import { type PlainMouse, plainMouse } from '../mouse';

const STEPS = 60;
const HELD = 600;

/** A board of 200 photos in six frames, inside a project of full size. */
export async function openMap(newPage: NewPage): Promise<Page> {
  const page = await newPage();
  await page.goto('/bench/project.html');
  const board = await page.evaluate(() => window.projectPage.storeMap());
  await page.goto('/');
  // The history entry keeps its state over a reload, so the app finds the board and level there
  // when it starts again. The other keys of the state are carried over.
  await page.evaluate((id) => history.replaceState({ ...history.state, plexa: { board: id, level: 0 } }, ''), board);
  await page.reload();
  await page.locator('.vx-mm-tile img').first().waitFor();
  // The photos arrive one after the other, and nobody moves anything before they have looked.
  await page.waitForTimeout(1000);
  return page;
}

async function liftTile(page: Page): Promise<PlainMouse> {
  const { x, y, width } = (await page.locator('.vx-mm-tile').first().boundingBox())!;
  const mouse = await plainMouse(page);
  await mouse.move(x + width / 2, y + width / 2);
  await mouse.down();
  // The button is held without moving before the drag begins, unlike in the run that turns pages,
  // where the mouse moves right after the press.
  await page.waitForTimeout(HELD);
  return mouse;
}

/** Selects tiles page by page, and takes the last one into the hand. */
async function liftMany(page: Page, count: number): Promise<PlainMouse> {
  // The count rises only when a tile is selected, so the board needs at least as many tiles as are
  // wanted, or the loop would not end. With 30 wanted and 12 tiles on a page, it would take 12, 12
  // and 6.
  for (let selected = 0; selected < count; ) {
    for (const tile of await page.locator('.vx-mm-tile').all()) {
      // Tiles that are already marked are skipped, so one that is still in the document after
      // turning is not counted twice.
      if (selected < count && (await tile.getAttribute('data-selected')) !== 'true') {
        await tile.press('Space');
        selected += 1;
      }
    }
    // Turns the page only while tiles are missing. The last selected one therefore stays in view
    // and can be grabbed below.
    if (selected < count) await page.keyboard.press('ArrowRight');
    await page.waitForTimeout(400);
  }
  const { x, y, width } = (await page.locator('.vx-mm-tile[data-selected="true"]').last().boundingBox())!;
  const mouse = await plainMouse(page);
  await mouse.move(x + width / 2, y + width / 2);
  await mouse.down();
  return mouse;
}

/** What the page still holds of maps that were left. */
async function countListeners(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable');
  // Without this, listeners of objects that merely wait for their collection would be counted as
  // well.
  await session.send('HeapProfiler.collectGarbage');
  const { metrics } = await session.send('Performance.getMetrics');
  return metrics.find(({ name }) => name === 'JSEventListeners')!.value;
}

const enterButton = (page: Page) => page.getByRole('button', { name: /^Ordnung öffnen/ }).first();

/** Turns to the first page of a frame that can be entered. */
async function showFrame(page: Page): Promise<void> {
  await page.locator('.vx-order-pager button[title^="Tafel 9"]').first().click();
  await page.waitForTimeout(400);
}

async function enterAndLeave(page: Page, times: number): Promise<void> {
  for (let count = 0; count < times; count += 1) {
    await enterButton(page).click();
    // Waits for the button to go and later to come back, so that no click runs ahead of the page.
    await enterButton(page).waitFor({ state: 'detached' });
    await page.getByRole('button', { name: 'Übergeordnete Ordnung' }).click();
    await enterButton(page).waitFor();
  }
}

export const MAP_MEASUREMENTS: readonly Measurement[] = [
  {
    name: 'main map: dragging a tile, each frame',
    target: FRAME,
    run: async (newPage) => {
      const page = await openMap(newPage);
      const mouse = await liftTile(page);
      return frameTimes(page, async () => {
        await mouse.move(300, 600, STEPS);
        await mouse.move(100, 300, STEPS);
      });
    },
  },
  {
    name: 'main map: scrolling at the edge, each frame',
    target: FRAME,
    run: async (newPage) => {
      const page = await openMap(newPage);
      const mouse = await liftTile(page);
      await mouse.move(300, 500, STEPS);
      return frameTimes(page, async () => {
        // The tile rests at x = 405 for two seconds within the timing, so the frames drawn while
        // it stays at the edge count too.
        await mouse.move(405, 500, STEPS);
        await page.waitForTimeout(2000);
      });
    },
  },
  {
    name: 'main map: turning pages, each frame',
    target: FRAME,
    run: async (newPage) => {
      const page = await openMap(newPage);
      const mouse = await plainMouse(page);
      return frameTimes(page, async () => {
        for (let swipe = 0; swipe < 4; swipe += 1) {
          await mouse.move(380, 780);
          await mouse.down();
          await mouse.move(200, 780, 20);
          await mouse.up();
          await page.waitForTimeout(400);
        }
      });
    },
  },
  {
    name: 'main map: letting 30 tiles go',
    target: 200,
    run: async (newPage) => {
      const page = await openMap(newPage);
      const mouse = await liftMany(page, 30);
      await mouse.move(206, 450, STEPS);
      const slot = (await page.locator('.vx-placement-slot').first().boundingBox())!;
      await mouse.move(slot.x + slot.width / 2, slot.y + slot.height / 2, STEPS);
      const letGo = async () => {
        await mouse.up();
        await page.getByText('Verschoben').waitFor();
      };
      // Only the worst frame is reported: 16, 180 and 20 give 180.
      return Math.max(...(await frameTimes(page, letGo)));
    },
  },
  {
    name: 'main map: entering an order',
    target: 300,
    run: async (newPage) => {
      const page = await openMap(newPage);
      await showFrame(page);
      const frames = await frameTimes(page, async () => {
        await enterButton(page).click();
        await page.waitForTimeout(600);
      });
      return Math.max(...frames);
    },
  },
  {
    name: 'main map: listeners left after 50 visits',
    // The browser itself keeps a few; a leak would leave at least one for each visit.
    target: 5,
    unit: '',
    run: async (newPage) => {
      const page = await openMap(newPage);
      await showFrame(page);
      // Two visits come before the first count, so listeners that are added just once, on the
      // first visits, do not show up in the difference. Counts of 120 before and 123 after would
      // give 3.
      await enterAndLeave(page, 2);
      const before = await countListeners(page);
      await enterAndLeave(page, 50);
      return (await countListeners(page)) - before;
    },
  },
];
