import { expect, type Page, test } from '@playwright/test';
import { isSaved, press } from '../steps.ts';

const clock = (page: Page) => page.getByRole('button', { name: 'Uhr und Zeitlinie' });
const strip = (page: Page) => page.locator('#korvo-date-strip');

test('an appointment is added to the agenda, and is still there after a reload', async ({ page }) => {
  await page.goto('/?map=agenda');
  await press(page, 'Eintrag anlegen');
  await press(page, 'Termin');
  await page.getByLabel('Titel').fill('Zahnarzt');
  await page.getByLabel('Tag').fill('2099-12-29');
  await page.getByLabel('Uhrzeit').fill('08:15');
  await press(page, 'Speichern');
  const row = page.getByRole('button', { name: 'Termin · Zahnarzt' });
  await expect(row).toContainText('29. Dez. 2099 · 08:15');
  await expect(page.getByRole('button', { name: 'Eintrag anlegen' })).toBeFocused();
  await isSaved(page);
  await page.reload();
  await expect(row).toContainText('29. Dez. 2099 · 08:15');
});

test('a catalogue entry is scheduled by dragging it onto the clock', async ({ page }) => {
  await page.goto('/?map=search&q=Zeit');
  const hit = page.locator('.k-row [data-atlas-entry-id]').first();
  const title = (await hit.locator('b').textContent())!;
  await clock(page).click();
  const line = strip(page).getByRole('region');
  await expect(line).toBeVisible();
  await hit.dragTo(line, { targetPosition: { x: 60, y: 420 } });
  await expect(page.getByText(/^Terminiert · /)).toBeVisible();
  await expect(strip(page).getByRole('button', { name: title })).toBeVisible();

  await press(page, 'Rückgängig');
  await expect(strip(page).getByRole('button', { name: title })).toHaveCount(0);
  await page.goBack();
  await expect(strip(page)).toHaveCount(0);
  await expect(page.locator('.korvo-functional')).toHaveAttribute('data-workspace-page', 'search');
});

test('elements below the strip can be scrolled out and scheduled, and the title stays visible', async ({ page }) => {
  await page.goto('/?map=order');
  for (const name of ['Küche', 'Bad', 'Flur']) {
    await press(page, 'Optionen');
    await page.getByRole('menuitem', { name: 'Ordner', exact: true }).click();
    await page.getByLabel('Ordnername').fill(name);
    await press(page, 'Speichern');
  }
  const tile = (name: string) => page.locator('[data-order-position]').filter({ hasText: name });
  const last = tile('Flur');
  await clock(page).click();
  const line = strip(page).getByRole('region');
  await expect(line).toBeVisible();
  await press(page, 'Optionen');
  await expect(page.getByRole('menu')).toBeVisible();
  await expect(page.locator('.k-bars')).toBeHidden();
  await page.goBack();

  await tile('Küche').focus();
  await page.keyboard.press('Tab');
  await expect(tile('Bad')).toBeFocused();
  // Its half was below the strip.
  await expect(tile('Bad')).toBeInViewport({ ratio: 1 });

  await page.mouse.move(100, 650);
  await page.mouse.wheel(400, 0);
  await last.dragTo(line, { targetPosition: { x: 60, y: 420 } });
  await expect(page.getByText(/^Terminiert · /)).toBeVisible();
  await expect(strip(page).getByRole('button', { name: 'Flur' })).toBeVisible();

  await last.dblclick();
  await expect(strip(page)).toBeHidden();
  // A folder that covers the strip doesn't make room for it.
  await expect(page.locator('[data-folder-map]')).toHaveJSProperty('clientWidth', 412);
  await page.goBack();
  await expect(strip(page)).toBeVisible();

  await page.goBack();
  await expect(strip(page)).toHaveCount(0);
  await expect(page.getByText(/^Terminiert · /)).toBeVisible();
  await page.locator('h1').getByRole('button').click({ trial: true });
});

test('on a phone a form covers the strip that was open before it', async ({ page }) => {
  await page.goto('/?map=timeline');
  await clock(page).click();
  await expect(strip(page)).toBeVisible();
  await press(page, 'Gedanke');
  await expect(page.getByLabel('Titel')).toBeFocused();
  await expect(strip(page)).toBeHidden();
  await page.goBack();
  await expect(strip(page)).toBeVisible();
});

test('on a page that stays open over night, new entries begin with the new day', async ({ page }) => {
  const setTime = async (time: string) => {
    await page.clock.setFixedTime(new Date(time));
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  };
  const [evening, morning] = ['2027-01-10T22:50', '2027-01-11T08:10'];
  await page.clock.setFixedTime(new Date(evening));
  await page.goto('/?map=timeline');
  const add = page.locator('[data-quick-kind="event"]');
  await expect(add).toBeVisible();
  await setTime(morning);
  await add.click();
  await expect(page.getByLabel('Zeitpunkt')).toHaveValue(morning);

  await setTime(evening);
  await page.goto('/?map=order');
  await press(page, 'Ebenen');
  await page.getByRole('button', { name: /^Listen/ }).click();
  await page.getByRole('button', { name: /^Kalender/ }).click();
  const calendar = page.getByRole('dialog', { name: 'Kalender' });
  await expect(calendar).toContainText('10. Januar 2027');
  await setTime(morning);
  await expect(calendar).toContainText('11. Januar 2027');
});
