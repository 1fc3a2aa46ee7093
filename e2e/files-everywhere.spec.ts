import { expect, type Page, test } from '@playwright/test';
import { makePdf } from '../src/testing/make-pdf.ts';
import { photos } from './photos.ts';
import { button, choose, pickFiles, startAt } from './steps.ts';
import { untilStored, withoutHomepage } from './stored-projects.ts';

test.beforeEach(({ context }) => withoutHomepage(context));

const filesOf = (name: string) => [
  ...photos(`Foto ${name}.png`),
  {
    name: `Blatt ${name}.pdf`,
    mimeType: 'application/pdf',
    buffer: Buffer.from(makePdf([{ text: `Seite ${name}` }]), 'latin1'),
  },
];

type Files = ReturnType<typeof filesOf>;

/** Each adds the files in another part of the app. */
const WAYS: Readonly<Record<string, (page: Page, files: Files) => Promise<void>>> = {
  async Seite(page, files) {
    await page.goto('/?map=upload-documents');
    await pickFiles(button(page, 'Dateien hochladen').last(), files);
  },
  async Karte(page, files) {
    await startAt(page, 'Karte');
    for (const [at, kind] of ['Bild', 'PDF'].entries()) {
      await button(page, 'Element hinzufügen').click();
      await pickFiles(button(page, kind).last(), [files[at]!]);
      await expect(page.locator('[data-vx-line]')).toHaveAccessibleName(/^(Foto|Blatt) Karte/);
      await page.keyboard.press('Escape');
    }
  },
  async Fläche(page, files) {
    await startAt(page, 'Freie Fläche');
    await button(page, 'Überspringen').click();
    await page.locator('button[aria-label="Hinzufügen"]:not([type=submit])').click();
    await pickFiles(button(page, 'Dateien wählen').last(), files);
    await expect(page.locator('[data-node-id][aria-label^="Blatt Fläche"]')).toBeAttached();
  },
  async Werk(page, files) {
    await page.goto('/?map=elements');
    await button(page, 'Neues Element').click();
    await button(page, 'Erstellen').click();
    await page.getByLabel('Name').fill('Balkon');
    await button(page, 'Elements').click();
    await button(page, 'Einfügen').click();
    await pickFiles(button(page, 'Datei').last(), files);
    await expect(page.locator('[data-editor-block]')).toHaveCount(2);
  },
};

/** Each opens another list of files. */
const LISTS: Readonly<Record<string, (page: Page) => Promise<unknown>>> = {
  Dokumente: (page) => page.goto('/?map=upload-documents'),
  'Dokumente der Elemente': (page) => page.goto('/?map=documents'),
  'Eigene Dateien': (page) => page.goto('/?map=order-files'),
  Lesetisch: (page) => startAt(page, 'Lesetisch'),
};

test('a file stands in every list of files, wherever it was added, until it is archived', async ({ page }) => {
  test.slow();
  for (const [name, add] of Object.entries(WAYS)) {
    await add(page, filesOf(name));
    await untilStored(page, `Blatt ${name}.pdf`);
  }
  await page.goto('/?map=upload-media');
  for (const name of Object.keys(WAYS)) await expect(button(page, `Foto ${name}`)).toBeVisible();
  const papers = (name: string) => page.getByText(`Blatt ${name}`, { exact: true }).first();
  for (const [list, open] of Object.entries(LISTS)) {
    await open(page);
    // A work is a folder among the files that one can lay on the table.
    const folder = button(page, 'Balkon 1 Element');
    for (const name of Object.keys(WAYS)) await expect(papers(name).or(folder).first(), list).toBeAttached();
  }

  await startAt(page, 'Karte');
  await button(page, 'Seiten gestalten').click();
  await button(page, 'Dateien · Ordnen').click();
  await choose(page, 'Archivieren', 'Blatt Karte');
  await untilStored(page, '"archived":true');
  for (const [list, open] of Object.entries(LISTS)) {
    await open(page);
    await expect(papers('Seite'), list).toBeAttached();
    await expect(papers('Karte'), list).toHaveCount(0);
  }

  await page.goto('/?map=elements');
  await button(page, 'Mehr').click();
  await button(page, 'Archiv').click();
  await button(page, 'Zurückholen · Blatt Karte').click();
  await page.goto('/?map=upload-documents');
  await expect(papers('Karte')).toBeVisible();
});
