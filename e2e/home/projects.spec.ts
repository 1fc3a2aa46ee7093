/*
 * Covers the life of projects in one browser: creating, copying, switching, conflicts between
 * windows, files, and storage that fails. Most tests act through the projects panel and then
 * compare with what is really stored, as pairs of title and revision. A new project is stored with
 * revision 1 and a rename adds one, so these numbers reveal writes that nobody asked for. The
 * panel closes whenever another project opens, so it has to be opened again before the title can
 * be read.
 */
import { readFileSync } from 'node:fs';
import { expect, type Locator, type Page, test } from '@playwright/test';
import { richProject } from '../../src/testing/rich-project.ts';
import { fingerOn, middleOf } from '../finger.ts';
import { pressBack } from '../press-back.ts';
import { storedProjects, untilStored, withoutHomepage } from '../stored-projects.ts';

test.use({ hasTouch: true });
// Applies to the context that a test is given. One that a test creates itself needs the same call.
test.beforeEach(({ context }) => withoutHomepage(context));

/** Title and revision of every stored project. */
const stored = async (page: Page) =>
  (await storedProjects(page)).map(({ graph, revision }) => [graph.title, revision] as [string, number]).sort();

const title = (page: Page) => page.getByLabel('Geöffnet');
/**
 * Matches part of the name, so the name must fit just one button in view.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name }).click();

/** Opens the projects panel, which closes whenever another project opens. */
async function openProjects(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Ebenen', exact: true }).click();
  await press(page, 'Projekte');
  await expect(title(page)).toBeVisible();
}

async function start(page: Page, address = '/'): Promise<void> {
  await page.goto(address);
  await openProjects(page);
}

const isSaved = (page: Page) => expect(page.locator('.k-save')).toHaveText('Gespeichert');

/** Types a name and waits until it is saved. */
async function call(page: Page, name: string): Promise<void> {
  await title(page).fill(name);
  // The storage is asked first, because the page may still say that it is saved from before the
  // name was typed.
  await untilStored(page, name);
  await isSaved(page);
}

test('a new person gets one project, and viewing it writes nothing', async ({ page }) => {
  // The first visit creates the project, the other two only look at it. The pause gives a late
  // write time to happen, which would raise the revision above 1 or add a second project.
  for (let count = 0; count < 3; count += 1) {
    await start(page);
    await isSaved(page);
    await page.waitForTimeout(800);
    expect(await stored(page)).toEqual([['Ohne Titel', 1]]);
  }
});

test('creates projects, copies them, switches between them and opens the last one again', async ({ page }) => {
  // The panel has to be gone first. Otherwise the old one, still closing, could be taken for the
  // new one and show the title of the project before.
  const opens = async (name: string) => {
    await expect(title(page)).toBeHidden();
    await openProjects(page);
    await expect(title(page)).toHaveValue(name);
  };
  await start(page);
  await call(page, 'Zuhause');
  await press(page, 'Neues Projekt');
  await opens('Ohne Titel');
  await call(page, 'Garten');
  await press(page, 'Zuhause');
  await opens('Zuhause');
  await press(page, 'Duplizieren');
  await opens('Zuhause 2');
  await isSaved(page);
  // The open project, "Zuhause 2", has no row of its own, so only the two others are listed.
  await expect(page.locator('.k-row')).toHaveText([/^Zuhause/, /^Garten/]);

  // The id of "Zuhause 2" is taken before "Garten" opens. In the address, it then has to win over
  // the project that was open last.
  const active = await page.evaluate(() => localStorage.getItem('korvo_plexa_active'));
  await press(page, 'Garten');
  await opens('Garten');
  await start(page, `/?board=${active}`);
  await expect(title(page)).toHaveValue('Zuhause 2');
  await press(page, 'Garten');
  await opens('Garten');
  // The visit began with an address that names "Zuhause 2", and yet the reload has to open
  // "Garten", which was chosen after it.
  await page.reload();
  await opens('Garten');
});

test.describe('one project in two windows', () => {
  test.beforeEach(async ({ page, context }) => {
    await start(page);
    await call(page, 'Zuhause');
    // A window follows the other one only while it is in sight.
    await page.evaluate(() => Object.defineProperty(document, 'hidden', { value: true }));
    // The first window still has "Zuhause" at revision 2 while this one stores revision 3. Typing
    // in the first then has to raise the alert and leave the stored project as it is, with nothing
    // overwritten.
    const other = await context.newPage();
    await start(other);
    await call(other, 'Von dort');
    await other.close();
    await title(page).fill('Von hier');
    await expect(page.getByRole('alert')).toContainText('in einem anderen Fenster geändert');
    expect(await stored(page)).toEqual([['Von dort', 3]]);
  });

  test('the newer version is loaded, and the own one can still be kept beside it', async ({ page }) => {
    await press(page, 'Neuere laden');
    await expect(title(page)).toHaveValue('Von dort');
    // The own version outlives the loading of the newer one. It becomes a project with its own
    // revision 1 and keeps its name, while the copy made without loading first is called "Von hier
    // 2".
    await press(page, 'Meine als Kopie behalten');
    await openProjects(page);
    await isSaved(page);
    await expect(title(page)).toHaveValue('Von hier');
    expect(await stored(page)).toEqual([
      ['Von dort', 3],
      ['Von hier', 1],
    ]);
  });

  test('the own version can be saved as a separate project', async ({ page }) => {
    await press(page, 'Meine als Kopie behalten');
    await openProjects(page);
    await isSaved(page);
    await expect(title(page)).toHaveValue('Von hier 2');
    expect(await stored(page)).toEqual([
      ['Von dort', 3],
      ['Von hier 2', 1],
    ]);
  });
});

