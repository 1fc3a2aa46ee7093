import { expect, type Page, test } from '@playwright/test';
import { button } from './people.ts';
import { withoutHomepage } from './stored-projects.ts';

test.beforeEach(({ context }) => withoutHomepage(context));

async function openPlace(page: Page, name: string): Promise<void> {
  // The same address would open what was open last.
  await page.goto('about:blank');
  await page.goto('/?map=order');
  await button(page, 'Ebenen').first().click();
  await button(page, name).first().click();
}

const saved = (page: Page) => expect(page.getByText('Gesichert', { exact: true })).toBeAttached();

/** Opens the list "Aufgaben", in which one works. */
async function openTasks(page: Page): Promise<void> {
  await openPlace(page, 'Karte');
  await button(page, 'Seiten gestalten').click();
  await button(page, 'Aufgaben · Ordnen').click();
}

/** Each writes down a task of that name in another part of the app. */
const PLACES: Readonly<Record<string, (page: Page, name: string) => Promise<void>>> = {
  async Agenda(page, name) {
    await page.goto('/?map=agenda');
    await button(page, 'Eintrag anlegen').click();
    await button(page, 'Aufgabe').click();
    await page.getByLabel('Titel').fill(name);
    await button(page, 'Speichern').click();
  },
  async Zeitlinie(page, name) {
    await page.goto('/?map=timeline');
    await page.locator('[data-quick-kind="task"]').click();
    await page.getByLabel('Titel').fill(name);
    await button(page, 'Speichern').click();
  },
  async Liste(page, name) {
    await openTasks(page);
    await button(page, 'Hinzufügen').first().click();
    await page.getByLabel('Titel').fill(name);
    await button(page, 'Speichern').click();
  },
  async Fläche(page, name) {
    await openPlace(page, 'Freie Fläche');
    await button(page, 'Überspringen').click();
    await page.locator('button[aria-label="Hinzufügen"]:not([type=submit])').click();
    await button(page, 'Aufgabe').click();
    await page.getByLabel('Titel', { exact: true }).fill(name);
  },
  async Karte(page, name) {
    await openPlace(page, 'Karte');
    await button(page, 'Element hinzufügen').click();
    await button(page, 'Selbst erstellen').click();
    await button(page, 'Aufgabe').click();
    await page.getByLabel('Name').fill(name);
    await button(page, 'Auf die Map legen').click();
  },
};

test('a task stands in the agenda and is found by the search, wherever it was written down', async ({ page }) => {
  test.slow();
  for (const [place, write] of Object.entries(PLACES)) {
    await write(page, `Kiste ${place}`);
    await saved(page);
  }
  await page.goto('/?map=agenda');
  for (const place of Object.keys(PLACES)) await expect(button(page, `Aufgabe · Kiste ${place}`)).toBeVisible();
  await page.goto('/?map=atlas');
  await page.getByRole('searchbox').fill('kiste');
  for (const place of Object.keys(PLACES))
    await expect(page.getByRole('button', { name: `Kiste ${place}` })).toBeVisible();
});
