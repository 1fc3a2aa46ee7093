import { expect, type Locator, type Page, test } from '@playwright/test';
import { button, press, startAt } from './steps.ts';
import { storedProjects, untilStored, withoutHomepage } from './stored-projects.ts';

/** A field in which people write, and the way to it. */
interface Place {
  open(page: Page): Promise<unknown>;
  field(page: Page): Locator;
  /** A form stores nothing before it is saved. */
  isForm?: true;
}

const textbox = (name: string) => (page: Page) => page.getByRole('textbox', { name, exact: true });

const addIn = async (page: Page, list: RegExp): Promise<void> => {
  await startAt(page, 'Listen');
  await page.getByRole('button', { name: list }).click();
  await press(page, 'Hinzufügen');
  await page.getByLabel('Titel').fill('Beet');
  await press(page, 'Speichern');
  await untilStored(page, 'Beet');
};

const addNote = (page: Page): Promise<void> => addIn(page, /^Notizen/);

const openCard = async (page: Page): Promise<void> => {
  await startAt(page, 'Freie Fläche');
  const card = page.locator('[data-node-id]');
  await card.waitFor();
  if (await button(page, 'Überspringen').isVisible()) await press(page, 'Überspringen');
  await card.press('Enter');
};

const openForm = async (page: Page, list = /^Notizen/): Promise<void> => {
  await startAt(page, 'Listen');
  await page.getByRole('button', { name: list }).click();
  await page.getByRole('button', { name: /^Mehr · / }).click();
  await page.getByRole('menuitem', { name: 'Bearbeiten', exact: true }).click();
};

const addWork = async (page: Page): Promise<void> => {
  await page.goto('/?map=elements');
  await press(page, 'Neues Element');
  await press(page, 'Erstellen');
  await page.getByLabel('Name').fill('Balkon');
  await untilStored(page, 'Balkon');
};

const openWork = async (page: Page): Promise<void> => {
  await page.goto('about:blank');
  await page.goto('/?map=elements');
  await button(page, 'Balkon').first().click();
  await press(page, 'Bearbeiten');
};

/** Texts of a project, each with the fields that show it. A single run writes into the first, since it shows most faults. */
const TEXTS: readonly { add(page: Page): Promise<unknown>; places: readonly Place[] }[] = [
  { add: addWork, places: [{ open: openWork, field: textbox('Einleitung') }] },
  {
    add: addNote,
    places: [
      { open: openCard, field: textbox('Text') },
      { open: (page) => openForm(page), field: textbox('Text'), isForm: true },
    ],
  },
  {
    add: addNote,
    places: [
      { open: openCard, field: textbox('Titel') },
      { open: (page) => openForm(page), field: textbox('Titel'), isForm: true },
    ],
  },
  { add: addNote, places: [{ open: (page) => startAt(page, 'Projekte'), field: textbox('Geöffnet') }] },
  {
    async add(page) {
      await startAt(page, 'Projekte');
      await press(page, 'Programme');
      await press(page, 'Neues Programm');
      await textbox('Programmtext')(page).fill('#');
      await untilStored(page, '"#');
    },
    places: [
      {
        async open(page) {
          await startAt(page, 'Projekte');
          await press(page, 'Programme');
          // Below it stands the button for another one.
          await button(page, 'Neues Programm').first().click();
        },
        field: textbox('Programmtext'),
      },
    ],
  },
  {
    async add(page) {
      await startAt(page, 'Lesetisch');
      await press(page, 'Gedanke');
      await page.locator('textarea[name=text]').fill('Ebbe');
      await press(page, 'Speichern');
      await untilStored(page, 'Ebbe');
    },
    places: [
      {
        async open(page) {
          await startAt(page, 'Lesetisch');
          await press(page, 'Notizoptionen');
          await press(page, 'Bearbeiten');
        },
        field: (page) => page.locator('textarea[name=text]'),
        isForm: true,
      },
    ],
  },
  {
    add: (page) => addIn(page, /^Projekte/),
    places: [{ open: (page) => openForm(page, /^Projekte/), field: textbox('Schritte, einer je Zeile'), isForm: true }],
  },
  {
    async add(page) {
      await addWork(page);
      await press(page, 'Elements');
      await press(page, 'Einfügen');
      await press(page, 'Text');
      await textbox('Name')(page).fill('Kräuter');
      await press(page, 'Fertig');
      await untilStored(page, 'Kräuter');
    },
    places: [
      {
        async open(page) {
          await openWork(page);
          await press(page, 'Elements');
          await press(page.locator('[data-editor-block]'), 'Bearbeiten');
        },
        field: textbox('Text'),
      },
    ],
  },
];

