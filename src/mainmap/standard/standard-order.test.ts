import { expect, test } from 'vitest';
import { formatCurrency } from '../../base/numbers/money';
import { createNode } from '../../model/board/create';
import type { BoardNode } from '../../model/board/types';
import { type ElementEntry, elementEntries, elementEntry } from '../../model/edit/element-index';
import { entryOn } from '../../model/element/due';
import { priceOf } from '../../model/element/price';
import { setStandardRecord } from '../../model/element/standard-record';
import type { Recurrence } from '../../model/records/standard-record';
import { boardOf, element } from '../../testing/boards';
import { describeInZones } from '../../testing/zones';
import { CALENDAR_VIEWS, calendarDays, countDays, isInView, stepCalendar } from './calendar-cells';
import { financeTotals } from './finance-totals';
import { comingFirst, emptyTextOf, listEntries, withOwnFilter } from './list-filters';
import { orderSwipe } from './use-order-swipe';

const entryOf = (node: BoardNode, recurrence?: Recurrence): ElementEntry => {
  const root = boardOf('home', [node]);
  const ref = { boardId: 'home', nodeId: node.id };
  return elementEntry(recurrence ? setStandardRecord(root, ref, { recurrence }) : root, ref)!;
};

describeInZones('the calendar', () => {
  test.each([
    // The clocks change on 2026-03-29 and 2026-10-25 in Berlin, on 2026-03-08 and 2026-11-01 in New York.
    ['2026-03-29', '2026-03-23'],
    ['2026-03-08', '2026-03-02'],
    ['2026-10-25', '2026-10-19'],
    ['2026-11-02', '2026-11-02'],
  ])('the week of %s begins on %s and has seven days', (day, monday) => {
    const days = calendarDays(day, 'week');
    expect(days).toHaveLength(7);
    expect(days[0]).toBe(monday);
    expect(new Set(days).size).toBe(7);
    expect(isInView(entryOf(element('x', { start: day })), monday, 'week')).toBe(true);
  });

  test('a month shows 42 days from the Monday before it', () => {
    const days = calendarDays('2026-03-31', 'month');
    expect([days.length, days[0], days.at(-1)]).toEqual([42, '2026-02-23', '2026-04-05']);
    expect(stepCalendar('2026-03-31', 'month', -1)).toBe('2026-02-01');
    expect(stepCalendar('2026-03-28', 'day', 1)).toBe('2026-03-29');
  });

  test('the calendar ends with the year 9999', () => {
    const last = '9999-12-31';
    const appointment = entryOf(element('x', { start: last }));
    for (const view of ['week', 'month'] as const) expect(calendarDays(last, view).at(-1)).toBe(last);
    for (const view of CALENDAR_VIEWS) {
      expect(stepCalendar(last, view, 1), view).toBe(last);
      expect(isInView(appointment, last, view), view).toBe(true);
    }
  });

  test('half past midnight counts for its local day, and a day without a time for itself', () => {
    const night = createNode('task', 0, 0, { moment: new Date(2026, 2, 29, 0, 30).toISOString() });
    const day = createNode('task', 0, 0, { start: '2026-03-29' });
    expect(
      countDays(
        [night, day, createNode('note', 0, 0)].map((node) => entryOf(node)),
        ['2026-03-29'],
      ),
    ).toEqual(new Map([['2026-03-29', 2]]));
  });

  test('what lasts some days is on each of them', () => {
    const trip = entryOf(element('Klassenfahrt', { start: '2026-03-30', end: '2026-04-02' }));
    const counts = countDays([trip], calendarDays('2026-04-01', 'week'));
    expect([...counts.values()]).toEqual([1, 1, 1, 1, 0, 0, 0]);
    expect(isInView(trip, '2026-04-02', 'day')).toBe(true);
    expect(isInView(trip, '2026-04-30', 'month')).toBe(true);
    expect(isInView(trip, '2026-04-06', 'week')).toBe(false);
  });

  test('a dose that nobody has ticked off is also there today', () => {
    const pill = entryOf(createNode('task', 0, 0, { start: '2027-01-05' }), 'daily');
    const week = countDays([pill], calendarDays('2027-01-07', 'week'), '2027-01-07');
    expect([...week.values()]).toEqual([0, 1, 0, 1, 0, 0, 0]);
    expect(isInView(pill, '2027-01-07', 'day', '2027-01-07')).toBe(true);
    const bin = entryOf(createNode('task', 0, 0, { start: '2027-01-05' }), 'weekly');
    expect(isInView(bin, '2027-01-07', 'day', '2027-01-07')).toBe(false);
  });

  test('what repeats is on each of its days, not only on the next one', () => {
    const choir = entryOf(element('Chorprobe', { start: '2027-01-07' }), 'weekly');
    const days = (entry: ElementEntry, month: string) =>
      [...countDays([entry], calendarDays(month, 'month'))]
        .filter(([, count]) => count > 0)
        .map(([day]) => day.slice(5));
    expect(days(choir, '2027-01-01')).toEqual(['01-07', '01-14', '01-21', '01-28', '02-04']);
    expect(isInView(choir, '2027-01-21', 'day')).toBe(true);
    expect(isInView(choir, '2027-01-22', 'day')).toBe(false);
    // The list has the date in February when the calendar asks for the days of March.
    const rent = entryOn('2027-02-01', entryOf(element('Miete', { start: '2027-01-31' }), 'monthly'));
    expect(rent.node.start).toBe('2027-02-28');
    expect(days(rent, '2027-03-01')).toEqual(['03-31']);
  });
});

