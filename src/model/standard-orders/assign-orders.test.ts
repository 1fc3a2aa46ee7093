import { expect, test } from 'vitest';
import {
  STANDARD_ORDER_KEYS,
  type StandardOrderKey,
  standardScopeKey,
} from '../../content/categories/standard-order-keys';
import { boardOf, element, frozen } from '../../testing/boards';
import type { BoardDocument, BoardNode } from '../board/types';
import { editRoot } from '../edit/edit-root';
import { elementEntry } from '../edit/element-index';
import { addToPriorityScope } from '../edit/select-elements';
import { editStandardElement } from '../element/edit-element';
import { changeStandardRecord } from '../element/standard-record';
import { buildAgendaModel } from '../order-table/agenda-rows';
import { createDayPlanEntry } from '../order-table/day-plan';
import { datedTimelineEntries } from '../time/dated-entries';
import { type Assignments, assignmentsOf, assignOrders } from './assign-orders';
import { listStandardOrder } from './list-standard-order';

const x = { boardId: 'root', nodeId: 'x' };
const noteWith = (fields: Partial<BoardNode>) => frozen(boardOf('root', [element('x', fields)]));

/** Leaves these orders as the person would: they untick and tick what they see. */
function assign(root: BoardDocument, choose: (before: Assignments) => readonly StandardOrderKey[], ref = x) {
  const before = assignmentsOf(root, elementEntry(root, ref)!);
  const chosen = choose(before);
  const next = editRoot(root, (draft) => assignOrders(draft, ref, before, chosen)).root;
  return { root: next, listed: assignmentsOf(next, elementEntry(next, ref)!).listed };
}

test('what is unticked is left, and what can’t be left is said before', () => {
  const note = noteWith({ start: '2026-03-02' });
  expect(assignmentsOf(note, elementEntry(note, x)!)).toEqual({ listed: ['notes', 'calendar'], bound: ['notes'] });
  expect(assign(note, () => []).listed).toEqual(['notes']);

  const task = assign(note, ({ listed }) => [...listed, 'tasks']);
  expect(task.listed).toEqual(['notes', 'tasks', 'calendar']);
  expect(task.root.nodes[0]!.kind).toBe('task');
  expect(assign(task.root, () => ['tasks']).listed).toEqual(['tasks']);
  expect(assign(task.root, () => ['notes']).listed).toEqual(['notes']);

  const planned = createDayPlanEntry(boardOf('root', []), 'task', 'Fenster putzen', '', '', '');
  expect(assign(planned.root, () => [], planned.ref).listed).toEqual(['notes']);

  const contact = editRoot(note, (draft) => changeStandardRecord(draft, x, { contact: { phone: '030' } })).root;
  expect(assign(contact, ({ listed }) => listed.filter((key) => key !== 'contacts')).listed).toEqual([
    'notes',
    'calendar',
  ]);
});

test('an appointment that loses its day leaves the calendar, whose form would ask for one', () => {
  const { root, ref } = createDayPlanEntry(boardOf('root', []), 'event', 'Chor', '', '2026-03-02', '19:00');
  const inLists = (now: BoardDocument) => STANDARD_ORDER_KEYS.filter((key) => listStandardOrder(now, key).length > 0);
  expect(inLists(root)).toEqual(['notes', 'calendar']);
  const undated = editStandardElement(root, ref, { start: '' });
  expect(inLists(undated)).toEqual(['inbox', 'notes']);
  expect(assignmentsOf(undated, elementEntry(undated, ref)!).listed).toEqual(['notes']);
});

test('what was put into a list on the map stays there when another one changes, until it is unticked', () => {
  const collected = addToPriorityScope(noteWith({}), standardScopeKey('contacts'), [x]);
  const both = assign(collected, ({ listed }) => [...listed, 'places']);
  expect(both.listed).toEqual(['notes', 'contacts', 'places']);
  expect(assign(both.root, () => ['places']).listed).toEqual(['notes', 'places']);
});

test('a list that is ticked by mistake and unticked again leaves the element where it was', () => {
  const note = noteWith({});
  const standing = ({ root }: { root: BoardDocument }) => {
    const { node, record, standard } = elementEntry(root, x)!;
    const isIn = (key: StandardOrderKey) => listStandardOrder(root, key).length > 0;
    return { node, record, categories: standard.categories ?? [], orders: STANDARD_ORDER_KEYS.filter(isIn) };
  };
  const before = standing({ root: note });
  expect(before.orders).toEqual(['inbox', 'notes']);
  for (const order of STANDARD_ORDER_KEYS.filter((key) => !before.orders.includes(key))) {
    const ticked = assign(note, ({ listed }) => [...listed, order]);
    expect(ticked.listed).toContain(order);
    expect(standing(assign(ticked.root, ({ listed }) => listed.filter((key) => key !== order))), order).toEqual(before);
  }
});

test.each<[string, Partial<BoardNode>]>([
  ['a note', { kind: 'note' }],
  ['a link', { kind: 'link', url: 'https://example.org' }],
])('%s in the list of tasks is one everywhere, and waits until it’s ticked off', (_, fields) => {
  const root = editRoot(noteWith({ ...fields, start: '2026-03-02' }), (draft) => {
    // As earlier versions stored it.
    changeStandardRecord(draft, x, { categories: ['tasks'], recurrence: 'weekly' });
  }).root;
  for (const today of ['2026-03-02', '2026-03-03', '2026-03-23']) {
    const now = new Date(`${today}T10:00`).getTime();
    const [row, ...others] = buildAgendaModel(root, today).agenda;
    expect([row, others]).toMatchObject([{ kind: 'task', day: '2026-03-02' }, []]);
    expect(listStandardOrder(root, 'tasks', { now }).map(({ node }) => node.start)).toEqual(['2026-03-02']);
    expect(datedTimelineEntries(root, today)).toMatchObject([{ date: '2026-03-02', motif: 'task' }]);
  }
});
