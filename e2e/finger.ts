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

  /** Moves fingers that are down, each on a way of its own. */
  async function moveAll(...ways: readonly (readonly [from: Place, to: Place])[]): Promise<void> {
    const steps = 10;
    for (let step = 1; step <= steps; step += 1) {
      const share = step / steps;
      const places = ways.map(([from, to]) => ({
        x: from.x + (to.x - from.x) * share,
        y: from.y + (to.y - from.y) * share,
      }));
      await send('touchMove', ...places);
      await page.waitForTimeout(STEP);
    }
  }

  const move = (from: Place, to: Place) => moveAll([from, to]);

  /** Two fingers side by side change the distance between them, and stay down. */
  async function spread({ x, y }: Place, before: number, after: number): Promise<void> {
    const ways = [-0.5, 0.5].map(
      (side) =>
        [
          { x: x + side * before, y },
          { x: x + side * after, y },
        ] as const,
    );
    await send('touchStart', ...ways.map(([from]) => from));
    await moveAll(...ways);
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
    moveAll,
    swipe,
    spread,

    async pinch(middle: Place, before: number, after: number): Promise<void> {
      await spread(middle, before, after);
      await letGo();
    },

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
