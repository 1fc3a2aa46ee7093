/*
 * Measures the longest task while a person works with the sheet for arranging: opening it, opening
 * its order of notes, typing into the search and marking an element. Each run first opens that
 * order once and closes it with Escape, so that loading its code is not part of the result.
 * Whatever leads up to the measured step stays outside the callback of longestTask.
 */
import type { Page } from 'playwright';
import { longestTask } from '../frame-times';
import type { Measurement, NewPage } from '../measurement';
import { openMap } from './main-map';

const SHEET = '.vx-arrange[open]';
const ORDER = '[data-standard-order="notes"]';

/** By its attribute: looking for a role reads the whole page, which would count as work of the app. */
const button = (page: Page, label: string) => page.locator(`button[aria-label^="${label}"]`).first();

async function openSheet(page: Page): Promise<void> {
  await button(page, 'Seiten gestalten').click();
  await page.locator(SHEET).waitFor();
  // Work that follows the opening still falls into this pause, and so into the measurement that
  // passes this whole method to longestTask.
  await page.waitForTimeout(500);
}

/** The code has arrived, and the sheet is open: nearly all 4,000 elements are notes. */
async function prepare(newPage: NewPage): Promise<Page> {
  const page = await openMap(newPage);
  await openNotes(page);
  await page.keyboard.press('Escape');
  // If the old order were still in the document, the next wait for it could end at once, before
  // anything was opened.
  await page.locator(ORDER).waitFor({ state: 'detached' });
  return page;
}

async function openNotes(page: Page): Promise<void> {
  await openSheet(page);
  await button(page, 'Notizen · Ordnen').click();
  await page.locator(ORDER).waitFor();
  await page.waitForTimeout(500);
}

export const STANDARD_ORDER_MEASUREMENTS: readonly Measurement[] = [
  {
    name: 'standard orders: opening the sheet of categories',
    target: 300,
    run: async (newPage) => {
      const page = await prepare(newPage);
      return longestTask(page, () => openSheet(page));
    },
  },
  {
    name: 'standard orders: opening one',
    target: 200,
    run: async (newPage) => {
      const page = await prepare(newPage);
      await openSheet(page);
      return longestTask(page, async () => {
        // The steps of openNotes without openSheet, whose work is not to count here.
        await button(page, 'Notizen · Ordnen').click();
        await page.locator(ORDER).waitFor();
        await page.waitForTimeout(500);
      });
    },
  },
  {
    name: 'standard orders: a letter in the search',
    target: 50,
    run: async (newPage) => {
      const page = await prepare(newPage);
      await openNotes(page);
      // Focus comes before the measurement, so that only the key and what it causes count.
      await page.locator(`${ORDER} input[type="search"]`).focus();
      return longestTask(page, async () => {
        await page.keyboard.press('e');
        await page.waitForTimeout(500);
      });
    },
  },
  {
    name: 'standard orders: marking an element',
    target: 100,
    run: async (newPage) => {
      const page = await prepare(newPage);
      await openNotes(page);
      // The menu is already open when the measurement starts, which leaves only the choice of its
      // entry.
      await page.locator(`${ORDER} [aria-haspopup="menu"][aria-label^="Mehr · "]`).first().click();
      return longestTask(page, async () => {
        await page.locator('[role="menuitem"]', { hasText: 'Favorit' }).click();
        await page.waitForTimeout(300);
      });
    },
  },
];
