/*
 * Measures how quickly the free canvas answers in a real browser. Each measurement asks for a new
 * page, stores a board through a bench page, opens it in the app and brings it to a known zoom.
 * Helpers then move the mouse, type or wait, while frame times, long tasks or processor time give
 * the numbers. Preparation stays outside the timed callbacks, so loading the board does not count.
 */
import type { Page } from 'playwright';
import { frameTimes, longestTask } from '../frame-times';
import { FRAME, LONGEST_STALL, type Measurement, type NewPage } from '../measurement';
import { plainMouse } from '../mouse';

const STEPS = 60;

/** The zoom buttons lead from the whole board to one at which texts can be read. */
type Zoom = 'far' | 'near';

/** Opens a board of 200 cards, 1,000 labelled connections and 1,000 strokes as a free canvas. */
async function openCanvas(newPage: NewPage, zoom: Zoom): Promise<Page> {
  // `projectPage` belongs to the bench page, so the board is stored from there before the app
  // opens it by its id.
  const page = await newPage();
  await page.goto('/bench/project.html');
  await page.evaluate(() => window.projectPage.storeCanvas());
  await page.goto('/?board=full-canvas');
  await enterCanvas(page);
  await zoomTo(page, zoom);
  return page;
}

/** Opens a board of 200 notes and 400 connections, with all of it in sight. */
async function openNotes(newPage: NewPage): Promise<Page> {
  const page = await newPage();
  await page.goto('/bench/project.html');
  await page.evaluate(() => window.projectPage.storeNotes());
  await page.goto('/?board=notes');
  await enterCanvas(page);
  await zoomTo(page, 'far');
  await chooseTool(page, 'h');
  const mouse = await plainMouse(page);
  // Pulls the board 180 to the left and 300 up, and leaves it a second to settle before anything
  // is measured.
  await mouse.move(300, 700);
  await mouse.down();
  await mouse.move(120, 400, STEPS);
  await mouse.up();
  await page.waitForTimeout(1000);
  return page;
}

async function zoomTo(page: Page, zoom: Zoom): Promise<void> {
  const label = page.locator('.vx-view-tools .share');
  // On phones it lies in a panel.
  const button = page.locator(`.vx-view-tools [aria-label="Zoom ${zoom === 'far' ? '−' : '+'}"]`);
  const wanted = zoom === 'far' ? 15 : 100;
  const zoomNow = async () => Number.parseInt((await label.textContent())!, 10);
  // Far clicks until the label shows 15 or less, near until it shows 100 or more. Nothing else
  // ends the loop, so the buttons must be able to reach those values.
  while (zoom === 'far' ? (await zoomNow()) > wanted : (await zoomNow()) < wanted) {
    // Sends the event straight to the button, without waiting for it to be visible.
    await button.dispatchEvent('click');
    // Leaves the label time to change before it is read again.
    await page.waitForTimeout(300);
  }
  // Photos arrive one after the other, and saves follow changes.
  await page.waitForTimeout(2000);
}

async function enterCanvas(page: Page): Promise<void> {
  // `exact` is needed because a name otherwise also matches as part of a longer one.
  await page.getByRole('button', { name: 'Ebenen', exact: true }).click();
  await page.getByRole('button', { name: 'Freie Fläche' }).click();
  await page.locator('[data-node-id]').last().waitFor({ state: 'attached' });
}

/** Drags from the middle of the screen around in a circle. */
async function circle(page: Page, from: { x: number; y: number }): Promise<number[]> {
  const mouse = await plainMouse(page);
  // Moving to the start is not timed, pressing the button is. From (200, 400) the path leads over
  // (290, 490) and (140, 520) to (200, 340), where the button is still down.
  await mouse.move(from.x, from.y);
  return frameTimes(page, async () => {
    await mouse.down();
    await mouse.move(from.x + 90, from.y + 90, STEPS);
    await mouse.move(from.x - 60, from.y + 120, STEPS);
    await mouse.move(from.x, from.y - 60, STEPS);
  });
}

/** How much of a processor the browser needs for a while, in per cent. */
async function processorShare(page: Page, time: number): Promise<number> {
  // Processor time is counted for the browser with all its processes, so a session with a single
  // page would not do. This needs Chromium.
  const session = await page.context().browser()!.newBrowserCDPSession();
  const used = async () => {
    const { processInfo } = await session.send('SystemInfo.getProcessInfo');
    return processInfo.reduce((sum, { cpuTime }) => sum + 1000 * cpuTime, 0);
  };
  const before = await used();
  await page.waitForTimeout(time);
  // 100 ms used within 5,000 ms give 0.02, which is returned as 2. Several busy cores can lead to
  // more than 100.
  const share = ((await used()) - before) / time;
  await session.detach();
  return 100 * share;
}

const chooseTool = (page: Page, key: string) => page.locator('.vx-viewport').press(key);

const ZOOMS = [
  { zoom: 'far', at: 'at zoom 0.15' },
  { zoom: 'near', at: 'at zoom 1' },
] as const;

