import { expect, test } from 'vitest';
import { DAY_LENGTH, localClockOf, localDateOf } from '../../base/dates';
import { boardOf, element } from '../../testing/boards';
import { describeInZones } from '../../testing/zones';
import { boardTreeToGraph } from '../convert/board-tree-to-graph';
import { graphToBoardTree } from '../convert/graph-to-board-tree';
import { moveElementsToOrder } from '../edit/move-elements';
import { editStandardElement } from '../element/edit-element';
import { setStandardRecord } from '../element/standard-record';
import { elementKey, elementRefId } from '../records/element-ref';
import { scheduleAtTime } from '../time/schedule';
import { elementOfReminder } from './reminder-element';
import { collectReminderItems } from './reminder-items';

describeInZones('reminders of a project', () => {
  test('include open elements of all boards with a future date', () => {
    const now = Date.parse('2026-03-09T08:00:00.000Z');
    const moment = '2026-03-09T08:01:00.000Z';
    const due = { moment, reminderEnabled: true };
    const cellar = boardOf('cellar', [element('jam', { ...due, text: ' ' })]);
    const shed = boardOf('shed', [element('seeds', { ...due, text: 'S'.repeat(200) })], { maps: [cellar] });
    const copiedCellar = { ...cellar, id: 'copy' };
    const root = boardOf(
      'garden',
      [
        element('tea', due),
        element('past', { ...due, moment: '2026-03-09T07:59:00.000Z' }),
        element('silent', { moment }),
        element('done', { ...due, status: 'done' }),
        element('archived', due),
        element('never', { reminderEnabled: true }),
      ],
      {
        maps: [shed, copiedCellar],
        mainmap: {
          version: 1,
          theme: 'cream',
          standardOrders: {
            version: 1,
            records: { [elementKey({ boardId: 'garden', nodeId: 'archived' })]: { archived: true } },
          },
        },
      },
    );

    const items = collectReminderItems(root, 'de', now);
    expect(items.map(({ title }) => title)).toEqual(['tea', 'S'.repeat(120), 'Korvo Ruv', 'Korvo Ruv']);
    // By the time it rings, the project was saved.
    const saved = graphToBoardTree(boardTreeToGraph(root));
    const places = items.map(({ id }) => elementOfReminder(saved, id));
    expect(places.map((ref) => ref && `${ref.boardId} ${ref.nodeId}`)).toEqual([
      'garden tea',
      'shed seeds',
      'cellar jam',
      'copy jam',
    ]);
    const clock = new Date(moment).getHours();
    expect(items[0]).toEqual({
      id: 'tea',
      at: Date.parse(moment),
      title: 'tea',
      body: `09.03.2026, ${String(clock).padStart(2, '0')}:01`,
    });
  });

  test.each([
    ['task', 'daily', '2026-10-23T08:30', '2026-10-25T08:30'],
    ['task', 'daily', '2026-10-23T21:30', '2026-10-24T21:30'],
    ['note', 'weekly', '2026-10-24T08:30', '2026-10-31T08:30'],
  ] as const)(
    'a %s that repeats %s reminds on its next date, also if it wasn’t ticked off',
    (kind, recurrence, moment, next) => {
      const pill = { boardId: 'home', nodeId: 'pill' };
      const due = element('pill', { kind, moment: new Date(moment).toISOString(), reminderEnabled: true });
      const root = setStandardRecord(boardOf('home', [due]), pill, { recurrence });
      const items = collectReminderItems(root, 'de', Date.parse('2026-10-24T09:00'));
      expect(items[0]?.at).toBe(Date.parse(next));
      // While nobody opens the app, the device reminds of the dates after that.
      const days = items.map(({ at }) => Math.round((at - items[0]!.at) / DAY_LENGTH));
      expect(days).toEqual(days.map((_, index) => (recurrence === 'weekly' ? 7 : 1) * index));
      expect(days.length).toBeGreaterThan(30);
      expect(new Set(items.map(({ at }) => localClockOf(at))).size).toBe(1);
      expect(new Set(items.map(({ id }) => id)).size).toBe(items.length);
      expect([items[0]!.id, elementOfReminder(root, items[1]!.id)]).toEqual(['pill', pill]);
    },
  );

  test('a reminder that rings after its element was moved leads to it', () => {
    const pill = { boardId: 'home', nodeId: 'pill' };
    const due = element('pill', { moment: new Date('2026-10-24T08:30').toISOString(), reminderEnabled: true });
    const nodes = [due, element('toShelf', { submapId: 'shelf' }, 'map')];
    const home = boardOf('home', nodes, { maps: [boardOf('shelf', [])] });
    const root = setStandardRecord(home, pill, { recurrence: 'daily' });
    const ids = collectReminderItems(root, 'de', Date.parse('2026-10-23T09:00')).map(({ id }) => id);
    const moved = moveElementsToOrder(root, [pill], 'shelf');
    // The last one is from a former version of the app.
    for (const id of [ids[0]!, ids[1]!, `${elementRefId(pill)}#1`]) {
      expect(elementOfReminder(moved.root, id)).toEqual(moved.refs[0]);
    }
  });

  test.each(['task', 'note'] as const)(
    'a monthly %s of the 31st reminds on the last day of shorter months only',
    (kind) => {
      const rent = { boardId: 'home', nodeId: 'rent' };
      const due = element('rent', { kind, moment: new Date('2026-01-31T08:30').toISOString(), reminderEnabled: true });
      const root = setStandardRecord(boardOf('home', [due]), rent, { recurrence: 'monthly' });
      const days = (now: string) =>
        collectReminderItems(root, 'de', Date.parse(now))
          .slice(0, 3)
          .map(({ at }) => localDateOf(at));
      expect(days('2026-01-30T12:00')).toEqual(['2026-01-31', '2026-02-28', '2026-03-31']);
      expect(days('2026-02-28T12:00')).toEqual(['2026-03-31', '2026-04-30', '2026-05-31']);
    },
  );

  test.each([false, true])(
    'what is moved on the time line reminds at its new time, also when it is locked: %s',
    (locked) => {
      const filter = { boardId: 'home', nodeId: 'filter' };
      const due = element(
        'filter',
        { moment: new Date('2026-03-10T09:00').toISOString(), reminderEnabled: true },
        'task',
      );
      const weekly = setStandardRecord(boardOf('home', [due]), filter, { recurrence: 'weekly' });
      const root = editStandardElement(weekly, filter, { locked });
      const moved = scheduleAtTime(root, filter, Date.parse('2026-03-12T16:30'));
      const [first, second] = collectReminderItems(moved, 'de', Date.parse('2026-03-09T08:00'));
      expect([first!.at, second!.at]).toEqual([Date.parse('2026-03-12T16:30'), Date.parse('2026-03-19T16:30')]);
    },
  );

  test('many reminders leave room for each other: Android keeps a limited number', () => {
    const moment = new Date('2026-10-24T08:30').toISOString();
    const names = Array.from({ length: 200 }, (_, index) => `pill${index}`);
    const planned = (count: number) => {
      const pills = names.slice(0, count);
      const nodes = pills.map((id) => element(id, { moment, reminderEnabled: true }));
      const root = pills.reduce(
        (before, nodeId) => setStandardRecord(before, { boardId: 'home', nodeId }, { recurrence: 'daily' }),
        boardOf('home', nodes),
      );
      const items = collectReminderItems(root, 'de', Date.parse('2026-10-23T09:00'));
      expect(new Set(items.map(({ title }) => title)).size).toBe(count);
      return items.length;
    };
    expect([2, 30, 200].map(planned)).toEqual([122, 150, 200]);
  });
});
