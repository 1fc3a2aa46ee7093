import { expect, type Locator, type Page, test } from '@playwright/test';
import { luminance } from '../../src/base/colours.ts';
import { fingerOn, middleOf, type Place, pauseAfterTap } from '../finger.ts';
import { photos } from '../photos.ts';
import { button, openExampleMap } from '../steps.ts';

/** Longer than a tile has to be held until it lifts. */
const HELD = 600;

test.use({ hasTouch: true });

const tile = (page: Page, name: string): Locator => page.locator(`.vx-mm-tile[title="${name}"]`);

/** Touches on the map, with the press that lifts a tile. */
async function fingerOnMap(page: Page) {
  const finger = await fingerOn(page);
  return {
    ...finger,
    /** Holds a tile until it lifts. */
    async lift(wanted: Locator): Promise<Place> {
      const place = await middleOf(wanted);
      await finger.press(place);
      await page.waitForTimeout(HELD);
      await expect(page.locator('.vx-mainmap[data-placement-guide="true"]')).toBeVisible();
      return place;
    },
  };
}

/** Waits until no page of the map is turning. */
async function untilStill(page: Page): Promise<void> {
  const places = () =>
    page
      .locator('.vx-mm-tile')
      .evaluateAll((tiles) => tiles.map((found) => JSON.stringify(found.getBoundingClientRect())).join());
  await expect(async () => {
    const before = await places();
    await page.waitForTimeout(200);
    expect(await places()).toBe(before);
  }).toPass();
}

async function openExample(page: Page): Promise<void> {
  await openExampleMap(page);
  await expect(tile(page, 'Omas Stuhl')).toBeVisible();
}

test('a page turns after 64 pixels, not after 63', async ({ page }) => {
  await openExample(page);
  const finger = await fingerOnMap(page);
  const pager = page.getByRole('navigation', { name: 'Ordnungen wechseln' });
  await expect(pager.getByRole('button').first()).toHaveAttribute('aria-current', 'page');
  await finger.swipe({ x: 300, y: 700 }, { x: 237, y: 700 });
  await expect(pager.getByRole('button').first()).toHaveAttribute('aria-current', 'page');
  await finger.swipe({ x: 300, y: 700 }, { x: 236, y: 700 });
  await expect(pager.getByRole('button').nth(1)).toHaveAttribute('aria-current', 'page');
});

test('a tile goes to a free cell, and into another frame that comes in at the edge', async ({ page }) => {
  await openExample(page);
  const finger = await fingerOnMap(page);
  const target = page.locator('.vx-placement-target');
  const from = await finger.lift(tile(page, 'Grundriss'));
  const taken = await middleOf(tile(page, 'Nebenkosten'));
  await finger.move(from, taken);
  await expect(target).toHaveAttribute('data-action', 'Belegt');
  await finger.letGo();
  await button(page, 'Auswahl aufheben').click();

  const start = await finger.lift(tile(page, 'Omas Stuhl'));
  await finger.move(start, { x: 400, y: 500 });
  // Looked for in every frame, because the map goes on as long as the finger stays at the edge.
  await page.waitForFunction(() => {
    const wanted = document.querySelector('.vx-mm-tile[title="Terrassen"]')?.getBoundingClientRect();
    return wanted && wanted.right < innerWidth - 20;
  });
  await finger.move({ x: 400, y: 500 }, { x: 206, y: 450 });
  // The free place below "Terrassen" and beside "Leseliste".
  const { x } = await middleOf(tile(page, 'Terrassen'));
  const { y } = await middleOf(tile(page, 'Leseliste'));
  await finger.move({ x: 206, y: 450 }, { x, y });
  await expect(target).toHaveAttribute('data-action', 'Hier ablegen');
  const frame = (await page.locator('.vx-mm-frame[data-active="true"]').getAttribute('data-frame-id'))!;
  await finger.letGo();
  await expect(tile(page, 'Omas Stuhl')).toHaveAttribute('data-scope-id', frame);
  await expect(tile(page, 'Omas Stuhl')).toBeInViewport({ ratio: 0.99 });
  await button(page, 'Rückgängig').first().click();
  await expect(tile(page, 'Omas Stuhl')).not.toHaveAttribute('data-scope-id', frame);
});

test('two selected tiles become an order with a name, which a reload keeps', async ({ page }) => {
  await openExample(page);
  const finger = await fingerOnMap(page);
  await finger.lift(tile(page, 'Grundriss'));
  await finger.letGo();
  await tile(page, 'Nebenkosten').tap();
  await button(page, 'Zu Order').tap();
  await button(page, 'Neue Ordnung').tap();
  await expect(page.locator('#korvo-frame-name')).toBeFocused();
  await page.keyboard.type('Papiere');
  await page.keyboard.press('Enter');
  const title = page.locator('.vx-order-frame-title', { hasText: 'Papiere' });
  await expect(title).toBeInViewport();
  await expect(page.getByText('Gespeichert', { exact: true })).toBeAttached();
  await page.reload();
  await expect(title).toBeInViewport();
  await expect(tile(page, 'Grundriss')).toBeInViewport();
});

