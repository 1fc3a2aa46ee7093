import { expect, test } from 'vitest';
import { installAndroid } from '../../../platform/android/stand-in';
import { duplicateNodes } from '../../model/canvas/duplicate-nodes';
import { boardOf, element } from '../../testing/boards';
import { planReminder, syncReminders } from './reminders';

test('a project that comes back as a file reminds in place of its former version, and others go on', async () => {
  window.__PLEXA_ANDROID__ = true;
  const { reminders } = installAndroid();
  const moment = new Date(Date.now() + 3_600_000).toISOString();
  const project = (id: string, createdAt: string) => ({
    ...boardOf(id, [element('bread', { text: 'Brot', moment, reminderEnabled: true })]),
    createdAt,
    updatedAt: '2026-12-01T08:00:00.000Z',
  });
  const [garden, kitchen] = ['2026-05-01T08:00:00.000Z', '2026-05-02T08:00:00.000Z'];
  const versions = [project('garden', garden), project('garden-back', garden)] as const;
  const reminding = () => [...reminders].filter(([, items]) => items.length > 0).map(([scope]) => scope);

  for (const opened of [project('kitchen', kitchen), ...versions]) await syncReminders(opened, 'de');
  expect(reminding()).toEqual(['kitchen', 'garden-back']);
  await syncReminders(versions[0], 'de');
  expect(reminding()).toEqual(['kitchen', 'garden']);

  const old = { ...project('garden-old', garden), updatedAt: '2026-12-03T08:00:00.000Z' };
  await syncReminders(old, 'de', false, '2026-01-01T08:00:00.000Z');
  expect(reminding(), 'the app has made its map before it first says of what to remind').toEqual(['kitchen', 'garden']);

  const backup = { ...project('garden-backup', garden), updatedAt: '2026-01-01T08:00:00.000Z' };
  await syncReminders(backup, 'de');
  expect(reminding(), 'one only looks into it').toEqual(['kitchen', 'garden']);
  const opened = { ...backup, updatedAt: '2026-12-02T08:00:00.000Z' };
  await syncReminders(opened, 'de');
  expect(reminding(), 'the app has made its map').toEqual(['kitchen', 'garden']);
  await syncReminders(opened, 'de', true);
  expect(reminding(), 'one goes on with it').toEqual(['kitchen', 'garden-backup']);
});

test('a new reminder in a copied order leaves that of its original alone', async () => {
  window.__PLEXA_ANDROID__ = true;
  const { requests, reminders } = installAndroid();
  const moment = new Date(Date.now() + 3_600_000).toISOString();
  const bread = element('bread', { text: 'Brot', moment, reminderEnabled: true });
  const order = element('order', { submapId: 'kitchen' }, 'map');
  const { root } = duplicateNodes(boardOf('home', [order], { maps: [boardOf('kitchen', [bread])] }), 'home', ['order']);
  for (const { id } of root.maps!) await planReminder(root, { boardId: id, nodeId: 'bread' }, bread, '', '');
  const ids = requests.map(({ id }) => id);
  expect(new Set(ids).size).toBe(2);
  await syncReminders(root, 'de');
  expect(reminders.get('home')!.map(({ id }) => id)).toEqual(ids);
});
