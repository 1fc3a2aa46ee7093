import { expect, test } from 'vitest';
import { type ElementRow, projectOf } from '../../testing/boards';
import { finishedElements } from './finished';
import { setStandardRecord } from './standard-record';

const done = { kind: 'task', status: 'done' } as const;
const event = (start: string, fields: ElementRow['node'] = {}): ElementRow => ({
  node: { start, ...fields },
  record: { mapline: { role: 'event' } },
});

test('only done tasks and past appointments can go all at once, and nothing that means more to the person', () => {
  const root = projectOf(
    {
      done: { node: done },
      open: { node: { kind: 'task' } },
      'done, with a file': { node: { ...done, assetId: 'file' } },
      'a link that was read': { node: { ...done, kind: 'link' }, record: { mapline: { role: 'task' } } },
      'done and starred': { node: done, record: { favorite: true } },
      'done and locked': { node: { ...done, locked: true } },
      past: event('2026-12-29'),
      today: event('2026-12-30'),
      'still going on': event('2026-12-27', { end: '2027-01-02' }),
      weekly: event('2026-12-01'),
      paid: { node: { start: '2026-12-01' } },
      'a thought': { node: { start: '2026-12-01' }, record: { mapline: { role: 'thought' } } },
    },
    { assets: { file: { id: 'file', name: 'a.txt', mime: 'text/plain', src: 'data:text/plain;base64,QQ==' } } },
  );
  const weekly = setStandardRecord(root, { boardId: 'root', nodeId: 'weekly' }, { recurrence: 'weekly' });
  const finance = { amount: 5, currency: 'EUR', direction: 'expense' } as const;
  const paid = setStandardRecord(weekly, { boardId: 'root', nodeId: 'paid' }, { finance, categories: ['calendar'] });
  const { tasks, appointments } = finishedElements(paid, '2026-12-30');
  expect(tasks.map(({ nodeId }) => nodeId)).toEqual(['done']);
  expect(appointments.map(({ nodeId }) => nodeId)).toEqual(['past']);
});
