import { expect, test } from '@playwright/test';

// What is left of a window of 1280 × 1024 at 400 % zoom
test.use({ viewport: { width: 320, height: 256 } });

test('at the highest zoom a note can be written, searched and opened', async ({ page }) => {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  await page.goto('/?map=timeline');
  await press('Gedanke');
  await page.getByLabel('Titel').fill('Zugvogel');
  await press('Speichern');
  await expect(page.getByText('Eingetragen')).toBeVisible();

  await page.goto('/?map=atlas');
  await page.getByRole('searchbox').fill('Zugvogel');
  await page.locator('.atlas-search').getByRole('button').click();
  await page
    .locator('.atlas-page')
    .getByRole('button', { name: /Zugvogel/ })
    .first()
    .click();
  await expect(page.getByRole('dialog', { name: 'Zugvogel' })).toBeVisible();
});

test('at the highest zoom bars cover neither the free canvas nor the pages of a PDF', async ({ page }) => {
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  await page.goto('/?map=upload-documents');
  const chooser = page.waitForEvent('filechooser');
  await press('Dateien hochladen');
  await (await chooser).setFiles('src/testing/papers/rechnung.pdf');
  await page.getByRole('button', { name: /^Rechnung/ }).click();
  // Fails if something else lies there.
  await page
    .locator('[data-pdf-page]')
    .first()
    .hover({ position: { x: 100, y: 100 } });
  await press('Schließen');

  await press('Ebenen');
  await press('Freie Fläche');
  await page.getByPlaceholder('Etwas festhalten').fill('Zugvogel');
  await page.keyboard.press('Enter');
  for (const name of ['Werkzeuge', 'Text', 'Auswählen · V', 'Kacheln']) await press(name);
});
