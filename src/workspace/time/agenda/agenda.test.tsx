import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import '../../../ui/styles/index.css';
import { installAndroid } from '../../../../platform/android/stand-in';
import { localTime, utcText } from '../../../base/dates';
import type { BoardDocument } from '../../../model/board/types';
import { elementEntries } from '../../../model/edit/element-index';
import { editStandardElement } from '../../../model/element/edit-element';
import { setStandardRecord } from '../../../model/element/standard-record';
import { createDayPlanEntry, type DayPlanKind } from '../../../model/order-table/day-plan';
import { boardOf, element } from '../../../testing/boards';
import { rest, startAt } from '../../../testing/history-steps';
import { studioFor } from '../../../testing/studio-for';
import { onMakeRoom } from '../../../ui/make-room';
import { notices } from '../../../ui/notices/notices';
import { nameMissingFields } from '../../../ui/page-rules/name-missing-fields';
import { AddEntryButton } from './add-entry-button';
import { Agenda } from './agenda';

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: localTime('2026-12-26', '09:34') });
  await startAt();
  const listening = new AbortController();
  nameMissingFields(listening.signal);
  return () => {
    listening.abort();
    vi.useRealTimers();
    delete window.KorvoNative;
    delete window.__PLEXA_ANDROID__;
  };
});

type Planned = [kind: DayPlanKind, title: string, day?: string, clock?: string];

function open(...entries: Planned[]) {
  const root = entries.reduce<BoardDocument>(
    (project, [kind, title, day = '', clock = '']) => createDayPlanEntry(project, kind, title, '', day, clock).root,
    boardOf('home', []),
  );
  const studio = studioFor(root);
  const onOpen = vi.fn();
  studio.show(({ rootBoard, ...props }) => (
    // Scrolls as the page does.
    <div style={{ height: '100vh', overflowY: 'auto' }}>
      <AddEntryButton root={rootBoard} />
      <Agenda {...props} root={rootBoard} onOpen={onOpen} preview={false} />
    </div>
  ));
  const stored = () =>
    elementEntries(studio.getRoot()).map(({ node: { text, start = '', moment = '', reminderEnabled = false } }) => ({
      text,
      start,
      moment,
      reminderEnabled,
    }));
  return { studio, stored, onOpen };
}

/** The accessible name: the kind and all visible texts. */
const KINO = 'Termin · Kino 26. Dez. · 20:00';
const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
const rows = () => [...document.querySelectorAll('.k-agenda .what b')].map((row) => row.textContent);
const field = (name: string) => page.getByLabelText(name, { exact: true });

async function begin(kind: string) {
  await press('Eintrag anlegen');
  await press(kind);
}

test('a task of a past day is marked as overdue, one of today isn’t', async () => {
  open(['task', 'Miete', '2026-12-25'], ['task', 'Brot', '2026-12-26', '08:00']);
  await expect
    .element(page.getByRole('button', { name: 'Aufgabe · Miete Überfällig · 25. Dez.', exact: true }))
    .toBeVisible();
  await expect
    .element(page.getByRole('button', { name: 'Aufgabe · Brot 26. Dez. · 08:00', exact: true }))
    .toBeVisible();
});

test('what was written comes into sight, also below a long agenda', async () => {
  open(...Array.from({ length: 40 }, (_, at): Planned => ['event', `Probe ${at + 1}`, '2027-01-04', '18:00']));
  await begin('Aufgabe');
  await field('Titel').fill('Müll rausbringen');
  await press('Speichern');
  await expect.element(page.getByText('Müll rausbringen', { exact: true })).toBeInViewport();
});

test('after months the agenda still begins with today, and what is overdue unfolds above it', async () => {
  const day = (at: number) => `2026-${at < 60 ? '03' : '10'}-${String(1 + (at % 28)).padStart(2, '0')}`;
  const undone = Array.from({ length: 90 }, (_, at): Planned => ['task', `Aufgabe ${at}`, day(at)]);
  const later = Array.from({ length: 20 }, (_, at): Planned => ['event', `Probe ${at}`, '2027-01-04', '18:00']);
  open(...undone, ['event', 'Kino', '2026-12-26', '20:00'], ...later);
  expect(rows().slice(0, 4)).toEqual(['Aufgabe 81', 'Aufgabe 82', 'Aufgabe 83', 'Kino']);
  const kino = page.getByRole('button', { name: KINO }).element();
  const { top } = kino.getBoundingClientRect();
  const scroller = kino.closest('.kfw-agenda')!.parentElement!;
  await press('Überfällig · 90');
  expect(kino.getBoundingClientRect().top).toBeCloseTo(top, 0);
  await vi.waitFor(() => expect(rows().indexOf('Kino')).toBeGreaterThan(8));
  expect(kino.getBoundingClientRect().top).toBeCloseTo(top, 0);
  // The same button folds them again, also where one reads the older ones.
  scroller.scrollTop = 0;
  await expect.element(page.getByText('Aufgabe 0', { exact: true })).toBeInViewport();
  await expect.element(page.getByRole('button', { name: 'Überfällig · 90' })).toBeInViewport({ ratio: 1 });
  await press('Überfällig · 90');
  await vi.waitFor(() => expect(rows().indexOf('Kino')).toBe(3));
  expect(page.getByRole('button', { name: KINO }).element().getBoundingClientRect().top).toBeCloseTo(top, 0);

  await begin('Aufgabe');
  await field('Titel').fill('Nachgetragen');
  await field('Tag').fill('2026-05-01');
  await press('Speichern');
  await expect.element(page.getByText('Nachgetragen', { exact: true })).toBeInViewport();
});

