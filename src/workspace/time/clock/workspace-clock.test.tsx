/*
 * Drives the clock and its strip inside a small page in the browser, from the press on a button to
 * the changed board. openIn builds a board with one entry per given time, renders it through the
 * studio and returns the refs, a mock in place of opening an element, and clockOf to read a time
 * back. The date stands still at 09:34 until wakeAt sets another. The helpers that find the clock,
 * the strip and the line use German names, so tests that need them go through open.
 */
import { useState } from 'react';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { storedDates } from '../../../model/board/stored-dates';
import '../../../ui/styles/index.css';
import { clockOfNode, localTime } from '../../../base/dates';
import type { Locale } from '../../../base/languages';
import type { BoardDocument } from '../../../model/board/types';
import { findElement } from '../../../model/edit/element-index';
import { createDayPlanEntry } from '../../../model/order-table/day-plan';
import type { ElementRef } from '../../../model/records/element-ref';
import { LocaleProvider } from '../../../shell/language/locale';
import { boardOf } from '../../../testing/boards';
import { rest, startAt } from '../../../testing/history-steps';
import { studioFor } from '../../../testing/studio-for';
import { elementMarks } from '../../../ui/element-marks';
import { requestBack } from '../../../ui/overlay/layers';
import { Sheet } from '../../../ui/overlay/sheet';
import type { TilesViewProps } from '../../../ui/tiles-view-props';
import { WorkspaceClock } from './workspace-clock';

/**
 * Falls back to 0 when the current history state carries no entry of its own, so tests compare the
 * number with one read at their start.
 */
const entryNumber = () => (history.state?.korvoEntry?.number ?? 0) as number;
/**
 * The day is the same one on which openIn puts its entries, otherwise none of them would become
 * due.
 */
const at = (clock: string) => localTime('2026-12-26', clock);

beforeEach(async () => {
  // Only Date is faked. Timers keep running, because the polling in the tests and the delays in
  // the components depend on them.
  vi.useFakeTimers({ toFake: ['Date'], now: at('09:34') });
  await startAt();
  // Vitest runs a function returned from beforeEach as the cleanup after the test.
  return () => void vi.useRealTimers();
});

/** Simulates waking up from standby at this time. */
function wakeAt(clock: string): void {
  // The time has to be set before the event goes out, since listeners read the clock while it is
  // dispatched.
  vi.setSystemTime(at(clock));
  document.dispatchEvent(new Event('visibilitychange'));
}

interface PageProps extends TilesViewProps {
  refs: readonly ElementRef[];
  onShow(ref: ElementRef): void;
}

/** Two elements with a text field each, and a dialog. */
function Page({ refs, onShow, ...props }: PageProps) {
  // Opening the sheet gives the page a second surface, which the clock has to move into to stay
  // reachable.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <div className="k k-place">
      {refs.map((ref, index) => (
        <div key={ref.nodeId} {...elementMarks(ref)}>
          <button type="button">Kachel {index}</button>
          <input aria-label={`Feld ${index}`} />
        </div>
      ))}
      <button type="button" onClick={() => setIsOpen(true)}>
        Frage
      </button>
      <Sheet open={isOpen} onClose={() => setIsOpen(false)} title="Offen">
        Inhalt
      </Sheet>
      <WorkspaceClock {...props} root={props.rootBoard} onOpen={onShow} />
    </div>
  );
}

function open(...clocks: string[]) {
  return openIn('de', ...clocks);
}

function openIn(locale: Locale, ...clocks: string[]) {
  let root: BoardDocument = boardOf('home', []);
  const refs = clocks.map((clock, index) => {
    const made = createDayPlanEntry(root, 'event', `Termin ${index}`, '', '2026-12-26', clock);
    // The board that comes back is carried into the next call, so that the entries add up. The
    // refs keep the order of the arguments: refs[1] belongs to the second time and to "Termin 1".
    root = made.root;
    return made.ref;
  });
  const studio = studioFor(root);
  const onShow = vi.fn();
  studio.show((props) => (
    <LocaleProvider initial={locale}>
      <Page {...props} refs={refs} onShow={onShow} />
    </LocaleProvider>
  ));
  // Looks the entry up in the current root on each call, so the same function shows the time
  // before a change, after it and after undoing it. The index must be one of the given times.
  const clockOf = (index: number) => clockOfNode(storedDates(findElement(studio.getRoot(), refs[index]!)!.node));
  return { refs, onShow, clockOf };
}

const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
const clock = () => page.getByRole('button', { name: 'Uhr und Zeitlinie' });
const strip = () => page.getByRole('complementary', { name: 'Uhr und Zeitlinie' });
const line = () => page.getByRole('region', { name: 'Persönliche Zeitlinie' });

