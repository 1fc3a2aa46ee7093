import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import '../../../ui/styles/index.css';
import { installAndroid } from '../../../../platform/android/stand-in';
import { localTime } from '../../../base/dates';
import type { BoardDocument } from '../../../model/board/types';
import { elementEntries } from '../../../model/edit/element-index';
import { createTimelineEntry } from '../../../model/time/timeline-entry';
import { boardOf } from '../../../testing/boards';
import { rest, startAt } from '../../../testing/history-steps';
import { showKeyboard } from '../../../testing/keyboard';
import { studioFor } from '../../../testing/studio-for';
import { pageHistory } from '../../../ui/overlay/history';
import { requestBack } from '../../../ui/overlay/layers';
import { PersonalTimeline } from './personal-timeline';

let projects = 0;

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: localTime('2026-12-26', '09:34') });
  await startAt();
  return () => {
    vi.useRealTimers();
    delete window.KorvoNative;
    delete window.__PLEXA_ANDROID__;
  };
});

/** A timeline with appointments on the day of the tests. */
function open(...appointments: [title: string, clock: string][]) {
  projects += 1;
  const root = appointments.reduce<BoardDocument>(
    (project, [title, clock]) => createTimelineEntry(project, 'event', title, '', '2026-12-26', clock).root,
    boardOf(`project-${projects}`, []),
  );
  const studio = studioFor(root);
  const onOpen = vi.fn();
  const { place } = studio.show(({ rootBoard, ...props }) => (
    <div className="k k-place" data-plane="order">
      <PersonalTimeline {...props} root={rootBoard} onOpen={onOpen} />
    </div>
  ));
  const line = place.querySelector<HTMLElement>('[data-order-home-timeline]')!;
  const stored = () => elementEntries(studio.getRoot()).map(({ node }) => node);
  return { studio, line, stored, onOpen };
}

const button = (name: string) => page.getByRole('button', { name, exact: true });
const dialog = () => page.getByRole('dialog');

async function fill(title: string, when: string) {
  await page.getByLabelText('Titel').fill(title);
  await page.getByLabelText('Zeitpunkt').fill(when);
  await button('Speichern').click();
}

test('a new entry is visible at once, and the timeline scrolls to it', async () => {
  const { line, stored } = open();
  await button('Termin').click();
  await expect.element(page.getByLabelText('Titel')).toHaveFocus();
  await expect.element(page.getByLabelText('Zeitpunkt')).toHaveValue('2026-12-26T09:34');

  await fill('   ', '2026-12-28T10:00');
  await expect.element(page.getByRole('alert')).toHaveTextContent('Eintrag konnte nicht gespeichert werden.');
  expect(stored()).toEqual([]);
  await page.getByLabelText('Titel').fill('Zahn');
  await expect.element(page.getByRole('alert')).not.toBeInTheDocument();

  await fill('   ', '2026-12-28T10:00');
  await expect.element(page.getByRole('alert')).toBeVisible();
  expect(requestBack()).toBe(true);
  await rest();
  await expect.element(dialog()).not.toBeInTheDocument();
  await expect.element(page.getByRole('alert')).not.toBeInTheDocument();
  await button('Termin').click();

  await fill('Zahnarzt', '2026-12-28T10:00');
  await expect.element(dialog()).not.toBeInTheDocument();
  await expect.element(page.getByRole('button', { name: /^Zahnarzt · 28/ })).toBeVisible();
  await vi.waitFor(() => expect(Number(line.dataset.centerTime)).toBe(localTime('2026-12-28', '10:00')));
  await expect.element(button('Termin')).toHaveFocus();
  expect(stored()).toMatchObject([{ text: 'Zahnarzt', start: '2026-12-28' }]);
});

test('an open form leaves the signs on the labels whole, where there is room for them', async () => {
  await page.viewport(1920, 900);
  onTestFinished(() => page.viewport(412, 900));
  const { line } = open(['Zahn', '12:00']);
  await button('Aufgabe').click();
  const ground = line.querySelector('.label > .k-art')!;
  const sign = ground.querySelector('img')!;
  await expect.poll(() => sign.naturalHeight).toBeGreaterThan(0);
  const [outer, inner] = [ground, sign].map((element) => element.getBoundingClientRect());
  expect(inner!.height).toBeGreaterThan(20);
  expect(inner!.top).toBeGreaterThanOrEqual(outer!.top);
  expect(inner!.bottom).toBeLessThanOrEqual(outer!.bottom);
});

