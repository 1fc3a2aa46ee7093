import { expect, type Locator, type Page, test } from '@playwright/test';
import { fingersOn, middleOf, type Place } from './fingers.ts';

const FIXTURE = 'e2e/fixtures/wohnung.json';
/** Longer than a tile has to be held until it lifts. */
const HELD = 600;

test.use({ hasTouch: true });

const tile = (page: Page, name: string): Locator => page.locator(`.vx-mm-tile[title="${name}"]`);
const button = (page: Page, name: string): Locator => page.getByRole('button', { name, exact: true });

/** Touches on the map, with the press that lifts a tile. */
async function fingersOnMap(page: Page) {
  const fingers = await fingersOn(page);
  return {
    ...fingers,
    /** Holds a tile until it lifts. */
    async lift(wanted: Locator): Promise<Place> {
      const place = await middleOf(wanted);
      await fingers.send('touchStart', [place]);
      await page.waitForTimeout(HELD);
      await expect(page.locator('.vx-mainmap[data-placement-guide="true"]')).toBeVisible();
      return place;
    },
  };
}

async function openExample(page: Page): Promise<void> {
  await page.goto('/?lang=de&map=order');
  await expect(button(page, 'Ebenen').first()).toBeVisible();
  await page.locator('input[type=file]').first().setInputFiles(FIXTURE);
  await button(page, 'Meine Ordnung').last().click();
  await button(page, 'Wohnung').first().click({ button: 'right' });
  await page.getByRole('menuitem', { name: 'Als Karte öffnen' }).click();
  await expect(tile(page, 'Omas Stuhl')).toBeVisible();
}

test('a page turns after 64 pixels, not after 63', async ({ page }) => {
  await openExample(page);
  const fingers = await fingersOnMap(page);
  const pager = page.getByRole('navigation', { name: 'Ordnungen wechseln' });
  await expect(pager.getByRole('button').first()).toHaveAttribute('aria-current', 'page');
  await fingers.swipe([300, 700], [237, 700]);
  await expect(pager.getByRole('button').first()).toHaveAttribute('aria-current', 'page');
  await fingers.swipe([300, 700], [236, 700]);
  await expect(pager.getByRole('button').nth(1)).toHaveAttribute('aria-current', 'page');
});

test('a tile goes to a free cell, and into another frame that comes in at the edge', async ({ page }) => {
  await openExample(page);
  const fingers = await fingersOnMap(page);
  const target = page.locator('.vx-placement-target');
  const from = await fingers.lift(tile(page, 'Grundriss'));
  const taken = await middleOf(tile(page, 'Nebenkosten'));
  await fingers.move(from, taken);
  await expect(target).toHaveAttribute('data-action', 'Belegt');
  await fingers.send('touchEnd', []);
  await button(page, 'Auswahl aufheben').click();

  const start = await fingers.lift(tile(page, 'Omas Stuhl'));
  await fingers.move(start, [400, 500]);
  // Looked for in every frame, because the map goes on as long as the finger stays at the edge.
  await page.waitForFunction(() => {
    const wanted = document.querySelector('.vx-mm-tile[title="Terrassen"]')?.getBoundingClientRect();
    return wanted && wanted.right < innerWidth - 20;
  });
  await fingers.move([400, 500], [206, 450]);
  // The free place below "Terrassen" and beside "Leseliste".
  const [x] = await middleOf(tile(page, 'Terrassen'));
  const [, y] = await middleOf(tile(page, 'Leseliste'));
  await fingers.move([206, 450], [x, y]);
  await expect(target).toHaveAttribute('data-action', 'Hier ablegen');
  const frame = (await page.locator('.vx-mm-frame[data-active="true"]').getAttribute('data-frame-id'))!;
  await fingers.send('touchEnd', []);
  await expect(tile(page, 'Omas Stuhl')).toHaveAttribute('data-scope-id', frame);
  await expect(tile(page, 'Omas Stuhl')).toBeInViewport({ ratio: 0.99 });
  await button(page, 'Rückgängig').first().click();
  await expect(tile(page, 'Omas Stuhl')).not.toHaveAttribute('data-scope-id', frame);
});

test('two selected tiles become an order with a name, which a reload keeps', async ({ page }) => {
  await openExample(page);
  const fingers = await fingersOnMap(page);
  await fingers.lift(tile(page, 'Grundriss'));
  await fingers.send('touchEnd', []);
  await tile(page, 'Nebenkosten').tap();
  await button(page, 'Zu Order').tap();
  await button(page, 'Neue Ordnung').tap();
  await expect(page.locator('#korvo-frame-name')).toBeFocused();
  await page.keyboard.type('Papiere');
  await page.keyboard.press('Enter');
  const title = page.locator('.vx-order-frame-title', { hasText: 'Papiere' });
  await expect(title).toBeInViewport();
  await expect(page.getByText('Gesichert')).toBeAttached();
  await page.reload();
  await expect(title).toBeInViewport();
  await expect(tile(page, 'Grundriss')).toBeInViewport();
});

test('a removed tile comes back with Ctrl+Z', async ({ page }) => {
  await openExample(page);
  const fingers = await fingersOnMap(page);
  const from = await fingers.lift(tile(page, 'Grundriss'));
  await fingers.move(from, await middleOf(page.locator('[data-drop-target="remove"]')));
  await fingers.send('touchEnd', []);
  await expect(tile(page, 'Grundriss')).toBeHidden();
  await page.keyboard.press('Control+z');
  await expect(tile(page, 'Grundriss')).toBeVisible();
});

test('a card that is held in the open line takes its tile off the map', async ({ page }) => {
  await openExample(page);
  const fingers = await fingersOnMap(page);
  await tile(page, 'Omas Stuhl').tap();
  const from = await fingers.lift(page.locator('[data-line-unit="card0"]'));
  await fingers.move(from, await middleOf(page.locator('[data-drop-target="remove"]')));
  await fingers.send('touchEnd', []);
  await expect(page.locator('[data-vx-line]')).toBeHidden();
  await expect(tile(page, 'Omas Stuhl')).toBeHidden();
});

test('the tutorial waits for each move, and leaves nothing but its outcome', async ({ page }) => {
  await page.goto('/?lang=de&map=order');
  await button(page, 'Ebenen').first().click();
  await button(page, 'Karte').click();
  await button(page, 'Tutorial').click();
  const fingers = await fingersOnMap(page);
  const tutorial = page.locator('.vx-onboarding');
  const next = tutorial.getByRole('button', { name: /^Weiter/ });
  const goOn = async () => {
    await expect(next).toBeEnabled();
    await next.tap();
    await expect(next).toBeDisabled();
  };
  await expect(next).toBeDisabled();
  await fingers.swipe([300, 280], [150, 280]);
  await goOn();

  await fingers.lift(tutorial.locator('[data-vx-id="practice-note"]'));
  await fingers.send('touchEnd', []);
  await tutorial.getByRole('button', { name: 'Zu Order' }).tap();
  await goOn();

  await fingers.swipe([200, 300], [200, 150]);
  await goOn();

  for (const [type, apart] of [
    ['touchStart', 80],
    ['touchMove', 70],
    ['touchMove', 30],
  ] as const) {
    await fingers.send(type, [
      [206 - apart, 200],
      [206 + apart, 200],
    ]);
  }
  await fingers.send('touchEnd', []);
  await button(page, 'Fertig').tap();
  await expect(next).toBeEnabled();
  await next.tap();
  await tutorial.getByRole('button', { name: /^Zur Karte/ }).tap();
  await expect(tutorial).toBeHidden();
  await expect(tile(page, 'Planer')).toBeVisible();
});
