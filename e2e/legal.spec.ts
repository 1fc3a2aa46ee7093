import { expect, type Page, test } from '@playwright/test';

test.use({ hasTouch: true });

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap();

/** A finger that begins on an element, moves sideways or waits there, and lets go. */
async function touch(page: Page, selector: string, { dx = 0, wait = 0 }) {
  const session = await page.context().newCDPSession(page);
  const box = (await page.locator(selector).boundingBox())!;
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', at?: number) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: at === undefined ? [] : [{ x: at, y }] });
  await send('touchStart', x);
  await page.waitForTimeout(wait);
  if (dx !== 0) {
    for (let step = 1; step <= 6; step++) await send('touchMove', x + (dx * step) / 6);
    // A finger that lifts in full motion starts a fling, and the browser swallows the next tap to stop it.
    await page.waitForTimeout(150);
    await send('touchMove', x + dx);
  }
  await send('touchEnd');
}

test('a contract comes about on the legal map, and what stays unfulfilled names creditor and debtor', async ({
  page,
}) => {
  await page.goto('/?item=juvra');
  const map = page.locator('[data-juvra-order-map]');
  const tray = page.locator('.jvo-map-tray');
  await press(page, 'Verhältnis');
  await press(page, 'Kaufverhältnis');
  await expect(page.locator('.k-dock')).toHaveCount(0);
  await press(page, 'Zu den Pflichten');
  await expect(map.getByText('Erst Angebot und Annahme')).toBeVisible();
  await press(page, 'Angebot');
  await press(page, 'Annahme');

  // The stop below the finger loses it to the timeline.
  await touch(page, '[data-legal-timeline-stop="contract"]', { dx: -80 });
  await expect(page.locator('[data-juvra-duty]')).toHaveCount(3);
  await press(page, 'Zahlung');
  await press(page, 'Markieren');
  await expect(page.locator('[data-juvra-party="seller"]')).toHaveAttribute('data-legal-standing', 'creditor');

  await touch(page, '[data-juvra-duty="transfer"]', { wait: 600 });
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
  await touch(page, '.moment', { dx: -60 });
  await expect(heading).toHaveText('Vertrag entsteht');
  await press(page, 'Nächste Station');
  await press(page, 'Nächste Station');

  // The button below the finger is drawn anew, and the next tap counts all the same.
  await touch(page, '[data-duty="payment"]', { wait: 600 });
  await expect(page.locator('#change-detail')).toBeVisible();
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
