import { describe, expect, test } from 'vitest';
import { addDays, daysOfNode, localClockOf, localDateOf, localTime, timeOf } from '../../base/dates';
import { boardOf, frozen } from '../../testing/boards';
import { inZone } from '../../testing/zones';
import { storedDates } from '../board/stored-dates';
import type { BoardDocument } from '../board/types';
import { validateBoardTree } from '../board/validate-tree';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { graphToBoardTree } from '../convert/graph-to-board-tree';
import { patchForDays } from '../edit/patch-for-days';
import { completeStandardElement } from '../element/done';
import { elementBeginsAt, elementDueAt } from '../element/due';
import { editStandardElement } from '../element/edit-element';
import { setStandardRecord } from '../element/standard-record';
import { buildAgendaModel } from '../order-table/agenda-rows';
import { createDayPlanEntry } from '../order-table/day-plan';
import { buildOrderRows } from '../order-table/order-rows';
import { applyProgram } from '../script/programs-on-board';
import { listStandardOrder } from '../standard-orders/list-standard-order';
import { createStandardElement } from '../standard-orders/standard-elements';
import { datedTimelineEntries } from './dated-entries';
import { scheduleAtTime } from './schedule';
import { scheduleElement } from './schedule-element';
import { nextFullHour } from './time-range';

const HOME = 'Europe/Berlin';

/** Day and clock time at home. */
const TIMES = {
  Konzert: ['2026-03-09', '23:00'],
  Frühzug: ['2026-03-10', '00:30'],
  Zahnarzt: ['2026-03-10', '12:00'],
  Miete: ['2026-03-10', ''],
  Anruf: ['2026-03-11', '07:00'],
  Einkauf: ['2026-03-11', ''],
  Yoga: ['2026-03-12', '18:00'],
  Ausflug: ['2026-03-13', ''],
  Abflug: ['2026-03-13', '05:45'],
  Film: ['2026-03-14', '21:15'],
} as const;

type Name = keyof typeof TIMES;

const atHome = (name: Name): number => inZone(HOME, () => localTime(TIMES[name][0], TIMES[name][1] || '12:00'));

/** Entries of the agenda, the lists and the time line. */
const project = inZone(HOME, () => {
  let root = boardOf('root', []);
  for (const name of ['Konzert', 'Frühzug', 'Zahnarzt', 'Ausflug', 'Miete', 'Anruf'] as const) {
    const kind = name === 'Miete' || name === 'Anruf' ? 'task' : 'event';
    ({ root } = createDayPlanEntry(root, kind, name, '', TIMES[name][0], TIMES[name][1]));
  }
  for (const name of ['Einkauf', 'Yoga', 'Abflug'] as const) {
    const [start, clock] = TIMES[name];
    const order = name === 'Einkauf' ? 'tasks' : 'calendar';
    ({ root } = createStandardElement(root, order, { text: name, start, moment: clock && `${start}T${clock}` }));
  }
  const film = createStandardElement(root, 'calendar', { text: 'Film', start: '2026-03-01' });
  return frozen(validateBoardTree(scheduleAtTime(film.root, film.ref, atHome('Film'))));
});

/** The project as it opens in another place. */
const opened = (root = project): BoardDocument => graphToBoardTree(structuredClone(boardTreeToGraph(root)));

test.each(['Asia/Tokyo', 'America/Los_Angeles', HOME])('ten entries made in Berlin, in %s', (zone) => {
  inZone(zone, () => {
    const root = opened();
    const wanted = (Object.keys(TIMES) as Name[]).map((name) => {
      const at = atHome(name);
      return TIMES[name][1] ? [name, localDateOf(at), localClockOf(at)] : [name, TIMES[name][0], ''];
    });
    const byName = (one: readonly string[], other: readonly string[]) => (one[0]! < other[0]! ? -1 : 1);
    wanted.sort(byName);

    const { agenda } = buildAgendaModel(root, '2026-03-08');
    expect(agenda.map(({ item, day, clock }) => [item.title, day, clock]).sort(byName)).toEqual(wanted);

    const entries = datedTimelineEntries(root, '2026-03-08');
    const onLine = entries.map(({ title, at, allDay }) => [title, localDateOf(at), allDay ? '' : localClockOf(at)]);
    expect(onLine.sort(byName)).toEqual(wanted);

    const rows = [...buildOrderRows(root).rows.values()].map(({ item, day }) => [item.title, day]);
    expect(rows).toHaveLength(6);
    expect(wanted.map(([name, day]) => [name, day])).toEqual(expect.arrayContaining(rows));

    const today = wanted.flatMap(([name, day]) => (day === '2026-03-10' ? name! : []));
    const now = localTime('2026-03-10', '10:00');
    const listed = listStandardOrder(root, 'calendar', { filter: 'today', now }).map(({ node }) => node.text);
    expect(listed.sort()).toEqual(today);
  });
});

