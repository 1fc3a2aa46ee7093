import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { type AndroidControls, installAndroid } from '../../platform/android/stand-in';
import { addDays, localDateOf, localTime, utcText } from '../base/dates';
import type { BoardNode } from '../model/board/types';
import { syncReminders } from '../shell/native/reminders';
import { boardOf, element } from '../testing/boards';
import { studioFor } from '../testing/studio-for';
import { ReminderTimeField } from './reminder-time-field';

const HOUR = 3_600_000;
const inHours = (hours: number) => new Date(Date.now() + hours * HOUR).toISOString();

let android: AndroidControls;

beforeEach(() => {
  window.__PLEXA_ANDROID__ = true;
  android = installAndroid();
});

function showField(fields: Partial<BoardNode>) {
  const onTime = vi.fn();
  const studio = studioFor(boardOf('home', [element('bread', { text: 'Brot', ...fields })]));
  studio.show(({ board, rootBoard, onPatch }) => (
    <ReminderTimeField
      root={rootBoard}
      board={board}
      node={board.nodes[0]!}
      patch={(changes) => onPatch('bread', changes)}
      onTime={onTime}
    />
  ));
  return { onTime, getRoot: studio.getRoot, bread: () => studio.getBoard().nodes[0]! };
}

const reminder = () => page.getByRole('button', { name: 'Erinnerung' });
const day = page.getByLabelText('Tag', { exact: true });
const time = page.getByLabelText('Uhrzeit');

test('the reminder is switched on when the device has accepted it', async () => {
  const moment = inHours(1);
  const { bread } = showField({ moment });
  android.holding = true;
  await reminder().click();
  await vi.waitFor(() => expect(android.requests).toHaveLength(1));
  expect(bread().reminderEnabled).toBeFalsy();
  await expect.element(time).toBeDisabled();

  android.answer(android.requests[0]!, { ok: false, reason: 'permission' });
  await expect.element(page.getByRole('alert')).toHaveTextContent('Erlaube sie in den Einstellungen');
  expect(bread().reminderEnabled).toBeFalsy();

  android.holding = false;
  await reminder().click();
  await vi.waitFor(() => expect(bread().reminderEnabled).toBe(true));
  await expect.element(page.getByRole('alert')).not.toBeInTheDocument();
  expect(android.requests[1]).toMatchObject({
    type: 'reminder-plan',
    scope: 'home',
    id: 'bread',
    at: Date.parse(moment),
    title: 'Brot',
    channel: 'Erinnerung',
  });
});

test('a new time keeps the length, and the reminder only if it is in the future', async () => {
  const moment = inHours(1);
  const today = localDateOf(Date.parse(moment));
  const tomorrow = addDays(today, 1);
  const { bread, onTime } = showField({ moment, start: today, end: tomorrow, reminderEnabled: true });
  await day.fill(tomorrow);
  await userEvent.keyboard('{Enter}');
  await time.fill('12:00');
  await userEvent.keyboard('{Enter}');
  expect(bread()).toMatchObject({ start: tomorrow, end: addDays(tomorrow, 1), reminderEnabled: true });
  expect(bread().moment).toBe(utcText(localTime(tomorrow, '12:00')));
  expect(onTime).toHaveBeenLastCalledWith(tomorrow);

  await day.fill(addDays(tomorrow, -2));
  await userEvent.keyboard('{Enter}');
  expect(bread().reminderEnabled).toBe(false);
  await expect.element(reminder()).toBeDisabled();

  await day.fill('');
  await userEvent.keyboard('{Enter}');
  expect(bread()).toMatchObject({ start: '', end: '', reminderEnabled: false });
  expect(bread().moment).toBeUndefined();
  expect(onTime).toHaveBeenLastCalledWith('origin');
});

test('the reminder of what repeats can be switched off after its first time', async () => {
  const { bread } = showField({ moment: inHours(-1), reminderEnabled: true });
  await reminder().click();
  expect(bread().reminderEnabled).toBe(false);
  await expect.element(reminder()).toBeDisabled();
});

test('what has a day without an hour gets noon, and loses the hour again', async () => {
  const { bread } = showField({ start: '2030-05-01' });
  await expect.element(time).toHaveValue('');
  await time.fill('12:00');
  await userEvent.keyboard('{Enter}');
  expect(bread().moment).toBe(utcText(localTime('2030-05-01', '12:00')));
  await time.fill('');
  await userEvent.keyboard('{Enter}');
  expect(bread().start).toBe('2030-05-01');
  expect(bread().moment).toBeUndefined();
});

test('shows when the device doesn’t accept reminders any more', async () => {
  const { getRoot } = showField({ moment: inHours(1), reminderEnabled: true });
  android.holding = true;
  const overtaken = syncReminders(getRoot(), 'de');
  const newest = syncReminders(getRoot(), 'de');
  const [first, second] = android.requests;
  android.answer(second!, { ok: false, reason: 'permission' });
  await newest;
  android.answer(first!);
  await overtaken;
  await expect.element(page.getByRole('alert')).toHaveTextContent('keine Benachrichtigungen');

  android.holding = false;
  await syncReminders(getRoot(), 'de');
  await expect.element(page.getByRole('alert')).not.toBeInTheDocument();
});

test('without the app it keeps the time and explains who supports reminders', async () => {
  window.__PLEXA_ANDROID__ = false;
  const { getRoot } = showField({ moment: inHours(1) });
  await expect.element(reminder()).toBeDisabled();
  await expect.element(page.getByText('Erinnern kann dich nur die Android-App.')).toBeVisible();
  expect(await syncReminders(getRoot(), 'de')).toEqual({ ok: false, reason: 'android' });
});
