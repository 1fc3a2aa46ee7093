import type { Locator, Page } from '@playwright/test';

export interface Place {
  x: number;
  y: number;
}

/** How long a tap and the pause after it last, and the pause between the steps of a drag, in milliseconds. */
const TAP = 40;
const STEP = 16;

/** Before a press in the place of the last one, or on the same task: at once, it would be the second one of a double tap. */
export const pauseAfterTap = (page: Page): Promise<void> => page.waitForTimeout(800);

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

  /**
   * All touches are sent together, with the times at which a finger would have made them: one by one, a busy machine
   * would make a long press of a tap, and two taps of a double tap.
   */
  async function tap(target: Locator | Place, times = 1): Promise<void> {
    const place = 'x' in target ? target : await middleOf(target);
    const count = 2 * times;
    await page.waitForTimeout(count * TAP);
    const start = Date.now() - count * TAP;
    const touches = Array.from({ length: count }, (_, at) => {
      const timestamp = (start + at * TAP) / 1000;
      return at % 2 === 0
        ? session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [place], timestamp })
        : session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp });
    });
    await Promise.all(touches);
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
    // Together, since a pause before the first movement would hold what is pressed.
    await Promise.all([press(from), move(from, to)]);
    await letGo();
  }

  /** All touches are sent together, with the times of a quick finger: on a busy machine it would be too slow. */
  async function flick(from: Place, to: Place): Promise<void> {
    const duration = 90;
    await page.waitForTimeout(duration);
    const start = Date.now() - duration;
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', share: number, ...touchPoints: Place[]) =>
      session.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: (start + share * duration) / 1000 });
    const middle = { x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 };
    await Promise.all([
      touch('touchStart', 0, from),
      touch('touchMove', 0.4, middle),
      touch('touchMove', 0.8, to),
      touch('touchEnd', 1),
    ]);
  }

  return {
    send,
    flick,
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

    doubleTap: (target: Locator | Place) => tap(target, 2),
  };
}

export async function middleOf(target: Locator): Promise<Place> {
  await target.scrollIntoViewIfNeeded();
  const { x, y, width, height } = (await target.boundingBox())!;
  return { x: x + width / 2, y: y + height / 2 };
}
