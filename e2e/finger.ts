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

  const press = (place: Place) => send('touchStart', place);
  const letGo = () => send('touchEnd');

  async function tap(target: Locator | Place): Promise<void> {
    await press('x' in target ? target : await middleOf(target));
    await page.waitForTimeout(TAP);
    await letGo();
  }

  /** Moves a finger that is down. */
  async function move(from: Place, to: Place): Promise<void> {
    const steps = 10;
    for (let step = 1; step <= steps; step += 1) {
      const share = step / steps;
      await send('touchMove', { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share });
      await page.waitForTimeout(STEP);
    }
  }

  async function swipe(from: Place, to: Place): Promise<void> {
    await press(from);
    await move(from, to);
    await letGo();
  }

  return {
    send,
    press,
    letGo,
    tap,
    move,
    swipe,
    drag: (from: Place, way: Place) => swipe(from, { x: from.x + way.x, y: from.y + way.y }),

    async doubleTap(target: Locator | Place): Promise<void> {
      const place = 'x' in target ? target : await middleOf(target);
      await tap(place);
      await tap(place);
    },
  };
}

export async function middleOf(target: Locator): Promise<Place> {
  await target.scrollIntoViewIfNeeded();
  const { x, y, width, height } = (await target.boundingBox())!;
  return { x: x + width / 2, y: y + height / 2 };
}
