import { expect, type Page, test } from '@playwright/test';
import { fingerOn } from '../finger.ts';

test.use({ hasTouch: true });

const view = (page: Page) => page.locator('.korvo-functional');
const beside = (page: Page) => page.locator('[data-slide-preview], [data-slide-copy]');

/** A place on the background of the page. */
const GROUND = { x: 200, y: 240 };

test('the next page follows the finger', async ({ page }) => {
  await page.goto('/?map=home');
  await expect(view(page)).toHaveAttribute('data-workspace-page', 'home');
  const finger = await fingerOn(page);
  await finger.drag(GROUND, { x: 10, y: 10 });

  await finger.press(GROUND);
  await finger.move(GROUND, { x: 360, y: 240 });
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
  const finger = await fingerOn(page);
  await finger.press(GROUND);
  await finger.move(GROUND, { x: 200, y: 40 });
  await expect(beside(page)).toHaveCount(0);
  await finger.letGo();
  await expect(view(page)).toHaveAttribute('data-workspace-page', 'atlas');
  await expect(beside(page)).toHaveCount(0);
});
