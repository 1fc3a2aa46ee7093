import { expect, type Page, test } from '@playwright/test';
import { fingerOn, middleOf } from '../finger.ts';
import { button } from '../steps.ts';

test.use({ hasTouch: true });

const sheet = (page: Page) => page.getByRole('dialog', { name: 'Gestalten' });
const columns = (page: Page) => page.locator('[data-paired-category-id] .name b').allTextContents();

async function openSheet(page: Page): Promise<void> {
  await page.goto('/?lang=de&map=order');
  await button(page, 'Ebenen').first().click();
  await button(page, 'Karte').click();
  await button(page, 'Planer').waitFor();
  await button(page, 'Seiten gestalten').click();
  await expect(sheet(page)).toBeVisible();
}

async function pullGrip(page: Page, name: string, way: number): Promise<void> {
  const finger = await fingerOn(page);
  await finger.drag(await middleOf(button(page, `Kategorie verschieben · ${name}`)), { x: way, y: 0 });
}

test('categories are hidden, shown, moved and made, and a preview opens one’s own', async ({ page }) => {
  await openSheet(page);
  const [first, second] = await columns(page);

  await page.locator('.vx-category-strip').evaluate((strip) => strip.scrollTo(0, 0));
  await pullGrip(page, first!, 40);
  expect((await columns(page))[0]).toBe(first);
  await pullGrip(page, first!, 50);
  await expect.poll(() => columns(page)).toEqual([second, first, ...(await columns(page)).slice(2)]);

  await button(page, `Kategorie anzeigen · ${first}`).click();
  await expect.poll(() => columns(page)).not.toContain(first);
  await page.getByText('Weitere Ordnungen', { exact: true }).click();
  await button(page, `Ordnung einblenden · ${first}`).click();
  await expect.poll(() => columns(page)).toContain(first);
  await expect(button(page, `Ordnung einblenden · ${first}`)).toBeHidden();

  await page.getByText('Eigene Ordnung ergänzen').click();
  await button(page, 'Musik').click();
  await sheet(page).getByLabel('Name').fill('Lieder');
  await page.getByRole('radio', { name: 'Farbe Zartblau' }).click();
  await button(page, 'Lieder · Ordnen').click();
  await expect(sheet(page)).toBeHidden();
  await expect(page.locator('.vx-mainmap')).toHaveAttribute('aria-label', /Lieder/);
});
