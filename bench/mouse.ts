import type { Page } from 'playwright';

export interface PlainMouse {
  move(x: number, y: number, steps?: number): Promise<void>;
  down(): Promise<void>;
  up(): Promise<void>;
  /** Two fingers on a touchpad, which browsers report as a wheel with the Control key. */
  pinch(by: number): Promise<void>;
}

/**
 * Moves the mouse through the browser's protocol. Playwright's own mouse runs scripts in the page while a button is
 * pressed, which would count as the page's work.
 */
export async function plainMouse(page: Page): Promise<PlainMouse> {
  const session = await page.context().newCDPSession(page);
  let at = { x: 0, y: 0 };
  let buttons = 0;
  const send = (type: 'mouseMoved' | 'mousePressed' | 'mouseReleased') =>
    session.send('Input.dispatchMouseEvent', {
      type,
      ...at,
      buttons,
      button: buttons || type === 'mouseReleased' ? 'left' : 'none',
      clickCount: type === 'mouseMoved' ? 0 : 1,
    });
  return {
    async move(x, y, steps = 1) {
      const from = at;
      for (let step = 1; step <= steps; step++) {
        at = { x: from.x + ((x - from.x) * step) / steps, y: from.y + ((y - from.y) * step) / steps };
        await send('mouseMoved');
      }
    },
    async down() {
      buttons = 1;
      await send('mousePressed');
    },
    async up() {
      buttons = 0;
      await send('mouseReleased');
    },
    async pinch(by) {
      const control = 2;
      await session.send('Input.dispatchMouseEvent', {
        type: 'mouseWheel',
        ...at,
        deltaX: 0,
        deltaY: by,
        modifiers: control,
      });
    },
  };
}
