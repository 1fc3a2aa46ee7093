import { expect, type Page, test } from '@playwright/test';
import { fingerOn, middleOf } from '../finger.ts';
import { button, choose } from '../steps.ts';

test.use({ hasTouch: true });

const order = (page: Page, key: string, plane: string) =>
  page.locator(`[data-standard-order="${key}"][data-plane="${plane}"]`);

async function openSheet(page: Page): Promise<void> {
  await button(page, 'Seiten gestalten').click();
  await expect(page.getByRole('dialog', { name: 'Gestalten' })).toBeVisible();
}

test.beforeEach(async ({ page }) => {
  await page.goto('/?lang=de&map=order');
  await button(page, 'Ebenen').first().click();
  await button(page, 'Karte').click();
  await button(page, 'Planer').waitFor();
  await openSheet(page);
});

test('tasks repeat, are ticked off and come back, and one step back closes them', async ({ page }) => {
  await button(page, 'Aufgaben · Ordnen').click();
  const tasks = order(page, 'tasks', 'order');
  await expect(tasks).toBeVisible();
  // Its words lead to the other side, not only the arrow beside them.
  await page.getByText('Zum Sammeln').click();
  await expect(order(page, 'tasks', 'elements')).toBeVisible();
  await page.getByText('Zum Ordnen').click();
  await expect(tasks).toBeVisible();
  const entry = (title: string) => tasks.locator('[data-standard-ref]', { hasText: title });

  await button(page, 'Hinzufügen').first().click();
  await page.getByLabel('Titel').fill('Miete überweisen');
  await page.getByLabel('Tag', { exact: true }).fill('2035-01-31');
  await page.getByLabel('Uhrzeit').fill('09:00');
  await page.getByLabel('Wiederholung').selectOption('monthly');
  await button(page, 'Speichern').click();
  await expect(entry('Miete')).toContainText('31. Jan. 2035 09:00');
  await button(page, 'Erledigen · Miete überweisen').click();
  await expect(entry('Miete')).toContainText('28. Feb. 2035 09:00');
  await expect(entry('Miete')).toHaveAttribute('data-done', 'false');

  await button(page, 'Hinzufügen').click();
  await page.getByLabel('Titel').fill('Fenster putzen');
  await button(page, 'Speichern').click();
  await button(page, 'Offen').click();
  await button(page, 'Erledigen · Fenster putzen').click();
  await expect(entry('Fenster')).toBeHidden();
  await expect(button(page, 'Erledigen · Miete überweisen')).toBeFocused();
  await page.keyboard.press('Control+z');
  await expect(entry('Fenster')).toBeVisible();

  await page.goBack();
  await expect(tasks).toBeHidden();
  await expect(button(page, 'Planer')).toBeVisible();
});

test('an amount is read as typed, and Escape or a step back closes the form before the order', async ({ page }) => {
  await page.getByText('Weitere Ordnungen', { exact: true }).click();
  await button(page, 'Ordnung einblenden · Finanzen').click();
  await button(page, 'Finanzen · Ordnen').click();
  const finance = order(page, 'finance', 'order');
  await button(page, 'Hinzufügen').first().click();
  await page.getByLabel('Titel').fill('Laptop');
  await page.getByLabel('Betrag').fill('1.428,50');
  await page.keyboard.press('Escape');
  await expect(page.getByLabel('Betrag')).toBeHidden();
  await button(page, 'Hinzufügen').first().click();
  await button(page, 'Speichern').click();
  await expect(finance.locator('[data-standard-ref]')).toContainText('1.428,50');
  await button(page, 'Unbezahlt').click();
  await button(page, 'Als bezahlt markieren · Laptop').click();
  await expect(finance.locator('[data-total="unpaid"]')).toContainText('0,00');
  await expect(finance.locator('[data-total="balance"]')).toContainText('-1.428,50');
  await button(page, 'Alle').click();

  await choose(page, 'Bearbeiten', 'Laptop');
  await expect(page.getByLabel('Betrag')).toHaveValue('1428,50');
  await page.keyboard.press('Escape');
  await expect(page.getByLabel('Betrag')).toBeHidden();
  await button(page, 'Hinzufügen').click();
  await expect(page.getByLabel('Betrag')).toBeVisible();
  await page.goBack();
  await expect(page.getByLabel('Betrag')).toBeHidden();
  await expect(finance).toBeVisible();
  // Who steps back by hand finds what was typed there again.
  await button(page, 'Hinzufügen').click();
  // WebKit gives a form that has opened slowly its own step back with the next key.
  await page.getByLabel('Betrag').pressSequentially('12');
  await page.goBack();
  await expect(page.getByLabel('Betrag')).toBeHidden();
  await button(page, 'Hinzufügen').click();
  await expect(page.getByLabel('Betrag')).toHaveValue('12');
  await button(page, 'Abbrechen').click();
  await page.keyboard.press('Escape');
  await expect(finance).toBeHidden();
});

