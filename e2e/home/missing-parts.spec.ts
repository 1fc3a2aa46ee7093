import { expect, type Page, test } from '@playwright/test';
import { isSaved, press } from '../steps.ts';

async function openAgenda(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Ebenen' }).first().click();
  await page.getByRole('button', { name: 'Agenda', exact: true }).click();
}

test('after an update, a page that was open offers to reload', async ({ page }) => {
  await page.goto('/?lang=de');
  const assets = '**/assets/agenda-*.js';
  await page.route(assets, (route) => route.fulfill({ status: 404 }));
  await openAgenda(page);
  const reload = page.getByRole('alert').getByRole('button', { name: 'Neu laden' });
  await expect(reload).toBeVisible();
  await page.unroute(assets);
  await reload.click();
  await expect(page.getByText('Nichts steht an.').first()).toBeVisible();
});

test('without a connection, a page says what is missing and recovers by itself', async ({ page, context }) => {
  await page.goto('/?lang=de&map=upload-media');
  await expect(page.getByText('Noch keine Dateien').first()).toBeVisible();
  await context.setOffline(true);
  await openAgenda(page);
  await expect(page.getByRole('alert')).toContainText('Prüfe die Verbindung');
  const broken = () =>
    page.evaluate(
      () =>
        [...document.images].filter(
          (image) => image.complete && !image.naturalWidth && image.checkVisibility({ visibilityProperty: true }),
        ).length,
    );
  await expect.poll(broken).toBe(0);
  await context.setOffline(false);
  // Firefox and some versions of Chrome don't ask a second time for what has failed once.
  const agenda = page.getByText('Nichts steht an.').first();
  const reload = page.getByRole('button', { name: 'Neu laden' });
  await expect(agenda.or(reload)).toBeVisible();
  if (await reload.isVisible()) await reload.click();
  await expect(agenda).toBeVisible();
  await expect(page.locator('img[data-missing]')).toHaveCount(0);
});

test('without a connection, undo says what it has taken back', async ({ page, context }) => {
  await page.goto('/?lang=de&map=timeline');
  await page.locator('[data-quick-kind="event"]').click();
  await page.getByLabel('Titel').fill('Zahnarzt');
  await press(page, 'Speichern');
  await isSaved(page);
  await context.setOffline(true);
  await page.keyboard.press('Control+z');
  await expect(page.getByText('Wieder entfernt: Zahnarzt')).toBeVisible();
});

test('when the app itself doesn’t arrive, the page says so instead of staying empty', async ({ page }) => {
  const scripts = '**/assets/*.js';
  await page.route(scripts, (route) => route.fulfill({ status: 404 }));
  await page.goto('/?lang=de');
  const advice = page.getByText('Lade die Seite neu');
  await expect(advice).toBeHidden();
  // It comes after a while.
  await page.evaluate(() => document.getAnimations().forEach((wait) => void wait.finish()));
  await expect(advice).toBeVisible();
  await page.unroute(scripts);
  await page.reload();
  await expect(page.getByRole('button', { name: 'Ebenen' }).first()).toBeVisible();
  await expect(advice).toHaveCount(0);
});
