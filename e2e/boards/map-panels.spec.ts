import { expect, type Locator, type Page, test } from '@playwright/test';
import { button, isSaved, openExampleMap, pickFiles } from '../steps.ts';
import { walkTo } from '../walk-to.ts';

const FIXTURE = 'e2e/fixtures/wohnung.json';

const map = (page: Page): Locator => page.locator('.vx-mainmap');
const panel = (page: Page): Locator => page.locator('.vx-inline-panel');

async function openOwnMap(page: Page, example = false): Promise<void> {
  await page.goto('/?lang=de&map=order');
  if (example) {
    await page.locator('input[type=file]').first().setInputFiles(FIXTURE);
    await expect(page.getByText('Geöffnet · Wohnung')).toBeVisible();
  }
  await button(page, 'Ebenen').first().click();
  await button(page, 'Karte').click();
  await expect(map(page)).toHaveAttribute('data-plane', 'order');
}

test('a note made by hand lies on the map, and is still there after a reload', async ({ page, context }) => {
  await openOwnMap(page);
  await button(page, 'Element hinzufügen').click();
  await panel(page).getByRole('button', { name: 'Beitrag' }).click();
  await panel(page).getByLabel('Name').fill('Blumen gießen');
  await panel(page).getByLabel('Inhalt').fill('Die Dahlien zuerst.');
  await page.keyboard.press('Escape');
  await expect(button(page, 'Element hinzufügen')).toBeFocused();

  // Another window has a text of its own.
  const other = await context.newPage();
  await openOwnMap(other);
  await button(other, 'Element hinzufügen').click();
  await panel(other).getByRole('button', { name: 'Beitrag' }).click();
  await panel(other).getByLabel('Name').fill('Rasen mähen');

  // What was typed is still there, also after a reload.
  await page.reload();
  await button(page, 'Element hinzufügen').click();
  await panel(page).getByRole('button', { name: 'Beitrag' }).click();
  await expect(panel(page).getByLabel('Name')).toHaveValue('Blumen gießen');
  await other.close();
  await button(page, 'Auf die Map legen').click();

  await button(page, 'Blumen gießen').click();
  await expect(page.locator('[data-vx-line]')).toContainText('Die Dahlien zuerst.');
  await button(page, 'Leseansicht vergrößern').click();
  await expect(map(page)).toHaveAttribute('data-line-full', 'true');
  await isSaved(page);
  await page.reload();
  await expect(page.locator('[data-tile-key]', { hasText: 'Blumen gießen' })).toBeAttached();
});

test('a filter shows what it has found in the catalogue, until it is taken back', async ({ page }) => {
  await openOwnMap(page);
  await button(page, 'Weitere Werkzeuge').click();
  await button(page, 'Öffentliche Elemente filtern').click();
  await button(page, 'Wissen').click();
  await button(page, 'Anzeigen').click();
  await expect(button(page, 'AI')).toBeVisible();
  await expect(button(page, 'Projekte')).toHaveCount(0);

  const filter = button(page, 'Öffentliche Elemente filtern');
  await expect(filter).toHaveAttribute('aria-pressed', 'true');
  await filter.click();
  await button(page, 'Zurücksetzen').click();
  await button(page, 'Anzeigen').click();
  await expect(button(page, 'Projekte')).toBeVisible();
  await expect(filter).toBeFocused();
});

test('the search finds elements of other boards, opens their line in place and puts them into an order', async ({
  page,
}) => {
  await openOwnMap(page, true);
  await button(page, 'Sammeln').click();
  await button(page, 'Korvo Home').click();
  const field = page.getByRole('searchbox', { name: 'Elemente suchen' });
  await field.fill('ute schlussel');
  const hits = page.locator('[data-inline-search]');
  await expect(hits).toContainText('Schlüssel bei Ute');
  await button(page, 'Zur Ordnung hinzufügen: Schlüssel bei Ute').click();
  await expect(page.getByRole('dialog', { name: 'Ordnung wählen' })).toBeVisible();
  await page.keyboard.press('Escape');

  await field.focus();
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await expect(page.locator('[data-vx-line]')).toHaveAccessibleName(/Schlüssel bei Ute/);
  await button(page, 'Suche').click();
  await expect(field).toHaveValue('ute schlussel');
  await field.press('ArrowDown');
  await page.keyboard.press('Enter');
  await expect(page.locator('[data-vx-line]')).toBeVisible();
  await page.goBack();
  await expect(map(page)).toHaveAttribute('data-reel', 'false');
  await expect(map(page)).toBeVisible();
});

test('the search finds words of the dictionary at once, and on the map also the lists by their names', async ({
  page,
}) => {
  await openOwnMap(page);
  await button(page, 'Weitere Werkzeuge').click();
  await page.getByRole('button', { name: /^Ruv · Dictra/ }).click();
  await expect(page.getByLabel('Wort, Funktion oder Medium')).toBeFocused();
  await page.keyboard.type('Baum');
  await button(page, 'Dictra · Baum').click();
  await expect(page.locator('[data-vx-line] :focus')).toBeVisible();
  await page.keyboard.press('Escape');

  await button(page, 'Suche öffnen').click();
  // The word has become an element.
  await expect(page.getByRole('searchbox')).toHaveValue('');
  await page.getByRole('searchbox').fill('finances');
  await page.getByRole('button', { name: /^Finanzen/ }).click();
  await expect(
    page.getByRole('region', { name: /^Finanzen/ }).getByRole('heading', { name: 'Finanzen' }),
  ).toBeVisible();
});

