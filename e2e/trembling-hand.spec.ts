import { writeFileSync } from 'node:fs';
import { expect, type Locator, type Page, test } from '@playwright/test';
import { makePdf } from '../src/testing/make-pdf';
import { tremblingFingerOn } from './finger.ts';
import { button as buttons, isSaved } from './steps.ts';
import { storedProjects, withoutHomepage } from './stored-projects.ts';

test.use({
  hasTouch: true,
  // Phones take a finger that has moved by more than 8 px for one that scrolls; on a computer, that would be 15.
  launchOptions: ({ launchOptions }, use) =>
    use({ ...launchOptions, args: ['--touch-slop-distance=8', ...(launchOptions.args ?? [])] }),
});

const button = (place: Page | Locator, name: string | RegExp): Locator => buttons(place, name).first();

/** iPhones neither count taps nor, before Safari 18.2, name the pointer of a click. */
const clickAsIPhones = (page: Page) =>
  page.addInitScript(() => {
    const tell = (event: MouseEvent) => {
      if (event.detail > 0) Object.defineProperties(event, { detail: { value: 1 }, pointerType: { value: undefined } });
    };
    for (const type of ['mousedown', 'mouseup', 'click'] as const) window.addEventListener(type, tell, true);
  });

for (const phone of ['Android', 'iPhone']) {
  test(`a trembling hand does what people do most, and nothing else happens: ${phone}`, async ({
    page,
    context,
  }, testInfo) => {
    test.slow();
    await withoutHomepage(context);
    if (phone === 'iPhone') await clickAsIPhones(page);
    const paper = testInfo.outputPath('Vertrag.pdf');
    writeFileSync(paper, makePdf([{ text: 'Seite eins' }, { text: 'Seite zwei' }]), 'latin1');
    await page.goto('/?lang=de');
    const finger = await tremblingFingerOn(page);
    const tap = (name: string | RegExp, place: Page | Locator = page) => finger.tap(button(place, name));
    const openPlace = async (name: string | RegExp) => {
      await tap('Ebenen');
      await tap(name, page.getByRole('dialog'));
    };
    const row = (name: string) => page.locator('[data-order-key]', { hasText: name });
    const sheet = page.getByRole('dialog');

    await test.step('notes appointments and tasks', async () => {
      await openPlace('Agenda');
      for (const [kind, name] of [
        ['Termin', 'Zahnartz'],
        ['Aufgabe', 'Milch'],
        ['Aufgabe', 'Brot'],
        ['Termin', 'Chor'],
      ] as const) {
        await tap('Eintrag anlegen');
        await tap(kind);
        await page.getByLabel('Titel').fill(name);
        await tap('Speichern');
        await expect(row(name)).toBeVisible();
      }
    });

    await test.step('corrects one, removes one and brings it back, and ticks two off in a row', async () => {
      await finger.tap(row('Zahnartz'));
      await page.getByLabel('Titel').fill('Zahnarzt');
      await tap('Speichern');
      await expect(row('Zahnarzt')).toBeVisible();
      await finger.tap(row('Chor'));
      await tap('Entfernen');
      await expect(row('Chor')).toHaveCount(0);
      await tap('Rückgängig');
      await expect(row('Chor')).toBeVisible();
      for (const name of ['Milch', 'Brot']) await tap(`Erledigt · ${name}`);
    });

    await test.step('adds a photo and a paper, and looks at them', async () => {
      await openPlace('Medien');
      const photo = page.waitForEvent('filechooser');
      await tap('Dateien hochladen');
      await (await photo).setFiles('public/plexa/assets/editorial/natur.jpg');
      await finger.tapTile(button(page, /^natur/));
      await expect(sheet.locator('img').first()).toBeVisible();
      await tap('Schließen', sheet);
      await openPlace('Dokumente');
      const file = page.waitForEvent('filechooser');
      await tap('Dateien hochladen');
      await (await file).setFiles(paper);
      await finger.tapTile(button(page, /^Vertrag/));
      await expect(sheet.locator('canvas, img').first()).toBeVisible();
      await tap('Schließen', sheet);
    });

    await test.step('finds an appointment again', async () => {
      await openPlace(/^Atlas/);
      await page.getByRole('searchbox').fill('Zahnarzt');
      await page.keyboard.press('Enter');
      await tap(/^Zahnarzt/);
      await expect(sheet.getByText('Zahnarzt').first()).toBeVisible();
      await tap('Schließen', sheet);
    });

    await test.step('writes a text', async () => {
      await openPlace(/^Elements/);
      await tap('Meine Elemente');
      await tap('Neues Element');
      await tap('Erstellen');
      await page.getByLabel('Name').fill('Balkon');
      await tap('Elements');
      await tap('Einfügen');
      await tap('Text');
      await page.getByRole('textbox', { name: 'Name' }).fill('Kräuter');
      await tap('Fertig');
      await expect(page.locator('[data-editor-block]')).toHaveText([/Kräuter/]);
      await tap('Zurück', sheet);
    });

    await test.step('writes down an expense', async () => {
      await openPlace('Listen');
      await tap(/^Finanzen/);
      const finances = page.getByRole('dialog', { name: 'Finanzen' });
      await tap('Hinzufügen', finances);
      await finances.getByLabel('Titel').fill('Miete');
      await finances.getByLabel('Betrag').fill('780');
      await tap('Speichern', finances);
      await expect(finances.locator('[data-total=balance]')).toContainText('-780,00');
      await isSaved(page);
      await page.goto('/?lang=de');
    });

    await test.step('makes a folder on the order table, and looks into it', async () => {
      await openPlace(/^Order/);
      await tap('Meine Ordnung');
      await tap('Optionen');
      await finger.tap(page.getByRole('menuitem', { name: 'Ordner', exact: true }));
      await page.getByLabel('Ordnername').fill('Haus');
      await tap('Speichern');
      await finger.tapTile(page.locator('[data-order-tile]', { hasText: 'Haus' }));
      await expect(page.getByText('Haus').nth(1)).toBeVisible();
    });

    await test.step('opens a tile of the map, and a tool', async () => {
      await openPlace('Karte');
      await finger.tapTile(button(page, 'Planer'));
      await expect(page.locator('[data-vx-line]')).toBeVisible();
      await tap('Schließen');
      await finger.tapTile(button(page, 'Sammeln'));
      await finger.tapTile(button(page, 'Werkstatt'));
      await tap(/^Öffnen/);
      await finger.tap(page.locator('[data-public-id]', { hasText: 'Wasserstand berechnen' }));
      await page.getByLabel('Zufluss').fill('200');
      await expect(page.getByText('100 Liter')).toBeVisible();
      await isSaved(page);
    });

    await test.step('chooses a card on the free surface, which stays where it is', async () => {
      // Otherwise the map opens again.
      await page.goto('about:blank');
      await page.goto('/?map=order');
      await openPlace('Freie Fläche');
      await tap('Überspringen');
      await page.getByPlaceholder('Etwas festhalten').fill('Leiter');
      await page.keyboard.press('Enter');
      const card = page.locator('[data-node-id][aria-label="Leiter"]');
      const place = await card.getAttribute('style');
      for (let count = 0; count < 4; count += 1) await finger.tapTile(card);
      expect(await card.getAttribute('style')).toBe(place);
    });

    await isSaved(page);
    const elements = (await storedProjects(page)).flatMap(({ graph }) => graph.nodes);
    expect(elements.map(({ label, status }) => `${label} · ${status}`)).toEqual([
      'Zahnarzt · offen',
      'Milch · erledigt',
      'Brot · erledigt',
      'Chor · offen',
      'natur.jpg · offen',
      'Vertrag.pdf · offen',
      'Balkon · offen',
      'Kräuter · offen',
      'Miete · offen',
      'Haus · offen',
      'Meine Karte · offen',
      'Leiter · offen',
    ]);
  });
}
