import { expect, type Page, test } from '@playwright/test';
import { signUp } from '../people';

const cards = (page: Page) => page.locator('[data-foundation-trigger]');
const openViews = (page: Page) => page.locator('.line-reader details[open]');
/** Has pictures, a series, folders and a PDF. */
const LONG_LINE = 'Ein Fluss, zwölf Monate';

test('one reads a published line, and each step back closes one thing', async ({ page }) => {
  await page.goto('/?lang=de&map=public-lines');
  const [web] = await Promise.all([
    page.waitForEvent('popup'),
    page.getByRole('link', { name: 'Öffentliche Lines' }).click(),
  ]);
  await expect(cards(web)).toHaveCount(12);
  expect(await web.evaluate(() => window.__PLEXA_ANDROID__)).toBeUndefined();
  await web.getByRole('button', { name: 'Mehr', exact: true }).click();
  await expect(cards(web).nth(13)).toBeAttached();

  const card = cards(web).filter({ hasText: LONG_LINE });
  await card.click();
  await web.locator('.line-folders summary').first().click();
  await web.locator('.line-folders .line-folders summary').first().click();
  await expect(openViews(web)).toHaveCount(2);
  await web.reload();
  await expect(openViews(web)).toHaveCount(2);
  await web.goBack();
  await expect(openViews(web)).toHaveCount(1);
  await web.keyboard.press('Escape');
  await expect(openViews(web)).toHaveCount(0);
  await web.goBack();
  await expect(web.locator('.line-reader')).toHaveCount(0);
  await expect(card).toBeFocused();
});

test('a line is collected after signing in, and its tile lies on the order table of both tabs', async ({ page }) => {
  await page.goto('/?lang=de&map=public-lines');
  const [web] = await Promise.all([
    page.waitForEvent('popup'),
    page.getByRole('link', { name: 'Öffentliche Lines' }).click(),
  ]);
  await cards(web).filter({ hasText: LONG_LINE }).click();
  await web.getByRole('link', { name: 'Sammeln' }).click();
  await web.locator('input[name=email]').fill(`lines-${Date.now()}@example.org`);
  await web.locator('input[name=password]').fill('zwölf Zeichen lang');
  await web.getByRole('button', { name: 'Konto anlegen' }).click();
  await expect(web).toHaveURL(/\/lines\//);
  await web.getByRole('button', { name: 'Sammeln' }).click();
  await expect(web.getByRole('button', { name: 'Gesammelt' })).toBeVisible();

  // The page of a line hands it to the workspace.
  await web.getByRole('link', { name: 'In meine Order' }).first().click();
  await expect(web.getByText('In deiner Order abgelegt.', { exact: true })).toBeVisible();
  await expect(web.locator('.k-tile').filter({ hasText: LONG_LINE })).toBeVisible();
  await page.bringToFront();
  await page.getByRole('button', { name: 'Ebenen' }).first().click();
  await page.locator('[data-korvo-level-overview] [data-level="order"]').click();
  await page.getByRole('button', { name: 'Meine Ordnung' }).click();
  await expect(page.locator('.k-tile').filter({ hasText: LONG_LINE })).toBeVisible();

  // It can be deleted on every screen.
  await web.bringToFront();
  const reported = web.waitForRequest((sent) => sent.method() === 'DELETE' && sent.url().endsWith('/collection'));
  await web.getByRole('button', { name: 'Ebenen' }).first().click();
  await web.getByRole('button', { name: 'Freie Fläche' }).click();
  await web.locator('[data-node-id]').filter({ hasText: LONG_LINE }).click();
  await web.keyboard.press('Delete');
  await reported;

  // The server doesn't decide about the project.
  await web.goto('/plexa/app?lang=de&map=collected-lines');
  await cards(web).filter({ hasText: LONG_LINE }).click();
  await expect(web.locator('.line-blocks')).toBeVisible();
  await web.context().setOffline(true);
  const actions = web.locator('.line-blocks footer').first();
  await actions.getByRole('button', { name: /^Mehr/ }).click();
  await actions.getByRole('button', { name: 'In meine Order' }).click();
  await expect(web.getByText('konnte online nicht vermerkt werden')).toBeVisible();
});

test('a line can’t be collected once the session has ended, and the page says so', async ({ page }) => {
  await signUp(page, 'Ida');
  await page.goto('/plexa/app?lang=de&map=public-lines');
  await cards(page).filter({ hasText: LONG_LINE }).click();
  const collect = page.getByRole('button', { name: 'Sammeln' });
  await expect(collect).toBeEnabled();
  await page.context().clearCookies();
  await collect.click();
  await expect(page.getByRole('alert')).toHaveText('Melde dich an, um weiterzumachen.');
  await expect(page.getByRole('link', { name: 'Sammeln' })).toBeVisible();
});

test('the lists of lines say that the server has a fault, and recover', async ({ page }) => {
  for (const list of ['public-lines', 'collected-lines']) {
    await page.route('**/api/foundation/**', (route) => route.fulfill({ status: 500, json: { error: 'fault' } }));
    await page.goto(`/plexa/app?lang=de&map=${list}`);
    await expect(page.getByRole('alert')).toContainText('Der Server hat einen Fehler.');
    await page.unroute('**/api/foundation/**');
    await page.getByRole('button', { name: 'Erneut versuchen' }).click();
    await expect(page.getByRole('alert')).toHaveCount(0);
  }
});
