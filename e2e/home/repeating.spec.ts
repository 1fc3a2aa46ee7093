import { expect, type Page, test } from '@playwright/test';
import { setStandardRecord } from '../../src/model/element/standard-record.ts';
import { createDayPlanEntry } from '../../src/model/order-table/day-plan.ts';
import { boardOf } from '../../src/testing/boards.ts';
import { button, isSaved, press } from '../steps.ts';
import { withoutHomepage } from '../stored-projects.ts';

const TODAY = '2027-01-13T09:00';

/** A choir that has met each Thursday evening since December. */
function choir() {
  const { root: project, ref } = createDayPlanEntry(boardOf('home', []), 'event', 'Chor', '', '2026-12-03', '19:30');
  const root = setStandardRecord(project, ref, { recurrence: 'weekly' });
  return { name: 'home.json', mimeType: 'application/json', buffer: Buffer.from(JSON.stringify(root)) };
}

const inList = (page: Page) => page.locator('[data-standard-ref]');
const warning = (page: Page) => page.getByText('entfernt die früheren Male');

/** Opens the calendar with a month, on which the choir has met or not. */
async function openMonth(page: Page, month: string): Promise<void> {
  await page.goto('/?map=order');
  await press(page, 'Ebenen');
  await page.getByRole('button', { name: /^Listen/ }).click();
  await page.getByRole('button', { name: /^Kalender/ }).click();
  await press(page, 'Monat');
  const shown = page.locator('.calendar h2');
  while ((await shown.textContent()) !== month) await page.locator('.calendar header button').first().click();
}

test('an appointment keeps the days on which it has taken place, and whoever moves it learns that they go', async ({
  page,
  context,
}) => {
  await withoutHomepage(context);
  await page.clock.setFixedTime(new Date(TODAY));
  await page.goto('/?map=order');
  await page.locator('input[type=file]').first().setInputFiles(choir());
  await expect(page.getByText(/^Geöffnet · /)).toBeVisible();
  await isSaved(page);
  await page.goto('/?map=agenda');
  const row = page.locator('[data-order-key]');
  await row.click();
  await page.getByLabel('Uhrzeit').fill('20:00');
  await expect(warning(page)).toHaveCount(0);
  await press(page, 'Speichern');
  await expect(row).toContainText('20:00');
  await isSaved(page);
  await openMonth(page, 'Dezember 2026');
  await expect(inList(page)).toHaveCount(1);

  // In its list, another day or repetition would begin anew.
  await button(page, 'Mehr · Chor').click();
  await page.getByRole('menuitem', { name: 'Bearbeiten' }).click();
  await page.getByLabel('Wiederholung').selectOption('none');
  await expect(warning(page)).toBeVisible();
  await page.getByLabel('Wiederholung').selectOption('weekly');
  await expect(warning(page)).toHaveCount(0);
  await press(page, 'Abbrechen');

  // By keyboard onto the clock, where nothing can be said before.
  await page.goto('/?map=agenda');
  await page.getByRole('button', { name: 'Uhr und Zeitlinie' }).click();
  await expect(page.locator('#korvo-date-strip').getByRole('region')).toBeVisible();
  await row.focus();
  await page.keyboard.press('Space');
  await page.keyboard.press('Enter');
  await expect(page.getByText('Die früheren Male stehen nicht mehr im Kalender.')).toBeVisible();
  await press(page, 'Rückgängig');
  await expect(row).toContainText('20:00');
  await isSaved(page);
  await openMonth(page, 'Dezember 2026');
  await expect(inList(page)).toHaveCount(1);
});
