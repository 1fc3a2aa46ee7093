import { type BrowserContext, expect, type Locator, type Page, test } from '@playwright/test';
import { runnerImport } from 'vite';
import type { ElementRef } from '../src/model/records/element-ref.ts';
import { pressBack } from './press-back.ts';
import { isSaved, openPlace, press } from './steps.ts';
import { withoutHomepage } from './stored-projects.ts';

/** What one sees of each when it is opened, and the button with which one changes it there. */
const CONTENTS: Readonly<Record<string, readonly [seen: string | RegExp, way?: string]>> = {
  Rezept: ['Mehl und Wasser'],
  Einkauf: ['Salz'],
  'Fenster putzen': ['Auch im Keller'],
  Elternabend: ['Raum 12'],
  Webseminar: ['Öffnen ↗'],
  'Jana Weiß': ['0151 2345678'],
  Miete: ['810,00 €'],
  Bäckerei: ['Lindenstraße 5'],
  Brief: ['Sehr geehrte Frau Weiß'],
  Ausgaben: ['Saatgut'],
  Vertrag: [/Seite 1/],
  Rechnung: ['Rechnung.txt'],
  Gartenhaus: ['Bauplan'],
  Reisebericht: ['Der erste Tag', 'Bearbeiten'],
  Unterlagen: ['Zeugnis'],
  Post: ['Brief'],
  'Die Brücke': ['Zeitlinie'],
  Mietsachen: ['Vertrag', 'Gedanke'],
  'Seite zur Kaution': ['Im Werk öffnen'],
};

async function openEveryKind(page: Page, context: BrowserContext): Promise<Readonly<Record<string, ElementRef>>> {
  await withoutHomepage(context);
  const { module } = await runnerImport<typeof import('../src/testing/every-kind.ts')>('src/testing/every-kind.ts');
  const { root, refs } = await module.everyKind();
  await page.goto('/?lang=de&map=order');
  const file = { name: 'alles.json', mimeType: 'application/json', buffer: Buffer.from(JSON.stringify(root)) };
  await page.locator('input[type=file]').first().setInputFiles(file);
  await expect(page.getByText(/^Geöffnet · /)).toBeVisible();
  await isSaved(page);
  return refs;
}

/** Opens an element, looks at it, and goes back to where it was found. */
async function look(page: Page, name: string, row: Locator): Promise<void> {
  await row.click();
  const [seen, way = 'Bearbeiten'] = CONTENTS[name]!;
  const button = page.getByRole('button', { name: way });
  await expect(page.getByRole('dialog').filter({ has: button }).last(), name).toContainText(seen);
  expect(await pressBack(page)).toBe(true);
  await expect(row, name).toBeVisible();
}

test('the search opens an element of each kind with its contents, and a step back leads to the results', async ({
  page,
  context,
}) => {
  test.slow();
  await openEveryKind(page, context);
  for (const name of Object.keys(CONTENTS)) {
    await page.goto(`/?map=search&q=${encodeURIComponent(name)}`);
    const row = page.getByRole('region', { name: 'In deinem Projekt' }).getByRole('button', { name }).first();
    await look(page, name, row);
  }
});

test('lists and one’s own elements open the same, and lead back to themselves', async ({ page, context }) => {
  test.slow();
  await openEveryKind(page, context);
  const lists = {
    Projekte: ['Gartenhaus'],
    Dateien: ['Ausgaben'],
    Eingang: ['Reisebericht', 'Die Brücke', 'Mietsachen'],
  };
  for (const [list, names] of Object.entries(lists)) {
    await page.goto('about:blank');
    await page.goto('/?map=order');
    await openPlace(page, 'Listen');
    await page.getByRole('button', { name: new RegExp(`^${list}`) }).click();
    const rows = page.getByRole('dialog', { name: list });
    for (const name of names) await look(page, name, rows.getByRole('button', { name, exact: true }).first());
  }
  for (const name of ['Gartenhaus', 'Reisebericht', 'Die Brücke', 'Mietsachen', 'Seite zur Kaution']) {
    await page.goto('about:blank');
    await page.goto('/?map=elements');
    await page.locator('[data-personal-tile]', { hasText: name }).click();
    await look(page, name, page.getByRole('button', { name: 'Öffnen', exact: true }));
  }
});

test('closing leads back to the same row of a list, also after a reload', async ({ page, context }) => {
  await openEveryKind(page, context);
  await openPlace(page, 'Listen');
  await page.getByRole('button', { name: /^Eingang/ }).click();
  const row = page.getByRole('dialog', { name: 'Eingang' }).getByRole('button', { name: 'Zeugnis', exact: true });
  await row.click();
  await expect(page.getByRole('button', { name: 'Bearbeiten' })).toBeVisible();
  await page.reload();
  await expect(page.getByRole('button', { name: 'Bearbeiten' })).toBeVisible();
  expect(await pressBack(page)).toBe(true);
  await expect(row).toBeInViewport();
});