test('a project is exported and imported as another project', async ({ page }) => {
  await start(page);
  await call(page, 'Küche: Umbau/2026');
  const exportWithKey = async () => {
    // The wait begins before the key is pressed, as the download could otherwise start unnoticed.
    const download = page.waitForEvent('download');
    // Takes the focus out of the name field, so the key is pressed outside of any text.
    await page.getByRole('button', { name: 'Duplizieren' }).focus();
    await page.keyboard.press('Control+s');
    return download;
  };
  const file = await exportWithKey();
  // A colon and a slash aren't allowed in file names everywhere, so the name of the file drops
  // them. The title inside keeps them.
  expect(file.suggestedFilename()).toBe('Küche Umbau2026.ruv.json');
  // Each import adds a project and opens it, so the rows show those before it: one after the first
  // import, two after the second.
  for (let count = 1; count <= 2; count += 1) {
    await page
      .locator('input[type=file]')
      .first()
      .setInputFiles(await file.path());
    await expect(title(page)).toBeHidden();
    await openProjects(page);
    await expect(page.locator('.k-row')).toHaveCount(count);
  }
  // The second export comes from the project imported last. It has an id of its own and the number
  // 3, since the original and the first import already have the other names.
  const [first, again] = [await file.path(), await (await exportWithKey()).path()].map((path) =>
    JSON.parse(readFileSync(path, 'utf8')),
  );
  expect(again.id).not.toBe(first.id);
  expect([first.title, again.title]).toEqual(['Küche: Umbau/2026', 'Küche: Umbau/2026 3']);

  // A lone bracket isn't valid JSON, so it has to end in a message.
  const wrong = { name: 'a.json', mimeType: '', buffer: Buffer.from('[') };
  await page.locator('input[type=file]').first().setInputFiles(wrong);
  await expect(page.getByText('In dieser Datei ist kein Projekt')).toBeVisible();
});

test('on another device, a project from a file is the same in every detail', async ({ page, browser }) => {
  const open = async (to: Page, file: Parameters<Locator['setInputFiles']>[0]) => {
    await start(to);
    await to.locator('input[type=file]').first().setInputFiles(file);
    await untilStored(to, 'Alles');
    // A new device has a project of its own besides the imported one, so the right one is looked
    // up by its title.
    const { id, graph } = (await storedProjects(to)).find((project) => project.graph.title === 'Alles')!;
    // The id and the revision may differ between devices. Both are replaced by fixed values, the
    // id wherever it occurs in the text, so that everything else can be compared as a whole.
    return JSON.parse(JSON.stringify({ ...graph, project: { ...graph.project, revision: 0 } }).replaceAll(id, 'root'));
  };
  const buffer = Buffer.from(JSON.stringify({ ...richProject(), title: 'Alles' }));
  const here = await open(page, { name: 'Alles.json', mimeType: 'application/json', buffer });
  const download = page.waitForEvent('download');
  await page.keyboard.press('Control+s');
  const file = await (await download).path();
  // A new context shares no storage with the first, like another device. The hook above doesn't
  // reach it, so the homepage is dealt with here.
  const device = await browser.newContext({ baseURL: new URL(page.url()).origin, locale: 'de-DE' });
  await withoutHomepage(device);
  expect(await open(await device.newPage(), file)).toEqual(here);
  await device.close();
});

test('a project that comes back from another device goes on as one has left it', async ({ page }) => {
  // The blank page in between makes each visit a full start, so what shows up afterwards comes
  // from storage and not from the memory of the page.
  const openCase = async () => {
    await page.goto('about:blank');
    await page.goto('/?item=juvra');
  };
  await openCase();
  await press(page, 'Verhältnis');
  await press(page, 'Kaufverhältnis');
  await expect(page.getByText('Verkäufer')).toBeVisible();
  const write = async () => {
    await page.goto('about:blank');
    await page.goto('/?map=timeline');
    await press(page, 'Gedanke');
  };
  await write();
  // The form is left without saving. The file has to carry this draft and the choice made in the
  // case, though neither is an entry of the project.
  await page.getByLabel('Titel').fill('Halb geschrieben');

  await page.goto('about:blank');
  await start(page);
  const download = page.waitForEvent('download');
  await page.keyboard.press('Control+s');
  const file = await (await download).path();
  await page.locator('input[type=file]').first().setInputFiles(file);
  // The file becomes a second project in the same browser. The next steps choose nothing again, so
  // "Verkäufer" and the title can only come from what was kept.
  await expect.poll(async () => (await stored(page)).length).toBe(2);
  await openCase();
  await expect(page.getByText('Verkäufer')).toBeVisible();
  await write();
  await expect(page.getByLabel('Titel')).toHaveValue('Halb geschrieben');

  // Somebody else's project takes none of it.
  await page.goto('about:blank');
  await start(page);
  const cases = () =>
    page.evaluate(() => Object.keys(localStorage).filter((key) => key.includes('juvra-order')).length);
  // Counted right before the import, so that a key added for the foreign project would show.
  const before = await cases();
  const buffer = Buffer.from(JSON.stringify({ ...richProject(), title: 'Fremd' }));
  await page.locator('input[type=file]').first().setInputFiles({ name: 'a.json', mimeType: '', buffer });
  await untilStored(page, 'Fremd');
  expect(await cases()).toBe(before);
});

