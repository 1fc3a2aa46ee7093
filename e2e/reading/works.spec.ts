import { readFileSync } from 'node:fs';
import { expect, type Page, test } from '@playwright/test';
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { makePdf } from '../../src/testing/make-pdf';
import { dragMouse } from '../drag-mouse.ts';
import { fingerOn } from '../finger.ts';
import { reload } from '../reload.ts';
import { button, isSaved, pickFiles, press } from '../steps.ts';
import { storedProjects, untilStored } from '../stored-projects.ts';

test.use({ hasTouch: true });

const editor = (page: Page) => page.locator('[data-korvo-editor]');
const blocks = (page: Page) => page.locator('[data-editor-block]');

const PICTURE = {
  name: 'picture.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
    'base64',
  ),
};
const PAGES = {
  name: 'pages.pdf',
  mimeType: 'application/pdf',
  buffer: Buffer.from(makePdf([{ text: 'Balkon' }]), 'latin1'),
};

/** Closes what lies on top until the pages are there again. */
async function leaveEditor(page: Page): Promise<void> {
  await expect(async () => {
    if (await editor(page).count()) await page.keyboard.press('Escape');
    await expect(editor(page)).toHaveCount(0, { timeout: 500 });
  }).toPass();
}

async function writeWork(page: Page, name: string): Promise<void> {
  await press(page, 'Neues Element');
  await press(page, 'Erstellen');
  await page.getByLabel('Name').fill(name);
  await press(page, 'Elements');
}

test('a work is written, read from the shelf, passed on, and removed but for the file that one keeps', async ({
  page,
}, testInfo) => {
  // It leads through two projects.
  test.slow();
  await page.goto('/');
  await press(page, 'Ebenen');
  await page.locator('[data-level="elements"]').click();
  await press(page, 'Meine Elemente');
  await writeWork(page, 'Balkon');
  await press(page, 'Einfügen');
  await press(page, 'Text');
  await page.getByRole('textbox', { name: 'Name' }).fill('Kräuter');
  await press(page, 'Fertig');
  await press(page, 'Einfügen');
  await pickFiles(button(page, 'Datei'), [PICTURE, PAGES]);
  await expect(blocks(page)).toHaveText([/Kräuter/, /picture/, /pages/]);

  await blocks(page).nth(2).getByRole('button', { name: 'Bearbeiten' }).click();
  await press(page, 'Früher');
  await press(page, 'Früher');
  await expect(blocks(page)).toHaveText([/pages/, /Kräuter/, /picture/]);
  await press(page, 'PDF darf beim Entfernen bleiben');
  await press(page, 'Fertig');
  await press(page, 'Gestalten');
  const download = page.waitForEvent('download');
  await press(page, 'Exportieren');
  const file = await download;
  expect(file.suggestedFilename()).toBe('Balkon.korvo.json');
  const path = testInfo.outputPath('Balkon.korvo.json');
  await file.saveAs(path);
  await leaveEditor(page);
  await isSaved(page);

  await reload(page);
  await page.getByRole('button', { name: 'Balkon' }).first().click();
  await page.locator('[data-personal-work-button]').click();
  await expect(editor(page)).toHaveAttribute('data-korvo-editor', 'read');
  await expect(blocks(page)).toHaveText([/pages/, /Kräuter/, /picture/]);
  await editor(page).getByRole('button', { name: 'Bearbeiten', exact: true }).click();
  await expect(editor(page)).toHaveAttribute('data-korvo-editor', 'edit');
  await leaveEditor(page);

  // For somebody else, who has a project of their own
  await press(page, 'Meine Elemente');
  await press(page, 'Ebenen');
  await press(page, 'Projekte');
  await press(page, 'Neues Projekt');
  // Before it's stored, a reload opens the former project.
  await expect.poll(async () => (await storedProjects(page)).length).toBe(2);
  await page.goto('/?map=elements');
  await press(page, 'Neues Element');
  await press(page, 'Tabs');
  await pickFiles(button(page, 'Paket installieren'), path);
  await expect(editor(page)).toHaveAttribute('data-korvo-editor', 'read');
  await expect(blocks(page)).toHaveText([/pages/, /Kräuter/, /picture/]);
  await expect(editor(page).getByRole('button', { name: 'Bearbeiten' })).toHaveCount(0);

  await page.getByRole('heading', { name: 'Balkon' }).click({ button: 'right' });
  const dialog = page.locator('dialog:has([data-collection-uninstall])');
  await dialog.getByRole('button', { name: /pages/ }).click();
  await dialog.getByRole('button', { name: 'Entfernen' }).click();
  await expect(page.locator('[data-personal-overview-item]').filter({ hasNotText: 'Korvo Ruv' })).toHaveText([/pages/]);
  await press(page, 'Rückgängig');
  await expect(page.locator('[data-personal-overview-item]').filter({ hasNotText: 'Korvo Ruv' })).toHaveText([
    /Balkon/,
  ]);

  // Its page says so, too.
  await page.getByRole('button', { name: 'Balkon' }).first().click();
  await press(page, 'Entfernen');
  await press(dialog, 'Entfernen');
  await expect(page.locator('[data-personal-overview-item]')).toHaveText([/Korvo Ruv/]);
});