type Random = (below: number) => number;

function randomFrom(seed: number): Random {
  let state = seed * 7919;
  return (below) => {
    state = (state * 48_271) % 2_147_483_647;
    return state % below;
  };
}

/** Each letter is written once, so that one can look for it. */
let nextLetter = 0x4e00;
const newWord = (length: number): string => String.fromCharCode(...Array.from({ length }, () => nextLetter++));

const missingIn = async (page: Page, letters: Iterable<string>): Promise<string[]> => {
  const stored = JSON.stringify(await storedProjects(page));
  return [...letters].filter((letter) => !stored.includes(letter));
};

/** A person in one of the windows. `log` says what all have done. */
function writer(page: Page, { open, field, isForm }: Place, random: Random, log: string[]) {
  const name = `Window ${page.context().pages().indexOf(page)}`;
  const written = new Set<string>();
  const question = page.getByRole('alert').filter({ hasText: 'in einem anderen Fenster geändert' });
  /** Waits until everything is stored, or the app asks which version to keep. */
  const settle = async () => {
    // A text is reported when its field is left, at the latest. Firefox doesn't say so in a window behind another.
    await page.evaluate(() => (document.activeElement as HTMLElement).blur());
    const isAsked = () => question.isVisible();
    const isStored = async () => (await missingIn(page, written)).length === 0;
    await expect.poll(async () => (await isAsked()) || (await isStored()), log.join('\n')).toBe(true);
    await expect(page.getByText('Gespeichert', { exact: true }).or(question).first()).toBeAttached();
    if (!(await isAsked())) return;
    const asked = await missingIn(page, written);
    log.push(`${name} is asked about ${asked}`);
    for (const letter of asked) written.delete(letter);
    await press(page, 'Neuere laden');
    await expect(question).toBeHidden();
  };
  const save = async () => {
    if (isForm && (await field(page).isVisible())) {
      log.push(`${name} saves`);
      await press(page, 'Speichern');
      await expect(field(page)).toBeHidden();
    }
    await settle();
  };
  return {
    page,
    written,
    save,
    open: () => open(page),
    async write() {
      if (await question.isVisible()) await settle();
      if (!(await field(page).isVisible())) await open(page);
      await field(page).focus();
      const key = ['Control+End', 'Control+Home', 'ArrowLeft', 'ArrowRight'][random(4)]!;
      for (let steps = 1 + random(4); steps > 0; steps -= 1) await page.keyboard.press(key);
      const word = newWord(1 + random(4));
      log.push(`${name} writes ${word} after ${key}`);
      for (const letter of word) written.add(letter);
      await page.keyboard.type(word, { delay: random(2) * random(150) });
      await page.waitForTimeout(random(2) * random(900));
      if (random(3) === 0) await save();
    },
  };
}

/** As tabs of one browser window only one of them is in sight. */
const show = (page: Page, isShown: boolean): Promise<void> =>
  page.evaluate((hidden) => {
    Object.defineProperty(document, 'hidden', { value: hidden, configurable: true });
    document.dispatchEvent(new Event('visibilitychange', { bubbles: true }));
  }, !isShown);