test('a list that was searched for an element shows all others again after a reload when the words were cleared', async ({
  page,
  context,
}) => {
  await openEveryKind(page, context);
  await openPlace(page, 'Listen');
  await page.getByRole('button', { name: /^Eingang/ }).click();
  const list = page.getByRole('dialog', { name: 'Eingang' });
  const field = list.getByRole('searchbox');
  await field.fill('Zeugnis');
  await list.getByRole('button', { name: 'Zeugnis', exact: true }).click();
  expect(await pressBack(page)).toBe(true);
  await page.reload();
  await expect(field).toHaveValue('Zeugnis');
  await field.fill('');
  await expect(list.getByRole('button', { name: 'Post', exact: true })).toBeVisible();
  await page.reload();
  await expect(list.getByRole('button', { name: 'Post', exact: true })).toBeVisible();
  await expect(field).toHaveValue('');
});

test('the map opens the same in its line, where it is corrected and removed, and leads back to the search', async ({
  page,
  context,
}) => {
  test.slow();
  await openEveryKind(page, context);
  await openPlace(page, 'Karte');
  await press(page, 'Sammeln');
  await press(page, 'Korvo Home');
  const line = page.locator('[data-vx-line]');
  const open = async (name: string) => {
    await page.getByRole('searchbox', { name: 'Elemente suchen' }).fill(name);
    const hit = page.locator('[data-inline-search]').getByRole('button', { name: new RegExp(`^${name}`) });
    await hit.first().click();
    await expect(line, name).toBeVisible();
    return hit.first();
  };
  const named = { Webseminar: ['Original öffnen'], Vertrag: ['PDF'], 'Die Brücke': ['Die Brücke'] } as const;
  const onMap: typeof CONTENTS = { ...CONTENTS, ...named };
  for (const [name, [seen]] of Object.entries(onMap)) {
    const hit = await open(name);
    await expect(line, name).toContainText(seen);
    await expect(line.getByRole('button', { name: 'Bearbeiten' }).first(), name).toBeVisible();
    await page.goBack();
    await expect(hit, name).toBeVisible();
  }

  await open('Gartenhaus');
  await press(line, 'Unterordnung öffnen');
  await expect(page.getByRole('button', { name: /^Bauplan/ })).toBeVisible();
  await page.goBack();
  await expect(line).toHaveAccessibleName(/^Gartenhaus/);
  await page.goBack();

  await open('Post');
  await line.getByRole('button', { name: /^Brief/ }).click();
  await press(line, 'Bearbeiten');
  await page.getByLabel('Titel').fill('Kündigung');
  await press(page, 'Speichern');
  await expect(line).toHaveAccessibleName(/^Kündigung/);
  await press(line, 'Entfernen');
  await expect(line).toHaveAccessibleName(/^Post/);
  await expect(line).not.toContainText('Kündigung');
  await page.getByText('Rückgängig', { exact: true }).click();
  await expect(line).toContainText('Kündigung');
});

test('the search above the tiles of the map is still there when what it has found is closed', async ({
  page,
  context,
}) => {
  await openEveryKind(page, context);
  await openPlace(page, 'Karte');
  await press(page, 'Suche öffnen');
  const field = page.getByRole('searchbox', { name: 'Elemente suchen' });
  await expect(field).toBeFocused();
  await field.fill('Jana');
  const hit = page.locator('[data-inline-search]').getByRole('button', { name: /^Jana/ }).first();
  await hit.click();
  await expect(page.locator('[data-vx-line]')).toContainText('0151 2345678');
  await page.keyboard.press('Escape');
  await expect(hit).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(field).toBeHidden();
});

test('the free canvas opens the same above its cards, and a step back leads to the card', async ({ page, context }) => {
  test.slow();
  await openEveryKind(page, context);
  await openPlace(page, 'Freie Fläche');
  const panel = page.getByRole('complementary', { name: 'Gestalten' });
  for (const name of ['Jana Weiß', 'Miete', 'Bäckerei', 'Ausgaben', 'Gartenhaus', 'Reisebericht', 'Unterlagen']) {
    await page.locator(`[data-node-id][aria-label^="${name}"]`).first().press('Enter');
    if (name === 'Gartenhaus') {
      await expect(page.locator('[data-node-id][aria-label="Bauplan"]')).toBeVisible();
      await pressBack(page);
      continue;
    }
    await look(page, name, panel.getByRole('button', { name: 'Öffnen', exact: true }));
  }
});

test('a tapped reminder opens what it was about above the order table, also when it has started the app', async ({
  page,
  context,
}) => {
  const refs = await openEveryKind(page, context);
  const scope = await page.evaluate(() => localStorage.getItem('korvo_plexa_active'));
  const reminder = { scope, node: refs['Jana Weiß']!.nodeId };
  const contact = page.getByRole('dialog').filter({ hasText: '0151 2345678' });
  await openPlace(page, 'Freie Fläche');
  await page.evaluate((detail) => window.dispatchEvent(new CustomEvent('plexa-reminder-open', { detail })), reminder);
  await expect(contact).toBeVisible();
  expect(await pressBack(page)).toBe(true);
  await expect(page.getByRole('button', { name: 'Jana Weiß' })).toBeFocused();

  await page.addInitScript((tapped) => {
    window.__PLEXA_REMINDER_OPEN__ = tapped;
  }, reminder);
  await page.goto('about:blank');
  await page.goto('/');
  await expect(contact).toBeVisible();
});
