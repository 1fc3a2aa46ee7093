import { expect, type FileChooser, type Locator, type Page } from '@playwright/test';

export const button = (place: Page | Locator, name: string | RegExp): Locator =>
  place.getByRole('button', { name, exact: true });

export const press = (place: Page | Locator, name: string | RegExp): Promise<void> => button(place, name).click();

/** Goes to a part of the app as people do: by the button "Ebenen". */
export async function openPlace(page: Page, name: string): Promise<void> {
  await button(page, 'Ebenen').first().click();
  await press(page.getByRole('dialog'), name);
}

/** The same after a new start, with nothing open: the same address would open what was open last. */
export async function startAt(page: Page, name: string): Promise<void> {
  await page.goto('about:blank');
  await page.goto('/?map=order');
  await openPlace(page, name);
}

/** Opens the flat of the example project from the order table, as a map. */
export async function openExampleMap(page: Page): Promise<void> {
  await page.goto('/?lang=de&map=order');
  await page.locator('input[type=file]').first().setInputFiles('e2e/fixtures/wohnung.json');
  // Until then, the page is that of the former project.
  await expect(page.getByText('Geöffnet · Wohnung')).toBeVisible();
  await press(page, 'Meine Ordnung');
  await button(page, 'Wohnung').first().click({ button: 'right' });
  await page.getByRole('menuitem', { name: 'Als Karte öffnen' }).click();
}

/** Presses a button that opens a file picker, and chooses files there. */
export async function pickFiles(opener: Locator, files: Parameters<FileChooser['setFiles']>[0]): Promise<void> {
  const chooser = opener.page().waitForEvent('filechooser');
  await opener.click();
  await (await chooser).setFiles(files);
}

/** Does something with a row of a list that isn't done by pressing it. */
export async function choose(page: Page, action: string, title: string): Promise<void> {
  await press(page, `Mehr · ${title}`);
  await page.getByRole('menuitem', { name: action, exact: true }).click();
}

/** Waits until the workspace shows the page with this key. */
export const isOn = (page: Page, view: string): Promise<void> =>
  expect(page.locator('.korvo-functional')).toHaveAttribute('data-workspace-page', view);

/** Waits until the last change is stored. */
export const isSaved = (page: Page): Promise<void> =>
  expect(page.getByText('Gespeichert', { exact: true })).toBeAttached();
