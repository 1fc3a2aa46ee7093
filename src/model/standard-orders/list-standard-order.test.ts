import { expect, test } from 'vitest';
import { boardOf, element } from '../../testing/boards';
import { describeInZones } from '../../testing/zones';
import { setStandardRecord } from '../element/standard-record';
import { elementKey } from '../records/element-ref';
import { listStandardOrder, type StandardListOptions } from './list-standard-order';

describeInZones('the list of an order', () => {
  const now = () => new Date('2026-03-10T12:00').getTime();
  const project = () => {
    const iso = (local: string) => new Date(local).toISOString();
    const nodes = [
      element('Zimmer', { start: '2026-03-10' }, 'task'),
      element('äpfel', { moment: iso('2026-03-10T09:00'), priority: true }, 'task'),
      element('Bad', { start: '2026-03-01', status: 'done' }, 'task'),
      element('Café', { moment: iso('2026-03-09T23:30') }, 'task'),
      element('Dach', { body: 'Ziegel' }, 'task'),
      element('Alt', {}, 'task'),
    ];
    const records = {
      Zimmer: { createdAt: '2026-01-03T00:00:00.000Z', favorite: true },
      äpfel: { createdAt: '2026-01-01T00:00:00.000Z', waiting: true },
      Dach: { goal: 'dicht', contact: { organization: 'Meier' } },
      Alt: { archived: true },
    };
    const byKey = Object.fromEntries(
      Object.entries(records).map(([nodeId, record]) => [elementKey({ boardId: 'root', nodeId }), record]),
    );
    return boardOf('root', nodes, {
      createdAt: '2026-01-02T00:00:00.000Z',
      mainmap: { version: 1, theme: 'cream', standardOrders: { version: 1, records: byKey } },
    });
  };

  test.each<[StandardListOptions, string[]]>([
    [{ sort: 'title' }, ['äpfel', 'Bad', 'Café', 'Dach', 'Zimmer']],
    [{ sort: 'priority' }, ['äpfel', 'Bad', 'Café', 'Dach', 'Zimmer']],
    [{ sort: 'date' }, ['Bad', 'Café', 'Zimmer', 'äpfel', 'Dach']],
    [{ sort: 'oldest' }, ['äpfel', 'Zimmer', 'Bad', 'Café', 'Dach']],
    // Elements without a record were added after those before them.
    [{ sort: 'constructor' as 'newest' }, ['Dach', 'Café', 'Bad', 'Zimmer', 'äpfel']],
    [{ sort: 'title', filter: 'today' }, ['äpfel', 'Zimmer']],
    [{ sort: 'title', filter: 'upcoming' }, ['Zimmer']],
    [{ sort: 'title', filter: 'overdue' }, ['äpfel', 'Café']],
    [{ filter: 'done' }, ['Bad']],
    [{ filter: 'waiting' }, ['äpfel']],
    [{ filter: 'favorite' }, ['Zimmer']],
    [{ filter: 'archived' }, ['Alt']],
    [{ query: ' ZIEGEL dicht me ' }, ['Dach']],
    [{ query: 'meier dach' }, ['Dach']],
    [{ query: 'meier bad' }, []],
    [{ query: 'cafe' }, ['Café']],
  ])('with %o', (options, titles) => {
    const listed = listStandardOrder(project(), 'tasks', { locale: 'de', now: now(), ...options });
    expect(listed.map(({ node }) => node.text)).toEqual(titles);
  });

  test('today also has what repeats daily and still waits for an earlier tick', () => {
    const pill = { boardId: 'root', nodeId: 'Café' };
    const root = setStandardRecord(project(), pill, { recurrence: 'daily' });
    const listed = listStandardOrder(root, 'tasks', { sort: 'title', filter: 'today', locale: 'de', now: now() });
    expect(listed.map(({ node }) => node.text)).toEqual(['äpfel', 'Café', 'Zimmer']);
  });

  test('the calendar is sorted by date, and a global list omits nothing', () => {
    expect(listStandardOrder(project(), 'calendar').map(({ node }) => node.text)).toEqual([
      'Bad',
      'Café',
      'Zimmer',
      'äpfel',
    ]);
    expect(listStandardOrder(project(), 'inbox', { global: true })).toHaveLength(5);
    expect(listStandardOrder(project(), 'unknown')).toEqual([]);
  });
});
