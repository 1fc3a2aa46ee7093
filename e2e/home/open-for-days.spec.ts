/*
 * Checks that a page left open over a weekend shows the same text as one opened just now, once for
 * each screen. Two pages share one browser context, and with it the storage and a faked clock: one
 * imports a project, opens the screen and stays there, while the other opens the same screen only
 * after the clock has jumped. For some screens, the time zone then changes as well and the
 * comparison is repeated. Both pages are driven by the same opening function, so differences come
 * from the waiting and not from the way there.
 */
import { expect, type Page, test } from '@playwright/test';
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

/**
 * Each step hands its document on to the next. The recurrence has to be set on the root that
 * createDayPlanEntry returns, because the ref belongs to the entry just added there. Tuples
 * without a fifth value give undefined and skip that step.
 */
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

/**
 * The keys become part of the test titles, and ON_JOURNEY refers to them by the same spelling.
 * Each function has to work from any state of the page, since it runs on the kept page and again
 * on the fresh one.
 */
const SCREENS: Readonly<Record<string, (page: Page) => Promise<void>>> = {
  agenda: (page) => start(page, 'agenda'),
  timeline: (page) => start(page, 'timeline'),
  table: (page) => start(page, 'work-table'),
  elements: (page) => start(page, 'elements'),
  // The view is put into the address as it is, so this gives "/?map=search&q=o" and the search
  // begins with a query.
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
    // innerText leaves out what is typed into fields, so their values are added. The Set then
    // keeps the first of equal lines, which means that a line shown once on one page and twice on
    // the other makes no difference.
    const fields = [...document.querySelectorAll('input, textarea, select')] as HTMLInputElement[];
    return [...new Set([innerText, ...fields.map(({ value }) => value)].join('\n').split('\n'))];
  });

/**
 * In Berlin this is Friday 21:10, before "Kino" at 22:30, and Monday 09:05, before "Arzt" at
 * 10:00. The summer time in between makes it 58 hours 55 minutes of real time, though the clocks
 * on the wall move by an hour more.
 */
const [FRIDAY, MONDAY] = ['2027-03-26T20:10Z', '2027-03-29T07:05Z'].map(Date.parse) as [number, number];
/** After a journey, the page begins again. That closes the strip of the clock. */
const ON_JOURNEY = ['agenda', 'timeline', 'canvas', 'form of the agenda'];

for (const [name, open] of Object.entries(SCREENS)) {
  test(`a page that was kept open for three days, and on a journey, says the same as a fresh one: ${name}`, async ({
    context,
  }) => {
    await withoutHomepage(context);
    await context.clock.install({ time: FRIDAY });
    const [kept, fresh] = [await context.newPage(), await context.newPage()];
    // The time zone is overridden for one page at a time, so each needs its own session, and
    // travelTo has to tell both.
    const devices = [await context.newCDPSession(kept), await context.newCDPSession(fresh)];
    const travelTo = async (timezoneId: string) => {
      for (const device of devices) await device.send('Emulation.setTimezoneOverride', { timezoneId });
    };
    const compare = async () => {
      await open(fresh);
      // The kept page may need a moment to catch up, so both texts are read anew on each try until
      // they agree.
      await expect(async () => expect(await textOf(kept)).toEqual(await textOf(fresh))).toPass({ timeout: 60_000 });
      await fresh.goto('about:blank');
    };

    await travelTo('Europe/Berlin');
    await kept.goto('/?map=order');
    const buffer = Buffer.from(JSON.stringify(datedProject()));
    const file = { name: 'days.json', mimeType: 'application/json', buffer };
    await kept.locator('input[type=file]').first().setInputFiles(file);
    await expect(kept.getByText(/^Geöffnet · /)).toBeVisible();
    await isSaved(kept);

    await open(kept);
    await expect(kept.getByText('Gespeichert', { exact: true }).first()).toBeAttached();
    // A jump fires each due timer at most once, as when a laptop is opened again after days. The
    // kept page can't rely on having counted every minute.
    await context.clock.fastForward(MONDAY - FRIDAY);
    await compare();
    if (!ON_JOURNEY.includes(name)) return;
    // Monday 09:05 in Berlin is 03:05 in New York, so the day stays the same and only the times
    // shift. The 90 seconds after it let timers come due that could notice the new zone.
    await travelTo('America/New_York');
    await context.clock.fastForward(90_000);
    await compare();
  });
}
