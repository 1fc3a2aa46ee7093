import { describe, expect, test } from 'vitest';
import { addDays, localDateOf, localTime } from '../../base/dates';
import { boardOf, type ElementRow, element, frozen, projectOf } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { describeInZones } from '../../testing/zones';
import { runElementBlock } from '../blocks/run-element-block';
import { storedDates } from '../board/stored-dates';
import type { BoardDocument, BoardNode } from '../board/types';
import { elementEntries, elementEntry } from '../edit/element-index';
import { STORAGE_FRAME_SOURCE } from '../edit/storage-boards';
import { addLineToOrder } from '../lines/line-in-order';
import { createDayPlanEntry } from '../order-table/day-plan';
import { functionalRecordOf } from '../records/functional-workspace';
import type { StandardRecord } from '../records/standard-record';
import { applyProgram } from '../script/programs-on-board';
import { collectReminderItems } from '../standard-orders/reminder-items';
import { createStandardElement } from '../standard-orders/standard-elements';
import { writeToolResult } from '../tool-records/write-tool-result';
import { changeElementStatus, completeStandardElement, toggleDone } from './done';
import { entryOn, isPending } from './due';
import { isArchived, isPutAway, isStarred, setArchived, setFavorite } from './marks';
import { isOwn } from './own';
import { setStandardRecord, standardRecordOf } from './standard-record';

const x = { boardId: 'root', nodeId: 'x' };
const entryOf = (root: BoardDocument) => elementEntry(root, x)!;

function projectWith(row: ElementRow, standard?: StandardRecord): BoardDocument {
  const root = projectOf({ x: row });
  return frozen(standard ? setStandardRecord(root, x, standard) : root);
}

describe('a mark that either record may hold', () => {
  test.each([
    ['a star of the collection', projectWith({ record: { favorite: true } })],
    ['a star of a list', projectWith({}, { favorite: true })],
  ])('%s counts everywhere, and is taken from both', (_, root) => {
    expect(isStarred(entryOf(root))).toBe(true);
    const plain = setFavorite(root, x, false);
    expect(isStarred(entryOf(plain))).toBe(false);
    const starred = setFavorite(plain, x, true);
    expect([functionalRecordOf(starred, x).favorite, standardRecordOf(starred, x).favorite]).toEqual([true, true]);
  });

  test.each([
    ['taken off the list of the person’s elements, and is due all the same,', 'personal-hidden', 'personal', true],
    ['uninstalled, but needed by others,', 'detached', 'installed', false],
  ] as const)('what was %s lies in the archive, and comes back from there', (_, hidden, listed, isDue) => {
    const off = projectWith({ record: { collectionState: hidden } });
    expect([isPutAway(entryOf(off)), isPending(entryOf(off))]).toEqual([true, isDue]);
    const back = setArchived(off, x, false);
    expect(isPutAway(entryOf(back))).toBe(false);
    expect(functionalRecordOf(back, x).collectionState).toBe(listed);
  });

  test('what was archived is listed again when it’s taken once more', () => {
    const birds = { elementId: 'birds', title: 'Vögel', url: '/lines/birds', cover: '' };
    const taken = addLineToOrder(boardOf('root', []), birds, 'de');
    const again = addLineToOrder(setArchived(taken.root, taken.ref, true), birds, 'de');
    expect(again.ref).toEqual(taken.ref);
    expect(isArchived(elementEntry(again.root, again.ref)!)).toBe(false);
  });
});

