import { expect, type Page, test } from '@playwright/test';
import { fingerOn, middleOf } from '../finger.ts';

test.use({ hasTouch: true });

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap();

test('a contract comes about on the legal map, and what stays unfulfilled names creditor and debtor', async ({
  page,
}) => {
  await page.goto('/?item=juvra');
  const map = page.locator('[data-juvra-order-map]');
  const tray = page.locator('.jvo-map-tray');
  const finger = await fingerOn(page);
  await press(page, 'Verhältnis');
  await press(page, 'Kaufverhältnis');
  await expect(page.locator('.k-dock')).toHaveCount(0);
  await press(page, 'Zu den Pflichten');
  await expect(map.getByText('Erst Angebot und Annahme')).toBeVisible();
  await press(page, 'Angebot');
  await press(page, 'Annahme');

  // The stop below the finger loses it to the timeline.
  await finger.drag(await middleOf(page.locator('[data-legal-timeline-stop="contract"]')), { x: -80, y: 0 });
  await expect(page.locator('[data-juvra-duty]')).toHaveCount(3);
  await press(page, 'Zahlung');
  await press(page, 'Markieren');
  await expect(page.locator('[data-juvra-party="seller"]')).toHaveAttribute('data-legal-standing', 'creditor');

  await finger.press(await middleOf(page.locator('[data-juvra-duty="transfer"]')));
  await expect(tray).toBeVisible();
  await finger.letGo();
  await tray.getByRole('button', { name: 'Leistung erfassen' }).tap();
  await expect(page.locator('[data-juvra-duty="transfer"]')).toContainText('Erfüllt');
  await page.keyboard.press('Escape');
  await expect(tray).toHaveCount(0);
  await expect(map).toBeVisible();

  await page.reload();
  await expect(page.locator('[data-juvra-duty="payment"]')).toContainText('Fehlt');
});

test('the legal page leads to court and back to the map', async ({ page }) => {
  const errors: string[] = [];
  page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));
  await page.goto('/?item=juvra');
  await page.getByRole('link', { name: 'Line öffnen' }).tap();
  const heading = page.locator('#heading');
  await expect(heading).toHaveText('Angebot');
  const finger = await fingerOn(page);
  await finger.drag(await middleOf(page.locator('.moment')), { x: -60, y: 0 });
  await expect(heading).toHaveText('Vertrag entsteht');
  await press(page, 'Nächste Station');
  await press(page, 'Nächste Station');

  // The button below the finger is drawn anew, and the next tap counts all the same.
  await finger.press(await middleOf(page.locator('[data-duty="payment"]')));
  await expect(page.locator('#change-detail')).toBeVisible();
  await finger.letGo();
  await page.locator('[data-duty="payment"]').tap();
  await expect(page.locator('#seller')).toContainText('Gläubiger');
  await press(page, 'Gerichtlichen Weg verfolgen');
  await expect(page.locator('#timeline li')).toHaveCount(8);

  const back = page.locator('#back');
  for (const title of ['Zahlung bleibt aus', 'Kaufpreis wird fällig', 'Vertrag entsteht', 'Angebot']) {
    await back.tap();
    await expect(heading).toHaveText(title);
  }
  await back.tap();
  await expect(page.locator('[data-juvra-order-map]')).toBeVisible();
  expect(errors).toEqual([]);
});

test('letters of twice the size fit on a small phone, and each station begins with its heading', async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  const session = await page.context().newCDPSession(page);
  await session.send('Page.enable');
  await session.send('Page.setFontSizes', { fontSizes: { standard: 32, fixed: 26 } });
  await page.goto('/plexa/juvra-line/index.html');
  for (const title of ['Vertrag entsteht', 'Kaufpreis wird fällig', 'Zahlung bleibt aus']) {
    await press(page, 'Nächste Station');
    await expect(page.getByRole('heading', { name: title })).toBeInViewport({ ratio: 1 });
    expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(360);
    await press(page, 'Rechtslage');
    await expect(page.locator('#rule-detail')).toBeInViewport();
  }
});
