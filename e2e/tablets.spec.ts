import { expect, type Locator, test } from '@playwright/test';
import { makePdf } from '../src/testing/make-pdf';
import { button, openPlace, pickFiles } from './steps.ts';

const UPRIGHT = { width: 820, height: 1180 };
const ON_ITS_SIDE = { width: 1180, height: 820 };

test.use({ hasTouch: true, viewport: ON_ITS_SIDE });

const isWhollySeen = (element: Locator) => expect(element).toBeInViewport({ ratio: 1 });

test('an open menu stays in the window when the tablet is turned', async ({ page }) => {
  await page.goto('/?map=timeline');
  await button(page, 'Gedanke').click();
  await page.getByLabel('Titel').fill('Brot');
  await button(page, 'Speichern').click();
  await openPlace(page, 'Listen');
  await button(page, /^Notizen/).click();
  await button(page, 'Mehr · Brot').click();
  const menu = page.getByRole('menu');
  await isWhollySeen(menu);
  await page.setViewportSize(UPRIGHT);
  await isWhollySeen(menu);
});

test('the books of an untouched desk stay in sight when the window is split', async ({ page }) => {
  await page.goto('/?map=upload-documents');
  const papers = ['Gezeiten', 'Terrassen', 'Dünen'].map((name) => ({
    name: `${name}.pdf`,
    mimeType: 'application/pdf',
    buffer: Buffer.from(makePdf([{ text: name }]), 'latin1'),
  }));
  await pickFiles(button(page, 'Dateien hochladen'), papers);
  await expect(page.locator('[data-workspace-uploads] [data-node-id]')).toHaveCount(3);
  await openPlace(page, 'Lesetisch');
  const books = page.locator('.desk-book');
  await expect(books).toHaveCount(3);
  await page.setViewportSize({ width: 410, height: 820 });
  for (const book of await books.all()) await isWhollySeen(book);
});

test('nothing covers the field in which one writes when the keyboard makes the page lower', async ({ page }) => {
  await page.goto('/?map=elements');
  await button(page, 'Neues Element').click();
  await page.getByRole('button', { name: /^Erstellen/ }).click();
  const field = page.getByLabel('Einleitung');
  await field.click();
  await page.setViewportSize({ width: 1180, height: 420 });
  await page.keyboard.type('Vier Tomaten und ein Feigenbaum');
  const covered = () =>
    field.evaluate((element) => {
      const { left, right, top, bottom } = element.getBoundingClientRect();
      const seen = Math.min(bottom, innerHeight) - top;
      const places = Array.from({ length: 10 }, (_, step) => top + ((step + 0.5) * seen) / 10);
      return places.filter((y) => document.elementFromPoint((left + right) / 2, y) !== element);
    });
  await expect.poll(covered).toEqual([]);
  // Nor the button that one presses next: the press ends the writing.
  await page.setViewportSize({ width: 412, height: 480 });
  await button(page, 'Text schreiben').click({ delay: 90 });
  await expect(page.getByRole('heading', { name: 'Bearbeiten' })).toBeVisible({ timeout: 10_000 });
});
