import { expect, type Page, test } from '@playwright/test';
import { strToU8, zipSync } from 'fflate';
import { makePdf } from '../../src/testing/make-pdf';
import { fingerOn } from '../finger.ts';
import { reload } from '../reload.ts';
import { isSaved, pickFiles } from '../steps.ts';

const textFile = (name: string, text: string) => ({ name, mimeType: 'text/plain', buffer: Buffer.from(text) });

async function bring(page: Page, files: ReturnType<typeof textFile>[]): Promise<void> {
  await pickFiles(page.getByRole('button', { name: 'Dateien hochladen' }), files);
}

const paper = (pageCount: number) => ({
  name: 'buch.pdf',
  mimeType: 'application/pdf',
  buffer: Buffer.from(makePdf(Array.from({ length: pageCount }, (_, at) => ({ text: `Kapitel ${at + 1}` }))), 'latin1'),
});

const files = (page: Page) => page.locator('[data-workspace-uploads] [data-node-id]');
const panel = (page: Page) => page.locator('dialog');

test('uploads files, reads one, returns to it, and undoes the upload', async ({ page }) => {
  await page.goto('/?map=upload-documents');
  await bring(page, [
    textFile('a.txt', 'Erster Brief'),
    textFile('b.exe', 'MZ'),
    textFile('c.txt', 'Liebe Ada,\n\nbis bald'),
  ]);
  await expect(files(page)).toHaveText([/^c/, /^a/]);
  await expect(page.getByText('Datei konnte nicht importiert werden. b.exe')).toBeVisible();

  await files(page).first().click();
  await expect(panel(page)).toContainText('bis bald');
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Originaldatei speichern' }).click();
  expect((await download).suggestedFilename()).toBe('c.txt');
  await page.keyboard.press('Escape');
  await expect(panel(page)).toBeHidden();
  await expect(files(page).first()).toBeFocused();

  await page.keyboard.press('Enter');
  await expect(panel(page)).toBeVisible();
  await page.keyboard.press('Control+z');
  await expect(panel(page)).toBeHidden();
  await expect(files(page)).toHaveCount(0);
  // The page can be used again, and the picker accepts the same files.
  await bring(page, [textFile('c.txt', 'Liebe Ada')]);
  await expect(files(page)).toHaveCount(1);
});

test('a long list can be used by keyboard, and the focused row is never covered', async ({ page }) => {
  await page.goto('/?map=upload-documents');
  await bring(
    page,
    Array.from({ length: 16 }, (_, at) => textFile(`${at}.txt`, `Seite ${at}`)),
  );
  const isInSight = (row: Element) => {
    const { left, top, width, height } = row.getBoundingClientRect();
    return [top + 4, top + height - 4].every((y) => row.contains(document.elementFromPoint(left + width / 2, y)));
  };
  await files(page).first().focus();
  for (const key of ['Tab', 'Shift+Tab']) {
    for (let count = 1; count < 16; count++) {
      await page.keyboard.press(key);
      await expect.poll(() => page.locator(':focus').evaluate(isInSight), `${count} × ${key}`).toBe(true);
    }
  }
});

test('searches own elements and the atlas, and adds a result', async ({ page }) => {
  await page.goto('/?map=upload-documents');
  await bring(page, [textFile('zeitplan.txt', 'Montag')]);
  await expect(files(page)).toHaveCount(1);
  await page.getByRole('button', { name: 'Atlas durchsuchen' }).click();
  const field = page.getByRole('searchbox');
  await expect(field).toBeFocused();
  await field.fill('  ');
  await page.keyboard.press('Enter');
  await expect(field).toBeFocused();
  await field.fill('Zeit');
  await page.keyboard.press('Enter');

  const own = page.getByRole('region', { name: 'In deinem Projekt' });
  const atlas = page.getByRole('region', { name: 'Atlas' });
  await expect(own.getByRole('button', { name: /^zeitplan/ })).toBeVisible();
  await atlas.getByRole('button', { name: 'Zu meinen Elementen nehmen · Zeit', exact: true }).click();
  await expect(own.getByRole('button', { name: /^Zeit/ })).toBeVisible();
  await expect(atlas.getByRole('button', { name: 'Liegt bei deinen Elementen · Zeit' })).toBeFocused();

  expect(new URL(page.url()).searchParams.get('q')).toBe('Zeit');
  await page.reload();
  await expect(field).toHaveValue('Zeit');
  await expect(own.getByRole('button', { name: /^zeitplan/ })).toBeVisible();
});

