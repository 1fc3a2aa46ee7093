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
