import { expect, type Locator, type Page, test } from '@playwright/test';
import { photos } from '../photos.ts';
import { button, openExampleMap } from '../steps.ts';
import { walkTo } from '../walk-to.ts';

const map = (page: Page): Locator => page.locator('.vx-mainmap');

async function openDoor(page: Page): Promise<void> {
  await button(page, 'Ebenen').first().click();
  await button(page, 'Karte').click();
  await expect(map(page)).toHaveAttribute('data-plane', 'order');
}

test('the button "Karte" opens the person’s own map, and Home returns to the page', async ({ page }) => {
  await page.goto('/?lang=de&map=order');
  const workspace = page.locator('[data-workspace-page="order"]');
  await expect(workspace).toBeVisible();
  await openDoor(page);
  for (const name of ['Planer', 'Ordner', 'Gestalten']) await expect(button(page, name)).toBeVisible();
  await button(page, 'Home').click();
  await expect(workspace).toBeVisible();
  await openDoor(page);
  const first = await map(page).getAttribute('data-docked-order');
  await page.reload();
  await expect(map(page)).toHaveAttribute('data-docked-order', first!);

  await button(page, 'Sammeln').click();
  await expect(map(page)).toHaveAttribute('data-plane', 'elements');
  await expect(button(page, 'Werkstatt')).toBeVisible();
  await button(page, 'Korvo Home').click();
  await expect(map(page)).toHaveAttribute('data-search-home', 'true');
  await button(page, 'Ordnen').click();
  await expect(button(page, 'Planer')).toBeVisible();

  await button(page, 'Sammeln').click();
  await button(page, 'Korvo Home').click();
  await button(page, 'Home').click();
  await expect(workspace).toBeVisible();
});

