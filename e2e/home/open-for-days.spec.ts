import { type BrowserContext, type CDPSession, expect, type Page, test } from '@playwright/test';
import type { BoardDocument } from '../../src/model/board/types.ts';
import { setStandardRecord } from '../../src/model/element/standard-record.ts';
import { createDayPlanEntry } from '../../src/model/order-table/day-plan.ts';
import { boardOf } from '../../src/testing/boards.ts';
import { isSaved, press, startAt } from '../steps.ts';
import { withoutHomepage } from '../stored-projects.ts';

/** In Berlin, the clocks change on Sunday, 28 March. */
const ENTRIES = [
  ['event', 'Kino', '2027-03-26', '22:30'],
  ['event', 'Ausflug', '2027-03-28', ''],
  ['event', 'Arzt', '2027-03-29', '10:00'],
  ['event', 'Yoga', '2027-03-25', '07:30', 'daily'],
  ['event', 'Chor', '2027-03-26', '18:00', 'weekly'],
  ['event', 'Silvester', '2026-12-31', '20:00'],
  ['reminder', 'Tabletten', '2027-03-26', '08:00', 'daily'],
  ['task', 'Steuer', '2027-03-27', ''],
  ['task', 'Müll', '2027-03-25', '07:00', 'weekly'],
  ['thought', 'Idee', '2027-03-27', '10:00'],
] as const;

function datedProject(): BoardDocument {
  return ENTRIES.reduce<BoardDocument>(
    (before, [kind, title, day, clock, recurrence]) => {
      const { root, ref } = createDayPlanEntry(before, kind, title, '', day, clock);
      return recurrence ? setStandardRecord(root, ref, { recurrence }) : root;
    },
    boardOf('days', []),
  );
}

/** With nothing open: the same address would open what was open last. */
async function start(page: Page, view = 'order'): Promise<void> {
  await page.goto('about:blank');
  await page.goto(`/?map=${view}`);
}

async function openList(page: Page, name: RegExp): Promise<void> {
  await start(page);
  await press(page, 'Ebenen');
  await press(page, /^Listen/);
  await press(page, name);
}

const SCREENS: Readonly<Record<string, (page: Page) => Promise<void>>> = {
  agenda: (page) => start(page, 'agenda'),
  timeline: (page) => start(page, 'timeline'),
  table: (page) => start(page, 'work-table'),
  elements: (page) => start(page, 'elements'),
  search: (page) => start(page, 'search&q=o'),
  async clock(page) {
    await start(page);
    await press(page, /^Uhr und Zeitlinie/);
  },
  calendar: (page) => openList(page, /^Kalender/),
  tasks: (page) => openList(page, /^Aufgaben/),
  map: (page) => startAt(page, 'Karte'),
  canvas: (page) => startAt(page, 'Freie Fläche'),
  async projects(page) {
    await start(page);
    await press(page, 'Ebenen');
    await press(page, /^Projekte/);
  },
  async 'form of the agenda'(page) {
    await start(page, 'agenda');
    await press(page, 'Eintrag anlegen');
    await press(page, 'Termin');
  },
  async 'form of the timeline'(page) {
    await start(page, 'timeline');
    await page.locator('[data-quick-kind="reminder"]').click();
  },
};

/** All that one can read on a page, also in its fields. What it says aloud stands there twice for some seconds. */
const textOf = (page: Page) =>
  page.evaluate(() => {
    // biome-ignore lint/performance/useDomNodeTextContent: only what is visible
    const { innerText } = document.body;
    const fields = [...document.querySelectorAll('input, textarea, select')] as HTMLInputElement[];
    return [...new Set([innerText, ...fields.map(({ value }) => value)].join('\n').split('\n'))];
  });

class Journey {
  private readonly sessions = new Map<Page, CDPSession>();
  private zone = 'Europe/Berlin';
  readonly context: BrowserContext;

  constructor(context: BrowserContext) {
    this.context = context;
  }

  async newPage(): Promise<Page> {
    const page = await this.context.newPage();
    this.sessions.set(page, await this.context.newCDPSession(page));
    await this.goTo(this.zone);
    return page;
  }

  async goTo(timezoneId: string): Promise<void> {
    this.zone = timezoneId;
    for (const session of this.sessions.values()) await session.send('Emulation.setTimezoneOverride', { timezoneId });
  }
}

test('a page that was kept open for three days, and on a journey, says the same as a fresh one', async ({
  context,
}) => {
  test.slow();
  await withoutHomepage(context);
  await context.clock.install({ time: new Date('2027-03-26T20:10Z') });
  const journey = new Journey(context);
  const fresh = await journey.newPage();
  await fresh.goto('/?map=order');
  const buffer = Buffer.from(JSON.stringify(datedProject()));
  await fresh
    .locator('input[type=file]')
    .first()
    .setInputFiles({ name: 'days.json', mimeType: 'application/json', buffer });
  await expect(fresh.getByText(/^Geöffnet · /)).toBeVisible();
  await isSaved(fresh);

  const kept = new Map<string, Page>();
  for (const [name, open] of Object.entries(SCREENS)) {
    const page = await journey.newPage();
    await open(page);
    kept.set(name, page);
  }
  const compare = async (names: readonly string[]) => {
    for (const name of names) {
      await SCREENS[name]!(fresh);
      await expect(async () => expect(await textOf(kept.get(name)!), name).toEqual(await textOf(fresh))).toPass({ timeout: 60_000 });
    }
  };
  await context.clock.fastForward(Date.parse('2027-03-29T07:05Z') - (await fresh.evaluate(() => Date.now())));
  await compare(Object.keys(SCREENS));
  await journey.goTo('America/New_York');
  await context.clock.fastForward(90_000);
  await compare(['agenda', 'timeline', 'canvas', 'form of the agenda']);
});