const GESTURES: readonly Measurement[] = ZOOMS.flatMap(({ zoom, at }): Measurement[] => [
  {
    name: `canvas: panning ${at}, each frame`,
    target: FRAME,
    run: async (newPage) => {
      const page = await openCanvas(newPage, zoom);
      await chooseTool(page, 'h');
      return circle(page, { x: 200, y: 400 });
    },
  },
  {
    name: `canvas: dragging a card ${at}, each frame`,
    target: FRAME,
    run: async (newPage) => {
      const page = await openCanvas(newPage, zoom);
      // The card is looked up after zooming, since its place on the screen depends on the zoom.
      return circle(page, await cardInSight(page, false));
    },
  },
  {
    name: `canvas: dragging 50 cards ${at}, each frame`,
    target: FRAME,
    run: async (newPage) => {
      const page = await openCanvas(newPage, zoom);
      return circle(page, await cardInSight(page, true));
    },
  },
  {
    name: `canvas: drawing ${at}, each frame`,
    target: FRAME,
    run: async (newPage) => {
      const page = await openCanvas(newPage, zoom);
      await chooseTool(page, 'p');
      return circle(page, { x: 200, y: 400 });
    },
  },
]);

export const CANVAS_MEASUREMENTS: readonly Measurement[] = [
  ...GESTURES,
  {
    name: 'canvas: panning 200 notes, each frame',
    target: FRAME,
    run: async (newPage) => {
      const page = await openNotes(newPage);
      return circle(page, { x: 200, y: 400 });
    },
  },
  {
    name: 'canvas: zooming 200 notes, each frame',
    target: FRAME,
    run: async (newPage) => {
      const page = await openNotes(newPage);
      const mouse = await plainMouse(page);
      await mouse.move(200, 400);
      return frameTimes(page, async () => {
        // 60 pinches one way and 60 back, so the amounts cancel out.
        for (let step = 0; step < 2 * STEPS; step++) await mouse.pinch(step < STEPS ? -8 : 8);
      });
    },
  },
  {
    name: 'canvas: letting a card go',
    target: 100,
    run: async (newPage) => {
      const page = await openCanvas(newPage, 'near');
      const { x, y } = await cardInSight(page, false);
      const mouse = await plainMouse(page);
      await mouse.move(x, y);
      await mouse.down();
      await mouse.move(x + 60, y + 60, STEPS);
      // Only the release and the 300 ms after it are timed; the drag before it is preparation. The
      // slowest frame is the result.
      const letGo = async () => {
        await mouse.up();
        await page.waitForTimeout(300);
      };
      return Math.max(...(await frameTimes(page, letGo)));
    },
  },
  {
    name: 'canvas: a letter of a title',
    target: LONGEST_STALL,
    run: async (newPage) => {
      const page = await openCanvas(newPage, 'near');
      await page.locator('[data-node-id="card-1"]').press('Enter');
      const title = page.locator('.vx-inspector input').first();
      await title.focus();
      const stalls: number[] = [];
      for (const letter of 'Gemüsebrühe') {
        // The pause belongs to the timed part, so delayed work after a letter counts towards that
        // letter.
        const type = async () => {
          await page.keyboard.type(letter);
          // The project gets the title after a pause.
          await page.waitForTimeout(500);
        };
        stalls.push(await longestTask(page, type));
      }
      return stalls;
    },
  },
  {
    name: 'canvas: at rest, share of a processor',
    target: 2,
    unit: '%',
    run: async (newPage) => {
      const page = await openCanvas(newPage, 'near');
      await page.waitForTimeout(10_000);
      return processorShare(page, 5000);
    },
  },
  {
    name: 'canvas: opening',
    target: 1000,
    run: async (newPage) => {
      const page = await openCanvas(newPage, 'near');
      // Leaves the canvas and opens the panel again, so the timed click is a second entry with the
      // project already loaded. The frame times are added up to one duration.
      await page.getByRole('button', { name: 'Kacheln' }).click();
      await page.getByRole('button', { name: 'Ebenen', exact: true }).click();
      await page.waitForTimeout(500);
      const frames = await frameTimes(page, () => page.getByRole('button', { name: 'Freie Fläche' }).click());
      return frames.reduce((sum, frame) => sum + frame, 0);
    },
  },
];

/** The middle of a card that no bar covers: of one that moves alone, or of the 50 that move together. */
async function cardInSight(page: Page, isGrouped: boolean): Promise<{ x: number; y: number }> {
  // This function runs in the browser and cannot see the variables out here, so the flag is passed
  // as an argument.
  return page.evaluate((wanted) => {
    for (const card of document.querySelectorAll<HTMLElement>('[data-node-id]')) {
      const number = Number(card.dataset.nodeId!.slice('card-'.length));
      // Card 27 is grouped: 27 % 20 is 7, and 27 / 20 rounds down to 1, which is odd. Cards 20 to
      // 29 qualify, 30 to 49 do not.
      const isGrouped = number % 20 < 10 && Math.floor(number / 20) % 2 === 1;
      const { left, top, width, height } = card.getBoundingClientRect();
      const at = { x: left + width / 2, y: top + height / 2 };
      // Outside the window `elementFromPoint` gives null, so cards out of sight are passed over
      // together with covered ones.
      const isFree = document.elementFromPoint(at.x, at.y)?.closest('[data-node-id]') === card;
      if (isFree && isGrouped === wanted) return at;
    }
    throw new Error('no card in sight');
  }, isGrouped);
}
