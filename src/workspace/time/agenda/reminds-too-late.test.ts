/*
 * Checks remindsTooLate with noon as the present. Each row gives a kind, the entry as it was
 * before, a newly chosen time and the expected answer. The former entries are made with the
 * model's own edit and lookup functions, so their dates and recurrence have the form that the code
 * meets in use.
 */
import { expect, test } from 'vitest';
import { localTime, utcText } from '../../../base/dates';
import type { AgendaKind } from '../../../content/vocabulary/agenda-kinds';
import { entryToday } from '../../../model/element/due';
import { editStandardElement } from '../../../model/element/edit-element';
import type { Recurrence } from '../../../model/records/standard-record';
import { boardOf, element } from '../../../testing/boards';
import { remindsTooLate } from './reminds-too-late';

const day = '2026-12-26';
const ref = { boardId: 'root', nodeId: 'x' };

/** An entry of that day with a reminder. */
function entryAt(clock: string, reminderEnabled = true, recurrence: Recurrence = 'none') {
  // The test's noon comes from localTime too, so the comparisons don't depend on the time zone of
  // the machine.
  const dates = { start: day, moment: utcText(localTime(day, clock)), reminderEnabled };
  return entryToday(editStandardElement(boardOf('root', [element('x', dates)]), ref, {}, { recurrence }), ref, day);
}

test.each<[string, AgendaKind, ReturnType<typeof entryAt>, chosen: string, isTooLate: boolean]>([
  ['a new one', 'event', undefined, '11:59', true],
  ['a new one to come', 'event', undefined, '12:01', false],
  ['the name of one that has reminded', 'reminder', entryAt('09:00'), '09:00', false],
  ['one that has reminded, for later', 'reminder', entryAt('09:00'), '12:01', false],
  ['one that has reminded, again for the past', 'reminder', entryAt('09:00'), '10:00', true],
  ['one that hasn’t reminded yet', 'reminder', entryAt('15:00'), '10:00', true],
  ['the hour of an appointment that has reminded', 'event', entryAt('09:00'), '10:00', false],
  ['an appointment that is yet to remind', 'event', entryAt('15:00'), '10:00', true],
  ['one that is switched on afterwards', 'task', entryAt('09:00', false), '09:00', true],
  ['what repeats', 'task', entryAt('09:00', false, 'daily'), '10:00', false],
])('%s', (_, kind, before, time, isTooLate) => {
  // At 12:00, a reminder of 09:00 that keeps its time isn't too late. Moved to 10:00 it is, as
  // that is another time and also over.
  expect(remindsTooLate(kind, { day, time }, before, localTime(day, '12:00'))).toBe(isTooLate);
});
