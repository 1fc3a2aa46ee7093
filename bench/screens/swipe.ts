import type { Page } from 'playwright';
import { frameTimes } from '../frame-times';
import { FRAME, LONGEST_STALL, type Measurement, type NewPage } from '../measurement';
import { type PlainMouse, plainMouse } from '../mouse';

const STEP = 10;

/** The title of a page between two others with 200 tiles each. */
interface HeldTitle {
  page: Page;
  mouse: PlainMouse;
  x: number;
  y: number;
}

async function holdTitle(newPage: NewPage): Promise<HeldTitle> {
  const page = await newPage();
  await page.goto('/pieces.html?part=pages');
  const handle = page.locator('.pages .pull');
  await handle.scrollIntoViewIfNeeded();
  const { x, y, width, height } = (await handle.boundingBox())!;
  const title = { page, mouse: await plainMouse(page), x: x + width / 2, y: y + height / 2 };
  const hold = async () => {
    await title.mouse.move(title.x, title.y);
    await title.mouse.down();
  };
  // The first swipe is slower, because the code is compiled.
  for (const way of [-1, 1]) {
    await hold();
    await pull(title, 4 * way);
    await letGo(title);
  }
  await hold();
  return title;
}

/** Negative steps move to the left. */
const pull = ({ mouse, x, y }: HeldTitle, steps: number): Promise<void> =>
  mouse.move(x + steps * STEP, y, Math.abs(steps));

/** Releases the title and waits until the next page has arrived. */
async function letGo({ page, mouse }: HeldTitle): Promise<void> {
  await mouse.up();
  await page.locator('.pages:not([data-dock-dragging])').waitFor();
}

export const SWIPE_MEASUREMENTS: readonly Measurement[] = [
  {
    name: 'swipe to 200 tiles, first frame',
    target: LONGEST_STALL,
    run: async (newPage) => {
      const title = await holdTitle(newPage);
      const pullOnce = async () => {
        await pull(title, -1);
        // Waits until changes caused by the movement are rendered.
        await title.page.waitForTimeout(100);
      };
      return Math.max(...(await frameTimes(title.page, pullOnce)));
    },
  },
  {
    name: 'swipe to 200 tiles, each further frame',
    target: FRAME,
    run: async (newPage) => {
      const title = await holdTitle(newPage);
      await pull(title, -1);
      return frameTimes(title.page, () => pull(title, -16));
    },
  },
  {
    name: 'swipe to 200 tiles, letting go',
    target: LONGEST_STALL,
    run: async (newPage) => {
      const title = await holdTitle(newPage);
      await pull(title, -16);
      return Math.max(...(await frameTimes(title.page, () => letGo(title))));
    },
  },
];
