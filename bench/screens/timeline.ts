/*
 * Measures the timeline in two ways. One calls the code for dated entries directly, without a
 * browser, after each of 50 edits. The other opens the app with a dated project, zooms in or out,
 * waits for rest, and then records the frames while the line is pushed, scrolled and pinched. Each
 * of these three movements comes back to where it began, so that none carries the pointer or the
 * fingers away from the middle for the next.
 */
import type { CDPSession, Page } from 'playwright';
import type { BoardDocument } from '../../src/model/board/types';
import { editStandardElement } from '../../src/model/element/edit-element';
import { datedTimelineEntries } from '../../src/model/time/dated-entries';
import { frameTimes } from '../frame-times';
import { FRAME, type Measurement, type NewPage, timeOf } from '../measurement';
import { type PlainMouse, plainMouse } from '../mouse';
import { datedProject } from '../projects/dated-project';

/** A position on the timeline without labels. */
const MIDDLE = { x: 206, y: 250 };
/**
 * Shared by all movements: a push has 40 moves each way, the wheel turns 20 times down and 20
 * times up, and a pinch widens for 20 steps and narrows for 20.
 */
const STEPS = 40;
/** Milliseconds after which the page is idle. */
const REST = 500;

async function openTimeline(newPage: NewPage): Promise<Page> {
  const page = await newPage();
  await page.goto('/bench/project.html');
  await page.evaluate(() => window.projectPage.storeDated());
  await page.goto('/?map=timeline');
  await page.locator('[data-order-home-timeline] .label').first().waitFor();
  return page;
}

async function zoom(page: Page, way: 'in' | 'out', times: number): Promise<void> {
  await page.mouse.move(MIDDLE.x, MIDDLE.y);
  // Held for all turns and released after the last, because the wheel is turned later without the
  // key.
  await page.keyboard.down('Control');
  for (let count = 0; count < times; count++) {
    await page.mouse.wheel(0, way === 'in' ? -100 : 100);
    // About one frame at 60 Hz, which spreads the turns over frames instead of sending them all at
    // once.
    await page.waitForTimeout(16);
  }
  await page.keyboard.up('Control');
}

async function push(mouse: PlainMouse): Promise<void> {
  for (const way of [-1, 1]) {
    // The first way starts at x = 356 and ends at 56, the second goes from 56 back to 356. That is
    // 300 pixels in 40 moves, 7.5 pixels each.
    await mouse.move(MIDDLE.x - way * 150, MIDDLE.y);
    await mouse.down();
    await mouse.move(MIDDLE.x + way * 150, MIDDLE.y, STEPS);
    await mouse.up();
  }
}

async function wheel(page: Page): Promise<void> {
  for (let count = 0; count < STEPS; count++) {
    // Twenty turns of 40 make 800 pixels down, and the other twenty take them back.
    await page.mouse.wheel(0, count < STEPS / 2 ? 40 : -40);
    await page.waitForTimeout(16);
  }
}

/** Two fingers that move apart and together again. */
async function pinch(session: CDPSession): Promise<void> {
  // The distance is from the middle to each finger, so the fingers are twice as far from each
  // other. The end of a touch has to be sent with an empty list of points.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', distance: number) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints:
        type === 'touchEnd' ? [] : [-1, 1].map((side, id) => ({ id, x: MIDDLE.x + side * distance, y: MIDDLE.y })),
    });
  await touch('touchStart', 40);
  // Grows from 42 at the first step to 80 at step 20, and is back at 40 at step 40.
  for (let step = 1; step <= STEPS; step++) await touch('touchMove', 40 + 2 * Math.min(step, STEPS - step));
  await touch('touchEnd', 0);
}

/** Pans, pinches and turns the wheel on a timeline with 4,000 dates. */
async function moveLine(newPage: NewPage, start: (page: Page) => Promise<void>): Promise<number[]> {
  const page = await openTimeline(newPage);
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setTouchEmulationEnabled', { enabled: true });
  const mouse = await plainMouse(page);
  // The zoom and the rest after it come before frameTimes, so that their frames are not counted.
  await start(page);
  await page.waitForTimeout(REST);
  return frameTimes(page, async () => {
    await push(mouse);
    await wheel(page);
    await pinch(session);
  });
}

/** The cost of the clock while a person types on another page. */
function typeLetters(): number[] {
  let root: BoardDocument = datedProject();
  return Array.from({ length: 50 }, (_, count) => {
    // Each edit builds on the document of the edit before, with another text each time. The edit
    // itself stays outside timeOf.
    root = editStandardElement(root, { boardId: 'board-5', nodeId: 'board-5-node-20' }, { text: `Titel ${count}` });
    return timeOf(() => datedTimelineEntries(root));
  });
}

export const TIMELINE_MEASUREMENTS: readonly Measurement[] = [
  { name: 'the dates after a typed letter', target: FRAME, run: async () => typeLetters() },
  {
    name: 'moving the time line close up, each frame',
    target: FRAME,
    run: (newPage) => moveLine(newPage, (page) => zoom(page, 'in', 4)),
  },
  {
    name: 'moving the time line from afar, each frame',
    target: FRAME,
    run: (newPage) => moveLine(newPage, (page) => zoom(page, 'out', 10)),
  },
];
