import { expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import type { BoardDocument } from '../board/types';
import { addToProjectOrder } from '../categories/project-orders';
import { upcomingDatedEntries } from '../map/tree-queries';
import { buildAgendaModel } from '../order-table/agenda-rows';
import { listStandardOrder } from '../standard-orders/list-standard-order';
import { collectReminderItems } from '../standard-orders/reminder-items';
import { datedTimelineEntries } from '../time/dated-entries';
import { setArchived } from './marks';

const TODAY = '2026-07-10';
const NOW = Date.parse(`${TODAY}T12:00:00`);

const order = (id: string) => element(`to ${id}`, { submapId: id }, 'map');
const late = (id: string) => element(id, { start: '2026-07-01' }, 'task');
const coming = element('harvest', { start: '2026-07-20', moment: '2026-07-20T10:00:00.000Z', reminderEnabled: true });
const done = element('lawn', { start: '2026-07-01', status: 'done' }, 'task');
const over = element('fair', { start: '2026-06-12' });
const refTo = (nodeId: string) => ({ boardId: 'root', nodeId });

const project = frozen(
  [
    ['garden', 'seeds'],
    ['garden', 'car'],
    ['house', 'car'],
  ].reduce(
    (root, [to, task]) => addToProjectOrder(root, refTo(`to ${to}`), refTo(task!)),
    boardOf('root', [order('garden'), order('house'), late('seeds'), late('car'), late('rent')], {
      maps: [
        boardOf('garden', [order('shed'), late('hedge'), done, over, element('roses')], {
          maps: [boardOf('shed', [coming])],
        }),
        boardOf('house', [late('roof')]),
      ],
    }),
  ),
);

/** What the lists and the device say of what is due. */
const due = (root: BoardDocument) => ({
  agenda: buildAgendaModel(root, TODAY).agenda.map(({ item }) => item.title),
  tasks: listStandardOrder(root, 'tasks', { now: NOW }).map(({ node }) => node.text),
  calendar: listStandardOrder(root, 'calendar', { now: NOW }).map(({ node }) => node.text),
  timeline: datedTimelineEntries(root, TODAY).map(({ title }) => title),
  upcoming: upcomingDatedEntries(root, NOW).map(({ node }) => node.text),
  reminders: collectReminderItems(root, 'de', NOW).map(({ title }) => title),
});

test('what belongs to an archived order is due no more until that returns, and what is done or over stays in sight', () => {
  const gone = ['hedge', 'harvest', 'seeds'];
  const before = due(project);
  expect(new Set(Object.values(before).flat())).toEqual(new Set([...gone, 'car', 'rent', 'roof', 'lawn', 'fair']));
  const archived = setArchived(project, refTo('to garden'), true);
  const left = Object.entries(before).map(([list, names]) => [list, names.filter((name) => !gone.includes(name))]);
  expect(due(archived)).toEqual(Object.fromEntries(left));
  expect(listStandardOrder(archived, 'notes').map(({ node }) => node.text)).toContain('roses');
  expect(due(setArchived(archived, refTo('to garden'), false))).toEqual(before);
});
