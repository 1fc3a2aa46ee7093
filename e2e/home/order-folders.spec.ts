/*
 * Follows folders on the order table through making, filling, nesting and closing, with the steps
 * of a person: menus, a finger that drags tiles, and the back button. Dropping one tile on another
 * is how things get into a folder, and the folder then lies open. Which folders are open has to
 * survive a reload, so each test that reloads waits until the project is saved. Going back has to
 * close one layer at a time, even while the code of the table is still on its way.
 */
import { expect, type Page, test } from '@playwright/test';
import { fingerOn } from '../finger.ts';
import { pressBack } from '../press-back.ts';
import { button, isSaved, pickFiles, press } from '../steps.ts';

test.use({ hasTouch: true });

const paper = (name: string) => `src/testing/papers/${name}.pdf`;
/**
 * Tiles lie on the table itself, members in the folder that is open. The two don't overlap: with
 * two members in view, the table can still count one tile.
 */
const tiles = (page: Page) => page.locator('[data-order-position]');
const members = (page: Page) => page.locator('.k-unfold [data-order-tile]');
/**
 * Without exact, a name would also match entries that merely contain it.
 */
const choose = (page: Page, name: string) => page.getByRole('menuitem', { name, exact: true }).click();

async function makeFolder(page: Page, name: string) {
  await press(page, 'Optionen');
  await choose(page, 'Ordner');
  await page.getByLabel('Ordnername').fill(name);
  await press(page, 'Speichern');
  // The focus lands on the new tile once it is on the table. Waiting for it keeps the next folder
  // from being begun too early.
  await expect(tiles(page).filter({ hasText: name })).toBeFocused();
}

async function drop(page: Page, name: string, target: string) {
  const middleOf = async (title: string) => {
    const { x, y, width } = (await tiles(page).filter({ hasText: title }).boundingBox())!;
    // Half the width is used downwards, too, which aims at the upper square if a tile is taller
    // than wide. At y 200, a box of 100 by 130 gives 250 instead of 265.
    return { x: x + width / 2, y: y + width / 2 };
  };
  const finger = await fingerOn(page);
  // Both places are measured before the finger goes down, because tiles may shift during a drag.
  const [from, to] = [await middleOf(name), await middleOf(target)];
  await Promise.all([finger.press(from), finger.move(from, to)]);
  // Let go at once, it would be a flick, which turns the page.
  await page.waitForTimeout(250);
  await finger.letGo();
}

test('files are moved from the library onto the table, into a folder and out of it', async ({ page }) => {
  await page.goto('/?map=order');
  await press(page, 'Optionen');
  await choose(page, 'Dokumente');
  await pickFiles(button(page, 'Datei hochladen'), [paper('rechnung'), paper('invoice')]);
  await page.getByRole('button', { name: 'Auf den Tisch legen · Rechnung 2026-114' }).click();
  await press(page, 'Optionen');
  await choose(page, 'Dokumente');
  await page.getByRole('button', { name: 'Auf den Tisch legen · Invoice 88' }).click();
  await expect(tiles(page)).toHaveCount(2);

  await drop(page, 'Rechnung', 'Invoice');
  await expect(tiles(page)).toHaveText([/Ordner$/]);
  // Taps are ignored for a moment after a drop.
  await expect(async () => {
    await tiles(page).dblclick();
    // The short limit lets the double click be repeated after a second, instead of waiting out the
    // usual time on a tap that was ignored.
    await expect(members(page)).toHaveCount(2, { timeout: 1000 });
  }).toPass();
  // Taking one of the two out leaves a folder with a single member beside the freed tile. Undoing
  // it has to bring back both members while the folder stays open.
  await members(page).filter({ hasText: 'Invoice' }).click({ button: 'right' });
  await choose(page, 'Entkoppeln');
  await expect(members(page)).toHaveText(['Rechnung 2026-114']);
  await expect(tiles(page)).toHaveCount(2);
  await press(page, 'Rückgängig');
  await expect(members(page)).toHaveCount(2);
  await isSaved(page);
  await page.reload();
  await expect(members(page)).toHaveCount(2);
  await expect(tiles(page)).toHaveCount(1);
});