describe('finishing an element', () => {
  const today = localDateOf(Date.now());
  const weekly = (node: Partial<BoardNode>) =>
    frozen(setStandardRecord(boardOf('root', [element('x', node, 'task')]), x, { recurrence: 'weekly' }));
  const block = { version: 1, type: 'done', params: {}, state: {}, outputs: {} } as const;

  test.each<[string, (root: BoardDocument) => BoardDocument, Partial<BoardNode>]>([
    ['a tick', (root) => toggleDone(root, x), {}],
    ['a chosen status', (root) => changeElementStatus(root, x, 'done'), {}],
    ['the block "Erledigen"', (root) => runElementBlock(root, x, { action: 'run' }), { operation: block }],
    ['a program', (root) => applyProgram(root, 'SET "x".status = "erledigt"').root, {}],
  ])('%s moves what repeats to its next date', (_, finish, fields) => {
    const root = finish(weekly({ start: today, ...fields }));
    expect(root.nodes[0]).toMatchObject({ status: 'open', start: addDays(today, 7) });
    expect(standardRecordOf(root, x).completionCount).toBe(1);
    expect(finish(root).nodes[0]!.start, 'a double tap').toBe(addDays(today, 7));
  });

  test('a goal finishes one date of what repeats, however often its block runs', () => {
    const withGoal = (value: number) => ({ operation: { ...block, type: 'goal', params: { value, target: 3 } } });
    const run = (root: BoardDocument, changes = {}) => runElementBlock(root, x, { action: 'run', changes });
    const reached = run(weekly({ start: today, ...withGoal(3) }));
    expect(reached.nodes[0]!.start).toBe(addDays(today, 7));
    // Long enough ago to be no double tap.
    const later = frozen(setStandardRecord(reached, x, { lastCompletedAt: '2026-03-01T10:00:00.000Z' }));
    expect(run(later).nodes[0]).toMatchObject({ status: 'open', start: addDays(today, 7) });
    expect(run(run(later, withGoal(0)), withGoal(3)).nodes[0]!.start).toBe(addDays(today, 14));
  });

  test.each<Partial<BoardNode>>([{}, { moment: '9999-12-31T10:30:00.000Z' }])(
    'what repeats stays done on the last day of the calendar (%j)',
    (fields) => {
      const node = { start: '9999-12-31', ...fields };
      expect(toggleDone(weekly(node), x).nodes[0]).toMatchObject({ ...node, status: 'done' });
    },
  );

  test('an appointment that has moved on by itself moves on from the date that one sees', () => {
    const root = frozen(
      setStandardRecord(boardOf('root', [element('x', { start: '2026-03-02' })]), x, { recurrence: 'weekly' }),
    );
    const at = localTime('2026-03-12', '10:00');
    expect(entryOn('2026-03-12', entryOf(root)).node.start).toBe('2026-03-16');
    expect(completeStandardElement(root, x, at).nodes[0]!.start).toBe('2026-03-23');
  });

  test('keeps the time, which opening it again removes; a locked element refuses', () => {
    const done = toggleDone(projectWith({}), x);
    expect(done.nodes[0]!.status).toBe('done');
    expect(functionalRecordOf(done, x).completedAt).toMatch(/Z$/);
    expect(functionalRecordOf(toggleDone(done, x), x)).toEqual({});
    expect(outcome(() => toggleDone(projectWith({ node: { locked: true } }), x))).toBe('standard-locked');
  });

  test.each<[string, (root: BoardDocument) => BoardDocument]>([
    ['a tick', (root) => toggleDone(root, x)],
    ['a second tick of what is done', (root) => completeStandardElement(toggleDone(root, x), x)],
    ['a chosen status', (root) => changeElementStatus(root, x, 'done')],
    ['a program', (root) => applyProgram(root, 'SET "x".status = "erledigt"').root],
  ])('%s silences it, and whoever opens it again finds it as it was', (_, finish) => {
    const moment = new Date(Date.now() + 60_000).toISOString();
    const node = { moment, start: localDateOf(Date.parse(moment)), reminderEnabled: true, status: 'progress' } as const;
    const before = projectWith({ node }, { waiting: true, completionCount: 3 });
    const done = finish(before);
    expect(done.nodes[0]).toMatchObject({ status: 'done', reminderEnabled: false });
    expect(standardRecordOf(done, x).waiting).toBe(false);
    const after = toggleDone(done, x);
    expect([before, done, after].map((root) => collectReminderItems(root, 'de').length)).toEqual([1, 0, 1]);
    const { node: opened, record, standard } = entryOf(after);
    const { updatedAt, lastCompletedAt, ...kept } = standard;
    expect([opened, record, kept]).toEqual([
      entryOf(before).node,
      {},
      { waiting: true, completionCount: 3, createdAt: expect.any(String) },
    ]);
  });
});