test('many tasks without a day are a press away, below whatever is ahead', async () => {
  const ahead = Array.from({ length: 40 }, (_, at): Planned => ['event', `Probe ${at}`, '2027-01-04', '18:00']);
  const tasks = Array.from({ length: 9 }, (_, at): Planned => ['task', `Aufgabe ${at}`]);
  open(...ahead, ...tasks);
  await press('Ohne Tag · 9');
  await expect.element(page.getByText('Aufgabe 0', { exact: true })).toBeInViewport();
  await expect.element(page.getByRole('heading', { name: 'Ohne Tag' })).toBeInViewport();
  await vi.waitFor(() => expect(document.activeElement).toHaveAccessibleName('Erledigt · Aufgabe 0'));
});

test('an entry for which a full project has no room leads to what can go', async () => {
  const filled = (id: string, count: number, maps: BoardDocument[] = []) =>
    boardOf(
      id,
      Array.from({ length: count }, (_, at) => element(`${id}-${at}`)),
      { maps },
    );
  document.documentElement.lang = 'de';
  const { studio } = open();
  studio.setRoot(
    filled(
      'home',
      20,
      Array.from({ length: 20 }, (_, at) => filled(`b${at}`, 199)),
    ),
  );
  const asked = vi.fn();
  onTestFinished(onMakeRoom(asked));
  await begin('Aufgabe');
  await field('Titel').fill('Brot');
  await press('Speichern');
  await expect.element(page.getByRole('alert')).toHaveTextContent('Dieses Projekt ist voll.');
  await press('Platz schaffen');
  expect(asked).toHaveBeenCalledOnce();
  // There may be room when one returns.
  await expect.element(page.getByRole('alert')).not.toBeInTheDocument();
  expect(document.activeElement).toHaveAccessibleName('Speichern');
});

test('a task may have no time, but a time needs a day', async () => {
  const { stored } = open(['task', 'Miete', '2026-12-28']);
  await begin('Aufgabe');
  expect(document.activeElement).toBe(field('Titel').element());
  await field('Titel').fill('Samen bestellen');
  await field('Uhrzeit').fill('10:00');
  await press('Speichern');
  await expect.element(page.getByRole('alert')).toBeVisible();
  expect(document.activeElement).toBe(field('Tag').element());
  expect(stored()).toHaveLength(1);

  await field('Uhrzeit').fill('');
  await press('Speichern');
  expect(rows()).toEqual(['Miete', 'Samen bestellen']);
  expect(stored()[1]).toEqual({ text: 'Samen bestellen', start: '', moment: '', reminderEnabled: false });
});

test.each([320, 360])('on a phone of %i pixels the fields for day and time don’t touch', async (width) => {
  await page.viewport(width, 760);
  onTestFinished(() => page.viewport(412, 900));
  open();
  await begin('Termin');
  const [day, time] = ['Tag', 'Uhrzeit'].map((name) => field(name).element().getBoundingClientRect());
  expect(Math.max(time!.left - day!.right, time!.top - day!.bottom)).toBeGreaterThan(8);
});

test('a reminder must be in the future', async () => {
  const { stored } = open();
  await begin('Erinnerung');
  await field('Titel').fill('Brot');
  await field('Uhrzeit').fill('09:34');
  await press('Speichern');
  await expect.element(page.getByRole('alert')).toHaveTextContent('Wähle einen Zeitpunkt in der Zukunft.');
  await field('Uhrzeit').fill('09:35');
  await press('Speichern');
  const moment = utcText(localTime('2026-12-26', '09:35'));
  expect(stored()).toEqual([{ text: 'Brot', start: '2026-12-26', moment, reminderEnabled: false }]);
});

