import { expect, test } from 'vitest';
import { composeMoment } from '../../base/dates';
import { boardOf, connection, type ElementRow, element, projectOf } from '../../testing/boards';
import { richProject } from '../../testing/rich-project';
import { createBoard } from '../board/create';
import type { BoardDocument } from '../board/types';
import { moveNodes } from '../convert/move-nodes';
import { addToPriorityScope } from '../edit/select-elements';
import { createDayPlanEntry } from '../order-table/day-plan';
import { createOrderFolder } from '../order-table/fill-folders';
import { placeOnOrderTable } from '../order-table/placements';
import type { ElementRef } from '../records/element-ref';
import { createStandardElement } from '../standard-orders/standard-elements';
import { completeStandardElement } from './done';
import { finishedElements } from './finished';
import { setStandardRecord } from './standard-record';

const TODAY = '2026-12-30';
const namesOf = (root: BoardDocument) => {
  const { tasks, appointments, wholeDays } = finishedElements(root, TODAY);
  return [tasks, appointments, wholeDays].map((refs) => refs.map(({ nodeId }) => nodeId));
};

test('what was written in forms can go when it is done or over', () => {
  const made = [
    (root: BoardDocument) => createDayPlanEntry(root, 'task', 'Brot', '', '2026-12-01', '10:00'),
    (root: BoardDocument) => createStandardElement(root, 'tasks', { text: 'Milch' }),
    (root: BoardDocument) => createDayPlanEntry(root, 'task', 'offen', '', '2026-12-01', ''),
    (root: BoardDocument) => createDayPlanEntry(root, 'event', 'Chor', '', '2026-12-29', '18:00'),
    (root: BoardDocument) =>
      createStandardElement(root, 'calendar', { text: 'Zahnarzt', ...composeMoment('2026-12-01', '09:00') }),
    (root: BoardDocument) => createDayPlanEntry(root, 'event', 'Lisas Geburtstag', '', '2026-03-05', ''),
    (root: BoardDocument) => createDayPlanEntry(root, 'event', 'heute', '', TODAY, '08:00'),
    (root: BoardDocument) => createDayPlanEntry(root, 'thought', 'Traum', '', '2026-12-01', ''),
  ];
  let root = createBoard('Jahr');
  const [bread, milk, , choir, dentist, birthday] = made.map((make) => {
    const { root: next, ref } = make(root);
    root = next;
    return ref;
  });
  const done = completeStandardElement(completeStandardElement(root, bread!), milk!);
  expect(finishedElements(done, TODAY)).toEqual({
    tasks: [bread, milk],
    appointments: [choir, dentist],
    wholeDays: [birthday],
  });
});

/** Where forms put it. */
const givenPlace = { x: 0, y: 0 };
const done = { kind: 'task', status: 'done', givenPlace } as const;
const event = (start: string, fields: ElementRow['node'] = {}): ElementRow => ({
  node: { start, givenPlace, ...fields },
  record: { mapline: { role: 'event' } },
});
const STANDARD = { version: 1, kind: 'task', visibility: 'personal' } as const;
const relation = {
  origin: 'user',
  type: 'related',
  confirmed: true,
  target: { boardId: 'root', nodeId: 'related' },
} as const;

test('what the person has given anything else stays', () => {
  const root = projectOf(
    {
      done: { node: done },
      past: event('2026-12-29'),
      'with notes': { node: { ...done, body: 'Die blaue Tür' } },
      'with own notes': { node: { ...done, personalNotes: 'Nicht noch einmal' } },
      'with a file': { node: { ...done, assetId: 'file' } },
      'with a link': { node: { ...done, url: 'https://example.org/' } },
      'with tags': { node: { ...done, tags: 'Garten' } },
      'with a long text': { node: { ...done, text: 'So war das damals. '.repeat(9) } },
      'with a place': {
        ...event('2026-12-01'),
        record: { mapline: { role: 'event', fields: { location: 'Uferstraße' } } },
      },
      starred: { node: done, record: { favorite: true } },
      important: { node: { ...done, priority: true } },
      locked: { node: { ...done, locked: true } },
      coloured: { node: { ...done, fill: '#cfe0c3' } },
      'written on the canvas': { node: { ...done, givenPlace: undefined } },
      'moved on the canvas': { node: { ...done, x: 300 } },
      'in a frame': { node: { ...done, group: 'frame' } },
      'in a work': { node: done, record: { packageParent: { boardId: 'root', nodeId: 'work' } } },
      'from a file': {
        node: done,
        record: { element: { ...STANDARD, sourceRef: { boardId: 'root', nodeId: 'work' } } },
      },
      work: { record: { element: { ...STANDARD, relations: [relation] } } },
      related: { node: done },
      connected: { node: done },
      'drawn on': { node: done },
      'thought about': { node: done },
      thought: { node: { noteFor: { board: 'root', element: 'thought about' } } },
      'still going on': event('2026-12-27', { end: '2027-01-02' }),
      'a link that was read': { node: { ...done, kind: 'link' } },
    },
    {
      assets: { file: { id: 'file', name: 'a.txt', mime: 'text/plain', src: 'data:text/plain;base64,QQ==' } },
      edges: [connection('connected', 'work')],
      strokes: [
        { id: 's', color: '#000000', width: 2, opacity: 1, brush: 'pen', points: [{ x: 0, y: 0 }], card: 'drawn on' },
      ],
    },
  );
  expect(namesOf(root)).toEqual([['done'], [], ['past']]);
});

test.each<[where: string, put: (root: BoardDocument, ref: ElementRef) => BoardDocument]>([
  ['on the order table', placeOnOrderTable],
  ['in a folder', (root, ref) => createOrderFolder(placeOnOrderTable(root, ref), null, [ref], 'Reisen').root],
  ['in a category of the map', (root, ref) => addToPriorityScope(root, 'garden/summer', [ref])],
  ['on a board of its own', (root, ref) => moveNodes(root, [ref], 'garden').root],
  ['in another list', (root, ref) => setStandardRecord(root, ref, { categories: ['tasks', 'collections'] })],
  ['among the payments', (root, ref) => setStandardRecord(root, ref, { finance: { amount: 5 } })],
  ['among what comes back', (root, ref) => setStandardRecord(root, ref, { recurrence: 'weekly' })],
  [
    'below a connected card that was moved away',
    (root, ref) => {
      const card = element('card');
      const joined = { ...root, nodes: [...root.nodes, card], edges: [connection(ref.nodeId, 'card')] };
      return moveNodes(joined, [{ boardId: root.id, nodeId: 'card' }], 'garden').root;
    },
  ],
])('a done task stays when it lies %s', (_, put) => {
  const garden = boardOf('garden', []);
  const start = boardOf('root', [element('way', { submapId: 'garden' }, 'map')], { maps: [garden] });
  const { root, ref } = createStandardElement(start, 'tasks', { text: 'Brot' });
  const ticked = completeStandardElement(root, ref);
  expect(finishedElements(ticked, TODAY).tasks).toEqual([ref]);
  expect(finishedElements(put(ticked, ref), TODAY).tasks).toEqual([]);
});

test('a project that uses everything holds nothing that could go unseen', () => {
  expect(finishedElements(richProject(), TODAY)).toEqual({ tasks: [], appointments: [], wholeDays: [] });
});
