import type { Locator, Page } from '@playwright/test';

export interface Place {
  x: number;
  y: number;
}

/** How long a tap lasts, and the pause between the steps of a drag, in milliseconds. */
const TAP = 40;
const STEP = 16;

/**
 * A finger on the screen. The browser gets touches as from a device, and makes pointer events, gestures of its own and
 * clicks of them; a mouse shows none of that. The page needs `hasTouch`.
 */
export async function fingerOn(page: Page) {
  const session = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Place[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints });

  async function tap(target: Locator | Place): Promise<void> {
    await send('touchStart', 'x' in target ? target : await middleOf(target));
    await page.waitForTimeout(TAP);
    await send('touchEnd');
  }

  return {
    tap,

    async doubleTap(target: Locator | Place): Promise<void> {
      const place = 'x' in target ? target : await middleOf(target);
      await tap(place);
      await tap(place);
    },

    async drag(from: Place, way: Place): Promise<void> {
      const steps = 10;
      await send('touchStart', from);
      for (let step = 1; step <= steps; step += 1) {
        await send('touchMove', { x: from.x + (way.x * step) / steps, y: from.y + (way.y * step) / steps });
        await page.waitForTimeout(STEP);
      }
      await send('touchEnd');
    },
  };
}

export async function middleOf(target: Locator): Promise<Place> {
  await target.scrollIntoViewIfNeeded();
  const { x, y, width, height } = (await target.boundingBox())!;
  return { x: x + width / 2, y: y + height / 2 };
}
