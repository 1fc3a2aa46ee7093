import { expect, type Page, test } from '@playwright/test';
import { openExampleMap } from './steps.ts';

test.use({ hasTouch: true });

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().tap();

/** Adds a block by a word that people use for it. */
async function add(page: Page, word: string, block: string): Promise<void> {
  await press(page, 'Element hinzufügen');
  await page.getByRole('searchbox').fill(word);
  await page.locator('.vx-search-hits').getByRole('button', { name: block }).first().tap();
  await expect(page.getByRole('heading', { name: block })).toBeVisible();
}

async function connect(page: Page, from: string, output?: string): Promise<void> {
  const inputs = page.locator('.vx-mm-inputs');
  if ((await inputs.getAttribute('open')) === null) await inputs.locator('summary').tap();
  await inputs.getByLabel('Verbinden').first().selectOption(from);
  if (output) await inputs.getByLabel('Ausgang').selectOption(output);
  await press(page, 'Verbinden');
  await expect(inputs.locator('li').last()).toContainText(from);
}

test('price × amount with a discount from 100 € on is built from blocks, and right again after a change', async ({
  page,
}) => {
  const enter = (name: string, value: string) => page.getByLabel(name, { exact: true }).fill(value);
  const close = () => press(page, 'Schließen');
  const open = async (title: string) => page.locator(`.vx-mm-tile[title="${title}"]`).tap();
  const result = page.locator('.vx-function-controls');

  await openExampleMap(page);

  await add(page, 'Preis', 'Messen');
  await enter('Wert', '40');
  await close();
  await add(page, 'Menge', 'Messen');
  await enter('Wert', '3');
  await close();
  await add(page, 'Rechner', 'Berechnen');
  await enter('Formel', 'x × y');
  await connect(page, 'Messen');
  await connect(page, 'Messen 2');
  await close();
  await add(page, 'wenn', 'Verzweigen');
  await enter('Zielwert', '100');
  await connect(page, 'Berechnen');
  await close();
  await add(page, 'Rabatt', 'Berechnen');
  await enter('Formel', 'x × y');
  await enter('y', '0.9');
  await connect(page, 'Verzweigen', 'Ja');
  await close();
  await add(page, 'Zusammenführen', 'Zusammenführen');
  await connect(page, 'Berechnen 2');
  await connect(page, 'Verzweigen', 'Nein');
  await press(page, 'Ausführen');
  await expect(result).toContainText('108');
  await close();

  await open('Messen 2');
  await enter('Wert', '2');
  await close();
  await open('Zusammenführen');
  await expect(result).toContainText('Nicht mehr aktuell');
  await press(page, 'Ausführen');
  await expect(result).toContainText('80');
  await expect(result).not.toContainText('Nicht mehr aktuell');
});
