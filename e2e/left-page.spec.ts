import { expect, type Page, test } from '@playwright/test';
import { button } from './steps.ts';

test.skip(({ launchOptions }) => !launchOptions.executablePath, "This browser isn't installed, and can't be here");

const field = (page: Page) => page.getByPlaceholder('Etwas festhalten');
const note = (page: Page, text: string) => page.locator(`[data-node-id][aria-label="${text}"]`);

async function openSurface(page: Page): Promise<void> {
  await button(page, 'Ebenen').first().click();
  await button(page, 'Freie Fläche').first().click();
}

/** Makes a note while the browser leaves the page: no pause for saving is shorter. */
async function noteLast(page: Page, text: string, address: string): Promise<void> {
  await field(page).fill(text);
  await page.evaluate((address) => setTimeout(() => location.assign(address)), address);
  await page.waitForURL(address);
}

// Before the app's own listeners. An empty field makes no note.
test.beforeEach(({ page }) =>
  page.addInitScript(() => {
    addEventListener('pagehide', () => document.querySelector<HTMLFormElement>('.vx-capture')?.requestSubmit());
  }),
);

test('a note that is made as the page is left is there afterwards, also when one comes back', async ({ page }) => {
  await page.goto('/');
  const first = await page.evaluate(() => history.length);
  await openSurface(page);
  await button(page, 'Überspringen').click();
  await noteLast(page, 'Brot', '/?map=agenda');
  await openSurface(page);
  await expect(note(page, 'Brot')).toBeVisible();

  await noteLast(page, 'Milch', '/?map=elements');
  await openSurface(page);
  await field(page).fill('Käse');
  await page.keyboard.press('Enter');
  await expect(page.locator('.vx-save-saved')).toBeVisible();
  // Some browsers have kept the first page, and it goes on with what the last one has stored.
  await page.evaluate((first) => setTimeout(() => history.go(first - history.length)), first);
  await page.waitForURL('/');
  if (!(await field(page).isVisible())) await openSurface(page);
  for (const text of ['Brot', 'Milch', 'Käse']) await expect(note(page, text)).toBeVisible();
  await field(page).fill('Salz');
  await page.keyboard.press('Enter');
  await expect(page.locator('.vx-save-saved')).toBeVisible();
});

test('another window shows what was made as the first one was left', async ({ page, context }) => {
  await page.goto('/');
  await openSurface(page);
  await button(page, 'Überspringen').click();
  await field(page).fill('Brot');
  await page.keyboard.press('Enter');
  await expect(page.locator('.vx-save-saved')).toBeVisible();
  const other = await context.newPage();
  await other.goto('/');
  await openSurface(other);
  await expect(note(other, 'Brot')).toBeVisible();
  await noteLast(page, 'Milch', '/projects/order.webp');
  await expect(note(other, 'Milch')).toBeVisible();
});