test('a removed tile comes back with Ctrl+Z', async ({ page }) => {
  await openExample(page);
  const finger = await fingerOnMap(page);
  const from = await finger.lift(tile(page, 'Grundriss'));
  await finger.move(from, await middleOf(page.locator('[data-drop-target="remove"]')));
  await finger.letGo();
  await expect(tile(page, 'Grundriss')).toBeHidden();
  await page.keyboard.press('Control+z');
  await expect(tile(page, 'Grundriss')).toBeVisible();
});

test('before an order is removed, one says what becomes of the notes in it', async ({ page }) => {
  await openExample(page);
  const finger = await fingerOnMap(page);
  const remove = async () => {
    const from = await finger.lift(tile(page, 'Wandfarbe'));
    await finger.move(from, await middleOf(page.locator('[data-drop-target="remove"]')));
    await finger.letGo();
  };
  const question = page.getByRole('dialog', { name: 'Was soll mit dem Inhalt geschehen?' });
  await remove();
  await finger.tap(question.getByRole('button', { name: 'Behalten' }));
  await expect(tile(page, 'Wandfarbe')).toBeHidden();
  await expect(tile(page, 'Schlafzimmer')).toBeInViewport();
  await finger.tap(button(page, 'Rückgängig').first());
  await remove();
  await finger.tap(question.getByRole('button', { name: 'Entfernen' }));
  await expect(tile(page, 'Wandfarbe')).toBeHidden();
  await expect(tile(page, 'Schlafzimmer')).toBeHidden();
});

test('a card that is held in the open line takes its tile off the map', async ({ page }) => {
  await openExample(page);
  const finger = await fingerOnMap(page);
  await tile(page, 'Omas Stuhl').tap();
  const from = await finger.lift(page.locator('[data-line-unit="card0"]'));
  await finger.move(from, await middleOf(page.locator('[data-drop-target="remove"]')));
  await finger.letGo();
  await expect(page.locator('[data-vx-line]')).toBeHidden();
  await expect(tile(page, 'Omas Stuhl')).toBeHidden();
});

test('the tutorial waits for each move, and leaves nothing but its outcome', async ({ page }) => {
  await page.goto('/?lang=de&map=order');
  await button(page, 'Ebenen').first().click();
  await button(page, 'Karte').click();
  await button(page, 'Tutorial').click();
  const finger = await fingerOnMap(page);
  const tutorial = page.locator('.vx-onboarding');
  const next = tutorial.getByRole('button', { name: /^Weiter/ });
  const goOn = async () => {
    await expect(next).toBeEnabled();
    await next.tap();
    await expect(next).toBeDisabled();
  };
  await expect(next).toBeDisabled();
  await finger.swipe({ x: 300, y: 280 }, { x: 150, y: 280 });
  await goOn();

  await finger.lift(tutorial.locator('[data-vx-id="practice-note"]'));
  await finger.letGo();
  await tutorial.getByRole('button', { name: 'Zu Order' }).tap();
  await goOn();

  await finger.swipe({ x: 200, y: 300 }, { x: 200, y: 150 });
  await goOn();

  await finger.pinch({ x: 206, y: 200 }, 160, 60);
  await button(page, 'Fertig').tap();
  await expect(next).toBeEnabled();
  await next.tap();
  await pauseAfterTap(page);
  await tutorial.getByRole('button', { name: /^Zur Karte/ }).tap();
  await expect(tutorial).toBeHidden();
  await expect(tile(page, 'Planer')).toBeVisible();
});