test('when the storage fails nothing is lost, and it can be tried again', async ({ page }) => {
  await start(page);
  await call(page, 'Zuhause');
  const active = await page.evaluate(() => localStorage.getItem('korvo_plexa_active'));
  // Runs before the scripts of the page from the next load on, so the reload meets a database that
  // throws. The real function is kept for unlock to put back.
  await page.addInitScript(() => {
    const { open } = IDBFactory.prototype;
    IDBFactory.prototype.open = () => {
      throw new Error('locked');
    };
    // Without workers, which could still read, their jobs run in the page.
    Object.assign(window, { Worker: undefined, unlock: () => Object.assign(IDBFactory.prototype, { open }) });
  });
  await page.reload();
  await expect(page.getByRole('alert')).toContainText('Deine Projekte lassen sich gerade nicht öffnen.');
  // A failed start mustn't forget which project was open, or trying again would lead to another
  // one.
  expect(await page.evaluate(() => localStorage.getItem('korvo_plexa_active'))).toBe(active);
  await page.evaluate('unlock()');
  await press(page, 'Erneut versuchen');
  await openProjects(page);
  await expect(title(page)).toHaveValue('Zuhause');
  // Revision 1 from creating and 2 from the name: neither the failure nor the second try has
  // written anything or added an empty project.
  expect(await stored(page)).toEqual([['Zuhause', 2]]);
});

test('a browser that stores nothing for the page is named as the reason', async ({ page }) => {
  // As Chrome does when the person has blocked cookies.
  await page.addInitScript(() => {
    const deny = () => {
      throw new DOMException('The request was denied.', 'SecurityError');
    };
    // The getter throws, so merely touching localStorage fails, before any method is called.
    for (const name of ['localStorage', 'sessionStorage']) Object.defineProperty(window, name, { get: deny });
    // The methods of a LockManager return promises, so they have to reject. Opening a database
    // throws at once instead.
    const refuse = async () => deny();
    Object.assign(LockManager.prototype, { request: refuse, query: refuse });
    IDBFactory.prototype.open = deny;
    // The browser refuses it to workers, too. Without them, their jobs run in the page.
    Object.assign(window, { Worker: undefined });
  });
  await page.goto('/');
  await expect(page.getByRole('alert')).toContainText('Erlaube ihr in seinen Einstellungen Cookies');
});

test('a sheet closes with the device’s back button or when it is dragged down', async ({ page }) => {
  await start(page);
  const opener = page.getByRole('button', { name: 'Exportieren' });
  const sheet = page.getByRole('dialog', { name: 'Exportieren' });
  await opener.click();
  // The focus moves into the sheet when it opens and returns to the button when it closes, so the
  // keyboard isn't left without a place.
  await expect(sheet.getByRole('button', { name: 'Schließen' })).toBeFocused();
  expect(await pressBack(page)).toBe(true);
  await expect(sheet).toBeHidden();
  await expect(opener).toBeFocused();

  await opener.click();
  const heading = sheet.getByRole('heading');
  const finger = await fingerOn(page);
  // The limit lies between 45 and 46 pixels. The order matters: the shorter drag leaves the sheet
  // open for the longer one.
  for (const [distance, isOpen] of [
    [45, true],
    [46, false],
  ] as const) {
    await finger.drag(await middleOf(heading), { x: 0, y: distance });
    await expect(sheet).toBeVisible({ visible: isOpen });
  }
});

test('a reminder leads to its project with all controls, also after the projects were opened there', async ({
  page,
}) => {
  await start(page);
  await isSaved(page);
  // Read while there is just one project, so it is sure to be the first. The second is the active
  // one by the time the reminder arrives, and the event has to switch back.
  const [first] = await storedProjects(page);
  await press(page, 'Neues Projekt');
  await expect(title(page)).toBeHidden();
  await page.evaluate((scope) => {
    window.dispatchEvent(new CustomEvent('plexa-reminder-open', { detail: { scope, node: 'gone' } }));
  }, first!.graph.id);
  await expect.poll(() => page.evaluate(() => localStorage.getItem('korvo_plexa_active'))).toBe(first!.graph.id);
  await openProjects(page);
});