test('an element with a board opens as a map, and every way back closes it', async ({ page }) => {
  await openExampleMap(page);
  await button(page, 'Omas Stuhl').click();
  await expect(map(page)).toHaveAttribute('data-reel', 'true');
  await expect(map(page)).toHaveAttribute('data-line-progress', '0.500');
  await page.keyboard.press('Escape');
  await expect(map(page)).toHaveAttribute('data-reel', 'false');
  await expect(button(page, 'Omas Stuhl')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(map(page)).toBeHidden();
});

test('a right click selects a tile as a hold does, and what is removed is named and comes back', async ({ page }) => {
  await openExampleMap(page);
  const chair = button(page, 'Omas Stuhl');
  await chair.click({ button: 'right' });
  await expect(chair).toHaveAttribute('data-selected', 'true');
  await button(page, 'Entfernen').click();
  await expect(chair).toBeHidden();
  await expect(page.getByText('Entfernt · Omas Stuhl')).toBeVisible();
  await button(page, 'Rückgängig').last().click();
  await expect(chair).toBeVisible();
});

test('a step back never leads into what one has just left', async ({ page }) => {
  await openExampleMap(page);
  const up = button(page, 'Zurück · Übergeordnete Ordnung');
  await button(page, 'Ordnung öffnen · Lesen').press('Enter');
  await expect(map(page)).toHaveAttribute('aria-label', /Lesen$/);
  // A card that was opened and closed inside leaves an entry of its own.
  await page.locator('[data-tile-key]').last().click();
  await button(page, 'Schließen').click();
  await expect(map(page)).toHaveAttribute('data-reel', 'false');
  await up.click();
  await expect(map(page)).toHaveAttribute('aria-label', /Wohnung$/);

  await button(page, 'Omas Stuhl').click();
  await button(page, 'Schließen').click();
  await expect(map(page)).toHaveAttribute('data-reel', 'false');
  await page.goBack();
  await expect(map(page)).toBeHidden();

  await openDoor(page);
  await button(page, 'Home').click();
  await expect(map(page)).toBeHidden();
  await button(page, 'Order Home').click();
  await page.goBack();
  await expect(page.locator('[data-workspace-page="order"]')).toBeVisible();
  await expect(map(page)).toBeHidden();
});

test('a wide window shows the tiles of the next frame, and the Tab key turns to its page', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await openExampleMap(page);
  await expect(button(page, 'Terrassen')).toBeInViewport();
  await button(page, 'Terrassen').focus();
  await page.keyboard.press('Tab');
  await expect(button(page, 'Wachsen')).toBeFocused();
  await expect(button(page, 'Wachsen')).toBeInViewport({ ratio: 1 });

  await page.keyboard.press('Space');
  await expect(button(page, 'Auswahl aufheben')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(button(page, 'Auswahl aufheben')).toBeHidden();
  await expect(button(page, 'Wachsen')).toBeFocused();
});

test('with the keyboard alone, notes and photos are added, moved and taken back', async ({ page }) => {
  test.slow();
  await page.setViewportSize({ width: 1280, height: 800 });
  const press = (key: string) => page.keyboard.press(key);
  const tile = (name: string) => page.locator(`.vx-mm-tile[title="${name}"]`);
  const cells = () =>
    page
      .locator('.vx-mm-tile')
      .evaluateAll((tiles) =>
        Object.fromEntries(tiles.map((found) => [(found as HTMLElement).title, found.getAttribute('style')])),
      );
  const startAdding = () => walkTo(page, /^Element hinzufügen$/);

  await page.goto('/?lang=de&map=order');
  await walkTo(page, /^Ebenen$/);
  await walkTo(page, /^Karte$/);
  await expect(map(page)).toBeFocused();
  for (const name of ['Erste', 'Zweite']) {
    await startAdding();
    await walkTo(page, /^Beitrag/);
    await expect(page.getByLabel('Name')).toBeFocused();
    await page.keyboard.type(name);
    await press('Enter');
    await expect(tile(name)).toBeFocused();
  }

  await startAdding();
  const chooser = page.waitForEvent('filechooser');
  await walkTo(page, /^Bild$/);
  await (await chooser).setFiles(photos('Fluss.png', 'Wald.png'));
  await expect(page.locator('[data-vx-line] :focus')).toBeVisible();
  await press('Escape');
  await expect(tile('Fluss')).toBeFocused();

  const before = await cells();
  await press('Shift+ArrowUp');
  await expect.poll(async () => (await cells()).Fluss).not.toBe(before.Fluss);
  await expect(tile('Fluss')).toBeFocused();
  const { Fluss: _, ...others } = before;
  expect(await cells()).toMatchObject(others);
  await press('Control+z');
  await expect.poll(cells).toEqual(before);
});

test('the panel of the time takes the focus from the map, and gives it back', async ({ page }) => {
  await page.goto('/?lang=de&map=order');
  await openDoor(page);
  const handle = page.getByRole('separator', { name: 'Zeit' });
  await handle.focus();
  await page.keyboard.press('Enter');
  await expect(button(page, 'Schließen')).toBeFocused();
  await page.keyboard.press('Shift+Tab');
  await expect(map(page).locator('.vx-mm-surface :focus, .vx-mm-headings :focus')).toHaveCount(0);
  await page.keyboard.press('Escape');
  await expect(handle).toBeFocused();
});

test('a note from the canvas of an inner board is written there, and is a tile of its map', async ({ page }) => {
  await openExampleMap(page);
  await button(page, 'Weitere Werkzeuge').click();
  await button(page, 'Freie Fläche').click();
  await page.getByLabel('Etwas festhalten').fill('Zähler ablesen');
  await page.keyboard.press('Enter');
  await expect(page.locator('[data-node-id][aria-label="Zähler ablesen"]')).toBeVisible();
  await button(page, 'Kacheln').click();
  await expect(map(page).getByRole('button', { name: 'Zähler ablesen' })).toBeAttached();
});

test('a tile stays where one window has moved it when a second one moves another tile', async ({ page, context }) => {
  const second = await context.newPage();
  const tile = (window: Page, name: string) => map(window).locator(`.vx-mm-tile[title="${name}"]`);
  for (const window of [page, second]) {
    await window.goto('/?lang=de&map=order');
    await openDoor(window);
    await button(window, 'Sammeln').click();
    await expect(tile(window, 'Apps')).toBeVisible();
  }
  const placeOf = async (window: Page, name: string) => (await tile(window, name).getAttribute('style'))!;
  const former = await placeOf(second, 'Websites');
  await tile(page, 'Websites').press('Shift+ArrowDown');
  await expect(tile(second, 'Websites')).not.toHaveAttribute('style', former);
  const moved = await placeOf(second, 'Websites');
  await tile(second, 'Apps').press('Shift+ArrowDown');
  await expect(tile(page, 'Apps')).toHaveAttribute('style', await placeOf(second, 'Apps'));
  await expect(tile(page, 'Websites')).toHaveAttribute('style', moved);
});