test.each(['with', 'without'])('what has reminded already can be corrected, %s the app that reminds', async (way) => {
  if (way === 'with') {
    window.__PLEXA_ANDROID__ = true;
    installAndroid();
  }
  const { studio, stored } = open(
    ['event', 'Zahnartz', '2026-12-26', '09:00'],
    ['reminder', 'Brod', '2026-12-25', '08:00'],
  );
  for (const { ref } of elementEntries(studio.getRoot()))
    studio.setRoot(editStandardElement(studio.getRoot(), ref, { reminderEnabled: true }));
  await page.getByRole('button', { name: /^Termin · Zahnartz/ }).click();
  await field('Titel').fill('Zahnarzt');
  await field('Uhrzeit').fill('09:15');
  await press('Speichern');
  await rest();
  await page.getByRole('button', { name: /^Erinnerung · Brod/ }).click();
  await field('Titel').fill('Brot');
  await press('Speichern');
  await vi.waitFor(() => expect(stored().map(({ text }) => text)).toEqual(['Zahnarzt', 'Brot']));
  expect(stored()[0]!.moment).toBe(utcText(localTime('2026-12-26', '09:15')));
});

test('an entry can still be edited when its row disappears at midnight', async () => {
  const { stored } = open(['event', 'Kino', '2026-12-26', '20:00']);
  vi.setSystemTime(localTime('2026-12-26', '23:59'));
  await press(KINO);
  await field('Titel').fill('Kino mit Ute');
  vi.setSystemTime(localTime('2026-12-27', '00:01'));
  document.dispatchEvent(new Event('visibilitychange'));
  await vi.waitFor(() => expect(rows()).toEqual([]));
  await press('Speichern');
  const moment = utcText(localTime('2026-12-26', '20:00'));
  expect(stored()).toEqual([{ text: 'Kino mit Ute', start: '2026-12-26', moment, reminderEnabled: false }]);
});

test('fields that weren’t changed follow the entry when it is edited elsewhere', async () => {
  const { studio, stored } = open(['event', 'Kino', '2026-12-26', '20:00']);
  await press(KINO);
  await field('Uhrzeit').fill('21:00');
  const root = studio.getRoot();
  const changes = { text: 'Kino mit Ute', reminderEnabled: true };
  studio.setRoot(editStandardElement(root, elementEntries(root)[0]!.ref, changes));
  await expect.element(field('Titel')).toHaveValue('Kino mit Ute');
  await press('Speichern');
  const moment = utcText(localTime('2026-12-26', '21:00'));
  expect(stored()).toEqual([{ text: 'Kino mit Ute', start: '2026-12-26', moment, reminderEnabled: true }]);
});

test('a name that is changed here and elsewhere has both changes', async () => {
  const { studio, stored } = open(['event', 'Kino', '2026-12-26', '20:00']);
  await press(KINO);
  await field('Titel').fill('Großes Kino');
  const root = studio.getRoot();
  studio.setRoot(editStandardElement(root, elementEntries(root)[0]!.ref, { text: 'Kino mit Ute' }));
  await press('Speichern');
  expect(stored()).toMatchObject([{ text: 'Großes Kino mit Ute' }]);
});

test('an entry that is removed elsewhere while its form is open is created again', async () => {
  const { studio, stored } = open(['event', 'Kino', '2026-12-26', '20:00']);
  await press(KINO);
  studio.setRoot(boardOf('home', []));
  await vi.waitFor(() => expect(rows()).toEqual([]));
  await press('Speichern');
  expect(stored()).toMatchObject([{ text: 'Kino', start: '2026-12-26' }]);
});

test('a changed entry is confirmed and can be taken back, an unchanged one isn’t', async () => {
  const { stored } = open(['event', 'Kino', '2026-12-26', '20:00']);
  const notice = () => notices.getState().passing;
  await press(KINO);
  await press('Speichern');
  await rest();
  expect(notice()).toBeUndefined();
  await press(KINO);
  await page.getByLabelText('Titel').fill('Theater');
  await press('Speichern');
  await vi.waitFor(() => expect(notice()?.text).toBe('Gespeichert · Theater'));
  notice()!.action!.run();
  expect(stored()).toMatchObject([{ text: 'Kino' }]);
});

test('a completed entry shows its tick, is removed from the list, and restored on request', async () => {
  const { studio } = open(['reminder', 'Brot', '2026-12-26', '08:30'], ['task', 'Miete']);
  const tick = page.getByRole('button', { name: 'Erledigt · Brot' });
  (tick.element() as HTMLElement).click();
  expect(elementEntries(studio.getRoot())[0]!.node.status).toBe('done');
  await expect.element(tick).toHaveAttribute('aria-pressed', 'true');
  await vi.waitFor(() => expect(rows()).toEqual(['Miete']));
  await vi.waitFor(() => expect(document.activeElement).toHaveAccessibleName('Erledigt · Miete'));
  notices.getState().passing!.action!.run();
  await vi.waitFor(() => expect(rows()).toEqual(['Brot', 'Miete']));
});

