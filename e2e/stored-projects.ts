import { type BrowserContext, expect, type Page } from '@playwright/test';
import type { StoredProject } from '../src/model/store/types.ts';

/** All projects in the page's database. */
export const storedProjects = (page: Page): Promise<StoredProject[]> =>
  page.evaluate(async () => {
    const finish = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve) => {
        request.onsuccess = () => resolve(request.result);
      });
    const database = await finish(indexedDB.open('korvo-ruv-core'));
    const records = await finish<StoredProject[]>(database.transaction('projects').objectStore('projects').getAll());
    database.close();
    return records;
  });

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
