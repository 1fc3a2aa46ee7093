import { expect, type Page, test } from '@playwright/test';

test.use({ viewport: { width: 360, height: 640 } });

/** Elements that extend beyond the left or right edge of their panel or the page and can't be reached. */
const cutOff = (page: Page) =>
  page.evaluate(() => {
    const panel = [...document.querySelectorAll('dialog, [role=dialog]')].at(-1) ?? document.body;
    const { left, right } = panel.getBoundingClientRect();
    return [...panel.querySelectorAll('button, input, textarea, select')]
      .filter(
        (control) => control.checkVisibility({ visibilityProperty: true }) && !control.closest('.k-choice, .k-dock'),
      )
      .filter((control) => {
        const box = control.getBoundingClientRect();
        return box.left < left - 1 || box.right > right + 1;
      })
      .map((control) => control.getAttribute('aria-label') || control.textContent || control.getAttribute('name'));
  });

test('on a small phone with large fonts everything can be reached', async ({ page }) => {
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const open = async (view: string) => {
    await page.goto(`/?map=${view}`);
    // Simulates the browser's setting for the font size.
    await page.addStyleTag({ content: 'html { font-size: 21px }' });
    await expect(page.locator('.korvo-functional')).toBeVisible();
  };
  await open('agenda');
  await press('Eintrag anlegen');
  await press('Termin');
  await expect(page.getByLabel('Titel')).toBeVisible();
  expect(await cutOff(page)).toEqual([]);

  await open('timeline');
  await press('Aufgabe');
  await expect(page.getByLabel('Titel')).toBeVisible();
  expect(await cutOff(page)).toEqual([]);

  await open('home');
  await press('Ebenen');
  await expect(page.getByRole('dialog')).toBeVisible();
  expect(await cutOff(page)).toEqual([]);
  await press('Projekte');
  await expect(page.getByLabel('Geöffnet')).toBeVisible();
  expect(await cutOff(page)).toEqual([]);
});