test('adds a packet, whose table shows all its contents', async ({ page }) => {
  await page.goto('/?map=search&q=Stein+und+Weg');
  await page.getByRole('button', { name: 'Stein und Weg', exact: true }).click();
  await page.getByRole('button', { name: 'In Order öffnen' }).click();
  const tiles = page.locator('[data-order-table] [data-order-position]');
  const isLaidOut = async () => {
    await expect(tiles).toHaveCount(4);
    for (const name of ['SuW-Lesereihe', 'SITTRA', 'Filme'])
      await expect(tiles.filter({ hasText: name })).toBeVisible();
  };
  await isLaidOut();
  await page.reload();
  await isLaidOut();
});

test('a paper opens where one stopped reading it, also after a reload', async ({ page }) => {
  await page.goto('/?map=upload-documents');
  await bring(page, [paper(20)]);
  await files(page).click();
  const number = page.getByLabel('Seite', { exact: true });
  await number.fill('12');
  await expect(page.getByRole('img', { name: 'Seite 12' })).toBeInViewport();
  await page.keyboard.press('Escape');
  await isSaved(page);

  await reload(page);
  await files(page).click();
  await expect(number).toHaveValue('12');
  await expect(page.getByRole('img', { name: 'Seite 12' })).toBeInViewport();
  // The pages have the focus.
  await page.keyboard.press('Home');
  await expect(number).toHaveValue('1');
});

test.describe('on a phone', () => {
  test.use({ hasTouch: true });

  test('two fingers enlarge the pages of a paper, and leave the app as it is', async ({ page }) => {
    await page.goto('/?map=upload-documents');
    await bring(page, [paper(20)]);
    await files(page).click();
    await page.getByLabel('Seite', { exact: true }).fill('12');
    const sheet = page.getByRole('img', { name: 'Seite 12' });
    await expect(sheet).toBeInViewport();
    const middle = { x: 206, y: 450 };
    /** What of the page is between the fingers, as shares of its size. */
    const between = async () => {
      const box = await sheet.boundingBox();
      // While the page is drawn anew.
      if (!box) return undefined;
      const { x, y, width, height } = box;
      return [(middle.x - x) / width, (middle.y - y) / height].map((share) => share.toFixed(2));
    };
    const before = await between();
    const finger = await fingerOn(page);
    await finger.pinch(middle, 100, 200);
    await expect(page.getByText('200%')).toBeVisible();
    await expect.poll(between).toEqual(before);
    expect(await page.evaluate(() => visualViewport!.scale)).toBe(1);
  });
});

/** A workbook whose only sheet has the numbers from 1 in its first column. */
function workbook(rowCount: number) {
  const rows = Array.from({ length: rowCount }, (_, at) => `<row><c><v>${at + 1}</v></c></row>`).join('');
  const entries = {
    'xl/workbook.xml': '<workbook xmlns:r="r"><sheet name="Haushalt" r:id="a"/></workbook>',
    'xl/_rels/workbook.xml.rels': '<a><Relationship Id="a" Type="/worksheet" Target="worksheets/a.xml"/></a>',
    'xl/worksheets/a.xml': `<worksheet>${rows}</worksheet>`,
  };
  const archive = zipSync(Object.fromEntries(Object.entries(entries).map(([name, xml]) => [name, strToU8(xml)])));
  return {
    name: 'haushalt.xlsx',
    mimeType: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
    buffer: Buffer.from(archive),
  };
}

test('a long table shows more rows, and leaves the buttons below it in sight', async ({ page }) => {
  await page.goto('/?map=upload-documents');
  await bring(page, [workbook(250)]);
  await files(page).click();
  const rows = page.getByRole('table', { name: 'haushalt.xlsx' }).getByRole('row');
  await expect(rows).toHaveCount(100);
  await expect(page.getByRole('button', { name: 'Originaldatei speichern' })).toBeInViewport({ ratio: 1 });
  await page.getByRole('button', { name: 'Weitere Zeilen' }).click();
  await expect(rows).toHaveCount(200);
});