test('an empty list only advises to choose all when something else is chosen', () => {
  const texts = (query: string) => (['all', 'open', 'done'] as const).map((filter) => emptyTextOf(filter, query));
  expect(texts(' ')).toEqual(['empty', 'empty', 'noResults']);
  expect(texts('Zug')).toEqual(['notFound', 'noResults', 'noResults']);
});

test('totals keep currencies apart, and nothing left is no minus', () => {
  const totals = financeTotals([
    ...[
      { amount: 0.3, direction: 'income' } as const,
      { amount: 0.1, direction: 'expense' } as const,
      { amount: 0.2 },
      { budget: 30 },
      { budget: 20 },
      { amount: 5, currency: 'USD' },
    ].map((finance) => priceOf({ standard: { finance } })),
    undefined,
  ]);
  const euro = totals[0]!;
  expect(formatCurrency(euro.balance, 'EUR', 'de')).toMatch(/^0,00\s€$/);
  expect(formatCurrency(euro.remaining!, 'EUR', 'de')).toMatch(/^49,70\s€$/);
  expect(totals[1]).toEqual({ currency: 'USD', income: 0, expense: 5, balance: -5 });
  expect(formatCurrency(5, 'X', 'de')).toBe('5 X');
});

test('filters that only the screen knows work on the whole list', () => {
  const root = boardOf('root', [element('a', {}, 'image'), element('b', {}, 'file')]);
  const entries = listEntries(root, 'files', {
    query: '',
    filter: 'document',
    sort: 'title',
    view: 'all',
    locale: 'de',
    now: 0,
  });
  expect(withOwnFilter(entries, 'document', '').map(({ node }) => node.id)).toEqual(['b']);
  expect(withOwnFilter(entries, 'all', '')).toBe(entries);
});

test('sorted by date, what is coming stands before what is over', () => {
  const days = {
    'long ago': '2026-02-03',
    'since last week': '2026-12-22',
    yesterday: '2026-12-29',
    today: '2026-12-30',
    'next year': '2027-01-08',
    undated: '',
  };
  const trip = { end: '2026-12-31' };
  const sorted = (kind: 'note' | 'task') =>
    Object.entries(days).map(([id, start]) =>
      entryOn(start, entryOf(element(id, { start, ...(id === 'since last week' && trip) }, kind))),
    );
  expect(comingFirst(sorted('note'), '2026-12-30').map(({ node }) => node.id)).toEqual([
    ...['since last week', 'today', 'next year'],
    ...['yesterday', 'long ago'],
    'undated',
  ]);
  const open = comingFirst(sorted('task'), '2026-12-30').map(({ node }) => node.id);
  expect(open, 'what is late waits first').toEqual(Object.keys(days));
  const inCalendar = comingFirst(sorted('task'), '2026-12-30', false).map(({ node }) => node.id);
  expect(inCalendar, 'a calendar begins with today').toEqual(
    comingFirst(sorted('note'), '2026-12-30').map(({ node }) => node.id),
  );
});

test.each([
  ['the month in which it takes place today', '2026-12-01', '2026-12-31', '2026-12-31'],
  ['the next month', '2027-01-01', '2027-01-31', '2027-01-07'],
  ['a former week', '2026-12-07', '2026-12-13', '2026-12-10'],
])('a calendar lists a weekly appointment with its next date of %s, else with the first one', (_, ...expected) => {
  const [first, last, day] = expected;
  const node = element('Chor', { start: '2026-12-03' });
  const root = setStandardRecord(
    boardOf('home', [node]),
    { boardId: 'home', nodeId: node.id },
    { recurrence: 'weekly' },
  );
  const now = new Date(2026, 11, 31, 10).getTime();
  const choice = { query: '', filter: 'all', sort: 'date', view: 'all', locale: 'de', now } as const;
  const listed = listEntries(root, 'calendar', { ...choice, days: [first, last] });
  expect(listed.map((entry) => entry.node.start)).toEqual([day]);
});

test.each([
  ['unpaid', ['Rechnung']],
  ['paid', ['Gehalt']],
  ['budget', ['Essen']],
] as const)('the filter "%s" lists %j', (filter, titles) => {
  const sums = {
    Rechnung: { amount: 80 },
    Gehalt: { amount: 2400, paid: true },
    Essen: { budget: 300, paid: true },
  };
  const board = boardOf(
    'root',
    [...Object.keys(sums), 'Notiz'].map((id) => element(id)),
  );
  const root = Object.entries(sums).reduce(
    (before, [nodeId, finance]) => setStandardRecord(before, { boardId: 'root', nodeId }, { finance }),
    board,
  );
  expect(withOwnFilter(elementEntries(root), filter, '').map(({ node }) => node.id)).toEqual(titles);
});

test.each([
  [-80, 10, true, false, 'next'],
  [-80, 10, true, true, 'previous'],
  [80, 10, false, false, 'previous'],
  [5, -80, true, false, 'order'],
  [5, 80, true, false, 'elements'],
  [5, -80, false, false, undefined],
  [60, 0, true, false, undefined],
  [80, 70, true, false, undefined],
])('a swipe of %i, %i leads where it should', (dx, dy, canTurnPlane, isRightToLeft, target) => {
  expect(orderSwipe(dx, dy, { canTurnPlane, isRightToLeft })).toBe(target);
});
