import { expect, type Page, test } from '@playwright/test';
import { pauseAfterTap } from './finger.ts';
import { button, choose, isSaved, startAt } from './steps.ts';
import { untilStored, withoutHomepage } from './stored-projects.ts';

test.beforeEach(({ context }) => withoutHomepage(context));

async function openList(page: Page, name: string): Promise<void> {
  await startAt(page, 'Karte');
  await button(page, 'Seiten gestalten').click();
  await button(page, `${name} · Ordnen`).click();
}

/** The list in which one works. */
const openTasks = (page: Page) => openList(page, 'Aufgaben');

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
    await startAt(page, 'Freie Fläche');
    await button(page, 'Überspringen').click();
    await page.locator('button[aria-label="Hinzufügen"]:not([type=submit])').click();
    await button(page, 'Aufgabe').click();
    await button(page, 'Gestalten').last().click();
    await page.getByLabel('Titel', { exact: true }).fill(name);
  },
  async Karte(page, name) {
    await startAt(page, 'Karte');
    await button(page, 'Element hinzufügen').click();
    await page.getByRole('button', { name: /^Aufgabe/ }).click();
    await page.getByLabel('Name').fill(name);
    await button(page, 'Auf die Map legen').click();
  },
};

test('a task stands in the agenda and in its list, and is found, wherever it was written down', async ({ page }) => {
  test.slow();
  for (const [place, write] of Object.entries(PLACES)) {
    await write(page, `Kiste ${place}`);
    await untilStored(page, `Kiste ${place}`);
  }
  await page.goto('/?map=agenda');
  for (const place of Object.keys(PLACES)) {
    await expect(page.getByRole('button', { name: `Aufgabe · Kiste ${place}` })).toBeVisible();
  }
  await page.goto('/?map=atlas');
  await page.getByRole('searchbox').fill('kiste');
  await page.keyboard.press('Enter');
  for (const place of Object.keys(PLACES)) {
    await expect(page.getByRole('button', { name: `Kiste ${place} Aufgabe` })).toBeVisible();
  }
  await openTasks(page);
  await expect(page.locator('[data-standard-ref]')).toHaveCount(Object.keys(PLACES).length);
  // Only what is in no list waits there.
  await openList(page, 'Eingang');
  await expect(page.getByText(/^Hier erscheint, was du hinzufügst/)).toBeVisible();
});

test('a weekly task moves on by a week, wherever it is ticked off', async ({ page }) => {
  test.slow();
  await openTasks(page);
  await button(page, 'Hinzufügen').first().click();
  await page.getByLabel('Titel').fill('Blumen gießen');
  await page.getByLabel('Tag', { exact: true }).fill('2035-01-01');
  await page.getByLabel('Uhrzeit').fill('09:00');
  await page.getByLabel('Wiederholung').selectOption('weekly');
  await button(page, 'Speichern').click();
  await button(page, 'Erledigen · Blumen gießen').click();
  await expect(page.locator('[data-standard-ref]')).toContainText('8. Jan. 2035 09:00');
  await isSaved(page);

  const inAgenda = page.getByRole('button', { name: 'Aufgabe · Blumen gießen' });
  await page.goto('/?map=agenda');
  await expect(inAgenda).toContainText('8. Jan. 2035');
  await pauseAfterTap(page);
  await button(page, 'Erledigt · Blumen gießen').click();
  await expect(inAgenda).toContainText('15. Jan. 2035');
  await isSaved(page);

  await startAt(page, 'Freie Fläche');
  await button(page, 'Überspringen').click();
  const card = page.getByRole('group', { name: 'Blumen gießen' });
  await button(card, 'Erledigt').click();
  await expect(card).toContainText('22. Jan. 2035');
  await pauseAfterTap(page);
  await card.press('Enter');
  await page.getByText('Zeit & Ruv').click();
  await page.getByRole('group', { name: 'Status' }).getByText('Erledigt').click();
  await expect(card).toContainText('29. Jan. 2035');
  await isSaved(page);

  await openTasks(page);
  await page.locator('[data-standard-ref] .what').click();
  const line = page.locator('[data-vx-line]');
  await button(line, 'Erledigen').click();
  await expect(line).toContainText('5. Februar 2035');
});

test('a note becomes a weekly task, and everything shows the same today and in three weeks', async ({ page }) => {
  test.slow();
  const monday = new Date('2035-01-01T08:00');
  await page.clock.setFixedTime(monday);
  await startAt(page, 'Karte');
  await button(page, 'Seiten gestalten').click();
  await button(page, 'Notizen · Ordnen').click();
  await button(page, 'Hinzufügen').first().click();
  await page.getByLabel('Titel').fill('Blumen gießen');
  await button(page, 'Speichern').click();
  await choose(page, 'Bearbeiten', 'Blumen gießen');
  await page.getByText('Zuordnungen').click();
  await expect(page.getByRole('checkbox', { name: 'Notizen' })).toBeDisabled();
  await page.getByRole('checkbox', { name: 'Aufgaben' }).check();
  await button(page, 'Speichern').click();
  await openTasks(page);
  await choose(page, 'Bearbeiten', 'Blumen gießen');
  await page.getByLabel('Tag', { exact: true }).fill('2035-01-01');
  await page.getByLabel('Uhrzeit').fill('09:00');
  await page.getByLabel('Wiederholung').selectOption('weekly');
  await button(page, 'Speichern').click();
  await untilStored(page, '2035-01-01');

  for (const day of ['2035-01-01', '2035-01-02', '2035-01-22']) {
    await page.clock.setFixedTime(new Date(`${day}T09:00`));
    await openTasks(page);
    await expect(page.locator('[data-standard-ref]')).toContainText('1. Jan. 09:00');
    await expect(button(page, 'Erledigen · Blumen gießen')).toBeVisible();
    await page.goto('/?map=agenda');
    await expect(page.getByRole('button', { name: 'Aufgabe · Blumen gießen' })).toBeVisible();
    await expect(button(page, 'Erledigt · Blumen gießen')).toBeVisible();
    await page.goto('/?map=search&q=blumen+gießen');
    await expect(page.getByRole('button', { name: /^Blumen gießen Aufgabe/ })).toBeVisible();
  }
});
