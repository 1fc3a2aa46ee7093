/*
 * Follows daily reminders over eleven days and checks which ones a phone would ring, while the app
 * is open, asleep or closed. Device plays the phone: it remembers what the app last planned for
 * each project, moves the clock, and lists what came due in between. The app gets to plan again
 * only afterwards, so a reminder counts only if it was planned in time. The calls in the test
 * build on each other, as each one begins at the time where the last one ended.
 */
import { type BrowserContext, type CDPSession, expect, type Page, test } from '@playwright/test';
import type { Reminder } from '../../platform/android/answers.ts';
import { hostScript } from '../../platform/host-script.ts';
import { setStandardRecord } from '../../src/model/element/standard-record.ts';
import { boardOf, element } from '../../src/testing/boards.ts';
import { button, isSaved } from '../steps.ts';
import { withoutHomepage } from '../stored-projects.ts';

/** A project with a reminder for each day, from Saturday on. In Berlin, the clocks change on Sunday. */
function projectFile(id: string, text: string, moment: string) {
  // The text serves as the id of the entry, too, which is how the next line finds it to set the
  // recurrence. The day is cut from the moment: "2027-03-27T07:00:00.000Z" gives "2027-03-27".
  const entry = element(text, { moment, start: moment.slice(0, 10), reminderEnabled: true }, 'task');
  const root = setStandardRecord(boardOf(id, [entry]), { boardId: id, nodeId: text }, { recurrence: 'daily' });
  return { name: `${id}.json`, mimeType: 'application/json', buffer: Buffer.from(JSON.stringify(root)) };
}

async function open(page: Page, file: ReturnType<typeof projectFile>): Promise<void> {
  await page.locator('input[type=file]').first().setInputFiles(file);
  await expect(page.getByText(/^Geöffnet · /)).toBeVisible();
  await isSaved(page);
}

/**
 * 07:00 UTC is 08:00 in Berlin on that Saturday. From Sunday on, the same 08:00 is 06:00 UTC.
 */
const PILLS = projectFile('home', 'Tabletten', '2027-03-27T07:00:00.000Z');

/** The device: it keeps its reminders while the app is closed. */
class Device {
  /**
   * One list for each project. A project the app says nothing about keeps its last list, as a
   * phone would.
   */
  private planned = new Map<string, readonly Reminder[]>();
  private now = Date.parse('2027-03-26T17:00Z');

  private readonly page: Page;
  private readonly context: BrowserContext;
  private session?: CDPSession;

  constructor(page: Page) {
    this.page = page;
    this.context = page.context();
  }

  /**
   * The host script, the clock and the time zone have to be in place before the app opens, since
   * it plans its first reminders from them.
   */
  async start(): Promise<void> {
    await withoutHomepage(this.context);
    await this.context.addInitScript(await hostScript('android'));
    await this.context.clock.install({ time: this.now });
    await this.travel('Europe/Berlin');
    await this.openApp();
  }

  private async openApp(): Promise<void> {
    await this.page.goto('/?map=agenda');
    await expect(button(this.page, 'Eintrag anlegen')).toBeVisible();
  }

  async travel(timezoneId: string): Promise<void> {
    // The session is made on the first journey and used again for later ones.
    this.session ??= await this.context.newCDPSession(this.page);
    await this.session.send('Emulation.setTimezoneOverride', { timezoneId });
  }

  /** Notes what the app has planned by now. */
  private async listen(): Promise<void> {
    // Lets a second pass for the page, so that planning which the app has put off is done before
    // it is read.
    await this.page.clock.runFor(1000);
    const heard = await this.page.evaluate(() => [...window.korvoAndroid!.reminders]);
    for (const [scope, reminders] of heard) this.planned.set(scope, reminders);
  }