describeInZones('the dates of an element on a day', () => {
  const yoga = { start: '2026-03-02', moment: '2026-03-02T18:00' };

  test.each<[string, ElementRow, StandardRecord, string, string]>([
    ['an appointment on its day', { node: yoga }, { recurrence: 'weekly' }, '2026-03-02', '2026-03-02'],
    ['one that is over', { node: yoga }, { recurrence: 'weekly' }, '2026-03-03', '2026-03-09'],
    ['one of last winter, in summer time', { node: yoga }, { recurrence: 'weekly' }, '2026-03-30', '2026-03-30'],
    ['one that takes place once', { node: yoga }, {}, '2026-03-03', '2026-03-02'],
    [
      'the last day of a month',
      { node: { start: '2026-01-31' } },
      { recurrence: 'monthly' },
      '2026-03-01',
      '2026-03-31',
    ],
    [
      'a week away',
      { node: { start: '2026-03-02', end: '2026-03-08' } },
      { recurrence: 'monthly' },
      '2026-03-08',
      '2026-03-02',
    ],
    [
      'a reminder',
      { node: yoga, record: { mapline: { role: 'reminder' } } },
      { recurrence: 'daily' },
      '2026-03-05',
      '2026-03-02',
    ],
  ])('%s', (_, row, standard, today, day) => {
    // The clock time is local.
    const { moment: clock } = storedDates(row.node ?? {});
    const moment = clock && new Date(clock).toISOString();
    const { node } = entryOn(today, entryOf(projectWith({ ...row, node: { ...row.node, moment } }, standard)));
    expect(node.start).toBe(day);
    if (node.moment) expect(new Date(node.moment).getHours()).toBe(18);
  });
});

test('the first record of an element leaves it at its place among the newest', () => {
  const root = frozen({ ...boardOf('root', [element('x')]), createdAt: '2026-01-01T08:00:00.000Z' });
  expect(standardRecordOf(setFavorite(root, x, true), x).createdAt).toBe(root.createdAt);
  const made = createStandardElement(root, 'tasks', { text: 'Neu' });
  expect(standardRecordOf(made.root, made.ref).createdAt! > root.createdAt).toBe(true);
});

test('own is what a person made or keeps, wherever it lies', () => {
  const own = (row: ElementRow, fields: Partial<BoardDocument> = {}) => {
    const root = projectOf({ x: row }, fields);
    return isOwn(root, entryOf(root));
  };
  expect(own({})).toBe(true);
  expect(own({ record: { collectionState: 'personal-hidden' } })).toBe(true);
  expect(own({ node: { noteFor: { board: 'root' } } })).toBe(true);
  expect(own({ node: { kind: 'frame' } })).toBe(true);
  expect(own({ node: { kind: 'map', submapId: 'more', source: STORAGE_FRAME_SOURCE } })).toBe(false);
  expect(own({ node: { source: 'korvo:system:tutorial' } })).toBe(false);
  const taken = { element: { version: 1, kind: 'link', visibility: 'public', importId: 'catalogue:1' } } as const;
  expect(own({ record: taken })).toBe(false);
  expect(own({ record: { ...taken, favorite: true } })).toBe(true);
  const reminder = { source: 'korvo-system:@messenger', moment: '2026-03-01T08:00:00.000Z' };
  expect(own({ node: reminder })).toBe(true);

  const empty = boardOf('root', []);
  for (const { root, ref } of [
    createDayPlanEntry(empty, 'task', 'Fenster putzen', '', '', ''),
    createStandardElement(empty, 'contacts', { text: 'Aylin', record: { contact: { phone: '030 1' } } }),
    writeToolResult(empty, { title: 'Vorrat', body: '{}' }),
    addLineToOrder(empty, { elementId: 'birds', title: 'Vögel', url: '/lines/birds', cover: '/media/cover' }, 'de'),
  ]) {
    expect(isOwn(root, elementEntry(root, ref)!)).toBe(true);
  }
  const { root } = applyProgram(empty, 'RUV 1\nELEMENT "brot" "Brot"');
  expect(elementEntries(root).map((entry) => [entry.node.text, isOwn(root, entry)])).toEqual([['Brot', true]]);
});
