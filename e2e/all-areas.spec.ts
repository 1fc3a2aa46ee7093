import { expect, type Locator, type Page, test } from '@playwright/test';
import { isOn } from './steps.ts';

test.use({ hasTouch: true });

const button = (place: Page | Locator, name: string | RegExp): Locator =>
  place.getByRole('button', { name, exact: true }).first();
const tap = (place: Page | Locator, name: string | RegExp) => button(place, name).tap();

/** The overview of the planes leads to each of them, and to what belongs to none. */
async function openPlane(page: Page, plane: 'atlas' | 'elements' | 'order'): Promise<void> {
  await tap(page, 'Ebenen');
  await page.locator(`[data-korvo-level-overview] [data-level="${plane}"]`).tap();
}

async function openPlace(page: Page, name: string): Promise<void> {
  await tap(page, 'Ebenen');
  await tap(page, name);
}

test('a new person reaches every area by touch, does something there and comes back', async ({ page }) => {
  test.slow();
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.message));
  await page.goto('/');

  await test.step('a book of the atlas', async () => {
    await tap(page, 'Elementkategorie');
    await tap(page, 'Stein und Weg');
    await tap(page, 'In Order öffnen · Stein und Weg');
    await isOn(page, 'work-table');
    await tap(page, 'Paket lesen');
    await expect(page.locator('.korvo-packet')).toBeVisible();
    await page.goBack();
  });

  await test.step('the legal map, and its page', async () => {
    await openPlane(page, 'atlas');
    await tap(page, 'Elementkategorie');
    await tap(page, 'Juvra');
    await tap(page, 'Zu Meine Elemente hinzufügen');
    await isOn(page, 'elements');
    await openPlane(page, 'order');
    await tap(page, 'Meine Ordnung');
    await tap(page.getByRole('navigation', { name: 'Ordnungen' }), 'Juvra');
    await tap(page, 'Verhältnis');
    await tap(page, 'Kaufverhältnis');
    await expect(button(page, 'Zu den Pflichten')).toBeVisible();
    await page.getByRole('link', { name: 'Line öffnen' }).tap();
    await expect(page).toHaveURL(/juvra-line/);
    await page.goBack();
    await expect(button(page, 'Angebot')).toBeVisible();
  });

  await test.step('the lines and the messenger, which live on the web site', async () => {
    for (const [plane, name] of [
      ['atlas', 'Öffentliche Lines'],
      ['elements', 'Gesammelte Lines'],
      ['order', 'Messenger'],
    ] as const) {
      await openPlane(page, plane);
      await tap(page, name);
      await expect(page.getByRole('link', { name })).toBeVisible();
    }
    await openPlane(page, 'elements');
    await tap(page, 'Meine Elemente');
  });

  await test.step('a work of one’s own', async () => {
    await tap(page, 'Neues Element');
    await tap(page, 'Erstellen');
    await page.getByLabel('Name').fill('Balkon');
    await tap(page, 'Zurück');
    await expect(page.locator('[data-korvo-editor]')).toHaveCount(0);
    await expect(button(page, /Balkon/)).toBeVisible();
  });

  await test.step('the reading desk', async () => {
    await openPlace(page, 'Lesetisch');
    await tap(page, 'Gedanke');
    await page.getByRole('dialog').getByRole('textbox').fill('Steine sammeln');
    await tap(page, 'Speichern');
    await expect(page.getByRole('region', { name: 'Lesetisch' }).getByText('Steine sammeln')).toBeVisible();
    await tap(page, 'Lesetisch');
  });

  await test.step('sources and order table', async () => {
    await openPlane(page, 'order');
    await tap(page, 'Meine Ordnung');
    await tap(page, 'Optionen');
    await page.getByRole('menuitem', { name: 'Quellen' }).tap();
    await page.getByPlaceholder('https://').fill('https://example.org/kompost');
    await tap(page, 'Quellenlink speichern');
    await expect(page.getByRole('button', { name: /^example.org/ })).toBeVisible();
    await tap(page, 'Zurück');
  });

  await test.step('time line and agenda', async () => {
    await openPlane(page, 'order');
    await tap(page, 'Termin');
    await page.getByLabel('Titel').fill('Ernte');
    await tap(page, 'Speichern');
    await openPlace(page, 'Agenda');
    await expect(button(page, /^Termin · Ernte/)).toBeVisible();
  });

  await test.step('the free canvas', async () => {
    await openPlace(page, 'Freie Fläche');
    await page.getByPlaceholder('Etwas festhalten').fill('Leiter');
    await page.keyboard.press('Enter');
    await expect(page.locator('[data-node-id][aria-label="Leiter"]')).toBeVisible();
    await tap(page, 'Kacheln');
  });

  await test.step('the main map, a line, a standard order and a tool', async () => {
    await openPlace(page, 'Karte');
    await tap(page, 'Planer');
    await expect(page.locator('[data-vx-line]')).toBeVisible();
    await tap(page, 'Schließen');
    await tap(page, 'Seiten gestalten');
    await tap(page, 'Aufgaben · Ordnen');
    await tap(page, 'Hinzufügen');
    await page.getByLabel('Titel').fill('Gießen');
    await tap(page, 'Speichern');
    await expect(page.locator('[data-standard-ref]', { hasText: 'Gießen' })).toBeVisible();
    await tap(page, 'Schließen');
    await tap(page, 'Sammeln');
    await tap(page, 'Werkstatt');
    await tap(page, /^Öffnen/);
    await page.locator('[data-public-id]', { hasText: 'Wasserstand berechnen' }).tap();
    await page.getByLabel('Zufluss').fill('200');
    await expect(page.getByText('100 Liter')).toBeVisible();
  });

  expect(errors).toEqual([]);
});