test('each form closes with Escape, and the focus returns to its opener', async () => {
  open(['event', 'Kino', '2026-12-26', '20:00']);
  for (const opener of ['Eintrag anlegen', KINO]) {
    await press(opener);
    await expect.element(page.getByRole('dialog')).toBeVisible();
    await userEvent.keyboard('{Escape}');
    await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
    await rest();
    await vi.waitFor(() => expect(document.activeElement).toHaveAccessibleName(opener));
  }
});

test('what was typed is in the form when it opens again, until it is saved or cancelled', async () => {
  window.__PLEXA_ANDROID__ = true;
  installAndroid();
  const { stored } = open(['event', 'Kino', '2026-12-26', '20:00']);
  const leave = async () => {
    await userEvent.keyboard('{Escape}');
    await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
    await rest();
  };
  await begin('Termin');
  await field('Titel').fill('Chor');
  await press('Erinnern');
  await leave();
  await begin('Termin');
  await expect.element(field('Titel')).toHaveValue('Chor');
  await expect.element(page.getByRole('button', { name: 'Erinnern' })).toHaveAttribute('aria-pressed', 'true');
  await field('Uhrzeit').fill('18:00');
  await press('Speichern');
  await vi.waitFor(() => expect(stored()).toHaveLength(2));
  await rest();
  await begin('Termin');
  await expect.element(field('Titel')).toHaveValue('');
  await leave();

  await press(KINO);
  await field('Titel').fill('Theater');
  await leave();
  await press(KINO);
  await expect.element(field('Titel')).toHaveValue('Theater');
  await press('Abbrechen');
  await rest();
  await press(KINO);
  await expect.element(field('Titel')).toHaveValue('Kino');
});

test('the reminder is switched off in the entry when the device refuses it', async () => {
  window.__PLEXA_ANDROID__ = true;
  const android = installAndroid();
  android.reminding = 'permission';
  const { stored } = open();
  await begin('Termin');
  await field('Titel').fill('Zahnarzt');
  await field('Uhrzeit').fill('15:00');
  await press('Erinnern');
  await press('Speichern');
  await expect.element(page.getByRole('alert')).toHaveTextContent('Erlaube sie in den Einstellungen');
  expect(stored()[0]).toMatchObject({ text: 'Zahnarzt', reminderEnabled: false });
  expect(android.requests).toMatchObject([{ type: 'reminder-plan', title: 'Zahnarzt' }]);
});

test('a weekly appointment shows its next date, of which the device reminds, and its time can be changed', async () => {
  window.__PLEXA_ANDROID__ = true;
  const android = installAndroid();
  const { studio, stored } = open(['event', 'Yoga', '2026-12-07', '18:00']);
  const { ref } = elementEntries(studio.getRoot())[0]!;
  studio.setRoot(setStandardRecord(studio.getRoot(), ref, { recurrence: 'weekly' }));
  await press('Termin · Yoga 28. Dez. · 18:00');
  await expect.element(page.getByText('Wöchentlich. Änderungen gelten auch für alle späteren Male.')).toBeVisible();
  await field('Uhrzeit').fill('19:00');
  await press('Erinnern');
  await press('Speichern');
  await expect.element(page.getByRole('button', { name: 'Termin · Yoga 28. Dez. · 19:00' })).toBeVisible();
  expect(android.requests).toMatchObject([{ type: 'reminder-plan', at: localTime('2026-12-28', '19:00') }]);
  expect(stored()[0]).toMatchObject({ reminderEnabled: true });
});

test('a long task from the free canvas can be corrected', async () => {
  const { studio, stored } = open(['task', 'Gießen']);
  const { ref } = elementEntries(studio.getRoot())[0]!;
  const text = `Gießen: ${'Tomaten, '.repeat(20)}!`;
  studio.setRoot(editStandardElement(studio.getRoot(), ref, { text }));
  await page.getByRole('button', { name: /^Aufgabe · Gießen/ }).click();
  await field('Titel').click();
  await userEvent.keyboard('{End}{Backspace}');
  await press('Speichern');
  await vi.waitFor(() => expect(stored()[0]!.text).toBe(text.slice(0, -1).trim()));
});

test('a task without any words is named as such, and not by the code of its kind', async () => {
  const { studio } = open(['task', 'Gießen']);
  const { ref } = elementEntries(studio.getRoot())[0]!;
  studio.setRoot(editStandardElement(studio.getRoot(), ref, { text: '' }));
  await expect.element(page.getByRole('button', { name: 'Aufgabe · Ohne Titel' })).toBeVisible();
  await expect.element(page.getByRole('button', { name: 'Erledigt · Ohne Titel' })).toBeVisible();
});
