import { expect, type Page, test } from '@playwright/test';
import { fingerOn, middleOf } from '../finger.ts';
import { isSaved } from '../steps.ts';
import { untilStored } from '../stored-projects.ts';

test.use({ hasTouch: true });

const line = (page: Page) => page.locator('[data-order-home-timeline]');
const scaleOf = async (page: Page) => Number(await line(page).getAttribute('data-ms-per-pixel'));
const centerOf = async (page: Page) => Number(await line(page).getAttribute('data-center-time'));

async function note(page: Page, title: string): Promise<void> {
  await page.locator('[data-quick-kind="event"]').click();
  await page.getByLabel('Titel').fill(title);
  await page.getByRole('button', { name: 'Speichern' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

test('an entry added on the timeline is in the agenda, also after a reload', async ({ page }) => {
  await page.goto('/?map=timeline');
  await page.locator('[data-quick-kind="event"]').click();
  await page.getByLabel('Titel').fill('Zahnarzt');
  await page.getByLabel('Zeitpunkt').fill('2099-12-29T10:00');
  await page.getByRole('button', { name: 'Speichern' }).click();
  await expect(page.getByRole('heading', { name: '29. Dezember 2099' })).toBeVisible();
  await expect(page.getByRole('button', { name: /^Zahnarzt · 29/ })).toBeVisible();
  await isSaved(page);
  await page.goto('/?map=agenda');
  await expect(page.getByRole('button', { name: 'Termin · Zahnarzt' })).toContainText('29. Dez. 2099 · 10:00');
});

test('after a journey, an open page shows the day and hour of the new place', async ({ page }) => {
  const device = await page.context().newCDPSession(page);
  const travelTo = (timezoneId: string) => device.send('Emulation.setTimezoneOverride', { timezoneId });
  await travelTo('Europe/Berlin');
  await page.goto('/?map=agenda');
  await page.getByRole('button', { name: 'Eintrag anlegen' }).first().click();
  await page.getByRole('button', { name: 'Termin', exact: true }).click();
  await page.getByLabel('Titel').fill('Konzert');
  await page.getByLabel('Tag').fill('2099-12-28');
  await page.getByLabel('Uhrzeit').fill('23:00');
  await page.getByRole('button', { name: 'Speichern' }).click();
  const entry = page.getByRole('button', { name: 'Termin · Konzert' });
  await expect(entry).toContainText('28. Dez. 2099 · 23:00');
  await page.getByRole('button', { name: 'Eintrag anlegen' }).first().click();
  await page.getByRole('button', { name: 'Termin', exact: true }).click();
  await page.getByLabel('Titel').fill('Ausflug');
  await page.getByLabel('Tag').fill('2099-12-28');
  await page.getByRole('button', { name: 'Speichern' }).click();
  const wholeDay = page.getByRole('button', { name: 'Termin · Ausflug' });
  for (const [zone, time] of [
    ['Asia/Tokyo', '29. Dez. 2099 · 07:00'],
    ['America/Los_Angeles', '28. Dez. 2099 · 14:00'],
    ['Europe/Berlin', '28. Dez. 2099 · 23:00'],
  ] as const) {
    await travelTo(zone);
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    await expect(entry).toContainText(time);
    await expect(wholeDay).toContainText('28. Dez. 2099');
  }
});

test('a page that stays open over midnight, or for a week, says what is today by then', async ({ page }) => {
  await page.clock.install({ time: new Date('2026-12-31T23:58:30') });
  await page.goto('/?map=agenda');
  await page.getByRole('button', { name: 'Eintrag anlegen' }).first().click();
  await page.getByRole('button', { name: 'Aufgabe' }).click();
  await page.getByLabel('Titel').fill('Neujahrslauf');
  await page.getByLabel('Tag').fill('2027-01-01');
  await page.getByRole('button', { name: 'Speichern' }).click();
  const entry = page.getByRole('button', { name: 'Aufgabe · Neujahrslauf' });
  await expect(entry).toBeVisible();
  const day = (name: RegExp) => page.getByRole('heading', { name });
  await expect(day(/^morgen$/i)).toBeVisible();
  await page.clock.fastForward('03:00');
  await expect(day(/^heute$/i)).toBeVisible();
  await expect(entry).not.toContainText('Überfällig');
  // As on a phone that wakes up: its timers have slept.
  await page.clock.fastForward(7 * 24 * 3_600_000);
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(entry).toContainText('Überfällig');
});

test('the timeline follows the finger, and a tap opens an entry', async ({ page }) => {
  await page.goto('/?map=timeline');
  await note(page, 'Anruf');
  const label = page.getByRole('button', { name: /^Anruf · / });
  const place = await middleOf(label);
  const [start, scale] = [await centerOf(page), await scaleOf(page)];
  const finger = await fingerOn(page);
  await finger.drag(place, { x: -60, y: 0 });
  await expect.poll(() => centerOf(page)).toBe(Math.round(start + 60 * scale));
  await expect.poll(async () => (await middleOf(label)).x).toBeCloseTo(place.x - 60, 0);
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await finger.tap(label);
  await expect(page.getByRole('dialog')).toContainText('Anruf');
  await page.goBack();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(line(page)).toBeVisible();
});

test('a tap right after a quick swipe counts', async ({ page }) => {
  await page.goto('/?map=timeline');
  const add = await middleOf(page.locator('[data-quick-kind="event"]'));
  const finger = await fingerOn(page);
  await finger.drag({ x: 320, y: 250 }, { x: -220, y: 0 });
  await finger.tap(add);
  await expect(page.getByLabel('Titel')).toBeVisible();
});

test('two fingers zoom in between them', async ({ page }) => {
  await page.goto('/?map=timeline');
  await expect(line(page)).toBeVisible();
  const [start, scale] = [await centerOf(page), await scaleOf(page)];
  const finger = await fingerOn(page);
  await finger.pinch({ x: page.viewportSize()!.width / 2, y: 250 }, 100, 200);
  await expect.poll(() => scaleOf(page)).toBeCloseTo(scale / 2, 0);
  expect(Math.abs((await centerOf(page)) - start)).toBeLessThan(scale);
});

test('what was typed into a form is there after a reload and after closing it, until one cancels', async ({ page }) => {
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const title = page.getByLabel('Titel');
  for (const [view, ...way] of [
    ['timeline', 'Termin'],
    ['agenda', 'Eintrag anlegen', 'Termin'],
  ] as const) {
    await page.goto(`/?map=${view}`);
    for (const name of way) await press(name);
    await title.fill('Zahnarzt');
    await page.reload();
    await expect(title).toHaveValue('Zahnarzt');
    await page.keyboard.press('Escape');
    await expect(title).toHaveCount(0);
    for (const name of way) await press(name);
    await expect(title).toHaveValue('Zahnarzt');
    await press('Abbrechen');
    await expect(title).toHaveCount(0);
    for (const name of way) await press(name);
    await expect(title).toHaveValue('');
  }
});

async function openForm(page: Page) {
  await page.goto('/?map=timeline');
  await page.locator('[data-quick-kind="event"]').click();
  return page.getByLabel('Titel');
}

async function saveForm(page: Page, title: string): Promise<void> {
  await page.getByRole('button', { name: 'Speichern' }).click();
  await untilStored(page, title);
}

test('what was typed in a window is there when it was closed, whatever one does in others', async ({
  page,
  context,
}) => {
  const [second, third] = [await context.newPage(), await context.newPage()];
  await (await openForm(second)).fill('Zahnarzt');
  await (await openForm(third)).fill('Friseur');
  await (await openForm(page)).fill('Müllabfuhr');
  await saveForm(page, 'Müllabfuhr');
  await second.close();
  // The words of an open window stay there.
  const next = await context.newPage();
  await expect(await openForm(next)).toHaveValue('Zahnarzt');
  await third.reload();
  await expect(third.getByLabel('Titel')).toHaveValue('Friseur');
  await third.close();
  await saveForm(next, 'Zahnarzt');
  await expect(await openForm(await context.newPage())).toHaveValue('Friseur');
});

test('what was typed is there when the phone has ended the app, but not in a second window', async ({
  page,
  context,
}) => {
  await (await openForm(page)).fill('Zahnarzt');
  const second = await context.newPage();
  await expect(await openForm(second)).toHaveValue('');
  await second.close();
  await page.close();
  const next = await context.newPage();
  await expect(await openForm(next)).toHaveValue('Zahnarzt');
  await saveForm(next, 'Zahnarzt');
  await next.close();
  await expect(await openForm(await context.newPage())).toHaveValue('');
});
