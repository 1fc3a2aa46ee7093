import { expect, test } from 'vitest';
import { clockOfNode, composeMoment, dateOfNode, localDateOf, localTime, utcText } from '../../base/dates';
import { element, projectOf } from '../../testing/boards';
import { checkDates } from '../../testing/laws/laws';
import { upcomingDatedEntries } from '../map/tree-queries';
import { buildAgendaModel } from '../order-table/agenda-rows';
import { buildOrderBoard } from '../order-table/order-board';
import type { ElementRef } from '../records/element-ref';
import { listStandardOrder } from '../standard-orders/list-standard-order';
import { collectReminderItems } from '../standard-orders/reminder-items';
import { datedTimelineEntries } from '../time/dated-entries';
import { scheduleAtTime } from '../time/schedule';
import { scheduleElement } from '../time/schedule-element';
import { entryToday } from './due';
import { editStandardElement } from './edit-element';
import { unplan } from './unplan';

const DAY = 24 * 60 * 60 * 1000;
const today = localDateOf(Date.now());
/** So many days from today. */
const at = (days: number, clock: string) => localTime(localDateOf(localTime(today, '12:00') + days * DAY), clock);
const ref: ElementRef = { boardId: 'root', nodeId: 'it' };

const LOCKED = { node: { ...element('it'), moment: utcText(at(2, '10:00')), reminderEnabled: true, locked: true } };
const BOOK = { record: { element: { version: 1, kind: 'document', visibility: 'public' } } } as const;

/** When each screen says that it is. */
function shownTimes(root: ReturnType<typeof projectOf>, now = Date.now()) {
  const day = localDateOf(now);
  const [row] = buildAgendaModel(root, day).agenda;
  return {
    agenda: row && localTime(row.day, row.clock),
    calendar: listStandardOrder(root, 'calendar', { now }).map(({ node }) => Date.parse(node.moment!)),
    map: upcomingDatedEntries(root, now).map(({ node }) => Date.parse(node.moment!)),
    timeLine: datedTimelineEntries(root, day).map((entry) => entry.at),
  };
}

const everywhere = (time: number) => ({ agenda: time, calendar: [time], map: [time], timeLine: [time] });

test('what keeps its own date is everywhere at the time for which it was planned', () => {
  const time = at(5, '15:30');
  const locked = scheduleAtTime(projectOf({ it: LOCKED }), ref, time);
  expect(shownTimes(locked)).toEqual(everywhere(time));
  expect(scheduleAtTime(locked, ref, time)).toBe(locked);
  expect(collectReminderItems(locked, 'de').map((item) => item.at)).toEqual([time]);

  const weekly = scheduleAtTime(projectOf({ it: { ...LOCKED, record: { repeat: 'weekly' } } }), ref, time);
  // A week later it hasn't gone.
  expect(shownTimes(weekly, at(8, '09:00'))).toEqual(everywhere(at(12, '15:30')));

  const book = scheduleAtTime(projectOf({ it: { ...BOOK, categories: ['bib'] } }), ref, time);
  expect(shownTimes(book)).toEqual(everywhere(time));
  checkDates(book);
});

test('the last time that one has chosen counts, wherever that was', () => {
  const book = projectOf({ it: { ...BOOK, categories: ['bib'] } });
  const reminding = scheduleElement(book, 'it', utcText(at(3, '20:00')), true);
  expect(shownTimes(reminding)).toEqual(everywhere(at(3, '20:00')));
  const moved = scheduleAtTime(reminding, ref, at(5, '15:30'));
  expect(shownTimes(moved)).toEqual(everywhere(at(5, '15:30')));
  expect(collectReminderItems(moved, 'de').map((item) => item.at)).toEqual([at(5, '15:30')]);
  expect(shownTimes(unplan(moved, ref))).toEqual({ agenda: undefined, calendar: [], map: [], timeLine: [] });

  const locked = editStandardElement(reminding, ref, { locked: true });
  const later = editStandardElement(scheduleAtTime(locked, ref, at(6, '15:30')), ref, { locked: false });
  expect(shownTimes(later)).toEqual(everywhere(at(6, '15:30')));
  expect(collectReminderItems(later, 'de').map((item) => item.at)).toEqual([at(6, '15:30')]);
  expect(shownTimes(unplan(later, ref)).agenda).toBeUndefined();

  const { start } = entryToday(moved, ref)!.node;
  const wholeDay = editStandardElement(moved, ref, { start, moment: '' });
  expect(buildAgendaModel(wholeDay, today).agenda).toMatchObject([{ day: start, clock: '' }]);
});

test('what is no longer planned has its own date again, and leaves the order table', () => {
  const own = { start: '2026-03-10' };
  const fair = projectOf({ it: { ...BOOK, node: own, categories: ['bib'] } });
  const planned = scheduleAtTime(fair, ref, at(5, '15:30'));
  expect(entryToday(planned, ref)!.node.start).toBe(localDateOf(at(5, '15:30')));
  expect(entryToday(unplan(planned, ref), ref)!.node).toMatchObject(own);

  const tiles = (root: typeof fair) => buildOrderBoard(root).nodes.size;
  const moved = scheduleAtTime(planned, ref, at(6, '15:30'));
  const emptied = editStandardElement(planned, ref, { start: '', moment: '' });
  expect([planned, moved, unplan(moved, ref), emptied].map(tiles)).toEqual([1, 1, 0, 0]);
});

test('a planned task that gets another hour stays on its day', () => {
  const facts = [{ property: 'dueAt', value: localDateOf(at(1, '12:00')), origin: 'file', confirmed: true }] as const;
  const bill = {
    node: { kind: 'task' },
    record: { element: { version: 1, kind: 'task', visibility: 'personal', facts } },
  } as const;
  const planned = scheduleAtTime(projectOf({ it: { ...bill, categories: ['tasks'] } }), ref, at(4, '09:00'));
  expect(shownTimes(planned)).toEqual(everywhere(at(4, '09:00')));
  const { start } = entryToday(planned, ref)!.node;
  const later = editStandardElement(planned, ref, { start, moment: utcText(at(4, '17:00')) });
  expect(shownTimes(later)).toMatchObject({
    agenda: at(4, '17:00'),
    calendar: [at(4, '17:00')],
    map: [at(4, '17:00')],
  });
});

const EVENT = {
  node: { start: '2027-03-01' },
  record: {
    element: {
      version: 1,
      kind: 'event',
      visibility: 'personal',
      facts: [{ property: 'eventAt', value: '2027-03-01', confirmed: true, origin: 'user' }],
    },
  },
} as const;

test.each([
  ['is locked', { node: { ...LOCKED.node, reminderEnabled: false } }],
  ['has a known date', EVENT],
  ['comes from elsewhere', { ...BOOK, categories: ['bib'] as const }],
])('a form that is saved as it was leaves what %s with its own date and its plan', (_, row) => {
  const planned = scheduleAtTime(projectOf({ it: row }), ref, at(5, '15:30'));
  const { node } = entryToday(planned, ref)!;
  const dates = composeMoment(dateOfNode(node), clockOfNode(node), node);
  const saved = { text: node.text, ...dates, reminderEnabled: node.reminderEnabled };
  expect(editStandardElement(planned, ref, saved)).toBe(planned);

  if (node.locked) return;
  const reminding = editStandardElement(planned, ref, { reminderEnabled: true });
  expect(collectReminderItems(reminding, 'de').map((item) => item.at)).toEqual([at(5, '15:30')]);
  expect(shownTimes(reminding)).toMatchObject({ agenda: at(5, '15:30'), calendar: [at(5, '15:30')] });
});
