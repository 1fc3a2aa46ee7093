import { basename, extname } from 'node:path';
import { expect, type Page, test } from '@playwright/test';
import { dragMouse } from '../drag-mouse.ts';
import { button, openExampleMap, pickFiles } from '../steps.ts';
import { untilStored } from '../stored-projects.ts';

const line = (page: Page) => page.locator('[data-vx-line]');

async function openOwnMap(page: Page): Promise<void> {
  await page.goto('/?lang=de&map=order');
  await button(page, 'Ebenen').first().click();
  await button(page, 'Karte').click();
}

async function create(page: Page, kind: string, name: string, text = ''): Promise<void> {
  await button(page, 'Element hinzufügen').click();
  await page.getByRole('button', { name: kind }).click();
  await page.getByLabel('Name').fill(name);
  await page.getByLabel('Inhalt').fill(text);
  await button(page, 'Auf die Map legen').click();
  await expect(button(page, name).first()).toBeVisible();
}

test('the design of an element is still about it when one returns from its map', async ({ page }) => {
  await openOwnMap(page);
  await create(page, 'Beitrag', 'Küche');
  await button(page, 'Element gestalten').click();
  await button(page, 'Eigene Karte').click();
  await expect(line(page)).toBeHidden();
  await page.goBack();
  await expect(page.getByLabel('Name')).toHaveValue('Küche');
});

test('an element with a web address as well as a map of its own leads to both, on the map and in lists', async ({
  page,
}) => {
  await openOwnMap(page);
  await create(page, 'Beitrag', 'Küche');
  await button(page, 'Küche').click();
  await button(page, 'RUV Editor').click();
  await page.getByLabel('Website / App / PDF').fill('https://kueche.example/');
  await page.keyboard.press('Enter');
  await button(page, 'Eigene Karte').click();
  await page.getByRole('button', { name: /^Zurück · / }).click();
  await button(page, 'Küche').click();
  await expect(line(page).getByRole('link')).toHaveAttribute('href', 'https://kueche.example/');
  await button(page, 'Unterordnung öffnen').click();
  await expect(page.getByText('Hier liegt noch nichts.')).toBeVisible();

  await untilStored(page, 'https://kueche.example/');
  await page.goto('/?lang=de&map=elements');
  await button(page, 'Küche').first().click();
  await button(page, 'Öffnen').click();
  const panel = page.getByRole('dialog');
  await expect(panel.getByRole('link')).toHaveAttribute('href', 'https://kueche.example/');
  await button(panel, 'Als Karte öffnen').click();
  await expect(page.getByText('Hier liegt noch nichts.')).toBeVisible();
});

test('a note made on the map is read in its line, fills the screen and is there after a reload', async ({ page }) => {
  await openOwnMap(page);
  await create(page, 'Beitrag', 'Kompost', 'Im Herbst umsetzen.');
  await button(page, 'Kompost').click();
  await expect(line(page)).toContainText('Im Herbst umsetzen.');
  await button(page, 'Leseansicht vergrößern').click();
  const isFull = () => expect(page.locator('.vx-mainmap')).toHaveAttribute('data-line-full', 'true');
  await isFull();
  await page.goBack();
  await expect(line(page)).toBeHidden();
  await page.goForward();
  await isFull();
  await page.keyboard.press('Escape');
  await expect(button(page, 'Kompost')).toBeFocused();

  await untilStored(page, 'Im Herbst umsetzen.');
  await page.reload();
  await button(page, 'Kompost').click();
  await expect(line(page)).toContainText('Im Herbst umsetzen.');
});

for (const [way, close] of [
  ['the Escape key', (page: Page) => page.keyboard.press('Escape')],
  ['a step back', (page: Page) => page.goBack()],
] as const) {
  test(`a long note is read to its end, and goes on where one stopped when ${way} has closed it`, async ({ page }) => {
    await openOwnMap(page);
    await create(page, 'Beitrag', 'Tagebuch', `${'Es regnet.\n'.repeat(200)}Ende`);
    await button(page, 'Tagebuch').click();
    const end = line(page).getByText('Ende');
    const distance = () => end.evaluate((text) => text.getBoundingClientRect().bottom - window.innerHeight);
    await line(page).hover();
    await expect(async () => {
      await page.mouse.wheel(0, 5000);
      expect(await distance()).toBeLessThan(0);
    }).toPass();
    await close(page);
    await expect(line(page)).toBeHidden();
    await button(page, 'Tagebuch').click();
    await expect.poll(distance).toBeLessThan(0);
  });
}

test('a new order is in sight, though it has a page of its own', async ({ page }) => {
  await openOwnMap(page);
  await create(page, 'Ordnung Inhalte zusammenhalten', 'Garten');
  await expect(button(page, 'Ordnung zeigen · Garten')).toBeInViewport();
});

test('a drag with the mouse turns one card, and the line opens again where it was left', async ({ page }) => {
  await openExampleMap(page);
  // The dock has a button of the same name.
  await page.locator('.vx-mainmap').getByRole('button', { name: 'Wandfarbe', exact: true }).click();
  await expect(page.locator('[data-line-unit]')).toHaveCount(5);
  await button(page, 'Leseansicht vergrößern').click();

  const drag = async (way: number) => {
    await dragMouse(page, { x: 200, y: 600 }, { x: 200, y: 600 - way });
    await expect(page.locator('[data-line-dragging]')).toHaveCount(0);
    // Firefox still moves the cards then.
    const distance = () =>
      page.locator('.vx-mm-reel').evaluate(({ scrollTop, clientHeight }) => Math.round(scrollTop) % clientHeight);
    await expect.poll(distance).toBe(0);
  };
  const card = (name: string) => line(page).getByText(name, { exact: true });
  await drag(60);
  await expect(card('Flur')).toBeInViewport();
  await drag(50);
  await expect(card('Flur')).toBeInViewport();
  await drag(60);
  await expect(card('Küche')).toBeInViewport();
  await page.keyboard.press('Escape');
  await button(page, 'Wandfarbe').click();
  await expect(card('Küche')).toBeInViewport();
  await expect(card('Flur')).not.toBeInViewport();
});

test('a portrait photo and a film from a phone are shown whole, and the film plays', async ({ page }) => {
  await openOwnMap(page);
  const add = async (kind: string, path: string) => {
    await button(page, 'Element hinzufügen').click();
    await pickFiles(button(page, kind), path);
    await expect(line(page)).toBeVisible();
    await page.keyboard.press('Escape');
    await button(page, basename(path, extname(path))).click();
  };

  await add('Bild', 'public/plexa/assets/rc1/elements.webp');
  const card = line(page).locator('[data-line-unit="card0"]');
  const picture = card.locator('img');
  await expect(picture).toHaveCSS('object-fit', 'contain');
  await expect(picture).toBeInViewport({ ratio: 0.99 });
  const shareOfCard = async () =>
    (await card.locator('figure').boundingBox())!.height / (await card.boundingBox())!.height;
  await expect.poll(shareOfCard).toBeCloseTo(1, 1);
  await page.keyboard.press('Escape');

  await add('Video', 'src/testing/river.webm');
  const film = card.locator('video');
  const time = () => film.evaluate((video: HTMLVideoElement) => video.currentTime);
  await expect.poll(time).toBeGreaterThan(0.3);
  await expect.poll(shareOfCard).toBeCloseTo(1, 1);
  await expect(film).toHaveCSS('object-fit', 'contain');
  for (const name of [/^Video (pausieren|abspielen)$/, 'Ton einschalten']) {
    await expect(card.getByRole('button', { name })).toBeInViewport({ ratio: 1 });
  }
});
