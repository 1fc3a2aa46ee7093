import { expect, test } from '@playwright/test';

test.skip(({ launchOptions }) => !launchOptions.executablePath, "This browser isn't installed, and can't be here");

test('no letter is lost that a new person types while the app starts', async ({ page }) => {
  await page.goto('/', { waitUntil: 'commit' });
  await page.getByRole('searchbox').click();
  await page.keyboard.type('Rechtsanwaltskanzlei', { delay: 100 });
  const own = page.locator('#root').getByRole('searchbox');
  await expect(own).toHaveValue('Rechtsanwaltskanzlei');
  await expect(own).toBeFocused();
});
