import { expect, test } from '@playwright/test';
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { press } from './steps.ts';

test('the whole text is printed without bars and buttons, and afterwards the page is as before', async ({ page }) => {
  await page.goto('/plexa/app?map=public-lines');
  await press(page, /Sauerteig, der nicht hetzt/);
  const back = page.locator('.line-reader').getByRole('button', { name: 'Zurück' });
  const end = page.getByRole('heading', { name: 'Das Fenster' });
  await expect(end).toBeAttached();
  const isLong = () => page.evaluate(() => document.documentElement.scrollHeight > innerHeight);
  expect(await isLong()).toBe(false);

  await page.emulateMedia({ media: 'print' });
  // What is needed to print loads after the page.
  await expect(async () => {
    await page.evaluate(() => dispatchEvent(new Event('beforeprint')));
    expect(await isLong()).toBe(true);
  }).toPass();
  await expect(back).toBeHidden();
  const bottom = await end.evaluate((heading) => heading.getBoundingClientRect().bottom);
  expect(bottom).toBeLessThan(await page.evaluate(() => document.documentElement.scrollHeight));

  await page.emulateMedia({ media: 'screen' });
  await page.evaluate(() => dispatchEvent(new Event('afterprint')));
  await expect(back).toBeVisible();
  expect(await isLong()).toBe(false);
});

test('of a book the page in sight is printed, and nothing of what lies behind it', async ({ page }) => {
  await page.goto('/?map=packages');
  await press(page, 'Stein und Weg');
  await press(page, 'VELKAR');
  const leaf = (number: number) => page.locator(`[data-pdf-page="${number}"] canvas`);
  await expect(leaf(1)).toBeVisible();
  await page.keyboard.press('ArrowRight');
  await expect(page.getByText('2 / 32', { exact: true })).toBeVisible();
  await expect(leaf(2)).toBeInViewport({ ratio: 0.9 });

  const countSheets = async () => (await getDocument(new Uint8Array(await page.pdf())).promise).numPages;
  await expect.poll(countSheets).toBe(1);
  await expect(page.getByText('2 / 32', { exact: true })).toBeVisible();
  await expect(leaf(2)).toBeInViewport({ ratio: 0.9 });
});

test('a text is printed whole, also while one of its PDFs is unfolded', async ({ page }) => {
  await page.goto('/plexa/app?map=public-lines');
  await press(page, /Sauerteig, der nicht hetzt/);
  const pdf = page.locator('.line-pdf').first();
  await pdf.locator('summary').click();
  await expect(pdf.locator('[data-pdf-page] canvas').first()).toBeVisible();
  await pdf.locator('.viewer').evaluate((viewer) => viewer.scrollIntoView({ block: 'center' }));

  const end = page.getByRole('heading', { name: 'Das Fenster' });
  await page.emulateMedia({ media: 'print' });
  await page.evaluate(() => dispatchEvent(new Event('beforeprint')));
  await expect(end).toBeVisible();
});