test('nine notes and three photos are added, turned to, moved and taken back; the other tiles stay', async ({
  page,
}) => {
  test.slow();
  // Too small for all of them: there are pages to turn.
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto('/?lang=de&map=order');
  const finger = await fingerOnMap(page);
  await finger.tap(button(page, 'Ebenen').first());
  await finger.tap(button(page, 'Karte'));
  await pauseAfterTap(page);
  const map = page.locator('.vx-mainmap');
  const startAdding = () => finger.tap(button(page, 'Element hinzufügen'));
  /** The cell of each tile, whatever the camera shows. */
  const cells = () =>
    page
      .locator('.vx-mm-tile')
      .evaluateAll((tiles) =>
        Object.fromEntries(tiles.map((found) => [(found as HTMLElement).title, found.getAttribute('style')])),
      );

  /** The names of the tiles that are whole between the bars. */
  const inSight = () =>
    page.locator('.vx-mm-tile').evaluateAll((tiles) =>
      tiles.flatMap((found) => {
        const { left, right, top, bottom } = found.getBoundingClientRect();
        const isWhole = left >= 0 && right <= innerWidth && top >= 90 && bottom <= innerHeight - 120;
        return isWhole ? (found as HTMLElement).title : [];
      }),
    );

  let before = await cells();
  for (let count = 1; count <= 9; count += 1) {
    await startAdding();
    await finger.tap(page.getByRole('button', { name: /^Beitrag/ }));
    await page.getByLabel('Name').fill(`Notiz ${count}`);
    await finger.tap(button(page, 'Auf die Map legen'));
    await expect(tile(page, `Notiz ${count}`)).toBeInViewport();
    const after = await cells();
    expect(after).toMatchObject(before);
    before = after;
  }

  await startAdding();
  const chooser = page.waitForEvent('filechooser');
  await finger.tap(button(page, 'Bild'));
  const pictures = ['Fluss', 'Wald', 'Berg'];
  await (await chooser).setFiles(photos(...pictures.map((name) => `${name}.png`)));
  await expect(map).toHaveAttribute('data-reel', 'true');
  await finger.tap(button(page, 'Zurück · Line schließen'));
  await expect(map).toHaveAttribute('data-reel', 'false');

  const pages = page.getByRole('navigation', { name: 'Ordnungen wechseln' }).getByRole('button');
  await expect(pages.nth(1)).toBeVisible();
  const seen = new Set<string>();
  await expect(pages.first()).toBeVisible();
  for (const turned of await pages.all()) {
    await finger.tap(turned);
    await expect(turned).toHaveAttribute('aria-current', 'page');
    await untilStill(page);
    for (const name of await inSight()) seen.add(name);
  }
  expect([...seen]).toEqual(expect.arrayContaining([...Object.keys(before), ...pictures]));

  await finger.tap(pages.first());
  const placed = await cells();
  const from = await finger.lift(tile(page, 'Notiz 1'));
  const free = page.locator('.vx-placement-slot').first();
  await finger.move(from, await middleOf(free));
  await finger.letGo();
  await expect.poll(async () => (await cells())['Notiz 1']).not.toBe(placed['Notiz 1']);
  const { 'Notiz 1': _, ...others } = placed;
  expect(await cells()).toMatchObject(others);
  await finger.tap(button(page, 'Rückgängig').first());
  await expect.poll(cells).toMatchObject(placed);
  await expect(map).toHaveAttribute('data-reel', 'false');
});

/** The text of an element and its ground, as "#rrggbb". */
const coloursOf = (target: Locator): Promise<string[]> =>
  target.evaluate((element) => {
    const { color, backgroundColor } = getComputedStyle(element);
    const pixel = new OffscreenCanvas(1, 1).getContext('2d', { willReadFrequently: true })!;
    return [color, backgroundColor].map((fillStyle) => {
      pixel.fillStyle = fillStyle;
      pixel.fillRect(0, 0, 1, 1);
      const [red, green, blue] = pixel.getImageData(0, 0, 1, 1).data;
      return `#${[red, green, blue].map((share) => share!.toString(16).padStart(2, '0')).join('')}`;
    });
  });

test('panels and their fields are readable on a page of any colour', async ({ page }) => {
  await openExample(page);
  await page.getByRole('navigation', { name: 'Ordnungen wechseln' }).getByRole('button').nth(2).tap();
  for (const colour of ['#c0392b', '#e07a3f', '#f7d04a']) {
    await page.getByLabel('Hintergrund · Lesen').first().fill(colour);
    await button(page, 'Weitere Werkzeuge').tap();
    const panel = page.getByRole('dialog', { name: 'Werkzeuge' });
    for (const surface of [panel, panel.locator('.vx-search-field')]) {
      const [darker, lighter] = (await coloursOf(surface)).map(luminance).sort((one, other) => one - other);
      expect((lighter! + 0.05) / (darker! + 0.05)).toBeGreaterThan(4.5);
    }
    await button(page, 'Werkzeuge schließen').tap();
  }
});

test('an order is held by its picture and removed like a tile; what lay in it stays', async ({ page }) => {
  await openExample(page);
  const finger = await fingerOnMap(page);
  const pager = page.getByRole('navigation', { name: 'Ordnungen wechseln' });
  const picture = button(page, 'Ordnung zeigen · Lesen');
  const pages = await pager.getByRole('button').count();
  for (let at = 1; at < pages && !(await isWhole(picture)); at += 1) {
    await finger.swipe({ x: 300, y: 700 }, { x: 100, y: 700 });
    await expect(pager.getByRole('button').nth(at)).toHaveAttribute('aria-current', 'page');
    await untilStill(page);
  }
  await finger.press(await middleOf(picture));
  await page.waitForTimeout(HELD);
  await finger.letGo();
  await finger.tap(button(page, 'Entfernen'));
  await finger.tap(button(page, 'Behalten'));
  await expect(picture).toHaveCount(0);
  await expect(tile(page, 'Leseliste')).toBeAttached();
  await finger.tap(button(page.locator('.vx-toast'), 'Rückgängig'));
  await expect(picture).toBeVisible();
});

/** Whether a part of the map lies within the window, and can be touched. */
const isWhole = (part: Locator): Promise<boolean> =>
  part.evaluate((element) => {
    const { left, right, top, bottom } = element.getBoundingClientRect();
    return left >= 0 && right <= innerWidth && top >= 0 && bottom <= innerHeight;
  });
