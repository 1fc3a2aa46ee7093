import { expect, type Page, test } from '@playwright/test';
import { button, openPlace, pickFiles } from '../steps.ts';

test.skip(({ launchOptions }) => !launchOptions.executablePath, "This browser isn't installed, and can't be here");

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).first().click();

async function upload(page: Page, place: string, file: string): Promise<void> {
  await openPlace(page, place);
  await pickFiles(button(page, 'Dateien hochladen').first(), file);
}

/** In WebKit, the way is gone as in the oldest Safari in which the app works. */
test.beforeEach(async ({ page }, { project }) => {
  if (project.name !== 'webkit') return;
  await page.addInitScript(() => {
    for (const [owner, names] of [
      [Element.prototype, ['checkVisibility']],
      [HTMLElement.prototype, ['popover', 'showPopover', 'hidePopover']],
      [AbortSignal, ['any']],
      [URL, ['canParse']],
      [window, ['onscrollend', 'requestIdleCallback']],
    ] as const) {
      for (const name of names) Reflect.deleteProperty(owner, name);
    }
  });
});

/** Where engines differ most: storage, PDFs, pictures, fields for dates, and what lies above the page. */
test('a note, an appointment, a photo, an invoice and a public line', async ({ page }) => {
  await page.goto('/');
  await openPlace(page, 'Freie Fläche');
  await press(page, 'Überspringen');
  await page.getByPlaceholder('Etwas festhalten').fill('Brot');
  await page.keyboard.press('Enter');
  await expect(page.locator('.vx-save-saved')).toBeVisible();
  await page.reload();
  await openPlace(page, 'Freie Fläche');
  await expect(page.locator('[data-node-id][aria-label="Brot"]')).toBeVisible();

  await press(page, 'Kacheln');
  await openPlace(page, 'Agenda');
  await press(page, 'Eintrag anlegen');
  await press(page, 'Termin');
  await page.getByLabel('Titel').fill('Zahnarzt');
  await page.getByLabel('Tag').fill('2099-12-29');
  await page.getByLabel('Uhrzeit').fill('08:15');
  await press(page, 'Speichern');
  await expect(page.getByText('Eingetragen · Zahnarzt')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Termin · Zahnarzt' })).toContainText('29. Dez. 2099 · 08:15');

  // A sheet is as high as what it says.
  await page.goto('/?map=search&q=Zahnarzt');
  await page.getByRole('button', { name: /^Zahnarzt/ }).click();
  const sheet = page.getByRole('dialog', { name: 'Zahnarzt' });
  await expect(sheet.getByRole('button', { name: 'Bearbeiten' })).toBeVisible();
  expect((await sheet.boundingBox())?.height).toBeLessThan(300);
  await press(page, 'Schließen');

  await upload(page, 'Medien', 'art/screens/map.jpg');
  const photo = page.locator('[data-workspace-uploads] img').first();
  await expect.poll(() => photo.evaluate((picture: HTMLImageElement) => picture.naturalWidth)).toBeGreaterThan(1);

  // Its name comes from the text inside.
  await upload(page, 'Dokumente', 'src/testing/papers/rechnung.pdf');
  await expect(page.getByRole('button', { name: /^Rechnung 2026/ })).toBeVisible();

  await page.goto('/plexa/app?lang=de&map=public-lines');
  await page.locator('[data-foundation-trigger]').first().click();
  await expect(page.locator('.line-reader')).toBeVisible();
});

/**
 * Browsers keep a page that is left for a step back. WebKit once stopped it while it read its database, and nearly each time
 * one of the next pages waited for ever.
 */
test('pages that are left at once keep none from opening, and a step back shows what others have saved', async ({
  page,
}) => {
  const addNote = async (text: string) => {
    await page.getByPlaceholder('Etwas festhalten').fill(text);
    await page.keyboard.press('Enter');
    await expect(page.locator('.vx-save-saved')).toBeVisible();
  };
  await page.goto('/');
  await openPlace(page, 'Freie Fläche');
  await press(page, 'Überspringen');
  await addNote('Brot');
  // A link that is pressed at once leaves no time to save.
  await page.getByPlaceholder('Etwas festhalten').fill('Milch');
  await page.evaluate(() => {
    const link = Object.assign(document.createElement('a'), { href: '/?map=order' });
    document.querySelector('.vx-studio')!.append(link);
    window.addEventListener('keydown', () => setTimeout(() => link.click()), { once: true });
  });
  await page.keyboard.press('Enter');
  await page.waitForURL(/map=order/);
  for (const view of ['agenda', 'elements', 'order', 'timeline', 'elements']) {
    await page.goto(`/?map=${view}`);
    await expect(page.getByRole('button', { name: 'Ebenen', exact: true }).first()).toBeVisible();
  }
  await openPlace(page, 'Freie Fläche');
  await expect(page.locator('[data-node-id][aria-label="Milch"]')).toBeVisible();
  await addNote('Käse');
  await page.evaluate(() => setTimeout(() => history.go(1 - history.length)));
  await page.waitForURL('/');
  // Firefox doesn't keep the app, and opens it anew.
  if (!(await page.getByPlaceholder('Etwas festhalten').isVisible())) await openPlace(page, 'Freie Fläche');
  await expect(page.locator('[data-node-id][aria-label="Käse"]')).toBeVisible();
  await addNote('Salz');
});
