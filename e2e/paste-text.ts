import type { Locator, Page } from '@playwright/test';

/** Copies a text and pastes it with the keyboard: not all browsers take one that a script has made up. */
export async function pasteText(page: Page, text: string, field?: Locator): Promise<void> {
  await page.evaluate((words) => {
    const source = document.createElement('textarea');
    source.value = words;
    document.body.append(source);
    source.select();
  }, text);
  await page.keyboard.press('ControlOrMeta+C');
  await page.evaluate(() => document.activeElement!.remove());
  await field?.focus();
  await page.keyboard.press('ControlOrMeta+V');
}
