import { expect, type Page, test } from '@playwright/test';

test.use({ hasTouch: true });

const view = (page: Page) => page.locator('.korvo-functional');
const beside = (page: Page) => page.locator('[data-slide-preview], [data-slide-copy]');

/** A touch on the background of the page. */
async function touchGround(page: Page) {
  const session = await page.context().newCDPSession(page);
  let [x, y] = [200, 240];
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd') =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchEnd' ? [] : [{ x, y }] });
  await send('touchStart');
  return {
    async move(dx: number, dy: number) {
      for (let step = 0; step < 5; step++) {
        [x, y] = [x + dx / 5, y + dy / 5];
        await send('touchMove');
      }
    },
    letGo: () => send('touchEnd'),
  };
}

test('the next page follows the finger', async ({ page }) => {
  await page.goto('/?map=home');
  await expect(view(page)).toHaveAttribute('data-workspace-page', 'home');
  const diagonal = await touchGround(page);
  await diagonal.move(10, 10);
  await diagonal.letGo();

  const finger = await touchGround(page);
  await finger.move(160, 0);
  await expect(page.locator('[data-slide-preview]')).toHaveAttribute('inert');
  await expect(view(page)).toHaveAttribute('data-workspace-page', 'home');
  await finger.letGo();
  await expect(view(page)).toHaveAttribute('data-workspace-page', 'collected-lines');
  await expect(beside(page)).toHaveCount(0);
  await expect(page.locator('.korvo-map-page')).toHaveCount(1);
  await page.goBack();
  await expect(view(page)).toHaveAttribute('data-workspace-page', 'home');
});

test('without animations the next page is shown at once', async ({ page }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.goto('/?map=home');
  await expect(view(page)).toHaveAttribute('data-workspace-page', 'home');
  const finger = await touchGround(page);
  await finger.move(0, -200);
  await expect(beside(page)).toHaveCount(0);
  await finger.letGo();
  await expect(view(page)).toHaveAttribute('data-workspace-page', 'atlas');
  await expect(beside(page)).toHaveCount(0);
});
