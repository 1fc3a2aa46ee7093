import { expect, type Page, test } from '@playwright/test';
import { localDateOf } from '../../src/base/dates.ts';
import { fingerOn } from '../finger.ts';

test.use({ hasTouch: true });

async function search(page: Page, words: string): Promise<void> {
  await page.goto('/?map=atlas');
  await page.getByRole('searchbox').fill(words);
  await page.keyboard.press('Enter');
}

async function takePacket(page: Page): Promise<void> {
  await search(page, 'Stein und Weg');
  await page.getByRole('button', { name: 'Stein und Weg', exact: true }).click();
  await page.getByRole('button', { name: 'In Order öffnen' }).click();
}

async function readPacket(page: Page): Promise<void> {
  await takePacket(page);
  await page.getByRole('button', { name: 'Paket lesen' }).click();
  await expect(page.locator('[data-packet="stein-und-weg"] .shelf')).toBeVisible();
}

test('a packet is read from its table, and each back closes one thing', async ({ page }) => {
  await readPacket(page);
  const finger = await fingerOn(page);
  await finger.swipe({ x: 206, y: 400 }, { x: 206, y: 280 });
  const line = page.locator('[data-reading-line]');
  await expect(line).toBeVisible();
  await line.getByRole('button', { name: 'Lesen', exact: true }).click();
  const pager = page.locator('[data-page-axis="horizontal"]');
  await expect(pager.locator('canvas').first()).toBeVisible();

  await page.goBack();
  await expect(pager).toBeHidden();
  await expect(line).toBeVisible();
  await page.goBack();
  await expect(line).toBeHidden();
  const packet = page.locator('[data-packet="stein-und-weg"]');
  await expect(packet).toBeVisible();
  await page.goBack();
  await expect(packet).toBeHidden();
  await expect(page.getByRole('button', { name: 'Paket lesen' })).toBeFocused();
});

test('arrow keys turn the pages of a volume, which stays open after a reload', async ({ page }) => {
  await readPacket(page);
  await page.getByRole('button', { name: 'Nächster Band' }).click();
  await page.getByRole('button', { name: 'Lesen', exact: true }).click();
  const secondPage = page.locator('[data-page-axis="horizontal"]').getByText(/^2 \/ /);
  await expect(page.locator('[data-page-axis="horizontal"] canvas').first()).toBeVisible();
  await page.keyboard.press('ArrowRight');
  await expect(secondPage).toBeVisible();
  await page.reload();
  await expect(secondPage).toBeVisible();
  await page.goBack();
  await expect(page.locator('[data-reading-caption="velkar"]')).toBeVisible();
});

test('a volume on the table of its packet opens in the simple reader', async ({ page }) => {
  await takePacket(page);
  await page.locator('[data-order-tile]').filter({ hasText: 'SuW-Lesereihe' }).dblclick();
  await page.locator('.k-unfold [data-order-tile]').filter({ hasText: 'VELKAR' }).dblclick();
  const volume = page.getByRole('dialog', { name: 'VELKAR' });
  await expect(volume.locator('[data-page-axis="horizontal"] canvas').first()).toBeVisible();
  await volume.getByRole('button', { name: 'Zurück' }).click();
  await expect(volume).toBeHidden();
});

test('all volumes of a packet are saved as one archive, unless one is missing', async ({ page }) => {
  await readPacket(page);
  await page.getByText('Zum Mitnehmen').click();
  const archive = page.getByRole('button', { name: 'Alle Bände als ZIP' });
  await page.route('**/velkar.pdf', (route) => route.abort());
  await archive.click();
  await expect(page.getByRole('alert')).toHaveText('Das Archiv konnte nicht erstellt werden.');
  await page.unrouteAll();
  const download = page.waitForEvent('download');
  await archive.click();
  expect((await download).suggestedFilename()).toBe('stein-und-weg-de.zip');
});

test('a pinch folds the reference line, which opens again where one stopped reading', async ({ page }) => {
  await readPacket(page);
  const open = page.getByRole('button', { name: 'Leselinie', exact: true }).first();
  await open.click();
  const line = page.locator('[data-reference-line="stein-und-weg"]');
  const content = line.locator('.content');
  await content.evaluate((element) => element.scrollTo(0, 1500));
  // It is stored when one has stopped scrolling.
  await expect.poll(() => page.evaluate(() => localStorage['korvo_line_position:stein-und-weg:de'])).toBe('1500');
  const finger = await fingerOn(page);
  await finger.pinch({ x: 205, y: 500 }, 250, 70);
  await expect(line).toBeHidden();
  await open.click();
  await expect.poll(() => content.evaluate((element) => element.scrollTop)).toBe(1500);
});

test('the magazine opens from the search, keeps its page and gets a time', async ({ page }) => {
  await page.addInitScript(() => {
    localStorage.korvo_sittra_read_page ??= '37';
  });
  await search(page, 'Sittra');
  await page.getByRole('button', { name: /^Sittra/ }).click();
  const reader = page.locator('.vx-sittra-reader');
  for (const stage of ['Größer lesen', 'Nahansicht', 'Blättern']) {
    await expect(reader).toContainText('37 / 80');
    await reader.getByRole('button', { name: stage, exact: true }).click();
  }
  await expect(page.getByAltText('Seite 37 / 80')).toBeVisible();
  await page.reload();
  await expect(reader).toContainText('37 / 80');

  const keep = page.getByRole('button', { name: 'Sittra hinterlegen' });
  await keep.click();
  await expect(reader).toContainText('Hinterlegt');
  await keep.click();
  await page.getByRole('menuitem', { name: 'Terminieren' }).click();
  const tomorrow = localDateOf(Date.now() + 86_400_000);
  await page.locator('input[name="at"]').fill(`${tomorrow}T12:00`);
  await page.getByRole('button', { name: 'Speichern' }).click();
  await expect(reader).toContainText('Hinterlegt');
  await page.goto('/?map=timeline');
  await expect(page.getByText('Sittra')).toBeVisible();
  await page.goto('/?map=order');
  await page.locator('[data-order-tile]').filter({ hasText: 'Sittra' }).dblclick();
  await expect(reader).toContainText('37 / 80');
});

test('a volume that was taken from the library shows its pages among the own elements', async ({ page }) => {
  const press = (name: string) => page.getByRole('button', { name, exact: true }).first().click();
  await page.goto('/?map=packages');
  await press('Stein und Weg');
  await press('Ruv · Gefüge der Tage');
  await press('Zu Meine Elemente hinzufügen · Ruv · Gefüge der Tage');
  await page.locator('[data-personal-overview-item]').filter({ hasText: 'Ruv · Gefüge der Tage' }).click();
  await press('Öffnen');
  await expect(page.locator('[data-personal-reader] canvas').first()).toBeInViewport();
});
