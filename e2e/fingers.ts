import type { Locator, Page } from '@playwright/test';

export type Place = readonly [x: number, y: number];

/** Real touches, as the device sends them: the browser makes pointer events and clicks of them, or scrolls itself. */
export async function fingersOn(page: Page) {
  const session = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', places: readonly Place[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: places.map(([x, y], id) => ({ x, y, id })) });
  const move = async (from: Place, to: Place) => {
    for (let step = 1; step <= 10; step += 1) {
      await send('touchMove', [[from[0] + ((to[0] - from[0]) * step) / 10, from[1] + ((to[1] - from[1]) * step) / 10]]);
      await page.waitForTimeout(16);
    }
  };
  return {
    send,
    move,
    async swipe(from: Place, to: Place) {
      await send('touchStart', [from]);
      await move(from, to);
      await send('touchEnd', []);
    },
  };
}

export async function middleOf(wanted: Locator): Promise<Place> {
  const { x, y, width, height } = (await wanted.boundingBox())!;
  return [x + width / 2, y + height / 2];
}
