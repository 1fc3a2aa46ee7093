/*
 * Measures how long the app takes to show the active project, alone or with nine copies beside it.
 * The storage is filled on a helper page of the same origin, so that the app finds everything
 * there when it is opened afterwards.
 */
import { PAPER_KEY } from '../../src/content/settings';
import type { NewPage, ProjectMeasurement } from '../measurement';

const ID = 'board-0';

/** From requesting the page until the last project is shown. */
async function startWith(others: number, newPage: NewPage, share: number): Promise<number> {
  const page = await newPage();
  await page.goto('/bench/project.html');
  await page.evaluate(
    async ([share, others, id, paperKey]) => {
      await window.projectPage.store(share);
      await window.projectPage.storeCopies(share, others);
      localStorage.setItem('korvo_plexa_active', id);
      // Else the page would first show the picture for new visitors.
      localStorage.setItem(paperKey, '#f4efe6');
    },
    [share, others, ID, PAPER_KEY] as const,
  );
  // Storing is over by now. The time runs in this process, and includes the navigation and the
  // wait for the selector.
  const start = performance.now();
  await page.goto('/');
  await page.locator('.korvo-functional').waitFor();
  return performance.now() - start;
}

export const STUDIO_MEASUREMENTS: readonly ProjectMeasurement[] = [
  { name: 'start with one project', target: 2000, runOn: (_, newPage, share) => startWith(0, newPage, share) },
  { name: 'start with ten projects', target: 2000, runOn: (_, newPage, share) => startWith(9, newPage, share) },
];