/** Days on which the clocks change, some at midnight: the day begins at one, or its last hour comes twice. */
test.each([
  ['Europe/Berlin', '2026-03-29', '2026-10-25'],
  ['America/New_York', '2026-03-08', '2026-11-01'],
  ['America/Havana', '2026-03-08', '2026-11-01'],
  ['Africa/Cairo', '2026-04-24', '2026-10-29'],
  ['America/Sao_Paulo', '2018-11-04', '2018-02-17'],
  ['Asia/Tehran', '2022-03-22', '2022-09-21'],
  ['Australia/Lord_Howe', '2026-04-05', '2026-10-04'],
  ['Asia/Kolkata', '2024-02-29', '2026-12-31'],
  ['Pacific/Kiritimati', '2024-02-29', '2026-12-31'],
])('each day is one whole day in %s', (zone, ...days) => {
  inZone(zone, () => {
    for (const day of days.flatMap((middle) => [addDays(middle, -1), middle, addDays(middle, 1)])) {
      const [begin, end] = [elementBeginsAt({ start: day }), elementDueAt({ start: day })];
      const near = [begin - 1, begin, timeOf(day), end, end + 1].map(localDateOf);
      expect(near).toEqual([addDays(day, -1), day, day, day, addDays(day, 1)]);
      for (const clock of ['', '00:00', '02:30', '23:30']) {
        const { root, ref } = createDayPlanEntry(boardOf('root', []), 'task', 'Tablette', '', day, '');
        const daily = setStandardRecord(root, ref, { recurrence: 'daily' });
        const timed = clock ? scheduleAtTime(daily, ref, localTime(day, clock)) : daily;
        const ticked = completeStandardElement(timed, ref, localTime(day, clock || '08:00'));
        const [next] = buildAgendaModel(ticked, day).agenda;
        expect([clock, next!.day]).toEqual([clock, addDays(day, 1)]);
      }
    }
  });
});

describe('an entry that is changed elsewhere', () => {
  const plan = (kind: 'task' | 'event', day: string, clock: string) =>
    inZone(HOME, () => createDayPlanEntry(boardOf('root', []), kind, 'Konzert', '', day, clock));
  const agendaIn = (zone: string, root: BoardDocument) =>
    inZone(zone, () => buildAgendaModel(opened(root), '2026-03-01').agenda.map(({ day, clock }) => `${day} ${clock}`));

  test('comes back on its weekday at home', () => {
    const { root, ref } = plan('task', '2026-03-09', '07:00');
    const weekly = setStandardRecord(root, ref, { recurrence: 'weekly' });
    const ticked = inZone('America/Los_Angeles', () => completeStandardElement(weekly, ref, Date.UTC(2026, 2, 9, 7)));
    expect(agendaIn(HOME, ticked)).toEqual(['2026-03-16 07:00']);
  });

  test('has the day that one chooses there, also the one that it has at home', () => {
    const { root, ref } = plan('event', '2026-03-09', '23:00');
    const movedTo = (day: string) =>
      agendaIn(
        'Asia/Tokyo',
        inZone('Asia/Tokyo', () => editStandardElement(root, ref, { start: day })),
      );
    expect(['2026-03-10', '2026-03-09'].map(movedTo)).toEqual([['2026-03-10 07:00'], ['2026-03-09 ']]);
  });

  test('lasts as long when one reminds of it at another hour', () => {
    const { root, ref, node } = plan('event', '2026-03-09', '23:00');
    const long = inZone(HOME, () =>
      editStandardElement(root, ref, patchForDays(storedDates(node), { end: '2026-03-11' })),
    );
    inZone('Asia/Tokyo', () => {
      const { nodes } = scheduleElement(long, ref.nodeId, '2026-03-10T09:00', true);
      expect(daysOfNode(storedDates(nodes[0]!))).toEqual({ start: '2026-03-10', end: '2026-03-12' });
    });
  });

  test.each([
    ['Asia/Tokyo', '23:00', '2026-03-10', '2026-03-12'],
    ['America/Los_Angeles', '07:00', '2026-03-08', '2026-03-10'],
  ])('lasts as long in %s', (zone, clock, start, end) => {
    const { root, ref, node } = plan('event', '2026-03-09', clock);
    const long = inZone(HOME, () =>
      editStandardElement(root, ref, patchForDays(storedDates(node), { end: '2026-03-11' })),
    );
    expect(inZone(zone, () => daysOfNode(storedDates(long.nodes[0]!)))).toEqual({ start, end });
  });

  test('has the day that one sees in programs, too', () => {
    const { root, ref } = plan('event', '2026-03-09', '23:00');
    const program = `PRINT {"field":["${ref.nodeId}","date"]}`;
    const dayIn = (zone: string) => inZone(zone, () => applyProgram(root, program).run.output);
    expect([HOME, 'Asia/Tokyo'].map(dayIn)).toEqual([['2026-03-09'], ['2026-03-10']]);
  });
});

test.each([HOME, 'Asia/Kolkata', 'Asia/Kathmandu', 'America/St_Johns'])('the next full hour in %s', (zone) => {
  const shown = inZone(zone, () =>
    ['08:00', '08:15', '23:59'].map((clock) => localClockOf(nextFullHour(localTime('2026-12-26', clock)))),
  );
  expect(shown).toEqual(['09:00', '09:00', '00:00']);
});