// Each repetition writes into another text, and other words: `npm run e2e -- two-windows --repeat-each=100` finds rarer faults.
test('what two windows write into the same text, in turns or at once, is all there, or the app has asked', async ({
  context,
  page,
}, { repeatEachIndex }) => {
  test.slow();
  await withoutHomepage(context);
  const { add, places } = TEXTS[repeatEachIndex % TEXTS.length]!;
  await add(page);
  const pages = [page, await context.newPage()];
  const random = randomFrom(repeatEachIndex + 1);
  const log: string[] = [];
  const writers = pages.map((window, at) => writer(window, places[at % places.length]!, random, log));
  await Promise.all(writers.map(({ open }) => open()));
  for (const areTabs of [true, false]) {
    log.push(areTabs ? 'as tabs' : 'side by side');
    const turnTo = async (shown: Page) => {
      for (const window of pages) await show(window, !areTabs || window === shown);
    };
    for (let turn = 0; turn < 5; turn += 1) {
      const chosen = areTabs || random(2) ? [writers[random(2)]!] : writers;
      await turnTo(chosen[0]!.page);
      await Promise.all(chosen.map(({ write }) => write()));
    }
    for (const { page: window, save } of writers) {
      await turnTo(window);
      await save();
    }
    const written = writers.flatMap((one) => [...one.written]);
    expect(await missingIn(page, written), log.join('\n')).toEqual([]);
  }
});

test('undo takes back what was done here, leaves what another window has written, and says what it can’t undo', async ({
  context,
  page,
}) => {
  const card = (window: Page, name: string) => window.locator(`[data-node-id][aria-label="${name}"]`);
  const openFlat = async (window: Page) => {
    await window.setViewportSize({ width: 1280, height: 800 });
    await startAt(window, 'Freie Fläche');
    await card(window, 'Wohnung').press('Enter');
  };
  await page.goto('/?map=order');
  await page.locator('input[type=file]').first().setInputFiles('e2e/fixtures/wohnung.json');
  await expect(page.getByText('Geöffnet · Wohnung')).toBeVisible();
  const other = await context.newPage();
  const both = [page, other];
  for (const window of both) await openFlat(window);
  /** Undoes the last step here after the other window has written into a card. */
  const undoAfter = async (name: string, words: string) => {
    await card(other, name).press('Enter');
    await textbox('Text')(other).press('Control+End');
    await other.keyboard.type(words);
    await press(other, 'Schließen');
    await expect(card(page, name)).toContainText(words);
    await card(page, name).press('Control+z');
  };

  await card(page, 'Garten & Balkon').click();
  await page.keyboard.press('Delete');
  await press(page, 'Entfernen');
  await expect(card(other, 'Garten & Balkon')).toBeHidden();
  await undoAfter('Mietvertrag', ' Liebe Oma');
  for (const window of both) await expect(card(window, 'Garten & Balkon')).toBeVisible();

  await card(page, 'Mietvertrag').press('Enter');
  await press(page, 'Einordnen');
  await page.getByRole('menuitem', { name: 'Lesen' }).click();
  for (const window of both) await card(window, 'Lesen').press('Enter');
  await undoAfter('Mietvertrag', ' und Opa');
  for (const window of both) {
    await expect(card(window, 'Mietvertrag')).toBeHidden();
    await press(window, 'Eine Ebene höher');
  }

  await page.getByPlaceholder('Etwas festhalten').fill('Brief');
  await page.keyboard.press('Enter');
  await undoAfter('Brief', 'Marke fehlt');
  await expect(page.getByText('Das wurde in einem anderen Fenster geändert und bleibt, wie es ist.')).toBeVisible();

  for (const window of both) {
    await openFlat(window);
    await expect(card(window, 'Garten & Balkon')).toBeVisible();
    await expect(card(window, 'Mietvertrag')).toContainText('Liebe Oma und Opa');
    await expect(card(window, 'Brief')).toContainText('Marke fehlt');
  }
});
