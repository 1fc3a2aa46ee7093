import { expect, test } from '@playwright/test';
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { button, openExampleMap, openPlace, press } from './steps.ts';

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
  await expect(page).toHaveTitle(/^Sauerteig, der nicht hetzt · /);
  const bottom = await end.evaluate((heading) => heading.getBoundingClientRect().bottom);
  expect(bottom).toBeLessThan(await page.evaluate(() => document.documentElement.scrollHeight));

  await page.emulateMedia({ media: 'screen' });
  await page.evaluate(() => dispatchEvent(new Event('afterprint')));
  await expect(back).toBeVisible();
  await expect(page).toHaveTitle(/^Öffentliche Lines · /);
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

  const print = async () => {
    const pdf = await getDocument(new Uint8Array(await page.pdf())).promise;
    const { info } = await pdf.getMetadata();
    return [pdf.numPages, 'Title' in info && info.Title];
  };
  await expect.poll(print).toEqual([1, expect.stringMatching(/^VELKAR · /)]);
  await expect(page.getByText('2 / 32', { exact: true })).toBeVisible();
  await expect(leaf(2)).toBeInViewport({ ratio: 0.9 });
});

test('the time line is printed below its date, with today in the middle of the paper', async ({ page }) => {
  await page.goto('/?map=timeline&lang=ar');
  const time = page.locator('[data-order-home-timeline]');
  const now = time.locator('.now');
  await expect(now).toBeInViewport();
  await page.emulateMedia({ media: 'print' });
  const places = () =>
    time.evaluate((line) => {
      const middle = (element: Element) => {
        const { x, y, width, height } = element.getBoundingClientRect();
        return { x: Math.round(x + width / 2), y: y + height / 2 };
      };
      const [date, today] = [middle(line.querySelector('h2')!), middle(line.querySelector('.now')!)];
      return { isBelow: today.y > date.y + 100, offset: Math.abs(today.x - date.x) };
    });
  await expect.poll(places).toEqual({ isBelow: true, offset: 0 });
});

test('what is open on the map is printed below its name, and nothing of the map lies above it', async ({ page }) => {
  await openExampleMap(page);
  await press(page, 'Omas Stuhl');
  const line = page.locator('[data-vx-line]');
  const text = line.getByText(/^Stand vierzig Jahre/);
  await expect(text).toBeInViewport();
  await page.emulateMedia({ media: 'print' });
  await page.evaluate(() => dispatchEvent(new Event('beforeprint')));
  for (const part of [line.getByRole('heading', { name: 'Omas Stuhl' }).first(), text]) {
    await part.click({ trial: true });
  }
});

test('of the free canvas the cards are printed without its bars, and what is open above them', async ({ page }) => {
  await page.goto('/?map=order');
  await openPlace(page, 'Freie Fläche');
  const field = page.getByPlaceholder('Etwas festhalten');
  await field.fill('Brot');
  await field.press('Enter');
  const card = page.locator('[data-node-id][aria-label="Brot"]');
  await expect(card).toBeInViewport();
  await page.emulateMedia({ media: 'print' });
  await expect(field).toBeHidden();
  await expect(card).toBeInViewport();
  await page.emulateMedia({ media: 'screen' });

  await card.press('Enter');
  await press(page.getByRole('complementary', { name: 'Gestalten' }), 'Öffnen');
  const opened = page.getByRole('dialog', { name: 'Brot' });
  await expect(opened).toBeVisible();
  await page.emulateMedia({ media: 'print' });
  await expect(opened).toBeInViewport();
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

test('of somebody the telephone number is printed, too', async ({ page }) => {
  await page.goto('/?map=order');
  await openPlace(page, 'Listen');
  await press(page, /^Kontakte/);
  await press(page, 'Hinzufügen');
  await page.getByLabel('Name').fill('Jana');
  await page.getByLabel('Telefon').fill('0151 2345678');
  await press(page, 'Speichern');
  await page.getByRole('button', { name: /^Jana/ }).click();
  const jana = page.getByRole('dialog', { name: 'Jana' });
  await expect(jana).toBeVisible();
  await page.emulateMedia({ media: 'print' });
  await expect(button(jana, 'Entfernen')).toBeHidden();
  await expect(jana.getByText('0151 2345678')).toBeVisible();
});