test('a form stands above the keyboard of a phone, and doesn’t cut through the date', async () => {
  const { line } = open(['Zahn', '12:00']);
  await button('Termin').click();
  const date = line.querySelector('h2')!;
  await expect.element(date).toBeVisible();
  const free = showKeyboard(380);
  await expect.poll(() => button('Speichern').element().getBoundingClientRect().bottom).toBeLessThan(free);
  await expect.element(date).not.toBeVisible();
});

test('when the device refuses a reminder, it is switched off, and a message explains how to allow it', async () => {
  window.__PLEXA_ANDROID__ = true;
  const android = installAndroid();
  android.reminding = 'permission';
  const { stored } = open();
  await button('Erinnerung').click();
  await fill('Müll', '2026-12-27T07:00');
  await expect.element(page.getByRole('alert')).toHaveTextContent('Erlaube sie');
  expect(android.requests.filter(({ type }) => type === 'reminder-plan')).toHaveLength(1);
  expect(stored()).toMatchObject([{ text: 'Müll', reminderEnabled: false }]);
});

test('a form that stays open for days begins with the present, and a reminder with the next hour', async () => {
  const { stored } = open();
  const time = page.getByLabelText('Zeitpunkt');
  const setTime = (day: string, clock: string) => {
    vi.setSystemTime(localTime(day, clock));
    document.dispatchEvent(new Event('visibilitychange'));
  };
  await button('Erinnerung').click();
  await expect.element(time).toHaveValue('2026-12-26T10:00');
  setTime('2026-12-29', '08:15');
  await expect.element(time).toHaveValue('2026-12-29T09:00');
  await fill('Schon vorbei', '2026-12-29T07:00');
  await expect.element(page.getByRole('alert')).toHaveTextContent('Wähle einen Zeitpunkt in der Zukunft.');
  expect(stored()).toEqual([]);
  await button('Abbrechen').click();

  setTime('2026-12-30', '08:30');
  await button('Termin').click();
  setTime('2026-12-31', '08:30');
  await expect.element(time).toHaveValue('2026-12-31T08:30');
  await time.fill('2027-01-02T18:00');
  setTime('2027-01-01', '12:00');
  await page.getByLabelText('Titel').fill('Konzert');
  await expect.element(time).toHaveValue('2027-01-02T18:00');
});

test('a group of entries opens, and closes before anything else', async () => {
  const { onOpen } = open(['Eins', '10:00'], ['Zwei', '10:10'], ['Drei', '10:20'], ['Vier', '10:30']);
  const group = page.getByRole('button', { name: /^3 · Terminierte Elemente · .+10:/ });
  await group.click();
  await expect.element(button('Schließen')).toHaveFocus();
  await page.getByRole('button', { name: /^Drei/ }).click();
  expect(onOpen).toHaveBeenCalledOnce();

  expect(requestBack()).toBe(true);
  await rest();
  await expect.element(dialog()).not.toBeInTheDocument();
  await expect.element(group).toHaveFocus();

  await group.click();
  await group.click();
  await rest();
  await expect.element(dialog()).not.toBeInTheDocument();
});

test('a group of deleted entries isn’t restored from the history', async () => {
  pageHistory.push({
    korvoOrderOverlay: { [`timeline:project-${projects + 1}`]: { url: location.href, values: [['gone@1']] } },
  });
  await rest();
  open(['Eins', '10:00']);
  await rest();
  await expect.element(dialog()).not.toBeInTheDocument();
  expect(JSON.stringify(pageHistory.current().state)).not.toContain('gone@1');
});

test('keys go on at the timeline when the pressed button has gone', async () => {
  const { line } = open(['Zahnarzt', '10:00']);
  line.focus();
  for (const [away, name] of [
    ['{ArrowRight>12/}', 'Vorheriger Termin'],
    ['{ArrowLeft>12/}', 'Nächster Termin'],
    ['{ArrowLeft>12/}', 'Jetzt'],
  ] as const) {
    await userEvent.keyboard(away);
    const edge = button(name);
    await expect.element(edge).toBeVisible();
    edge.element().focus();
    await userEvent.keyboard('{Enter}');
    await expect.element(edge).not.toBeInTheDocument();
    await vi.waitFor(() => expect(document.activeElement).toBe(line));
  }
});

test('arrow keys pan the timeline, and Home returns to now', async () => {
  const { line } = open(['Eins', '10:00']);
  line.focus();
  const center = () => Number(line.dataset.centerTime);
  const start = center();
  await userEvent.keyboard('{ArrowRight}');
  const way = 0.2 * line.offsetWidth * Number(line.dataset.msPerPixel);
  await vi.waitFor(() => expect(center()).toBeCloseTo(start + way, -1));
  await userEvent.keyboard('{Home}');
  // Waiting advances the fake clock.
  await vi.waitFor(() => expect(Math.abs(center() - Date.now())).toBeLessThan(60_000));
});
