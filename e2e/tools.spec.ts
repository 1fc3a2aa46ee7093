import { expect, type Locator, type Page, test } from '@playwright/test';
import { button } from './steps.ts';

const tool = (page: Page): Locator => page.locator('[data-public-tool]');

async function openWorkshop(page: Page): Promise<void> {
  await page.goto('/?lang=de');
  await button(page, 'Ebenen').first().click();
  await button(page, 'Karte').click();
  await button(page, 'Sammeln').click();
  await button(page, 'Werkstatt').first().click();
  await page
    .getByRole('button', { name: /^Öffnen/ })
    .first()
    .click();
  await expect(page.locator('[data-public-id]').first()).toBeVisible();
}

test('a tool of the workshop keeps its result as an element, and its form for the next time', async ({ page }) => {
  await openWorkshop(page);
  const rows = page.locator('[data-public-id]');
  await rows.filter({ hasText: 'Wasserstand berechnen' }).click();
  await tool(page).getByLabel('Zufluss').fill('200');
  await expect(tool(page).getByText('100 Liter')).toBeVisible();
  await tool(page).getByRole('button', { name: 'Als Element speichern' }).click();
  await expect(tool(page).getByText(/^Gespeichert/)).toBeVisible();

  await page.keyboard.press('Escape');
  await expect(tool(page)).toBeHidden();
  await rows.filter({ hasText: 'Wasserstand berechnen' }).click();
  await expect(tool(page).getByLabel('Zufluss')).toHaveValue('200');
});

test('a meaning of the dictionary becomes part of a comparison', async ({ page }) => {
  await openWorkshop(page);
  await page.locator('[data-public-id]').filter({ hasText: 'Sprachvergleich' }).click();
  await tool(page).getByText('Deutsches Wörterbuch').click();
  await tool(page).getByLabel('Wort', { exact: true }).fill('häusern');
  await page.keyboard.press('Enter');
  await tool(page).locator('.rows button').first().click();
  await expect(tool(page).getByRole('heading', { name: /^Haus/ })).toBeVisible();
  await tool(page).getByRole('button', { name: 'Übernehmen' }).first().click();
  await expect(tool(page).getByText(/Ursprünglicher Eintrag · Korvo-Grundwortschatz/)).toBeVisible();
  await tool(page).getByRole('button', { name: 'Als Element speichern' }).click();
  await expect(tool(page).getByText(/^Gespeichert/)).toBeVisible();
});
