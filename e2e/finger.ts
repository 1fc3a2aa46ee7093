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
  type Touch = 'touchStart' | 'touchMove' | 'touchEnd';
  const send = (type: Touch, ...touchPoints: Place[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints });
  /** As if it had happened at that time. */
  const sendAt = (time: number, type: Touch, ...touchPoints: Place[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: time / 1000 });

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
      const time = start + at * TAP;
      return at % 2 === 0 ? sendAt(time, 'touchStart', place) : sendAt(time, 'touchEnd');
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
    const touch = (type: Touch, share: number, ...places: Place[]) => sendAt(start + share * duration, type, ...places);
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
    sendAt,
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

/** The same numbers in each run, between 0 and 1. */
function createChance(): () => number {
  let state = 7;
  return () => {
    state = (state * 16_807) % 2_147_483_647;
    return state / 2_147_483_647;
  };
}

/**
 * The finger of somebody who trembles. It comes down beside the middle, slips, and stays long; every fifth tap is a double
 * one. What can also be held or tapped twice, as tiles can, it taps once and shortly.
 */
export async function tremblingFingerOn(page: Page) {
  const { sendAt } = await fingerOn(page);
  const chance = createChance();
  const between = (least: number, most: number) => least + chance() * (most - least);
  let taps = 0;

  const touchAt: typeof sendAt = async (time, type, ...places) => {
    await page.waitForTimeout(Math.max(0, time - Date.now()));
    return sendAt(time, type, ...places);
  };

  async function tap(target: Locator, longest: number, isDouble: boolean): Promise<void> {
    // Also waits until it rests. People look before they tap.
    await target.scrollIntoViewIfNeeded();
    await page.waitForTimeout(350);
    const { x, y, width, height } = (await target.boundingBox())!;
    const place = { x: x + width * between(0.3, 0.7), y: y + height * between(0.3, 0.7) };
    const [way, angle, duration] = [between(4, 14), between(0, 2 * Math.PI), between(80, longest)];
    const start = Date.now();
    await touchAt(start, 'touchStart', place);
    for (const [at, share] of [
      [0.3, 0.4],
      [0.6, 1],
      [0.9, 0.7],
    ] as const) {
      const slipped = { x: place.x + Math.cos(angle) * way * share, y: place.y + Math.sin(angle) * way * share };
      await touchAt(start + duration * at, 'touchMove', slipped);
    }
    await touchAt(start + duration, 'touchEnd');
    if (!isDouble) return;
    // Whatever lies there now.
    const second = start + duration + between(60, 200);
    await touchAt(second, 'touchStart', place);
    await touchAt(second + 60, 'touchEnd');
  }

  return {
    tap(target: Locator): Promise<void> {
      taps += 1;
      return tap(target, 700, taps % 5 === 0);
    },
    tapTile: (target: Locator): Promise<void> => tap(target, 250, false),
  };
}

export async function middleOf(target: Locator): Promise<Place> {
  await target.scrollIntoViewIfNeeded();
  const { x, y, width, height } = (await target.boundingBox())!;
  return { x: x + width / 2, y: y + height / 2 };
}
