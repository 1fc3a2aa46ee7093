/*
 * Tries the ways to move about on an order table that is larger than the screen: mouse wheel,
 * dragging a tile to the edge, flicking and pinching, and printing as well. Each test fills the
 * table with folders first; ten of them are enough for a second page, five stay on one. Positions
 * are measured on the screen right before a gesture, since tiles move with the page. After it, the
 * checks ask which tiles are in view and on which page a tile is stored.
 */
import { expect, type Page, test } from '@playwright/test';
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { fingerOn } from '../finger.ts';
import { isOn, isSaved, press } from '../steps.ts';

const tiles = (page: Page) => page.locator('[data-order-position]');
/**
 * Matches part of the text and ignores case, so none of the folder names may contain another.
 * "Haus" beside "Hausboot" would find two tiles and fail.
 */
const tile = (page: Page, name: string) => tiles(page).filter({ hasText: name });

async function makeFolders(page: Page, names: readonly string[]) {
  for (const name of names) {
    await press(page, 'Optionen');
    await page.getByRole('menuitem', { name: 'Ordner', exact: true }).click();
    await page.getByLabel('Ordnername').fill(name);
    await press(page, 'Speichern');
    await expect(tile(page, name)).toBeFocused();
  }
}

const middleOf = async (page: Page, name: string) => {
  const { x, y, width } = (await tile(page, name).boundingBox())!;
  return { x: x + width / 2, y: y + width / 2 };
};

test('a tile held at the edge moves to the next pages, and stays there after a reload', async ({ page }) => {
  await page.goto('/?map=order');
  await makeFolders(page, ['Haus', 'Hof', 'Wald', 'Bach', 'Feld', 'Moor', 'Berg', 'Tal', 'See', 'Insel']);
  // Pages count from 0, so the tenth folder is on the second one.
  await expect(tile(page, 'Insel')).toHaveAttribute('data-page', '1');
  // Making the last folder may have left its page in view, so the table is put back to its
  // beginning before the wheel is tried.
  await page.locator('.order-table > .viewport').evaluate((viewport) => viewport.scrollTo(0, 0));
  // The wheel turns where the mouse is, so it has to be over the table first.
  await page.mouse.move(200, 300);
  await page.mouse.wheel(0, 500);
  await expect(tile(page, 'Insel')).toBeInViewport({ ratio: 1 });
  await page.mouse.wheel(0, -500);
  await expect(tile(page, 'Insel')).not.toBeInViewport();

  const { x, y } = await middleOf(page, 'Hof');
  await page.mouse.move(x, y);
  // The button stays down at x 405 until the page has turned under the tile. Moving back to 300
  // before letting go takes it away from the edge, and "Hof" is dropped on the page that is then
  // in view.
  await Promise.all([page.mouse.down(), page.mouse.move(405, 300, { steps: 5 })]);
  await expect(tile(page, 'Insel')).toBeInViewport({ ratio: 1 });
  await page.mouse.move(300, 310, { steps: 3 });
  await page.mouse.up();
  await expect(tile(page, 'Hof')).toHaveAttribute('data-page', '1');
  await isSaved(page);
  await page.reload();
  await expect(tile(page, 'Hof')).toHaveAttribute('data-page', '1');
  // "Haus" shows that only the dragged tile has changed its page.
  await expect(tile(page, 'Haus')).toHaveAttribute('data-page', '0');
});

test('a table with several pages is printed in Arabic, too', async ({ page }) => {
  await page.goto('/?map=order');
  await makeFolders(page, ['Haus', 'Hof', 'Wald', 'Bach', 'Feld', 'Moor', 'Berg', 'Tal', 'See', 'Insel']);
  await isSaved(page);
  await page.goto('/?map=order&lang=ar');
  await expect(tile(page, 'Haus')).toBeVisible();
  // pdf.js refuses a Node Buffer, so the bytes are copied into a plain Uint8Array. Its pages count
  // from 1.
  const sheet = await (await getDocument(new Uint8Array(await page.pdf())).promise).getPage(1);
  const { items } = await sheet.getTextContent();
  // The name has to be a piece of text of its own on the first sheet. A sheet that is blank or has
  // its letters torn apart would fail.
  expect(items).toContainEqual(expect.objectContaining({ str: 'Haus' }));
});

test.describe('by touch', () => {
  test.use({ hasTouch: true });

  test('a flick turns the page, also when it begins on a tile, and leaves the tile where it is', async ({ page }) => {
    await page.goto('/?map=order');
    await makeFolders(page, ['Haus', 'Hof', 'Wald', 'Bach', 'Feld', 'Moor', 'Berg', 'Tal', 'See', 'Insel']);
    const finger = await fingerOn(page);
    await expect(tile(page, 'Insel')).toBeInViewport({ ratio: 1 });
    const island = await middleOf(page, 'Insel');
    // To the right leads to the page before, to the left to the next. The 10 pixels downwards make
    // the flick a little slanted, as a real finger does.
    await finger.flick(island, { x: island.x + 180, y: island.y + 10 });
    await expect(tile(page, 'Wald')).toBeInViewport({ ratio: 1 });
    const wood = await middleOf(page, 'Wald');
    await finger.flick(wood, { x: wood.x - 250, y: wood.y + 10 });
    await expect(tile(page, 'Insel')).toBeInViewport({ ratio: 1 });
    // A flick taken for a drag could drop a tile on another and make a folder of both, which would
    // leave fewer than ten.
    await expect(tiles(page)).toHaveCount(10);
  });

  test('a pinch spreads the tiles, one finger scrolls, and at full size changes the plane', async ({ page }) => {
    await page.goto('/?map=order');
    await makeFolders(page, ['Haus', 'Hof', 'Wald', 'Bach', 'Feld']);
    const before = { house: await middleOf(page, 'Haus'), field: await middleOf(page, 'Feld') };
    const { x, y } = before.field;
    const finger = await fingerOn(page);
    // The fingers spread from 120 to 240 pixels, straight below "Feld". What lies on the line of
    // the pinch keeps its x, so "Feld" has to stay within half a pixel while "Haus" is pushed out
    // of view.
    await finger.pinch({ x, y: y + 120 }, 120, 240);
    await expect(tile(page, 'Haus')).not.toBeInViewport();
    await expect.poll(async () => (await tile(page, 'Feld').boundingBox())!.width).toBe(100);
    await expect.poll(async () => (await middleOf(page, 'Feld')).x).toBeCloseTo(x, 0);

    // While the tiles are spread, one finger only scrolls: "Haus" comes back and the view stays
    // "order". After the pinch from 320 to 80 has restored the old layout, a swipe upwards leads
    // to "elements" instead.
    await finger.swipe({ x: 200, y: 600 }, { x: 330, y: 750 });
    await expect(tile(page, 'Haus')).toBeInViewport();
    await isOn(page, 'order');
    await finger.pinch({ x, y: y + 150 }, 320, 80);
    await expect.poll(async () => (await middleOf(page, 'Haus')).x).toBeCloseTo(before.house.x, 0);
    await finger.swipe({ x: 200, y: 700 }, { x: 205, y: 500 });
    await isOn(page, 'elements');
  });
});
