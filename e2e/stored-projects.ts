import type { Page } from '@playwright/test';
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
