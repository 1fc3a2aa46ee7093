import { expect, type Locator, type Page, test } from '@playwright/test';
import { hostScript } from '../../platform/host-script.ts';
import { button } from '../steps.ts';

const map = (page: Page): Locator => page.locator('.vx-mainmap');
const panel = (page: Page): Locator => page.locator('.vx-inline-panel');
const cards = (page: Page): Locator => page.locator('[data-line-unit]');
const address = (page: Page): Locator => panel(page).getByRole('textbox', { name: 'Website / App / PDF' }).first();

async function openOwnMap(page: Page): Promise<void> {
  await page.goto('/?lang=de&map=order');
  await button(page, 'Ebenen').first().click();
  await button(page, 'Karte').click();
  await expect(map(page)).toHaveAttribute('data-plane', 'order');
}

async function openImport(page: Page): Promise<void> {
  await button(page, 'Element hinzufügen').click();
  await button(page, 'Website als Line vorbereiten').click();
}

test('in the app, a web page becomes an element with the parts that one keeps, and only once', async ({ page }) => {
  await page.addInitScript(await hostScript('android'));
  await openOwnMap(page);
  await openImport(page);
  await address(page).fill('https://stadtgarten.example/kompost');
  await button(page, 'Vorschau prüfen').click();
  await expect(panel(page).getByLabel('Name')).toHaveValue('Kompost in vier Schichten');
  const parts = panel(page).getByRole('button', { name: /^(IMAGE|VIDEO|PDF) · / });
  await expect(parts).toHaveCount(3);
  await parts.nth(1).click();
  await panel(page).getByLabel('Priorität').fill('Für den Balkon');
  await button(page, 'Übernehmen').click();
  await expect(cards(page)).toHaveCount(2);
  // What the person has written about the page stands below its picture.
  await cards(page).first().getByRole('button').click();
  await expect(cards(page).first()).toContainText('Für den Balkon');
  await page.keyboard.press('Escape');

  const tile = page.locator('[data-tile-key]', { hasText: 'Kompost in vier Schichten' });
  await expect(tile).toHaveCount(1);
  await openImport(page);
  await address(page).fill('https://www.stadtgarten.example/kompost?utm_source=x');
  await button(page, 'Vorschau prüfen').click();
  await button(page, 'Übernehmen').click();
  await expect(cards(page)).toHaveCount(2);
  await expect(tile).toHaveCount(1);
});

test('in a browser, the person helps with the page’s file, or adds many addresses at once', async ({ page }) => {
  await openOwnMap(page);
  await openImport(page);
  await address(page).fill('kein Link');
  await button(page, 'Vorschau prüfen').click();
  await expect(panel(page).getByRole('alert')).toContainText('https://…');
  await address(page).fill('https://backstube.example/brot');
  await button(page, 'Vorschau prüfen').click();
  await expect(panel(page).getByText('Die Quelle konnte nicht automatisch gelesen werden.')).toBeVisible();
  await expect(panel(page).getByLabel('Name')).toHaveValue('backstube.example');
  await panel(page).getByText('HTML', { exact: true }).click();
  const buffer = Buffer.from('<title>Roggenbrot &amp; Sauerteig</title><a href="/rezept.pdf">Rezept</a>');
  await panel(page).locator('input[type=file]').setInputFiles({ name: 'brot.html', mimeType: 'text/html', buffer });
  await expect(panel(page).getByLabel('Name')).toHaveValue('Roggenbrot & Sauerteig');
  await expect(button(page, 'PDF · Rezept')).toHaveAttribute('aria-pressed', 'true');

  await panel(page).getByText('Website als Line vorbereiten · 1–50').click();
  const lines = panel(page).locator('textarea').last();
  const add = panel(page).locator('.batch').getByRole('button', { name: 'Übernehmen' });
  await lines.fill('https://a.example\n'.repeat(51));
  await add.click();
  await expect(panel(page).getByRole('alert')).toContainText('höchstens 50');
  await lines.fill('https://a.example/x\nhttps://www.a.example/x/\nhttps://b.example');
  await add.click();
  await expect(panel(page)).toBeHidden();
  for (const name of ['a.example', 'b.example']) {
    await expect(page.locator('[data-tile-key]', { hasText: name })).toHaveCount(1);
  }
});

test('a web site of the catalogue says what it offers, and is kept with its articles', async ({ page }) => {
  await openOwnMap(page);
  await button(page, 'Sammeln').click();
  await button(page, 'Korvo Home').click();
  await page.getByRole('searchbox', { name: 'Elemente suchen' }).fill('Wikipedia');
  await expect(page.locator('[data-inline-search]')).toContainText('Wikipedia');
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  const card = page.locator('.vx-website-functional');
  await expect(card).toContainText('Auf einen Blick');
  await expect(card.getByRole('searchbox', { name: 'In Wikipedia suchen' })).toBeAttached();
  await button(page, 'Merken').click();
  await expect(page.getByText('In deiner Ordnung hinterlegt')).toBeVisible();
  await expect(button(page, 'Merken')).toBeDisabled();
  await page.keyboard.press('Escape');
  await page
    .locator('[data-inline-search]')
    .getByRole('button', { name: /^Wikipedia/ })
    .first()
    .click();
  await expect(page.locator('[data-vx-line]')).toContainText('Willkommen bei Wikipedia');
});

test('children try what animals do, and the pack can be kept and passed on', async ({ page }) => {
  await openOwnMap(page);
  await button(page, 'Sammeln').click();
  await button(page, 'Korvo Home').click();
  await button(page, 'Meine Elemente').click();
  await button(page, 'Tierwelt').click();
  await button(page, 'Ente').click();
  await button(page, 'Teich').click();
  await expect(page.locator('[data-reaction]')).toHaveAttribute('data-reaction', 'duck-swim');
  await expect(page.locator('[data-learning-pack] [role=status]')).toContainText('Schwimmfüßen');
  const download = page.waitForEvent('download');
  await button(page, 'Lernpaket herunterladen').click();
  const file = await (await download).path();
  await button(page, 'In Order hinzufügen').click();
  await expect(page.locator('[data-tile-key]', { hasText: 'Tierwelt' })).toBeVisible();

  await page.goto('/?lang=de&map=order');
  await page.locator('input[type=file]').first().setInputFiles(file);
  await expect(page.getByText('Geöffnet · Tierwelt · Korvo Lernpaket')).toBeVisible();
});
