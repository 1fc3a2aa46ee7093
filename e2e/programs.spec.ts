import { expect, type Page, test } from '@playwright/test';
import { pauseAfterTap } from './finger.ts';
import { button, pickFiles, press } from './steps.ts';
import { storedProjects, withoutHomepage } from './stored-projects.ts';

test.beforeEach(({ context }) => withoutHomepage(context));

async function openPrograms(page: Page): Promise<void> {
  for (const name of ['Ebenen', 'Projekte', 'Programme']) await press(page, name);
}

async function apply(page: Page, source: string): Promise<void> {
  await page.getByLabel('Programmtext').fill(source);
  await press(page, 'Vorschau');
  await press(page, 'Anwenden');
}

/** The only project, once everything is saved. */
async function saved(page: Page) {
  await expect(page.locator('.k-save')).toHaveText('Gespeichert');
  const [project, ...others] = await storedProjects(page);
  expect(others).toEqual([]);
  const { id, nodes, relations, structure, project: section } = project!.graph;
  return { id, nodes, relations, structure, canvas: section!.canvas };
}

test('the result of a program is there after a reload, and a second run reports existing elements', async ({
  page,
}) => {
  await page.goto('/');
  await openPrograms(page);
  await press(page, 'Neues Programm');
  await press(page, 'Beispiel');
  await press(page, 'Vorschau');
  await press(page, 'Anwenden');
  const { nodes, relations, structure } = await saved(page);
  expect(nodes.map(({ label }) => label).sort()).toEqual(['Details', 'Input', 'Review']);
  expect(relations).toMatchObject([{ label: 'requires' }]);
  expect(structure).toMatchObject({ orders: [{ title: 'Details' }], memberships: { review: 'details' } });

  await page.reload();
  await openPrograms(page);
  await page.getByRole('button', { name: /^Neues Programm Det/ }).click();
  await press(page, 'Vorschau');
  await expect(page.getByRole('alert')).toContainText('Was Zeile 3 anlegt, gibt es schon.');
});

test('a new order can be undone with all removed elements, and never changes the project’s id', async ({ page }) => {
  await page.goto('/?map=upload-documents');
  await pickFiles(button(page, 'Dateien hochladen'), {
    name: 'brief.txt',
    mimeType: 'text/plain',
    buffer: Buffer.from('Liebe Ada'),
  });
  await expect(page.locator('[data-workspace-uploads]')).toContainText('brief');
  await openPrograms(page);
  await press(page, 'Neues Programm');
  await apply(page, Array.from({ length: 29 }, (_, index) => `ELEMENT "e${index}" "Ding ${index}"`).join('\n'));
  await press(page, 'Zurück');
  const before = await saved(page);
  expect(before.nodes).toHaveLength(30);

  await apply(page, 'ORDNUNG "Neu"\nFELD ORDNUNG.id = "x"');
  await expect(page.getByRole('heading', { name: '30 Elemente werden entfernt' })).toBeVisible();
  await page.getByRole('dialog', { name: 'Trotzdem anwenden?' }).getByText('Anwenden', { exact: true }).click();
  expect(await saved(page)).toMatchObject({ id: before.id, nodes: [] });
  await page.getByRole('status').getByRole('button', { name: 'Rückgängig' }).click();
  const canvas = { ...before.canvas, updatedAt: expect.any(String) };
  expect(await saved(page)).toEqual({ ...before, canvas });
  await page.reload();
  await expect(page.locator('[data-workspace-uploads]')).toContainText('brief');
});

test('the reference and the list make a program that marks all notes about a subject as done', async ({ browser }) => {
  const context = await browser.newContext({ hasTouch: true, viewport: { width: 412, height: 900 }, locale: 'de-DE' });
  await withoutHomepage(context);
  const page = await context.newPage();
  const tap = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).tap();
  const titles = ['Gartenzaun streichen', 'Steuer', 'Tomaten für den Garten'];
  const notes = titles.map((label) => ({ id: crypto.randomUUID(), label, kind: 'note' }));
  const file = JSON.stringify({ title: 'Haus', nodes: notes, relations: [] });
  await page.goto('/');
  for (const name of ['Ebenen', 'Projekte']) await tap(name);
  const chooser = page.waitForEvent('filechooser');
  await tap('Importieren');
  await (await chooser).setFiles({ name: 'haus.ruv.json', mimeType: 'application/json', buffer: Buffer.from(file) });
  await expect(page.getByText('Geöffnet · Haus')).toBeVisible();

  for (const name of ['Ebenen', 'Projekte', 'Programme', 'Neues Programm', 'Bausteine']) await tap(name);
  await tap(/^Status: erledigt/);
  await page.getByLabel('Suchen', { exact: true }).fill('garten');
  await tap('Alle 2 einsetzen');
  await expect(page.locator('.k-code')).toContainText('Gartenzaun streichen');
  await pauseAfterTap(page);
  await tap('Vorschau');
  await expect(page.getByRole('heading', { name: 'Geändert 2' })).toBeVisible();
  await pauseAfterTap(page);
  await tap('Anwenden');

  await expect(page.locator('.k-save')).toHaveText('Gespeichert');
  const { nodes } = (await storedProjects(page)).find(({ graph }) => graph.title === 'Haus')!.graph;
  const done = nodes.flatMap(({ label, status }) => (status === 'erledigt' ? label : []));
  expect(done.sort()).toEqual([titles[0], titles[2]]);
  await context.close();
});

test('a program for new, connected cards is put together by finger, and leads to them on the canvas', async ({
  browser,
}) => {
  const context = await browser.newContext({ hasTouch: true, viewport: { width: 412, height: 900 }, locale: 'de-DE' });
  await withoutHomepage(context);
  const page = await context.newPage();
  const tap = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).tap();
  const insert = async (entry: RegExp) => {
    await tap('Bausteine');
    await page.getByText('Neues anlegen').tap();
    await tap(entry);
  };
  await page.goto('/');
  for (const name of ['Ebenen', 'Projekte', 'Programme', 'Neues Programm']) await tap(name);
  for (const name of ['Flur', 'Küche', 'Bad']) {
    await insert(/^Legt ein neues Element an/);
    // Its name is selected already.
    await page.keyboard.type(name);
  }
  await insert(/^Verbindet zwei Elemente/);
  await tap(/^Flur/);
  await tap(/^Bad/);
  await page.keyboard.type('führt zu');
  await tap('Vorschau');
  await pauseAfterTap(page);
  await tap('Anwenden');
  await tap('Auf der Freien Fläche zeigen');
  await expect(page.getByText('3 ausgewählt')).toBeVisible();
  for (const name of ['Flur', 'Küche', 'Bad']) {
    await expect(page.getByRole('button', { name, exact: true })).toBeInViewport({ ratio: 0.99 });
  }

  const storedWays = async () => {
    const [project] = await storedProjects(page);
    const { nodes, relations } = project!.graph;
    const labels = new Map(nodes.map(({ id, label }) => [id, label]));
    return relations.map(({ from, to, label }) => [labels.get(from), label, labels.get(to)]);
  };
  await expect.poll(storedWays).toEqual([['Flur', 'führt zu', 'Bad']]);
  await context.close();
});
