import { expect, type Locator, type Page, test } from '@playwright/test';
import { makePdf, type PdfPage } from '../../src/testing/make-pdf';
import { fingerOn } from '../finger.ts';
import { button, pickFiles, startAt } from '../steps.ts';
import { untilStored } from '../stored-projects.ts';
import { walkTo } from '../walk-to';

test.use({ hasTouch: true });

const slides = { width: 800, height: 450 };

const paper = (name: string, shape?: Partial<PdfPage>) => ({
  name: `${name}.pdf`,
  mimeType: 'application/pdf',
  buffer: Buffer.from(makePdf([1, 2, 3].map((number) => ({ text: `${name} ${number}`, ...shape }))), 'latin1'),
});

async function openDesk(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Ebenen', exact: true }).click();
  await page.getByRole('button', { name: 'Lesetisch' }).click();
}

async function openDeskWith(page: Page, ...papers: ReturnType<typeof paper>[]): Promise<void> {
  await page.goto('/?map=upload-documents');
  await pickFiles(page.getByRole('button', { name: 'Dateien hochladen' }), papers);
  await expect(page.locator('[data-workspace-uploads] [data-node-id]')).toHaveCount(papers.length);
  await openDesk(page);
}

const books = (page: Page) => page.locator('.desk-book');
const placesOf = (cards: Locator) =>
  cards.evaluateAll((all) => all.map((card) => [(card as HTMLElement).offsetLeft, (card as HTMLElement).offsetTop]));

async function drag(page: Page, card: Locator, right: number, down: number): Promise<void> {
  const { x, y } = (await card.boundingBox())!;
  const finger = await fingerOn(page);
  const from = { x: x + 60, y: y + 100 };
  await Promise.all([finger.press(from), finger.move(from, { x: from.x + right, y: from.y + down })]);
  // Let go at once, it would be a flick, which moves the desk.
  await page.waitForTimeout(250);
  await finger.letGo();
}

const firstPlaces = [
  [12, 12],
  [168, 12],
];

test('books show their first page, and stay where one lays them', async ({ page }) => {
  await openDeskWith(page, paper('Gezeiten'), paper('Terrassen'));
  await expect(books(page).locator('canvas')).toHaveCount(2);
  await expect.poll(() => placesOf(books(page))).toEqual(firstPlaces);
  await drag(page, books(page).first(), 0, 300);
  const scale = page.locator('[data-desk-scale]');
  await page.mouse.move(200, 300);
  await page.keyboard.down('Control');
  await page.mouse.wheel(0, 60);
  await page.keyboard.up('Control');
  await expect(scale).toHaveAttribute('data-desk-scale', '0.942');
  await untilStored(page, '"scale":0.942');
  await page.reload();
  await expect(scale).toHaveAttribute('data-desk-scale', '0.942');
  await expect
    .poll(() => placesOf(books(page)))
    .toEqual([
      [12, 252],
      [168, 12],
    ]);
});

test('the empty desk takes papers, which lie in even columns in a wide window, until one moves one', async ({
  page,
}) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto('/');
  await openDesk(page);
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('dialog').getByRole('button', { name: 'Dateien hochladen' }).tap();
  await (await chooser).setFiles(['Gezeiten', 'Terrassen', 'Dünen'].map((name) => paper(name)));
  const evenPlaces = [
    [384, 12],
    [564, 12],
    [744, 12],
  ];
  await expect.poll(() => placesOf(books(page))).toEqual(evenPlaces);
  await drag(page, books(page).first(), 0, 300);
  const moved = [[384, 312], ...evenPlaces.slice(1)];
  await expect.poll(() => placesOf(books(page))).toEqual(moved);
  await untilStored(page, '"customFrame":true');
  await page.setViewportSize({ width: 412, height: 900 });
  await page.reload();
  await expect.poll(() => placesOf(books(page))).toEqual(moved);
});

