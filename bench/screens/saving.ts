/*
 * Measures how long it takes to save an appointment, with and without photos in the project, and
 * how often the whole record is written meanwhile. Both use noteAppointments: its times are one
 * result, while countRecords runs it just to cause changes and watches the revision in the
 * database.
 */
import type { Page } from 'playwright';
import type { Measurement, NewPage } from '../measurement';

const PHOTOS = 14;
const NOTES = 10;

/** The time line of a project with nothing but photos. */
async function openProject(newPage: NewPage, photos: number): Promise<Page> {
  const page = await newPage();
  await page.goto('/bench/project.html');
  await page.evaluate((photos) => window.projectPage.storePhotos(photos), photos);
  await page.goto('/?map=timeline');
  return page;
}

/** Notes appointments one after another. Returns the time from each press on "Speichern" until it was stored. */
async function noteAppointments(page: Page): Promise<number[]> {
  const times: number[] = [];
  for (let count = 1; count <= NOTES; count++) {
    await page.locator('[data-quick-kind="event"]').click();
    await page.getByLabel('Titel').fill(`Termin ${count}`);
    const time = await page.getByRole('button', { name: 'Speichern' }).evaluate((button: HTMLElement) => {
      // Listens before the click, so an event that follows at once is not missed. The listener
      // removes itself, so each appointment has its own.
      const saved = new Promise((resolve) => addEventListener('ruv-project-saved', resolve, { once: true }));
      const start = performance.now();
      button.click();
      return saved.then(() => performance.now() - start);
    });
    times.push(time);
  }
  return times;
}

/** How often the whole record is written meanwhile. The catalog tells its revision. */
async function countRecords(page: Page): Promise<number> {
  const revisions = new Set<number>();
  const look = async () => revisions.add(await page.evaluate(readRevision));
  await look();
  // A failed look is ignored because the next one follows after 100 ms. The looks before and after
  // are awaited, and their errors end the run.
  const watch = setInterval(() => void look().catch(() => {}), 100);
  await noteAppointments(page);
  clearInterval(watch);
  await look();
  // The revision at the start is not a write, so it is taken off: seeing 7, 7, 8 and 9 gives 2.
  return revisions.size - 1;
}

const readRevision = (): Promise<number> =>
  new Promise((resolve) => {
    indexedDB.open('korvo-ruv-core').onsuccess = ({ target }) => {
      const database = (target as IDBOpenDBRequest).result;
      database.transaction('catalog').objectStore('catalog').getAll().onsuccess = (event) => {
        // An open connection would block a later upgrade or deletion of the database.
        database.close();
        // Reads the first entry, so the catalog must hold at least one project.
        resolve((event.target as IDBRequest<{ revision: number }[]>).result[0]!.revision);
      };
    };
  });

const time = async (newPage: NewPage, photos: number) => noteAppointments(await openProject(newPage, photos));

export const SAVING_MEASUREMENTS: readonly Measurement[] = [
  { name: 'from "Speichern" to saved, without photos', target: 200, run: (newPage) => time(newPage, 0) },
  { name: 'from "Speichern" to saved, with 14 photos', target: 200, run: (newPage) => time(newPage, PHOTOS) },
  {
    name: 'whole records with 14 photos in ten changes',
    target: 1,
    unit: '',
    run: async (newPage) => countRecords(await openProject(newPage, PHOTOS)),
  },
];