/** "Beet" lies in "Garten", and that in "Haus". */
async function openNestedFolder(page: Page) {
  // Each folder is put into its parent from the inside out: "Beet" into "Garten" first, then
  // "Garten" with its content into "Haus". The first drop leaves "Garten" open, so it is closed
  // before it can be dragged. At the end "Haus" has one member, which is why the double click
  // needs no name, and "Garten" is the folder in view.
  await page.goto('/?lang=de&map=order');
  for (const name of ['Haus', 'Garten', 'Beet']) await makeFolder(page, name);
  await drop(page, 'Beet', 'Garten');
  await expect(members(page)).toHaveText([/Beet$/]);
  await pressBack(page);
  await expect(members(page)).toHaveCount(0);
  await expect(tiles(page).filter({ hasText: 'Garten' })).toBeFocused();
  await drop(page, 'Garten', 'Haus');
  await members(page).dblclick();
  await expect(page.getByRole('heading', { name: 'Garten' })).toBeVisible();
  await isSaved(page);
}

const ORDER_TABLE = '**/assets/order-table-*.js';

for (const [way, stepBack] of [
  ['a step back', (page: Page) => page.evaluate(() => history.back())],
  ['the device’s back button', pressBack],
] as const) {
  test(`${way} closes one folder while the table is loading after a reload, and when it doesn’t arrive`, async ({
    page,
  }) => {
    await openNestedFolder(page);
    // The promise runs its function at once, so the real resolve has replaced this empty one
    // before anything can call it.
    let arrive = () => {};
    const arrival = new Promise<void>((resolve) => {
      arrive = resolve;
    });
    await page.route(ORDER_TABLE, (route) => arrival.then(() => route.continue()));
    // Waiting for the load event could last as long as the script is held back, and the test
    // releases it only further down.
    await page.reload({ waitUntil: 'commit' });
    await expect(page.locator('.korvo-functional .k-loading')).toBeAttached();
    await stepBack(page);
    arrive();
    // "Garten" was open before the reload, so "Haus" means that exactly one step was taken,
    // neither lost nor doubled.
    await expect(page.getByRole('heading', { name: 'Haus' })).toBeVisible();

    await page.unroute(ORDER_TABLE);
    // Now the table can't load at all. The step back is taken while only the alert is there, and
    // it counts once the table arrives: "Haus" is closed and lies on the table.
    await page.route(ORDER_TABLE, (route) => route.fulfill({ status: 404 }));
    await page.reload();
    await expect(page.getByRole('alert')).toBeVisible();
    await stepBack(page);
    await page.unroute(ORDER_TABLE);
    await press(page, 'Neu laden');
    await expect(tiles(page).filter({ hasText: 'Haus' })).toBeVisible();
    await expect(members(page)).toHaveCount(0);
  });
}

test('a nested folder is restored after a reload, and back closes one at a time', async ({ page }) => {
  await openNestedFolder(page);
  await page.reload();
  await members(page).filter({ hasText: 'Beet' }).click({ button: 'right' });
  await expect(page.getByRole('menu')).toBeVisible();

  // Four layers are open, and each press takes the uppermost: the menu, then "Garten", then
  // "Haus". The last check makes sure that the app is still there and that the focus is on the
  // folder one came from.
  await pressBack(page);
  await expect(page.getByRole('menu')).toHaveCount(0);
  await pressBack(page);
  await expect(page.getByRole('heading', { name: 'Haus' })).toBeVisible();
  await pressBack(page);
  await expect(members(page)).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Ebenen' })).toBeVisible();
  await expect(tiles(page).filter({ hasText: 'Haus' })).toBeFocused();
});