test('an appointment is shown on its day, found when it is past, and leaves an order that it was in by mistake', async ({
  page,
}) => {
  await button(page, 'Kalender · Sammeln').click();
  const calendar = order(page, 'calendar', 'elements');
  const entry = calendar.locator('[data-standard-ref]', { hasText: 'Zahnarzt' });
  await page.getByLabel('Titel').fill('Zahnarzt');
  await page.getByLabel('Tag', { exact: true }).fill('2024-02-29');
  await page.getByLabel('Uhrzeit').fill('10:00');
  await button(page, 'Speichern').click();
  await expect(calendar.getByRole('heading', { name: '29. Februar 2024' })).toBeVisible();
  await expect(entry).toBeVisible();
  // One that repeats and is over stands on its next day.
  await button(page, 'Hinzufügen').click();
  await page.getByLabel('Titel').fill('Yoga');
  await page.getByLabel('Tag', { exact: true }).fill('2024-03-01');
  await page.getByLabel('Uhrzeit').fill('18:00');
  await page.getByLabel('Wiederholung').selectOption('weekly');
  await button(page, 'Speichern').click();
  const yoga = calendar.locator('[data-standard-ref]', { hasText: 'Yoga' });
  await expect(yoga).toBeVisible();
  const day = page.getByLabel('Tag', { exact: true });
  await choose(page, 'Bearbeiten', 'Yoga');
  const next = await day.inputValue();
  await button(page, 'Abbrechen').click();
  // It stands in later weeks too, and is edited there without losing its next date.
  await button(page, 'Woche').click();
  await button(page, 'Weiterblättern').click();
  await expect(yoga).toBeVisible();
  await choose(page, 'Bearbeiten', 'Yoga');
  await expect(day).toHaveValue(next);
  await button(page, 'Abbrechen').click();
  await button(page, 'Tag').click();
  await button(page, 'Heute').click();
  await expect(entry).toBeHidden();
  await button(page, 'Vorbei').click();
  await choose(page, 'Archivieren', 'Zahnarzt');
  await expect(entry).toBeHidden();
  await button(page, 'Rückgängig').click();
  await entry.locator('.what').click();
  await expect(page.locator('[data-vx-line]')).toContainText('29. Februar 2024 · 10:00');
  await page.goBack();
  await expect(entry).toBeVisible();

  const assign = async (isInFinance: boolean) => {
    await choose(page, 'Bearbeiten', 'Zahnarzt');
    await page.getByText('Zuordnungen').click();
    await page.getByRole('checkbox', { name: 'Finanzen' }).setChecked(isInFinance);
  };
  await assign(true);
  await button(page, 'Speichern').click();
  await page.keyboard.press('Escape');
  await openSheet(page);
  await page.getByText('Weitere Ordnungen', { exact: true }).click();
  await button(page, 'Ordnung einblenden · Finanzen').click();
  await button(page, 'Finanzen · Ordnen').click();
  const inFinance = order(page, 'finance', 'order').locator('[data-standard-ref]');
  // It needs no amount for that.
  await assign(false);
  await button(page, 'Speichern').click();
  await expect(inFinance).toHaveCount(0);
  await button(page, 'Rückgängig').click();
  await assign(true);
  await page.getByLabel('Betrag').fill('80');
  await button(page, 'Speichern').click();
  await expect(inFinance).toContainText('80,00');
  await assign(false);
  await expect(page.getByText('Entfernt auch: Betrag')).toBeVisible();
  await button(page, 'Speichern').click();
  await expect(inFinance).toHaveCount(0);
  await expect(page.getByText('Gespeichert · Zahnarzt · Entfernt: Betrag')).toBeVisible();
  await button(page, 'Rückgängig').click();
  await expect(inFinance).toContainText('80,00');
});

