import { expect, type Page } from '@playwright/test';

/** Reloads a page on which something has just closed: the browser drops a reload while a step back is under way. */
export const reload = (page: Page): Promise<void> =>
  expect(async () => {
    await page.reload({ timeout: 10_000 });
  }).toPass();