test('what is written about a word is kept, wherever it is typed, and finds the word by its new name', async ({
  page,
}) => {
  await openOwnMap(page);
  await button(page, 'Weitere Werkzeuge').click();
  await page.getByRole('button', { name: /^Ruv · Dictra/ }).click();
  await page.getByLabel('Wort, Funktion oder Medium').fill('Baum');
  await button(page, 'Dictra · Baum').click();
  await button(page, 'Leseansicht vergrößern · Baum').first().click();
  const ownWords = page.getByLabel('In eigenen Worten');
  await ownWords.fill('Die Linde vor dem Haus');
  await ownWords.blur();
  await isSaved(page);

  const found = page.getByRole('region', { name: 'In deinem Projekt' }).getByRole('button');
  await page.goto('/?map=search&q=Linde');
  await found.filter({ hasText: 'Baum' }).click();
  await button(page, 'Bearbeiten').click();
  await expect(ownWords).toHaveValue('Die Linde vor dem Haus');
  await ownWords.fill('Eine Eiche');
  await page.getByLabel('Titel').fill('Unser Hausbaum');
  await button(page, 'Speichern').click();
  await isSaved(page);

  await page.goto('/?map=search&q=Eiche');
  await expect(found).toHaveText(/Unser Hausbaum/);
  await page.goto('/?map=search&q=Linde');
  await expect(page.getByRole('searchbox')).toHaveValue('Linde');
  await expect(found).toHaveCount(0);
});

test('every item of the menu page opens something, and closing it leads back to the menu', async ({ page }) => {
  await openOwnMap(page);
  await button(page, 'Sammeln').click();
  await button(page, 'Korvo Home').click();
  await button(page, 'Meine Elemente').click();
  const items = await page.locator('.vx-home-menu-item').all();
  const names = await Promise.all(items.map(async (item) => (await item.getAttribute('aria-label'))!));
  expect(names).toContain('Dictra');
  // The first one starts the tutorial.
  for (const name of names.slice(1)) {
    await button(page, name).click();
    await expect(page.locator('[data-vx-line]')).toContainText(/\S/);
    await page.keyboard.press('Escape');
    await expect(map(page)).toHaveAttribute('data-search-home', 'true');
    await expect(map(page)).toHaveAttribute('data-home-page', 'menu');
  }
});

test('the open element is edited beside its line, and its deletion can be undone', async ({ page }) => {
  await openExampleMap(page);
  // The dock has a button of the same name.
  await map(page).getByRole('button', { name: 'Omas Stuhl', exact: true }).click();
  await button(page, 'RUV Editor').click();

  const link = panel(page).getByLabel('Website / App / PDF');
  await link.fill('https://holz.example/');
  await link.press('Enter');
  await link.fill('keine Adresse');
  await link.press('Tab');
  await expect(link).toHaveValue('https://holz.example/');

  await button(page, 'Element löschen').click();
  await expect(page.getByText('Entfernt · Omas Stuhl')).toBeVisible();
  await expect(button(page, 'Omas Stuhl')).toBeHidden();
  await button(page, 'Rückgängig').last().click();
  await expect(button(page, 'Omas Stuhl')).toBeVisible();
});

test('the profile shows its name and the chosen photos, and is shared as a file that opens', async ({ page }) => {
  await openOwnMap(page);
  await button(page, 'Sammeln').click();
  await button(page, 'Profil').click();
  await button(page, 'Inhalte ansehen').click();
  await pickFiles(button(page, 'Bild'), 'public/plexa/korvo-ruv-icon.png');
  await expect(page.locator('[data-vx-line]')).toHaveAccessibleName(/korvo-ruv-icon/);
  await page.keyboard.press('Escape');

  await button(page, 'Weitere Werkzeuge').click();
  await button(page, 'Me').click();
  await panel(page).getByLabel('Name').fill('Jonas');
  const photo = panel(page).getByRole('button', { name: /^Auf dem Profil zeigen/ });
  await photo.click();
  await expect(photo).toHaveAttribute('aria-pressed', 'false');
  await photo.click();
  await page.keyboard.press('Escape');

  await button(page, 'Profil').click();
  await expect(page.locator('[data-line-unit]')).toHaveCount(3);
  await expect(page.locator('[data-vx-line]')).toContainText('Jonas');
  const download = page.waitForEvent('download');
  await button(page, 'Profil weitergeben').click();
  const file = await (await download).path();
  await page.goto('/?lang=de&map=order');
  await page.locator('input[type=file]').first().setInputFiles(file);
  await expect(page.getByText('Geöffnet · Jonas')).toBeVisible();
});

test('with the keyboard alone, one reaches the tools, makes a note and hides a category', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  const press = (key: string) => page.keyboard.press(key);
  await page.goto('/?lang=de&map=order');
  await walkTo(page, /^Ebenen$/);
  await walkTo(page, /^Karte$/);
  await expect(map(page)).toBeFocused();
  await walkTo(page, 'Element hinzufügen');
  // The map moves aside.
  await expect.poll(async () => (await map(page).boundingBox())!.x).toBeGreaterThan(472);
  await walkTo(page, /^Beitrag/);
  await expect(page.getByLabel('Name')).toBeFocused();
  await page.keyboard.type('Kompost');
  await walkTo(page, 'Auf die Map legen');
  await expect(button(page, 'Kompost')).toBeFocused();

  await walkTo(page, 'Seiten gestalten');
  await walkTo(page, /^Kategorie anzeigen/);
  await expect(page.locator('.vx-category-strip .name').first()).toBeFocused();
  await press('Escape');
  await expect(button(page, 'Seiten gestalten')).toBeFocused();

  // Two selected tiles become an order, and one step back takes that back.
  await page.getByRole('button', { name: 'Kompost', exact: true }).first().focus();
  await press('Space');
  await walkTo(page, 'Entfernen');
  await expect(button(page, 'Kompost')).toBeHidden();
  await press('Control+z');
  await expect(button(page, 'Kompost')).toBeVisible();
});
