import { writeFileSync } from 'node:fs';
import { expect, type Page, test } from '@playwright/test';
import { makePdf } from '../src/testing/make-pdf';
import { button, isSaved, openPlace, pickFiles } from './steps.ts';

const press = (page: Page, name: string) => button(page, name).first().click();

async function upload(page: Page, file: string): Promise<void> {
  await pickFiles(button(page, 'Dateien hochladen').first(), file);
}

async function addAppointment(page: Page, name: string): Promise<void> {
  await press(page, 'Eintrag anlegen');
  await press(page, 'Termin');
  await page.getByLabel('Titel').fill(name);
  await press(page, 'Speichern');
}

test('a new person brings in a photo and a paper, corrects an appointment, deletes others, and finds all again', async ({
  page,
}, testInfo) => {
  test.slow();
  const paper = testInfo.outputPath('Vertrag.pdf');
  writeFileSync(paper, makePdf([{ text: 'Vertrag' }]), 'latin1');
  await page.goto('/?lang=de');
  await openPlace(page, 'Medien');
  await upload(page, 'public/plexa/assets/editorial/natur.jpg');
  await expect(page.getByText('natur', { exact: true }).first()).toBeVisible();
  await openPlace(page, 'Dokumente');
  await upload(page, paper);
  await page.getByRole('button', { name: /^Vertrag/ }).click();
  await expect(page.getByRole('dialog').locator('canvas, img').first()).toBeVisible();
  await press(page, 'Schließen');

  await openPlace(page, 'Agenda');
  for (const name of ['Zahnartz', 'Chor', 'Markt']) await addAppointment(page, name);
  const row = (name: string) => page.locator('[data-order-key]', { hasText: name });
  await row('Zahnartz').click();
  await page.getByLabel('Titel').fill('Zahnarzt');
  await press(page, 'Speichern');
  await row('Chor').click();
  await press(page, 'Entfernen');
  await expect(row('Chor')).toHaveCount(0);

  // The sheet of an element has the same buttons.
  await row('Markt').click();
  await press(page, 'Öffnen');
  await press(page, 'Bearbeiten');
  await page.getByLabel('Text', { exact: true }).fill('Honig');
  // As phones do with pages in the background.
  await page.reload();
  await press(page, 'Speichern');
  await expect(page.getByText('Honig')).toBeVisible();
  await press(page, 'Entfernen');
  await press(page, 'Rückgängig');
  await expect(row('Markt')).toBeVisible();
  await isSaved(page);

  await page.reload();
  await expect(row('Zahnarzt')).toBeVisible();
  await expect(row('Markt')).toBeVisible();
  await expect(row('Chor')).toHaveCount(0);
  await openPlace(page, 'Medien');
  await expect(page.getByText('natur', { exact: true }).first()).toBeVisible();
});

test('a list for the shop is found by that name, and ticked off by its words', async ({ page }) => {
  await page.goto('/?lang=de');
  const search = async () => {
    await page.getByRole('searchbox').fill('Einkaufsliste');
    await page.keyboard.press('Enter');
  };
  await search();
  await page.getByRole('button', { name: /^Projekte/ }).click();
  await press(page, 'Hinzufügen');
  await page.getByLabel('Titel').fill('Einkaufsliste');
  await page.getByLabel('Schritte').fill('Milch\nLauch');
  await press(page, 'Speichern');
  await page.getByText('Lauch', { exact: true }).click();
  await expect(page.getByText('1/2')).toBeVisible();
  await isSaved(page);
  await page.reload();
  await expect(button(page, 'Lauch')).toHaveAttribute('aria-pressed', 'true');

  // Somebody else goes to the shop.
  await page.evaluate(() => {
    navigator.share = async (shared) => void Object.assign(window, { shared });
  });
  await press(page, 'Einkaufsliste');
  await press(page, 'Teilen');
  const shared = () => page.evaluate(() => (window as unknown as { shared?: ShareData }).shared?.text);
  await expect.poll(shared).toBe('Einkaufsliste\n\n☐ Milch\n☑ Lauch');

  // From now on they mean their own one.
  await page.goto('about:blank');
  await page.goto('/?lang=de');
  await search();
  await expect(page.getByRole('main').getByRole('listitem')).toContainText(['Einkaufsliste', 'Projekte']);
});