test('a flick moves the desk, also when it begins on a book', async ({ page }) => {
  await openDeskWith(page, paper('Gezeiten'), paper('Terrassen'));
  await expect.poll(() => placesOf(books(page))).toEqual(firstPlaces);
  const finger = await fingerOn(page);
  await finger.flick({ x: 100, y: 300 }, { x: 100, y: 120 });
  await expect(page.getByRole('button', { name: 'Lesen · Gezeiten' })).not.toBeInViewport();
  expect(await placesOf(books(page))).toEqual(firstPlaces);
});

test('undo takes back the last move, however much one has looked around', async ({ page }) => {
  await openDeskWith(page, paper('Gezeiten'), paper('Terrassen'));
  await expect.poll(() => placesOf(books(page))).toEqual(firstPlaces);
  await drag(page, books(page).last(), 60, 200);
  await expect.poll(() => placesOf(books(page))).not.toEqual(firstPlaces);
  const finger = await fingerOn(page);
  await finger.swipe({ x: 100, y: 650 }, { x: 100, y: 550 });
  await untilStored(page, /"camera":\{"x":0,"y":[1-9]/);
  await page.keyboard.press('Control+z');
  await expect.poll(() => placesOf(books(page))).toEqual(firstPlaces);
});

/** Opens the second of three slides. */
async function readSlides(page: Page): Promise<Locator> {
  await openDeskWith(page, paper('Folien', slides));
  await page.getByRole('button', { name: 'Lesen · Folien' }).click();
  const reader = page.locator('.desk-reader');
  await page.getByRole('button', { name: 'Nächste Buchseite' }).click();
  await expect(reader.getByRole('img', { name: 'Seite 2' })).toBeVisible();
  return reader;
}

test('a marked area becomes a note beside the book, leads back to its page, and outlives the document', async ({
  page,
}) => {
  const reader = await readSlides(page);
  await page.getByRole('button', { name: 'Markieren' }).click();
  const { x, y, width, height } = (await reader.locator('.paper').boundingBox())!;
  const finger = await fingerOn(page);
  await finger.drag({ x: x + 0.75 * width, y: y + 0.5 * height }, { x: -0.5 * width, y: -0.25 * height });
  await page.getByRole('button', { name: 'Ausschnitt auf den Tisch' }).click();
  await expect(reader.locator('.vx-page-mark')).toBeVisible();
  await page.getByRole('button', { name: 'Nächste Buchseite' }).click();
  await expect(reader).toContainText('3 / 3');
  await page.goBack();
  await expect(reader).toBeHidden();

  const note = page.locator('.desk-note');
  await expect(note).toHaveText(/Ausschnitt.*Folien · Seite 2/s);
  const clip = note.locator('canvas');
  await expect(clip).toBeVisible();
  // Half of the width and a quarter of the height of a slide, up to the whole pixels that a finger touches.
  const shape = await clip.evaluate((canvas: HTMLCanvasElement) => canvas.width / canvas.height);
  expect(shape).toBeCloseTo((2 * 800) / 450, 0);
  await note.getByRole('button', { name: 'Folien · Seite 2' }).click();
  await expect(reader).toContainText('2 / 3');
  await page.goBack();
  await page.getByRole('button', { name: 'Lesen · Folien' }).click();
  await expect(reader, 'one reads on where one was').toContainText('3 / 3');

  await untilStored(page, '"Ausschnitt.jpg"');
  // All areas have the same name, so that the list of notes tells them apart by their pictures.
  await page.goto('about:blank');
  await page.goto('/?map=upload-documents');
  await page.getByRole('button', { name: 'Ebenen', exact: true }).click();
  await page.getByRole('button', { name: 'Listen' }).click();
  await page.getByRole('button', { name: /^Notizen/ }).click();
  await expect(page.locator('.entry', { hasText: 'Ausschnitt' }).locator('img')).toBeVisible();

  // The same address would open what was open last.
  await page.goto('about:blank');
  await page.goto('/?map=upload-documents');
  await page.getByRole('button', { name: /^Folien/ }).click();
  await page.getByRole('button', { name: 'Entfernen' }).click();
  await openDesk(page);
  await expect(note).toHaveText('Ausschnitt');
  const picture = note.locator('img');
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(400);
});

test('an area can be marked once its page is there, which then stays in place', async ({ page }) => {
  await openDeskWith(page, paper('Gezeiten'));
  let letThrough = () => {};
  const isThrough = new Promise<void>((resolve) => {
    letThrough = resolve;
  });
  await page.route(/pdf\.worker/, (route) => isThrough.then(() => route.continue()));
  await page.reload();
  await page.getByRole('button', { name: 'Lesen · Gezeiten' }).click();
  const mark = page.getByRole('button', { name: 'Markieren' });
  await expect(mark).toBeDisabled();
  letThrough();
  await mark.click();
  const sheet = page.locator('.desk-reader .paper');
  const before = await sheet.boundingBox();
  const finger = await fingerOn(page);
  await finger.drag({ x: 100, y: 350 }, { x: 200, y: 150 });
  await expect(page.getByRole('button', { name: 'Ausschnitt auf den Tisch' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Textauszug' })).toBeVisible();
  expect(await sheet.boundingBox()).toEqual(before);
});

test('selected words become a note beside the book', async ({ page }) => {
  const reader = await readSlides(page);
  await page.getByRole('button', { name: 'Textauszug' }).click();
  const take = page.getByRole('button', { name: 'Auswahl auf den Tisch' });
  await take.click();
  await expect(page.getByText('Wähle zuerst Wörter im Text aus.')).toBeVisible();
  await reader.locator('.words p').selectText();
  await take.click();
  await expect(page.getByText('Liegt jetzt neben dem Buch.')).toBeVisible();
  await page.goBack();
  await expect(page.locator('.desk-note')).toHaveText(/Folien 2.*Folien · Seite 2/s);
});

test('a sentence of a document that was opened elsewhere is marked there, and found again', async ({ page }) => {
  await page.goto('/?map=upload-documents');
  await pickFiles(page.getByRole('button', { name: 'Dateien hochladen' }), [paper('Folien', slides)]);
  await page.getByRole('button', { name: /^Folien/ }).tap();
  await page.getByRole('button', { name: 'Seite +' }).tap();
  await expect(page.getByRole('spinbutton', { name: 'Seite' })).toHaveValue('2');
  await page.getByRole('button', { name: 'Markieren' }).tap();
  const reader = page.locator('.desk-reader');
  await expect(reader.getByRole('img', { name: 'Seite 2' })).toBeVisible();
  const { x, y, width, height } = (await reader.locator('.paper').boundingBox())!;
  const finger = await fingerOn(page);
  await finger.drag({ x: x + 2, y: y + 2 }, { x: width - 4, y: height - 4 });
  await reader.getByRole('button', { name: 'Textauszug' }).tap();
  await expect.poll(() => page.evaluate(() => String(getSelection()))).toBe('Folien 2');
  await reader.getByRole('button', { name: 'Textauszug' }).tap();
  await expect(reader.locator('.region'), 'the frame stays').toBeVisible();
  await reader.getByRole('button', { name: 'Textauszug' }).tap();
  await reader.getByRole('button', { name: 'Auswahl auf den Tisch' }).tap();
  await expect(page.getByText('Liegt jetzt auf dem Lesetisch und unter deinen Notizen.')).toBeVisible();
  await page.goBack();
  await expect(reader).toBeHidden();
  await page.goBack();
  await openDesk(page);
  await page.getByRole('button', { name: 'Folien · Seite 2' }).tap();
  await expect(reader).toContainText('2 / 3');
});

test('what one has marked in a bill is called by its words, and seen wherever the bill opens again', async ({
  page,
}) => {
  await page.goto('/?map=upload-documents');
  await pickFiles(button(page, 'Dateien hochladen'), 'src/testing/papers/rechnung.pdf');
  await page.getByRole('button', { name: /^Rechnung/ }).tap();
  await button(page, 'Markieren').tap();
  const paper = page.locator('.desk-reader .paper');
  await expect(paper.getByRole('img', { name: 'Seite 1' })).toBeVisible();
  const { x, y, width, height } = (await paper.boundingBox())!;
  const finger = await fingerOn(page);
  await finger.drag({ x: x + 2, y: y + 2 }, { x: width - 4, y: height / 2 });
  await button(page, 'Ausschnitt auf den Tisch').tap();
  await expect(paper.locator('.vx-page-mark')).toBeVisible();
  await page.goBack();
  const mark = page.locator('.vx-pdf-reader .vx-page-mark');
  await expect(mark).toBeInViewport();

  await startAt(page, 'Listen');
  await page.getByRole('button', { name: /^Notizen/ }).tap();
  await expect(page.locator('.entry')).toContainText('Fahrradwerkstatt Speiche');

  // Its payment shows the bill, too.
  await page.goto('about:blank');
  await page.goto('/?map=elements');
  await page.locator('[data-personal-overview-item]', { hasText: 'Buchung' }).tap();
  await button(page, 'Öffnen').tap();
  await expect(mark).toBeInViewport();
});

test('a book that was moved off the desk is where the notice says', async ({ page }) => {
  await openDeskWith(page, paper('Gezeiten'));
  await page.getByRole('button', { name: 'Optionen · Gezeiten' }).tap();
  await page.getByRole('button', { name: 'Verschieben' }).tap();
  await page.getByRole('button', { name: 'Finanzen' }).tap();
  await expect(page.getByText('Zu finden unter „Finanzen“')).toBeVisible();
  await page.getByRole('button', { name: 'Zeigen', exact: true }).tap();
  const book = page.getByRole('dialog', { name: 'Finanzen' }).getByRole('button', { name: /^Gezeiten/ });
  await expect(book).toBeVisible();

  // After a reload, the list lies above the desk also when that loads later.
  await page.route('**/assets/desk-layer-*.js', async (route) => {
    await page.waitForTimeout(1000);
    await route.continue();
  });
  await page.reload();
  await expect(page.getByRole('dialog', { name: 'Lesetisch' })).toBeAttached();
  await book.tap();
});

test('with the keyboard words are selected, but not changed, and their note is moved', async ({ page }) => {
  await readSlides(page);
  const { keyboard } = page;
  await walkTo(page, 'Textauszug');
  await keyboard.press('Shift+Tab');
  await keyboard.press('Shift+Tab');
  await expect(page.getByRole('textbox', { name: 'Textauszug' })).toBeFocused();
  await keyboard.press('Control+Shift+ArrowRight');
  await keyboard.type('x');
  await keyboard.press('Tab');
  await keyboard.press('Enter');
  await keyboard.press('Escape');

  const note = page.locator('.desk-note');
  await expect(note).toHaveText(/^FolienGedanke/);
  await note.getByRole('button').first().focus();
  const before = await note.boundingBox();
  await keyboard.press('ArrowRight');
  await keyboard.press('ArrowDown');
  await expect.poll(async () => (await note.boundingBox())!.y - before!.y).toBeGreaterThan(10);
  await expect(note.getByRole('button').first()).toBeFocused();
});

test('selected books go into a folder, and each back closes one thing', async ({ page }) => {
  test.slow();
  await openDeskWith(page, paper('Gezeiten'), paper('Terrassen'), paper('Wachsen'));
  await page.getByRole('button', { name: 'Optionen · Gezeiten' }).click();
  await books(page)
    .nth(1)
    .click({ position: { x: 60, y: 100 } });
  await page.getByRole('button', { name: 'Ordner erstellen' }).click();
  await expect(page.getByLabel('Ordnername')).toHaveValue('Ordner');
  await page.keyboard.press('Enter');
  const folder = books(page).filter({ hasText: 'Ordner' });
  await expect(folder).toBeVisible();
  await expect.poll(() => placesOf(folder)).toEqual([[12, 12]]);

  await folder.click({ position: { x: 60, y: 100 } });
  await expect(books(page)).toHaveText([/Gezeiten/, /Terrassen/]);
  await page.getByRole('button', { name: 'Lesen · Gezeiten' }).click();
  await page.getByRole('button', { name: 'Seite als Element' }).click();
  for (const closed of ['.save-page', '.desk-reader']) {
    await expect(page.locator(closed)).toBeVisible();
    await page.goBack();
    await expect(page.locator(closed)).toBeHidden();
  }
  await page.goBack();
  await expect(books(page)).toHaveText([/Wachsen/, /Ordner/]);
  await page.goBack();
  await expect(page.locator('.reading-desk')).toBeHidden();
  await expect(page.locator('[data-workspace-page="upload-documents"]')).toBeVisible();
});

test('a thought that one left with a step back is there when one goes on writing', async ({ page }) => {
  await page.goto('/?map=order');
  await openDesk(page);
  const begin = page.getByRole('button', { name: 'Gedanke', exact: true });
  const text = page.getByRole('dialog').getByRole('textbox');
  await begin.click();
  await text.fill('Ebbe und');
  await page.goBack();
  await expect(text).toBeHidden();
  await page.reload();
  await begin.click();
  await expect(text).toHaveValue('Ebbe und');
  await text.fill('Ebbe und Flut');
  await page.getByRole('button', { name: 'Speichern' }).click();
  await expect(page.locator('.desk-note')).toContainText('Ebbe und Flut');
  await begin.click();
  await expect(text).toHaveValue('');
});

test('by keyboard, the actions for a book come after the cards, and the focus returns to it', async ({ page }) => {
  await openDeskWith(page, paper('Gezeiten'));
  const options = page.getByRole('button', { name: 'Optionen · Gezeiten' });
  await options.press('Enter');
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Ordner erstellen' })).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(options).toBeFocused();
});

test('a fact leads to its place in the original, and back through event and topic', async ({ page }) => {
  // It fills in three forms and opens a document.
  test.slow();
  await page.goto('/?map=sources');
  const view = (name: string) => expect(page.locator(`[data-source-view="${name}"]`)).toBeVisible();
  const fill = async (fields: Record<string, string>) => {
    for (const [name, text] of Object.entries(fields)) await page.locator(`[name="${name}"]`).fill(text);
    await page.getByRole('button', { name: 'Speichern' }).click();
  };
  await page.getByRole('button', { name: 'Neues Thema' }).click();
  await fill({ title: 'Die Brücke' });
  await view('topic');
  await page.getByRole('button', { name: 'Neues Ereignis' }).click();
  await page.getByLabel('Richtung').selectOption('Gemischt');
  await fill({ title: 'Der Rat lehnt ab', participant: 'Rat', action: 'Sieben zu vier' });
  await view('editor');
  await fill({ level: 'Gemeinde', effect: 'Streit' });
  await view('event');
  await page.getByRole('button', { name: 'Neuer Fakt' }).click();
  await page.getByLabel('Original').selectOption('Datei');
  await page.locator('[name="file"]').setInputFiles(paper('Protokoll'));
  await fill({ title: 'Es war knapp', issuer: 'Gemeinde', locator: 'S. 2' });
  await view('fact');
  await page.getByRole('button', { name: 'Original öffnen' }).click();
  await expect(page.locator('.vx-pdf-reader input[type="number"]')).toHaveValue('2');
  for (const name of ['fact', 'event', 'topic', 'topics']) {
    await page.goBack();
    await view(name);
  }
});

test('what was typed into a note stays when another window removes it, and becomes a new one', async ({
  page,
  context,
}) => {
  const open = async (window: Page) => {
    await window.goto('/?map=order');
    await openDesk(window);
  };
  const press = (window: Page, name: string) => window.getByRole('button', { name, exact: true }).click();
  const field = page.getByLabel('Gedanke').and(page.locator('textarea'));
  await open(page);
  await press(page, 'Gedanke');
  await field.fill('Ebbe');
  await press(page, 'Speichern');
  await untilStored(page, 'Ebbe');
  const other = await context.newPage();
  await open(other);
  await expect(other.getByText('Ebbe')).toBeVisible();

  await page.bringToFront();
  await press(page, 'Notizoptionen');
  await press(page, 'Bearbeiten');
  await field.fill('Ebbe und Flut');
  await press(other, 'Notizoptionen');
  await press(other, 'Notiz entfernen');
  await expect(page.getByText('Dieses Element wurde inzwischen gelöscht.', { exact: false })).toBeVisible();
  await expect(field).toHaveValue('Ebbe und Flut');
  await press(page, 'Speichern');
  await expect(field).toBeHidden();
  await expect(page.getByText('Ebbe und Flut')).toBeVisible();
});
