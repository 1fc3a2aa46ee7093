import { expect, type Locator, type Page, test } from '@playwright/test';
import { dragMouse } from './drag-mouse.ts';
import { isSaved, openPlace, pickFiles } from './steps.ts';
import { withoutHomepage } from './stored-projects.ts';

test.beforeEach(({ context }) => withoutHomepage(context));

const button = (page: Page, name: string | RegExp): Locator => page.getByRole('button', { name, exact: true }).first();
const press = (page: Page, name: string | RegExp) => button(page, name).click();
const card = (page: Page, name: string): Locator => page.locator(`[data-node-id][aria-label="${name}"]`);

/** Opens the editor of an element in its line on the map. */
async function openMapEditor(page: Page, name: string): Promise<void> {
  await press(page, name);
  await press(page, 'RUV Editor');
}

test('an element has one name and one place in every view and in both tabs, until it is deleted', async ({
  page,
  context,
}) => {
  test.slow();
  await page.goto('/?map=order');
  await openPlace(page, 'Karte');
  await press(page, 'Element hinzufügen');
  await page.getByRole('button', { name: 'Beitrag' }).click();
  await page.getByLabel('Name').fill('Kompost');
  await press(page, 'Auf die Map legen');
  await expect(button(page, 'Kompost')).toBeVisible();
  await isSaved(page);

  // The other tab shows the page of the element all the time.
  const shelf = await context.newPage();
  const shown = shelf.locator('[data-personal-work-button]');
  await shelf.goto('/?map=elements');
  await press(shelf, 'Kompost');
  await expect(shown).toContainText('Kompost');

  await openMapEditor(page, 'Kompost');
  await page.getByRole('dialog').getByLabel('Name', { exact: true }).fill('Beet');
  await expect(shown).toContainText('Beet');

  await page.goto('/?map=elements');
  await openPlace(page, 'Freie Fläche');
  await press(page, 'Überspringen');
  await card(page, 'Meine Karte').press('Enter');
  await card(page, 'Beet').press('Enter');
  await page.getByLabel('Titel', { exact: true }).fill('Hochbeet');
  await expect(shown).toContainText('Hochbeet');

  await press(page, 'Kacheln');
  await openMapEditor(page, 'Hochbeet');
  await press(page, 'Verschieben');
  await page.getByRole('dialog').getByRole('button', { name: 'Me', exact: true }).click();
  await expect(button(page, 'Hochbeet')).toBeHidden();
  await isSaved(page);
  await shelf.reload();
  await expect(shown).toContainText('Hochbeet');

  await page.goto('/?map=order');
  await openPlace(page, 'Freie Fläche');
  await card(page, 'Hochbeet').press('Enter');
  await press(page, 'Entfernen');
  await expect(shelf.locator('[data-personal-overview]')).not.toContainText('Hochbeet');
  await press(page, 'Rückgängig');
  await expect(shelf.locator('[data-personal-overview]')).toContainText('Hochbeet');
});

test('a project goes on in another browser with its files, appointments and drawings', async ({
  page,
  browser,
}, testInfo) => {
  test.slow();
  await page.goto('/?map=upload-documents');
  await pickFiles(button(page, 'Dateien hochladen'), 'src/testing/papers/rechnung.pdf');
  await expect(button(page, /^Rechnung 2026-114/)).toBeVisible();
  await press(page, 'Ebenen');
  await page.locator('[data-level="order"]').click();
  await press(page, 'Termin');
  await page.getByLabel('Titel').fill('Ernte');
  await press(page, 'Speichern');
  await openPlace(page, 'Freie Fläche');
  await press(page, 'Überspringen');
  await page.locator('.vx-viewport').press('p');
  await dragMouse(page, { x: 30, y: 250 }, { x: 90, y: 280 });
  await expect(page.locator('[data-stroke-id]')).toHaveCount(1);
  await press(page, 'Korvo Ruv · Projekte');
  await press(page, 'Exportieren');
  const download = page.waitForEvent('download');
  await press(page, /^Ganzes Projekt/);
  const file = testInfo.outputPath('project.json');
  await (await download).saveAs(file);

  const context = await browser.newContext();
  await withoutHomepage(context);
  const other = await context.newPage();
  await other.goto('/');
  await openPlace(other, 'Projekte');
  await pickFiles(button(other, 'Importieren'), file);
  await expect(other.getByText(/^Geöffnet · /)).toBeVisible();
  await openPlace(other, 'Agenda');
  await expect(button(other, /^Termin · Ernte/)).toBeVisible();
  await openPlace(other, 'Freie Fläche');
  await expect(other.locator('[data-stroke-id]')).toHaveCount(1);
  await other.goto('/?map=upload-documents');
  await press(other, /^Rechnung 2026-114/);
  await expect(other.getByRole('img', { name: 'Seite 1' })).toBeVisible();
  await context.close();
});