test('on paper, the name of a text never stands alone below a picture', async ({ page }) => {
  await page.goto('/?map=elements');
  await writeWork(page, 'Buch');
  const write = async (name: string) => {
    await press(page, 'Einfügen');
    await press(page, 'Text');
    await page.getByRole('textbox', { name: 'Name' }).fill(name);
    await page.getByRole('textbox', { name: 'Text' }).fill('Der Wind trug den Geruch von Laub. '.repeat(60));
    await press(page, 'Fertig');
  };
  await write('Vorwort');
  await press(page, 'Einfügen');
  // Names that cameras give aren't shown.
  const photo = { name: 'foto-1.jpg', mimeType: 'image/jpeg', buffer: readFileSync('books/pictures/talking.jpg') };
  await pickFiles(button(page, 'Datei'), [photo]);
  await expect(blocks(page)).toHaveCount(2);
  await write('Kapitel');

  const paper = await getDocument({ data: new Uint8Array(await page.pdf({ format: 'A4' })) }).promise;
  const sheets = await Promise.all(
    Array.from({ length: paper.numPages }, async (_, at) => {
      const { items } = await (await paper.getPage(at + 1)).getTextContent();
      return items.map((item) => ('str' in item ? item.str : '')).join(' ');
    }),
  );
  expect(sheets.find((text) => text.includes('Kapitel'))).toContain('Der Wind');
});

/** 16383 x 16383 pixels of one colour in 36 bytes, which would take the browser half a minute. */
const ENDLESS_PICTURE = 'data:image/webp;base64,UklGRhwAAABXRUJQVlA4TBAAAAAv/r//DyhQgQvS/wIAAAAA';

test('a work that somebody sends to do harm is a work like any other', async ({ page }) => {
  const origin = new URL(test.info().project.use.baseURL!).origin;
  const elsewhere: string[] = [];
  page.on('request', (request) => {
    if (!/^(data|blob):/.test(request.url()) && !request.url().startsWith(origin)) elsewhere.push(request.url());
  });
  const tag = '<img src="https://stranger.example/" onerror="document.body.remove()">';
  const about = { title: tag + 'W'.repeat(40), body: tag + 'W'.repeat(9000), color: '#ffffff', line: ['in'] };
  const work = {
    format: 'korvo-element',
    version: 1,
    root: '__proto__',
    items: [
      { ...about, id: '__proto__', parent: null, folder: true, kind: 'collection' },
      { ...about, id: 'in', parent: '__proto__', folder: false, kind: 'image', line: [], asset: 'picture' },
    ],
    assets: [{ id: 'picture', name: '../../picture.webp', mime: 'image/webp', src: ENDLESS_PICTURE }],
  };
  await page.goto('/');
  await press(page, 'Ebenen');
  await press(page, 'Projekte');
  const buffer = Buffer.from(JSON.stringify(work));
  await page
    .locator('input[type=file]')
    .first()
    .setInputFiles({ name: 'a.json', mimeType: 'application/json', buffer });
  await untilStored(page, 'stranger');

  await page.goto('/?map=elements');
  await page.locator('[data-personal-overview-item]').filter({ hasText: 'stranger' }).click();
  await press(page, 'Öffnen');
  await expect(blocks(page)).toHaveText([/stranger/]);
  await blocks(page).locator('.picture').scrollIntoViewIfNeeded();
  // It would need a gigabyte, so it's shown as a damaged one.
  await expect(blocks(page).locator('img')).toHaveAttribute('src', /image\.webp$/);
  expect(elsewhere).toEqual([]);
});

test('rows fold, filter and keep the order that one gives them', async ({ page }) => {
  await page.goto('/?map=elements');
  await writeWork(page, 'Texte');
  await press(page, 'Einfügen');
  await press(page, 'Text');
  await leaveEditor(page);
  await writeWork(page, 'Bilder');
  await press(page, 'Einfügen');
  await pickFiles(button(page, 'Datei'), [PICTURE]);
  await expect(blocks(page)).toHaveCount(1);
  await leaveEditor(page);

  const rows = page.locator('[data-personal-overview-item]').filter({ hasNotText: 'Korvo Ruv' });
  await expect(rows).toHaveText([/Texte/, /Bilder/]);
  await press(page, 'Sortieren');
  await press(page, 'Nach unten verschieben · Texte');
  await expect(rows).toHaveText([/Bilder/, /Texte/]);
  await isSaved(page);
  await page.reload();
  await expect(rows).toHaveText([/Bilder/, /Texte/]);

  await press(page, 'Medien');
  await expect(rows).toHaveText([/Bilder/]);
  const box = (await page.locator('.folder-row').boundingBox())!;
  const [from, to] = [
    { x: box.x + 300, y: box.y + 30 },
    { x: box.x + 240, y: box.y + 32 },
  ];
  const finger = await fingerOn(page);
  for (const swipe of [() => finger.swipe(from, to), () => dragMouse(page, from, to)]) {
    await swipe();
    await expect(page.locator('[data-collection-filled]')).toHaveCount(1);
    await rows.focus();
    await page.keyboard.press('ArrowRight');
    await expect(page.locator('[data-collection-filled]')).toHaveCount(0);
  }
});