test('what was archived is found in the inbox, and returns', async ({ page }) => {
  await button(page, 'Notizen · Sammeln').click();
  await page.getByLabel('Titel').fill('Tomaten');
  await button(page, 'Speichern').click();
  await choose(page, 'Archivieren', 'Tomaten');
  await expect(page.getByText('Tomaten', { exact: true })).toBeHidden();
  await page.keyboard.press('Escape');

  await openSheet(page);
  await button(page, 'Eingang · Ordnen').click();
  await button(page, 'Favoriten').click();
  await expect(page.getByRole('paragraph').filter({ hasText: 'Was du mit dem Stern markierst' })).toBeVisible();
  // What one adds there is no favourite, so the list of all comes back.
  await button(page, 'Hinzufügen').first().click();
  await page.getByLabel('Titel').fill('Gurken');
  await button(page, 'Speichern').click();
  await expect(page.locator('[data-standard-ref]', { hasText: 'Gurken' })).toBeVisible();
  await button(page, 'Archiv').click();
  await choose(page, 'Zurückholen', 'Tomaten');
  await page.keyboard.press('Escape');

  await openSheet(page);
  await button(page, 'Notizen · Ordnen').click();
  // Back from an element, the list is as one left it.
  await page.getByRole('searchbox', { name: 'Suchen' }).fill('tom');
  await button(page, 'Tomaten').click();
  await expect(page.locator('[data-vx-line] h1')).toHaveText('Tomaten');
  await page.keyboard.press('Escape');
  await expect(order(page, 'notes', 'order')).toBeVisible();
  await expect(page.getByRole('searchbox', { name: 'Suchen' })).toHaveValue('tom');
  await expect(button(page, 'Tomaten')).toBeFocused();
});

test('an entry returns to its order, also after a reload, and adds no step that one has to take back', async ({
  page,
}) => {
  await button(page, 'Notizen · Sammeln').click();
  const notes = order(page, 'notes', 'elements');
  await page.getByLabel('Titel').fill('Tomaten');
  await button(page, 'Speichern').click();
  await button(page, 'Tomaten').click();
  await expect(notes).toBeHidden();
  await page.reload();
  await expect(page.locator('[data-vx-line]')).toContainText('Tomaten');
  await page.keyboard.press('Escape');
  await expect(notes).toBeVisible();

  const finger = await fingerOn(page);
  await finger.swipe({ x: 300, y: 110 }, { x: 180, y: 110 });
  await expect(notes).toBeHidden();
  await expect(page.locator('[data-standard-order]')).toBeVisible();
  await page.goBack();
  await expect(page.locator('[data-standard-order]')).toBeHidden();
  await expect(button(page, 'Planer')).toBeVisible();
});

test('a tap counts right after a finger has swiped along buttons that all fit', async ({ page }) => {
  await button(page, 'Notizen · Ordnen').click();
  const favourites = button(page, 'Favoriten');
  const { x, y } = await middleOf(favourites);
  const finger = await fingerOn(page);
  await finger.swipe({ x, y }, { x: x + 200, y });
  await finger.tap(favourites);
  await expect(favourites).toHaveAttribute('aria-pressed', 'true');
});

test('on a wide screen the ways out stand in the corners', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await button(page, 'Aufgaben · Ordnen').click();
  const controls = page.locator('[data-vx-line] > header button');
  const boxes = await Promise.all([controls.first().boundingBox(), controls.last().boundingBox()]);
  expect(boxes[0]!.x).toBeLessThan(20);
  expect(boxes[1]!.x + boxes[1]!.width).toBeGreaterThan(1260);
});

test('the planner of the map leads to the appointments, and back', async ({ page }) => {
  await page.keyboard.press('Escape');
  await button(page, 'Planer').click();
  await button(page, 'Listen · Kalender').click();
  await expect(order(page, 'calendar', 'order')).toBeVisible();
  await page.goBack();
  await expect(button(page, 'Listen · Kalender')).toBeVisible();
});