  /** What rings until a time, as in "Tabletten 27T07:00". */
  async ringsUntil(time: string, app: 'open' | 'asleep' | 'closed'): Promise<string[]> {
    // The start is left out and the end included, so a reminder that falls exactly between two
    // calls rings in the first and not again in the second.
    const [from, to] = [this.now, Date.parse(time)];
    // Has to come before the clock moves: what the app plans later must not count for the time
    // that has passed.
    await this.listen();
    const rung = [...this.planned.values()].flat().filter(({ at }) => at > from && at <= to);
    this.now = to;
    // A closed app is gone before the time changes and starts again after it. An open one has its
    // timers fired by the jump. A sleeping one gets a new time without any timer and learns of it
    // only through the visibility event.
    if (app === 'closed') await this.page.goto('about:blank');
    // The clock of the page is already ahead of this.now, by the second in listen at least, so the
    // jump is measured from the page's own time.
    if (app === 'open') await this.context.clock.fastForward(to - (await this.page.evaluate(() => Date.now())));
    else await this.context.clock.setSystemTime(to);
    if (app === 'asleep') await this.page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    if (app === 'closed') await this.openApp();
    rung.sort((one, other) => one.at - other.at);
    // Keeps day, hour and minute in UTC: "2027-03-27T07:00:00.000Z" becomes "27T07:00".
    return rung.map(({ at, title }) => `${title} ${new Date(at).toISOString().slice(8, 16)}`);
  }
}

test('a daily reminder rings once on each day, whatever the app, its projects and the person do', async ({ page }) => {
  const device = new Device(page);
  await device.start();
  await open(page, PILLS);
  expect(await device.ringsUntil('2027-03-27T12:00Z', 'open')).toEqual(['Tabletten 27T07:00']);
  expect(await device.ringsUntil('2027-03-28T12:00Z', 'open')).toEqual(['Tabletten 28T06:00']);
  expect(await device.ringsUntil('2027-03-29T12:00Z', 'asleep')).toEqual(['Tabletten 29T06:00']);
  // Two days pass without the app, so it must have planned more than the next reminder ahead.
  expect(await device.ringsUntil('2027-03-31T12:00Z', 'closed')).toEqual(['Tabletten 30T06:00', 'Tabletten 31T06:00']);

  // Ticking it off on the 31st settles that day only, and it rings again on the 1st.
  await button(page, 'Erledigt · Tabletten').click();
  await isSaved(page);
  expect(await device.ringsUntil('2027-04-01T12:00Z', 'closed')).toEqual(['Tabletten 01T06:00']);
  await page.getByRole('button', { name: 'Aufgabe · Tabletten' }).click();
  // 20:00 in Berlin is 18:00 UTC. It is only 14:00 there, so the new time still rings on the same
  // day, although the old one has rung that morning.
  await page.getByLabel('Uhrzeit').fill('20:00');
  await button(page, 'Speichern').click();
  await isSaved(page);
  expect(await device.ringsUntil('2027-04-02T12:00Z', 'asleep')).toEqual(['Tabletten 01T18:00']);

  // "garden" is the open project now, and yet the reminder of "home" has to go on ringing.
  await open(page, projectFile('garden', 'Gießen', '2027-04-02T15:00:00.000Z'));
  expect(await device.ringsUntil('2027-04-03T12:00Z', 'closed')).toEqual(['Gießen 02T15:00', 'Tabletten 02T18:00']);
  // One looks something up in a backup.
  await open(page, PILLS);
  // The backup still says 08:00. A ring at 06:00 UTC on the 4th would mean that it had replaced
  // the time set since or was planned beside it.
  await button(page, 'Ebenen').click();
  await button(page, 'Karte').click();
  expect(await device.ringsUntil('2027-04-04T12:00Z', 'closed')).toEqual(['Gießen 03T15:00', 'Tabletten 03T18:00']);

  await device.travel('America/New_York');
  // Listens before the app wakes up, because it loads again by itself when it finds another time
  // zone. The reminders keep their moments: 15:00 UTC is 17:00 in Berlin and 11:00 in New York.
  const beginsAgain = page.waitForEvent('load');
  expect(await device.ringsUntil('2027-04-05T12:00Z', 'asleep')).toEqual(['Gießen 04T15:00', 'Tabletten 04T18:00']);
  await beginsAgain;
  expect(await device.ringsUntil('2027-04-06T12:00Z', 'closed')).toEqual(['Gießen 05T15:00', 'Tabletten 05T18:00']);
});
