/*
 * Measures opening a stored project and saving edits to it, on a helper page without the app's
 * screens. The times are taken by functions of that page and only handed back here.
 */
import type { Page } from 'playwright';
import { LONGEST_STALL, type NewPage, type ProjectMeasurement } from './measurement';

const EDITS = 3;

/** A page with the project in its database, as after a start of the app. */
async function pageWithProject(newPage: NewPage, share: number): Promise<Page> {
  const page = await newPage();
  await page.goto('/bench/project.html');
  await page.evaluate((share) => window.projectPage.store(share), share);
  // Storing has left its traces in the memory of the page. After the reload only what is in the
  // database remains.
  await page.reload();
  return page;
}

export const STORE_MEASUREMENTS: readonly ProjectMeasurement[] = [
  {
    name: 'opening, without the database’s reading',
    target: 500,
    runOn: async (_, newPage, share) => {
      const page = await pageWithProject(newPage, share);
      return page.evaluate(() => window.projectPage.open());
    },
  },
  {
    name: 'longest stall between edit and saved',
    target: LONGEST_STALL,
    runOn: async (_, newPage, share) => {
      const page = await pageWithProject(newPage, share);
      return page.evaluate((edits) => window.projectPage.save(edits), EDITS);
    },
  },
];
