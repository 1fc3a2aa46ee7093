import { readFileSync } from 'node:fs';
import { expect, type Page, test } from '@playwright/test';
import { androidScript } from '../platform/android/host-script.ts';
import type { StoredProject } from '../src/model/store/types.ts';

/** Every stored project: title and revision. */
const stored = (page: Page): Promise<[string, number][]> =>
  page.evaluate(async () => {
    const finish = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve) => {
        request.onsuccess = () => resolve(request.result);
      });
    const database = await finish(indexedDB.open('korvo-ruv-core'));
    const records = await finish<StoredProject[]>(database.transaction('projects').objectStore('projects').getAll());
    database.close();
    return records.map(({ graph, revision }) => [graph.title, revision] as [string, number]).sort();
  });

const title = (page: Page) => page.getByLabel('Geöffnet');
const press = (page: Page, name: string) => page.getByRole('button', { name }).click();
const isSaved = (page: Page) => expect(page.locator('.k-save')).toHaveText('Gesichert');

/** Types a name and waits until it's kept. */
async function call(page: Page, name: string): Promise<void> {
  await title(page).fill(name);
  await expect(page.locator('.k-save')).toHaveText('Wird gesichert');
  await isSaved(page);
}

test('a new person gets one project, and looking at it writes nothing', async ({ page }) => {
  await page.goto('/');
  await isSaved(page);
  expect(await stored(page)).toEqual([['Ohne Titel', 1]]);
  for (let count = 0; count < 2; count += 1) {
    await page.reload();
    await isSaved(page);
    await page.waitForTimeout(800);
  }
  expect(await stored(page)).toEqual([['Ohne Titel', 1]]);
});

test('makes projects, copies them, changes between them and opens the last one again', async ({ page }) => {
  await page.goto('/');
  await call(page, 'Zuhause');
  await press(page, 'Neues Projekt');
  await call(page, 'Garten');
  await press(page, 'Zuhause');
  await expect(title(page)).toHaveValue('Zuhause');
  await press(page, 'Duplizieren');
  await isSaved(page);
  await expect(page.locator('.k-row')).toHaveText([/^Garten/, /^Zuhause/]);

  const active = await page.evaluate(() => localStorage.getItem('korvo_plexa_active'));
  await press(page, 'Garten');
  await page.goto(`/?board=${active}`);
  await expect(title(page)).toHaveValue('Zuhause');
  await press(page, 'Garten');
  await expect(title(page)).toHaveValue('Garten');
  await page.reload();
  await expect(title(page)).toHaveValue('Garten');
});

test.describe('one project in two windows', () => {
  test.beforeEach(async ({ page, context }) => {
    await page.goto('/');
    await call(page, 'Zuhause');
    const other = await context.newPage();
    await other.goto('/');
    await call(other, 'Von dort');
    await other.close();
    await title(page).fill('Von hier');
    await expect(page.getByRole('alert')).toContainText('in einem anderen Fenster geändert');
    expect(await stored(page)).toEqual([['Von dort', 3]]);
  });

  test('the newer version comes as one step, which can be taken back', async ({ page }) => {
    await press(page, 'Neuere laden');
    await expect(title(page)).toHaveValue('Von dort');
    await page.getByRole('status').getByRole('button', { name: 'Rückgängig' }).click();
    await expect(title(page)).toHaveValue('Von hier');
    await isSaved(page);
    expect(await stored(page)).toEqual([['Von hier', 4]]);
  });

  test('the own version can go on as a project of its own', async ({ page }) => {
    await press(page, 'Meine als Kopie behalten');
    await isSaved(page);
    await expect(title(page)).toHaveValue('Von hier');
    expect(await stored(page)).toEqual([
      ['Von dort', 3],
      ['Von hier', 1],
    ]);
  });
});

test('a project leaves as a file and comes back as another project', async ({ page }) => {
  await page.goto('/');
  await call(page, 'Küche: Umbau / 2026');
  const exported = async () => {
    const download = page.waitForEvent('download');
    await page.locator('.k-save').locator('..').getByRole('button').first().focus();
    await page.keyboard.press('Control+s');
    return download;
  };
  const file = await exported();
  expect(file.suggestedFilename()).toBe('Küche Umbau  2026.ruv.json');
  for (let count = 0; count < 2; count += 1) {
    await page.locator('input[type=file]').setInputFiles(await file.path());
    await expect(page.locator('.k-row')).toHaveCount(count + 1);
  }
  const [first, again] = [await file.path(), await (await exported()).path()].map((path) =>
    JSON.parse(readFileSync(path, 'utf8')),
  );
  expect(again.id).not.toBe(first.id);
  expect(again.nodes).toEqual(first.nodes);

  await page.locator('input[type=file]').setInputFiles({ name: 'a.json', mimeType: '', buffer: Buffer.from('[') });
  await expect(page.getByRole('status').last()).toContainText('kein Projekt');
});

test('when the storage doesn’t answer nothing is lost, and it can be tried again', async ({ page }) => {
  await page.goto('/');
  await call(page, 'Zuhause');
  const active = await page.evaluate(() => localStorage.getItem('korvo_plexa_active'));
  await page.addInitScript(() => {
    const { open } = IDBFactory.prototype;
    IDBFactory.prototype.open = () => {
      throw new Error('locked');
    };
    Object.assign(window, { unlock: () => Object.assign(IDBFactory.prototype, { open }) });
  });
  await page.reload();
  await expect(page.getByRole('alert')).toContainText('Deine Projekte lassen sich gerade nicht öffnen.');
  expect(await page.evaluate(() => localStorage.getItem('korvo_plexa_active'))).toBe(active);
  await page.evaluate('unlock()');
  await press(page, 'Erneut versuchen');
  await expect(title(page)).toHaveValue('Zuhause');
  expect(await stored(page)).toEqual([['Zuhause', 2]]);
});

test('the device’s back button closes a panel and gives the focus back', async ({ page }) => {
  const body = await androidScript();
  await page.route('**/host.js', (route) => route.fulfill({ body, contentType: 'text/javascript' }));
  await page.goto('/?lang=ar');
  const opener = page.locator('.open-project .two button').last();
  await opener.click();
  await expect(page.locator('dialog')).toBeVisible();
  expect(await page.evaluate(() => window.korvoAndroid!.back())).toBe(true);
  await expect(page.locator('dialog')).toHaveCount(0);
  await expect(opener).toBeFocused();
});

test('a sheet that is pulled down closes', async ({ page }) => {
  await page.goto('/');
  await press(page, 'Exportieren');
  const heading = page.locator('dialog header h2');
  for (const [distance, left] of [
    [45, 1],
    [46, 0],
  ] as const) {
    await heading.hover();
    await page.mouse.down();
    const { x, y, height } = (await heading.boundingBox())!;
    await page.mouse.move(x + 50, y + height / 2 + distance, { steps: 3 });
    await page.mouse.up();
    await expect(page.locator('dialog')).toHaveCount(left);
  }
});