test('due entries are shown for a minute, also in an open dialog', async () => {
  const { refs, onShow } = open('09:35', '09:36');
  await button('Frage').click();
  await vi.waitFor(() => expect(document.querySelector('dialog .k-clock')).toBeVisible());
  wakeAt('09:35');
  await expect.element(button('09:35 Termin 0')).toBeVisible();
  wakeAt('09:36');
  await expect.element(button('09:35 Termin 0')).not.toBeInTheDocument();
  // Pressing a notice runs show in WorkspaceClock, which closes the strip even if it was never
  // opened. That is what puts the focus on the clock, checked below.
  await button('09:36 Termin 1').click();
  expect(onShow).toHaveBeenCalledExactlyOnceWith(refs[1]);
  await expect.element(button('09:36 Termin 1')).not.toBeInTheDocument();
  await expect.element(clock()).toHaveFocus();

  // Only the sheet is open here, so going back has to close it, and the clock must then be visible
  // on the page again.
  requestBack();
  await vi.waitFor(() => expect(document.querySelector('dialog')).toBeNull());
  await expect.element(clock()).toBeVisible();
});

test('an element dragged onto the strip gets the time under it, until that is undone', async () => {
  const { clockOf } = open('20:00');
  await clock().click();
  await expect.element(line()).toBeVisible();
  await userEvent.dragAndDrop(button('Kachel 0'), line(), { targetPosition: { x: 60, y: 420 } });
  await expect.element(page.getByText(/^Terminiert · 26\.12\.2026, /)).toBeVisible();
  // The new time depends on the scale and on the pixel of the drop, so it is only compared with
  // the old one.
  expect(clockOf(0)).not.toBe('20:00');
  await button('Rückgängig').click();
  expect(clockOf(0)).toBe('20:00');

  requestBack();
  await expect.element(strip()).not.toBeInTheDocument();
  expect(document.activeElement).toBe(clock().element());
});

test('elements can be scheduled by keyboard, but not from text fields', async () => {
  const { clockOf } = open('20:00');
  await clock().click();
  await expect.element(line()).toBeVisible();
  await page.getByLabelText('Feld 0').click();
  // The space matters: on a tile's button the same key starts scheduling, but in a field it must
  // stay part of the text.
  await userEvent.keyboard('a b');
  await expect.element(page.getByLabelText('Feld 0')).toHaveValue('a b');

  (button('Kachel 0').element() as HTMLElement).focus();
  await userEvent.keyboard(' ');
  expect(document.activeElement).toBe(line().element());
  // Home followed by Enter must give 09:34, the time set in beforeEach.
  await userEvent.keyboard('{Home}{Enter}');
  await vi.waitFor(() => expect(clockOf(0)).toBe('09:34'));
});

test('an entry of a group replaces the group and the strip, in one history step', async () => {
  const { refs, onShow } = open('20:00', '20:00', '20:01');
  const start = entryNumber();
  await clock().click();
  await page.getByRole('button', { name: /Terminierte Elemente/ }).click();
  await rest();
  // One history entry belongs to the strip and one to the group's dialog. The three times lie at
  // most a minute apart, so they share a label.
  expect(entryNumber()).toBe(start + 2);
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /Termin 2/ })
    .click();
  expect(onShow).toHaveBeenCalledExactlyOnceWith(refs[2]);
  await expect.element(strip()).not.toBeInTheDocument();
  await rest();
  // Both entries must be gone after the choice. The mock adds none itself, so the number is back
  // at its start.
  expect(entryNumber()).toBe(start);
});

test.each([
  [320, 'ar'],
  [360, 'de'],
  [390, 'en'],
  [412, 'ar'],
] as const)('on a phone of %i pixels, no label of the strip covers a time on the axis', async (width, locale) => {
  await page.viewport(width, 900);
  // The width would otherwise carry over into tests that run later.
  onTestFinished(() => page.viewport(412, 900));
  openIn(locale, '02:00', '23:30');
  // Found by selector, since the label is translated and this test also runs in Arabic and
  // English.
  (document.querySelector('.k-clock > button') as HTMLElement).click();
  await vi.waitFor(() => expect(document.querySelectorAll('#korvo-date-strip .label')).toHaveLength(2));
  const boxesOf = (what: string) =>
    [...document.querySelectorAll(`#korvo-date-strip ${what}`)].map((shown) => shown.getBoundingClientRect());
  for (const time of boxesOf('.tick > span')) {
    for (const label of boxesOf('.label')) {
      // Two boxes are apart if they are clear of each other in one direction. Touching edges count
      // as clear: a time that ends at 80 may stand beside a label that starts at 80.
      const isBeside = time.left >= label.right || time.right <= label.left;
      expect(isBeside || time.top >= label.bottom || time.bottom <= label.top).toBe(true);
    }
  }
});
