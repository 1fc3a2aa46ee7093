/*
 * Lets a page that runs this version of the app meet a project that a script writes straight into
 * IndexedDB with a higher revision. The page has to let the person finish typing, load again once
 * it gets a visibility event, and go on writing. The birthday, which only the foreign record
 * contains, shows at the end whether later saves kept what this page didn't write itself.
 */
import { expect, type Page, test } from '@playwright/test';
import type { StoredProject } from '../../src/model/store/types.ts';
import { openPlace, press } from '../steps.ts';
import { storedProjects, untilStored, withoutHomepage } from '../stored-projects.ts';

/** Stores a project as a newer version of the app would do in another window. */
const storeElsewhere = (page: Page, project: { id: string; revision: number; updatedAt: string }): Promise<void> =>
  page.evaluate(async (project) => {
    const { id, revision, updatedAt } = project;
    const database = await new Promise<IDBDatabase>((resolve) => {
      const opening = indexedDB.open('korvo-ruv-core');
      opening.onsuccess = () => resolve(opening.result);
    });
    const transaction = database.transaction(['projects', 'catalog', 'versions'], 'readwrite');
    transaction.objectStore('projects').put(project);
    transaction.objectStore('catalog').put({ id, revision, updatedAt });
    transaction.objectStore('versions').clear();
    transaction.objectStore('versions').put({ key: [id, revision] });
    // The message goes out only after the transaction is complete, so whoever reads the stores on
    // hearing it finds the new revision in all three.
    await new Promise((resolve) => transaction.addEventListener('complete', resolve));
    database.close();
    new BroadcastChannel('korvo-project-saved').postMessage(id);
  }, project);

test('a window of an older version begins again once, when nobody writes in it, and loses nothing that a newer one has stored', async ({
  page,
  context,
}) => {
  const note = async (text: string) => {
    await page.getByPlaceholder('Etwas festhalten').fill(text);
    await page.keyboard.press('Enter');
    await untilStored(page, text);
  };
  await withoutHomepage(context);
  await page.goto('/');
  await openPlace(page, 'Freie Fläche');
  await press(page, 'Überspringen');
  await note('Ada anrufen');

  // The first visit is over by now and isn't counted. The page's own restart makes 1 and the
  // reload further down makes 2, so any further restart would show in the last check.
  let starts = 0;
  page.on('load', () => {
    starts += 1;
  });
  const { graph, ...record } = (await storedProjects(page))[0]!;
  const revision = record.revision + 1;
  const canvas = graph.project!.canvas!;
  // What the canvas already has overrides the two defaults, and the birthday comes last, so it is
  // in the record in any case.
  const mainmap = { version: 1, theme: 'cream', ...canvas.mainmap, birthday: '1815-12-10' };
  const project = { ...graph.project, revision, canvas: { ...canvas, mainmap } };
  const field = page.getByPlaceholder('Etwas festhalten');
  await field.fill('Grace');
  await storeElsewhere(page, {
    ...record,
    revision,
    recordsVersion: 1000,
    graph: { ...graph, project },
  } as StoredProject);
  // Nine keys at 150 ms each keep the person typing for over a second after the message, when a
  // reload would cost the half-written note.
  await field.pressSequentially(' besuchen', { delay: 150 });
  await page.keyboard.press('Enter');
  await untilStored(page, 'Grace besuchen');
  expect(starts).toBe(0);
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect.poll(() => starts).toBe(1);

  // The server still has the older version. The free canvas is open again.
  await note('Grace schreiben');
  await page.reload();
  await openPlace(page, 'Freie Fläche');
  await note('Karen fragen');
  await untilStored(page, '1815-12-10');
  expect(starts).toBe(2);
});
