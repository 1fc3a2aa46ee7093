import { expect, type Page, test } from '@playwright/test';
import { fingerOn, middleOf } from './finger.ts';

test.use({ hasTouch: true });

/** Presses the device's back button several times. */
const pressBack = (page: Page, times = 1) =>
  page.evaluate((count) => {
    for (let press = 0; press < count; press++) {
      window.dispatchEvent(new CustomEvent('plexa-back', { detail: { handled: false } }));
    }
  }, times);

const menu = (page: Page, name: string) => page.getByRole('menu', { name });

async function openFolder(page: Page) {
  await page.goto('/');
  await page.goto('/pieces.html');
  await page.locator('#overlays').getByRole('button', { name: 'Menü' }).click();
  await page.getByRole('menuitem', { name: 'Mehr' }).click();
  await page.getByRole('menuitem', { name: 'Ordner' }).click();
  await expect(page.getByRole('dialog', { name: 'Wohnung' })).toBeVisible();
}

test('a menu with two levels and a folder close at once, and one step back leaves the page', async ({ page }) => {
  await openFolder(page);
  await page.getByRole('button', { name: 'Alles schließen' }).click();
  await expect(page.locator('dialog')).toHaveCount(0);
  await expect.poll(() => page.evaluate(() => history.state?.korvoEntry?.number ?? 0)).toBe(0);
  await expect(page.locator('dialog')).toHaveCount(0);
  await page.goBack();
  expect(new URL(page.url()).pathname).toBe('/');
});

test('back closes one level at a time, also pressed twice and after a reload', async ({ page }) => {
  await openFolder(page);
  await pressBack(page, 2);
  await expect(menu(page, 'Mehr')).toBeVisible();
  await page.reload();
  await expect(menu(page, 'Mehr')).toBeVisible();
  await page.goBack();
  await expect(menu(page, 'Menü')).toBeVisible();
  await pressBack(page);
  await expect(page.locator('dialog')).toHaveCount(0);
  await expect.poll(() => page.evaluate(() => history.state?.korvoEntry?.number ?? 0)).toBe(0);
  await page.goBack();
  expect(new URL(page.url()).pathname).toBe('/');
});

test('an overlay closed by a reload needs no step of its own', async ({ page }) => {
  await page.goto('/');
  await page.goto('/pieces.html');
  await page.getByRole('button', { name: 'Kurzes Blatt' }).click();
  await expect(page.getByRole('dialog', { name: 'Neu auf dem Tisch' })).toBeVisible();
  await expect.poll(() => page.evaluate(() => history.state?.korvoEntry?.number)).toBe(1);
  await page.reload();
  await expect(page.locator('#sheets')).toBeVisible();
  await page.evaluate(() => history.back());
  await page.waitForURL((url) => url.pathname === '/');
});

test('dialogs that open together close from the inside out and restore the focus', async ({ page }) => {
  await page.goto('/pieces.html');
  const opener = page.getByRole('button', { name: 'Zwei zugleich' });
  await opener.click();
  await expect(page.getByRole('button', { name: 'Weiter' })).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveAccessibleName('„Wohnung“ entfernen?');
  await expect(page.getByRole('button', { name: 'Behalten', exact: true })).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(opener).toBeFocused();
});

test('a held tile opens its menu without a tap; a right click does the same at once', async ({ page }) => {
  await page.goto('/pieces.html');
  const gestures = page.locator('#gestures');
  const tile = gestures.getByRole('button', { name: 'note' });
  const finger = await fingerOn(page);
  await finger.press(await middleOf(tile));
  await expect(menu(page, 'Element')).toBeVisible();
  await finger.letGo();
  await page.keyboard.press('Escape');
  await expect(menu(page, 'Element')).toHaveCount(0);
  // A tap counts when no second one has followed for a moment.
  await page.waitForTimeout(400);
  await expect(gestures.locator('output')).toHaveText('Einmal, zweimal oder lange');

  await tile.click({ button: 'right' });
  await page.getByRole('menuitem', { name: 'Umbenennen' }).click();
  await expect(gestures.locator('output')).toHaveText('rename');
  await tile.dblclick();
  await expect(gestures.locator('output')).toHaveText('double note');
});

test('a pinch closes a surface', async ({ page }) => {
  await page.goto('/pieces.html');
  const surface = page.getByText('Zieh hier zwei Finger zusammen');
  const finger = await fingerOn(page);
  await finger.spread(await middleOf(surface), 200, 100);
  await expect(surface).toHaveAttribute('style', /scale\(0\.5\)/);
  await finger.letGo();
  await expect(page.getByText('Zusammengezogen')).toBeVisible();
});

test('a sheet that opens under a resting finger is not pressed by it', async ({ page }) => {
  await page.goto('/?map=home');
  const opener = page.getByRole('button', { name: 'Ebenen', exact: true });
  const sheet = page.getByRole('dialog', { name: 'Ebenen' });
  await opener.click();
  const place = await middleOf(sheet.getByRole('button', { name: 'Projekte' }));
  await page.keyboard.press('Escape');
  await expect(sheet).toBeHidden();

  const finger = await fingerOn(page);
  await finger.press(place);
  await opener.dispatchEvent('click');
  await expect(sheet).toBeVisible();
  await finger.letGo();
  await finger.tap(sheet.getByRole('button', { name: 'Agenda' }));
  await expect(page.locator('[data-workspace-page="agenda"]')).toBeVisible();
});
