import { expect, test } from 'vitest';
import { localDateOf, localTime, utcText } from '../../base/dates';
import { element, projectOf } from '../../testing/boards';
import { checkDates } from '../../testing/laws/laws';
import { upcomingDatedEntries } from '../map/tree-queries';
import { buildAgendaModel } from '../order-table/agenda-rows';
import type { ElementRef } from '../records/element-ref';
import { listStandardOrder } from '../standard-orders/list-standard-order';
import { collectReminderItems } from '../standard-orders/reminder-items';
import { datedTimelineEntries } from '../time/dated-entries';
import { scheduleAtTime } from '../time/schedule';
import { scheduleElement } from '../time/schedule-element';
import { editStandardElement } from './edit-element';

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
  const free = editStandardElement(moved, ref, { moment: '', start: '', reminderEnabled: false });
  expect(shownTimes(free)).toEqual({ agenda: undefined, calendar: [], map: [], timeLine: [] });
});
