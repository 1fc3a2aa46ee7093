import { expect, test } from '@playwright/test';
import { pressBack } from '../press-back.ts';
import { button, choose, isSaved, openPlace, press } from '../steps.ts';

test('the finances open from the first screen, and each step back leads to where one was', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'Ebenen', exact: true }).click();
  await page.getByRole('button', { name: 'Listen' }).click();
  await page.getByRole('button', { name: /^Finanzen/ }).click();

  const finances = page.getByRole('dialog', { name: 'Finanzen' });
  await finances.getByRole('button', { name: 'Hinzufügen' }).first().click();
  await finances.getByLabel('Titel').fill('Miete');
  await finances.getByLabel('Betrag').fill('780');
  await finances.getByRole('button', { name: 'Speichern' }).click();
  await expect(finances.locator('[data-total=balance]')).toContainText('-780,00');

  await finances.getByText('Miete', { exact: true }).click();
  await expect(page.getByRole('dialog', { name: 'Miete' })).toBeVisible();
  for (const name of ['Finanzen', 'Listen']) {
    expect(await pressBack(page)).toBe(true);
    await expect(page.getByRole('dialog')).toHaveAccessibleName(name);
  }
  await expect(page.getByRole('button', { name: /^Finanzen/ })).toBeFocused();
  await expect(page.getByRole('button', { name: /^Finanzen/ })).toBeInViewport();
  expect(await pressBack(page)).toBe(true);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('after a reload, what was opened from a list lies above it, though the list loads later', async ({ page }) => {
  await page.goto('/?map=agenda');
  await press(page, 'Eintrag anlegen');
  await press(page, 'Aufgabe');
  await page.getByLabel('Titel').fill('Milch kaufen');
  await press(page, 'Speichern');
  await isSaved(page);
  await openPlace(page, 'Listen');
  await page.getByRole('button', { name: /^Aufgaben/ }).click();
  await page.getByRole('dialog', { name: 'Aufgaben' }).getByText('Milch kaufen', { exact: true }).click();
  const list = '**/assets/standard-order-layer-*.js';
  const close = button(page.getByRole('dialog', { name: 'Milch kaufen' }), 'Schließen');
  await page.route(list, (route) => route.fulfill({ status: 404 }));
  await page.reload();
  await expect(close, 'also when the list doesn’t arrive').toBeVisible();
  await page.unroute(list);
  await page.reload();
  await close.click();
  await expect(page.getByRole('dialog', { name: 'Aufgaben' })).toBeVisible();
});

test('the search finds a list by its name in another language', async ({ page }) => {
  await page.goto('/');
  await page.getByPlaceholder('Atlas durchsuchen').fill('contacts');
  await page.keyboard.press('Enter');
  await page
    .getByRole('region', { name: 'Listen' })
    .getByRole('button', { name: /^Kontakte/ })
    .click();
  await expect(page.getByRole('dialog', { name: 'Kontakte' })).toBeVisible();
  expect(await pressBack(page)).toBe(true);
  await expect(page.getByRole('region', { name: 'Listen' })).toBeVisible();
});

test('the address of one of the maker’s tools shows its entry, which opens the list that does its work', async ({
  page,
}) => {
  await page.goto('/plexa/app?product=finance');
  const open = page.getByRole('button', { name: 'Öffnen · Finanzen' });
  await expect(page.getByRole('dialog', { name: 'Korvo Budget' }).getByRole('link')).toHaveCount(0);
  await open.click();
  await expect(page.getByRole('dialog', { name: 'Finanzen' })).toBeVisible();
  expect(await pressBack(page)).toBe(true);
  await expect(open).toBeVisible();

  await page.getByRole('button', { name: 'Zu Meine Elemente hinzufügen' }).click();
  const isOn = (view: string) => expect(page.locator('.korvo-functional')).toHaveAttribute('data-workspace-page', view);
  const budget = page.getByRole('button', { name: 'Korvo Budget' }).first();
  await isOn('elements');
  await budget.click();
  await isOn('element-map');
  await budget.click();
  await open.click();
  await expect(page.getByRole('dialog', { name: 'Finanzen' })).toBeVisible();
});

test('the map names each list once, and a collected tool opens the list that does its work', async ({ page }) => {
  await page.goto('/?map=search&q=Korvo+Budget');
  await page.getByRole('button', { name: 'Zu meinen Elementen nehmen · Korvo Budget' }).click();
  await page.getByRole('button', { name: 'Ebenen', exact: true }).click();
  await page.getByRole('button', { name: 'Karte', exact: true }).click();
  await page.getByRole('button', { name: 'Suche öffnen' }).click();
  const search = page.getByRole('searchbox', { name: 'Elemente suchen' });
  for (const name of ['Kontakte', 'Notizen', 'Dateien']) {
    await search.fill(name);
    await expect(page.getByText(name, { exact: true })).toHaveCount(1);
  }
  await search.fill('Korvo Budget');
  await page.getByRole('button', { name: /^Korvo Budget/ }).click();
  await page.getByRole('button', { name: 'Öffnen · Finanzen' }).click();
  await expect(page.getByRole('heading', { name: 'Finanzen' })).toBeVisible();
  expect(await pressBack(page)).toBe(true);
  await expect(page.getByRole('region', { name: /^Korvo Budget/ })).toBeVisible();
});

test('a reminder that was ticked off can be reopened in the calendar', async ({ page }) => {
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await page.clock.setFixedTime('2035-01-31T08:00');
  await page.goto('/?map=agenda');
  await button('Eintrag anlegen').click();
  await button('Erinnerung').click();
  await page.getByLabel('Titel').fill('Herberge anrufen');
  await page.getByLabel('Uhrzeit').fill('09:00');
  await button('Speichern').click();
  await button('Erledigt · Herberge anrufen').click();
  await expect(button('Erledigt · Herberge anrufen')).toBeHidden();

  await button('Ebenen').click();
  await page.getByRole('button', { name: /^Listen/ }).click();
  await page.getByRole('button', { name: /^Kalender/ }).click();
  await button('Wieder öffnen · Herberge anrufen').click();
  await expect(button('Erledigen · Herberge anrufen')).toBeVisible();
});

test('a text field is as high as its text, also when that is opened again', async ({ page }) => {
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  await page.goto('/?map=order');
  await press('Ebenen');
  await press('Listen');
  await page.getByRole('button', { name: /^Notizen/ }).click();
  await press('Hinzufügen');
  await page.getByLabel('Titel').fill('Linsensuppe');
  const text = page.getByRole('textbox', { name: 'Text', exact: true });
  const hidden = () => text.evaluate((field) => field.scrollHeight - field.clientHeight);
  await text.fill(['Linsen', 'Lauch', 'Karotten', 'Lorbeer', 'Essig', 'Brot', 'Salz'].join('\n'));
  await expect.poll(hidden).toBeLessThan(2);
  await press('Speichern');
  await choose(page, 'Bearbeiten', 'Linsensuppe');
  await expect(text).toHaveValue(/Salz$/);
  await expect.poll(hidden).toBeLessThan(2);
});
