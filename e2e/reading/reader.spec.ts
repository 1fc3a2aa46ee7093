import { expect, type Page, test } from '@playwright/test';
import { fingerOn } from '../finger.ts';
import { isSaved } from '../steps.ts';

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