test('a person corrects and deletes a thought where they read it', async ({ page }) => {
  await page.goto('/?lang=de&map=timeline');
  await press(page, 'Gedanke');
  await page.getByLabel('Titel').fill('Honig');
  await press(page, 'Speichern');
  await isSaved(page);
  await page.goto('/?lang=de&map=elements');
  await press(page, 'Honig');
  const work = page.locator('[data-personal-work-button]');
  await work.press('Enter');
  // The page below has such a button, too.
  const foot = page.getByRole('contentinfo');
  // Also a thought of one line is sent to others.
  await expect(button(foot, 'Teilen')).toBeVisible();
  await button(foot, 'Bearbeiten').press('Enter');
  await page.getByLabel('Titel').fill('Waldhonig');
  await page.keyboard.press('Enter');
  await expect(page.locator('[data-personal-reader] h2')).toHaveText('Waldhonig');
  await expect(button(foot, 'Bearbeiten')).toBeFocused();
  await press(page, 'Entfernen');
  // The page was its own: one is back at the list.
  const row = page.locator('[data-personal-overview-item]', { hasText: 'Waldhonig' });
  await expect(page.locator('[data-personal-overview]')).toBeVisible();
  await expect(row).toHaveCount(0);
  await press(page, 'Rückgängig');
  await expect(row).toBeVisible();
});

test('photos are renamed one after another with the keyboard alone', async ({ page }) => {
  await page.goto('/?lang=de&map=upload-media');
  await upload(page, 'public/plexa/assets/editorial/natur.jpg');
  const tile = page.locator('.k-tile');
  await tile.focus();
  for (const name of ['Wald', 'Waldrand']) {
    await page.keyboard.press('Enter');
    await button(page, 'Bearbeiten').press('Enter');
    await page.getByLabel('Titel').fill(name);
    await page.keyboard.press('Enter');
    await expect(button(page, 'Bearbeiten')).toBeFocused();
    await page.keyboard.press('Escape');
    await expect(tile).toHaveText(name);
    await expect(tile).toBeFocused();
  }

  // A payment has one more button, which comes and goes between the others.
  await page.keyboard.press('Enter');
  for (const hasPrice of [true, false]) {
    await button(page, 'Bearbeiten').press('Enter');
    await page.getByText('Zuordnungen', { exact: true }).press('Enter');
    await page.getByLabel('Finanzen').press('Space');
    if (hasPrice) await page.getByLabel('Betrag').fill('12');
    await page.getByLabel('Titel').press('Enter');
    await expect(button(page, 'Als bezahlt markieren')).toHaveCount(hasPrice ? 1 : 0);
    await expect(button(page, 'Bearbeiten')).toBeFocused();
  }
});

test('files that don’t fit on the map lead to those that can be removed', async ({ page }, testInfo) => {
  const film = Buffer.alloc(19_000_000);
  film.write('ftypisom', 4);
  const films = ['a.mp4', 'b.mp4', 'c.mp4'].map((name) => testInfo.outputPath(name));
  for (const path of films) writeFileSync(path, film);
  await page.goto('/?lang=de&map=upload-media');
  await upload(page, 'public/plexa/assets/editorial/natur.jpg');
  await expect(page.getByText('natur', { exact: true }).first()).toBeVisible();
  await openPlace(page, 'Karte');
  await press(page, 'Element hinzufügen');
  await pickFiles(button(page, 'Video').first(), films);
  await press(page, 'Platz schaffen');
  const files = page.getByRole('dialog', { name: 'Platz schaffen' });
  await files.getByRole('button', { name: /^natur/ }).click();
  await press(page, 'Entfernen');
  await expect(files.getByText('Noch keine Dateien').first()).toBeVisible();
});
