import { expect, type Page, test } from '@playwright/test';
import { makePdf } from '../../src/testing/make-pdf';
import { fingerOn } from '../finger.ts';
import { isSaved, openPlace, pickFiles } from '../steps.ts';

test.use({ hasTouch: true });

const NAMES = Array.from({ length: 10 }, (_, index) => `Blatt ${index + 1}`);
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).first().click();

/** A work with ten notes, the first of which is open in the reader. */
async function openFirstOfTen(page: Page): Promise<void> {
  await page.goto('/?lang=de&map=elements');
  await press(page, 'Neues Element');
  await press(page, 'Erstellen');
  await page.getByLabel('Name').fill('Herbarium');
  await press(page, 'Elements');
  for (const name of NAMES) {
    await press(page, 'Einfügen');
    await press(page, 'Text');
    await page.getByRole('textbox', { name: 'Name' }).fill(name);
    await press(page, 'Fertig');
  }
  await press(page, 'Zurück');
  await press(page, 'Blatt 1');
}

test('fingers and arrow keys lead through all elements in the reader, in both reading directions', async ({ page }) => {
  test.slow();
  await openFirstOfTen(page);
  const { swipe } = await fingerOn(page);
  const title = page.locator('[data-personal-reader] h2');
  const onward = { de: ['left', 'ArrowRight'], ar: ['right', 'ArrowLeft'] } as const;
  for (const [language, [way, key]] of Object.entries(onward)) {
    if (language === 'ar') {
      await isSaved(page);
      await page.goto('/?lang=ar&map=elements');
      await press(page, 'Blatt 1');
    }
    const turn = (isOnward: boolean) => {
      const [from, to] = isOnward === (way === 'left') ? [340, 90] : [90, 340];
      return swipe({ x: from!, y: 500 }, { x: to!, y: 510 });
    };
    await expect(title).toHaveText(NAMES[0]!);
    for (const name of NAMES.slice(1)) {
      await turn(true);
      await expect(title).toHaveText(name);
    }
    for (const name of NAMES.slice(0, -1).reverse()) {
      await turn(false);
      await expect(title).toHaveText(name);
    }
    for (const name of NAMES.slice(1, 4)) {
      await page.keyboard.press(key);
      await expect(title).toHaveText(name);
    }
  }
});

test('a finger turns the pages of a PDF in the line of the map, which stays on its page while it grows', async ({
  page,
}) => {
  await page.goto('/?lang=de&map=upload-documents');
  const pages = Array.from({ length: 60 }, (_, at) => ({ text: `Blatt ${at + 1}` }));
  const buffer = Buffer.from(makePdf(pages), 'latin1');
  const file = { name: 'Gezeiten.pdf', mimeType: 'application/pdf', buffer };
  await pickFiles(page.getByRole('button', { name: 'Dateien hochladen' }), [file]);
  await page.getByRole('button', { name: /^Gezeiten/ }).click();
  await page.getByRole('spinbutton', { name: 'Seite' }).fill('40');
  await press(page, 'Schließen');

  await openPlace(page, 'Karte');
  await press(page, 'Suche öffnen');
  await page.getByRole('searchbox', { name: 'Elemente suchen' }).fill('Gezeiten');
  await page.getByRole('button', { name: /^Gezeiten/ }).click();
  await press(page, 'Gezeiten · PDF ausklappen');
  const count = page.locator('[data-vx-pdf] .count bdi');
  await expect(count).toHaveText('40 / 60');
  const { swipe } = await fingerOn(page);
  await swipe({ x: 320, y: 560 }, { x: 90, y: 562 });
  await expect(count).toHaveText('41 / 60');
  await expect(count).not.toBeInViewport();
  await swipe({ x: 200, y: 600 }, { x: 203, y: 330 });
  await expect(count).toBeInViewport();
  await press(page, 'Leseansicht vergrößern');
  await expect(page.locator('.vx-pdf-scroll')).toHaveJSProperty('clientWidth', 380);
  await expect(count).toHaveText('41 / 60');
});
