import { type BrowserContext, expect, type Page } from '@playwright/test';
import { type JournalEntry, withChanges } from '../src/model/store/journal.ts';
import type { ProjectCatalogRow, StoredProject } from '../src/model/store/types.ts';

/** All projects in the page's database, with the changes of the journal. */
export async function storedProjects(page: Page): Promise<StoredProject[]> {
  const { entries, records, rows } = await page.evaluate(async () => {
    const finish = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve) => {
        request.onsuccess = () => resolve(request.result);
      });
    const opening = indexedDB.open('korvo-ruv-core');
    // Otherwise this would make an empty database, before the app makes its own.
    opening.onupgradeneeded = () => opening.transaction!.abort();
    const database = await new Promise<IDBDatabase | undefined>((resolve) => {
      opening.onsuccess = () => resolve(opening.result);
      opening.onerror = () => resolve(undefined);
    });
    if (!database) return { entries: [], records: [], rows: [] };
    const all = <T>(store: string) => finish<T[]>(database.transaction(store).objectStore(store).getAll());
    const entries = await all<JournalEntry>('versions');
    const [records, rows] = [await all<StoredProject>('projects'), await all<ProjectCatalogRow>('catalog')];
    database.close();
    return { entries, records, rows };
  });
  return records.map((record) => {
    const row = rows.find(({ id }) => id === record.id);
    const changes = entries.filter(({ key }) => key[0] === record.id);
    return withChanges(record, row, changes).record as StoredProject;
  });
}

/** Waits until the page's database holds a text, or what matches the expression. */
export const untilStored = (page: Page, what: string | RegExp): Promise<void> =>
  expect.poll(async () => JSON.stringify(await storedProjects(page))).toMatch(what);

/** New projects get the tile of our own site after a second. Tests that count elements or revisions do without it. */
export const withoutHomepage = (context: BrowserContext): Promise<unknown> =>
  context.addInitScript(() => {
    const { getItem } = Storage.prototype;
    Storage.prototype.getItem = function (key) {
      return key.endsWith(':homepage-v1') ? '1' : getItem.call(this, key);
    };
  });
