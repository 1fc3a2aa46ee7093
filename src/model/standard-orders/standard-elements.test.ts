import { describe, expect, test } from 'vitest';
import { addDays, localDateOf, localDateTimeOf } from '../../base/dates';
import { boardOf, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { describeInZones } from '../../testing/zones';
import { storedDates } from '../board/stored-dates';
import type { BoardDocument, BoardNode } from '../board/types';
import { onRoot } from '../edit/edit-root';
import type { NodePatch } from '../edit/node-patch';
import { completeStandardElement, repeatDone } from '../element/done';
import { editStandardElement } from '../element/edit-element';
import { setStandardRecord, standardRecordOf } from '../element/standard-record';
import type { ElementRef } from '../records/element-ref';
import type { StandardRecord } from '../records/standard-record';
import { createStandardElement, type StandardElementSpec } from './standard-elements';

const ref: ElementRef = { boardId: 'root', nodeId: 'x' };
const projectWith = (fields: Partial<BoardNode>, record?: StandardRecord): BoardDocument => {
  const root = boardOf('root', [element('x', fields, 'task')]);
  return frozen(record ? setStandardRecord(root, ref, record) : root);
};
const scopeOf = (root: BoardDocument, key: string) =>
  root.mainmap?.priorityScopes?.[`@standard:${key}`]?.refs.map(({ nodeId }) => nodeId);

describe('the record of an element', () => {
  test('adds the element at the end of its categories’ scopes', () => {
    const start = boardOf('root', [element('x'), element('y')]);
    const y = { boardId: 'root', nodeId: 'y' };
    const before = setStandardRecord(setStandardRecord(start, ref, { categories: ['tasks', 'files'] }), y, {
      categories: ['tasks'],
    });
    const root = setStandardRecord(frozen(before), ref, { categories: ['tasks', 'tasks', 'notes'] });
    expect(standardRecordOf(root, ref).categories).toEqual(['tasks', 'notes']);
    expect([scopeOf(root, 'tasks'), scopeOf(root, 'notes'), scopeOf(root, 'files')]).toEqual([['y', 'x'], ['x'], []]);
    expect(scopeOf(root, 'media')).toBeUndefined();
  });

  test('stores when it was created and changed, regardless of a patch', () => {
    const before = projectWith({}, { favorite: true, createdAt: '2001-01-01T00:00Z' });
    const { createdAt } = standardRecordOf(before, ref);
    expect(createdAt).not.toContain('2001');
    const root = setStandardRecord(before, ref, { favorite: undefined, goal: 'Ziel', createdAt: '2001-01-01T00:00Z' });
    expect(standardRecordOf(root, ref)).toEqual({ goal: 'Ziel', createdAt, updatedAt: expect.any(String) });
    expect(setStandardRecord(root, ref, { goal: 'Ziel' })).toBe(root);
  });
});

describe('editing an element', () => {
  test('keeps its id, renames its sub-board and stores a record', () => {
    const below = boardOf('below', []);
    const root = frozen(boardOf('root', [element('x', { submapId: 'below' }, 'map')], { maps: [below] }));
    const edited = editStandardElement(root, ref, { id: 'y', submapId: 'z', text: 'Reise' });
    expect(edited.nodes[0]).toMatchObject({ id: 'x', submapId: 'below', text: 'Reise' });
    expect(edited.maps![0]!.title).toBe('Reise');
    expect(standardRecordOf(edited, ref).updatedAt).toBeDefined();
    expect(editStandardElement(edited, ref, { text: 'Reise' })).toBe(edited);
  });

  test.each<[Partial<BoardNode>, NodePatch, string]>([
    [{ locked: true }, { text: 'Neu' }, 'standard-locked'],
    [{}, { start: '2026-02-30' }, 'standard-date'],
    [{}, { moment: '2026-03-01' }, 'standard-date'],
  ])('an element with %o refuses %o', (fields, patch, code) => {
    expect(outcome(() => editStandardElement(projectWith(fields), ref, patch))).toBe(code);
  });
});

describe('a new element', () => {
  test('of the projects gets a sub-board', () => {
    const { root, node } = createStandardElement(frozen(boardOf('root', [])), '@standard:projects', {
      text: ' Umzug ',
      record: { goal: 'Ankommen' },
    });
    expect(node).toMatchObject({ kind: 'map', text: 'Umzug', elementPresentation: { motif: 'work' } });
    expect(root.maps).toMatchObject([{ id: node.submapId, title: 'Umzug' }]);
    expect(scopeOf(root, 'projects')).toEqual([node.id]);
  });

  test('goes to a storage board when the root is full', () => {
    const full = boardOf(
      'root',
      Array.from({ length: 200 }, (_, at) => element(`n${at}`)),
    );
    const portal = element('portal', { submapId: 'below' }, 'map');
    const root = { ...full, nodes: [portal, ...full.nodes.slice(1)], maps: [boardOf('below', [])] };
    const created = createStandardElement(frozen(root), 'tasks', { text: 'Neu' });
    expect(created.ref.boardId).not.toBe('root');
    expect(standardRecordOf(created.root, created.ref).categories).toEqual(['tasks']);
  });

  test.each<[string, Partial<StandardElementSpec>, string]>([
    ['constructor', {}, 'standard-order'],
    ['notes', { text: ' ' }, 'standard-element'],
    ['notes', { text: 'x'.repeat(121) }, 'standard-element'],
    ['notes', { moment: '2026-03-01T25:00' }, 'standard-date'],
    ['notes', { record: { completionCount: -1 } }, 'standard-completion'],
  ])('of %s with %o is refused', (order, spec, code) => {
    expect(outcome(() => createStandardElement(boardOf('root', []), order, { text: 'Neu', ...spec }))).toBe(code);
  });
});

describeInZones('the days of elements', () => {
  const at = (local: string) => new Date(local).getTime();
  const iso = (local: string) => new Date(local).toISOString();
  const complete = (root: BoardDocument, now: string) => completeStandardElement(root, ref, at(now));

  test('a moment also sets the local day', () => {
    const moment = iso('2026-03-01T00:30');
    expect(editStandardElement(projectWith({}), ref, { moment }).nodes[0]).toMatchObject({
      start: '2026-03-01',
      moment,
    });
    const spec = { text: 'Neu', moment: '2026-03-01T00:30' };
    expect(createStandardElement(boardOf('root', []), 'calendar', spec).node).toMatchObject({
      start: '2026-03-01',
      moment,
    });
  });

  test('a recurring element is due again with the same length', () => {
    const dates = { moment: iso('2026-01-31T09:00'), start: '2026-01-31', end: '2026-02-01', reminderEnabled: true };
    const done = complete(projectWith(dates, { recurrence: 'monthly', waiting: true }), '2026-01-10T12:00');
    expect(done.nodes[0]).toMatchObject({
      status: 'open',
      start: '2026-02-28',
      end: '2026-03-01',
      reminderEnabled: true,
    });
    expect(localDateTimeOf(storedDates(done.nodes[0]!).moment)).toBe('2026-02-28T09:00');
    expect(standardRecordOf(done, ref)).toMatchObject({ completionCount: 1, waiting: false });
    const again = complete(done, '2026-02-20T12:00');
    expect(localDateTimeOf(storedDates(again.nodes[0]!).moment)).toBe('2026-03-28T09:00');
  });

  test('half past two stays that, also after the night that skips it', () => {
    const skips = localDateTimeOf(iso('2026-03-29T02:30')) !== '2026-03-29T02:30';
    const dates = { moment: iso('2026-03-22T02:30'), start: '2026-03-22' };
    const first = complete(projectWith(dates, { recurrence: 'weekly' }), '2026-03-22T12:00');
    expect(localDateTimeOf(storedDates(first.nodes[0]!).moment)).toBe(`2026-03-29T${skips ? '03:30' : '02:30'}`);
    const second = complete(first, '2026-03-29T12:00');
    expect(localDateTimeOf(storedDates(second.nodes[0]!).moment)).toBe('2026-04-05T02:30');
    expect(standardRecordOf(second, ref).skippedClock).toBeUndefined();
    // A time that the person chooses meanwhile counts.
    const chosen = complete(editStandardElement(first, ref, { moment: iso('2026-03-29T04:00') }), '2026-03-29T12:00');
    expect(localDateTimeOf(storedDates(chosen.nodes[0]!).moment)).toBe('2026-04-05T04:00');
  });

  test('an all-day element stays one', () => {
    const daily = projectWith({ start: '2026-03-10' }, { recurrence: 'daily' });
    const late = complete(daily, '2026-03-15T15:00').nodes[0]!;
    expect([late.start, late.moment]).toEqual(['2026-03-16', undefined]);
    expect(complete(daily, '2026-03-15T10:00').nodes[0]!.start).toBe('2026-03-15');
  });

  test('what is done comes back with its reminder when it repeats from then on', () => {
    const day = localDateOf(Date.now());
    const dates = { moment: iso(`${day}T08:00`), start: day, reminderEnabled: true };
    const done = complete(projectWith(dates), `${day}T07:00`);
    const weekly = onRoot(repeatDone)(setStandardRecord(done, ref, { recurrence: 'weekly' }), ref);
    expect(weekly.nodes[0]).toMatchObject({ status: 'open', start: addDays(day, 7), reminderEnabled: true });
    expect(standardRecordOf(weekly, ref).completionCount).toBe(1);
    expect(onRoot(repeatDone)(done, ref)).toBe(done);
  });

  test('other elements are done, and each completion is counted', () => {
    const twice = complete(complete(projectWith({}), '2026-03-10T10:00'), '2026-03-11T10:00');
    expect(twice.nodes[0]!.status).toBe('done');
    expect(standardRecordOf(twice, ref)).toMatchObject({
      completionCount: 2,
      lastCompletedAt: iso('2026-03-11T10:00'),
    });
  });
});
